import type { Months } from '../season.ts'

export interface PostSketch {
  /** Names of people are those of the residents. */
  by: string
  title: string
  text: string
  labels: string
  /** Scenes of the content store, or "video" and the name of one. */
  pictures: string
  place?: string
  /** Where it tells of a season. */
  months?: Months
  /** What people say below it, as `readTalk` reads it. */
  talk: string
}
