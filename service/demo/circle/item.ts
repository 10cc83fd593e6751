import type { SectionSet } from '@/api/writing'
import type { ItemKind } from '@/rules/itemKinds'
import type { Months } from '../season.ts'

/** An article is written in lines: "# " starts a heading, "! " a picture, "** " an important line. */
export interface ItemText {
  /** Names of people are those of the residents, or of the editors. */
  by: string
  title: string
  text: string
  labels: string
  pictures: string
  /** Where it tells of a season. */
  months?: Months
  /** What people say below it, as `readTalk` reads it. */
  talk: string
  /** Seeding category 1 to 6. */
  category?: number
  /** Atlas class 1 to 10, or the research direction 1 to 7 of a teaching article. */
  petId?: number
  petSonId?: string
  sections?: SectionSet[]
  /** Who has improved an atlas entry. */
  contributors?: string[]
  video?: string
  /** What sort of news or of teaching article it is. */
  sort?: string
  /** The name of its park. */
  park?: string
  bounty?: number
  /** The first answer has solved the question. */
  isSolved?: boolean
}

export interface ItemSketch extends ItemText {
  kind: ItemKind
}

export const ofKind = (kind: ItemKind, texts: ItemText[]) => texts.map((text): ItemSketch => ({ ...text, kind }))
