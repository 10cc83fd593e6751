/** Ids come as numbers from the service, and as texts from the routes of pages. */
export type Id = number | string
