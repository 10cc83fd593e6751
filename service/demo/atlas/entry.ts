/** An entry of the atlas as people have written it together. */
export interface EntrySketch {
  name: string
  /** The numbers of its sub-classes, as "2,6". */
  kinds: string
  labels: string
  picture: string
  /** One of the videos of the content store. */
  video?: string
  /** How it strikes people, in a line. */
  about: string
  intro: string
  history: string
  character: string
  /** What is special about it, each under a heading of its own. */
  traits: Record<string, string>
  diet: string
  care: string
  /** How to tell it apart. */
  marks: string
  /** What people say below it. */
  talk: string
}
