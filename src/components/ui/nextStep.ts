/** Where somebody goes on from a page that has nothing to show yet. */
export interface NextStep {
  name: string
  run(): unknown
}
