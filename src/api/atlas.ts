import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { plainText } from '@/common/plainText'
import { listOf, listOrNone, pageOf, readRows, recordOf, textOf, type WirePage } from '@/common/read'
import { userId } from '@/common/session'
import { contentKinds, noteReactions, readMedia, type WireMedium, type WireReactions } from './content'
import { readPerson, type Person, type WirePerson } from './people'

export interface WireAtlasEntry {
  id: number
  titleName: string
  petLabel: string[]
  value: string
  pictures: WireMedium[] | null
}

/** What tiles show of an atlas entry. */
export interface AtlasEntry {
  id: number
  name: string
  labels: string[]
  text: string
  /** Its address, or "". */
  picture: string
}

const readEntry = (wire: WireAtlasEntry): AtlasEntry => ({
  id: recordOf(wire, 'id').id,
  name: textOf(wire.titleName),
  labels: listOrNone(wire.petLabel),
  text: textOf(wire.value),
  picture: readMedia(wire.pictures)[0]?.url ?? '',
})

/** The popular atlas entries are the first element of the reply. */
export const getPopularEntries = () =>
  ajax.post('/appCircle/getPetCircleType', { state: 1 }, (lists: WireAtlasEntry[][]) =>
    readRows(listOf(listOf(lists)[0] ?? []), readEntry),
  )

/** The ten classes count from 0 between pages and from 1 on the wire. */
const wireClass = (index: number) => index + 1

/** A sub-class of an atlas class. */
export interface SubClass {
  id: number
  name: string
}

interface EntryQuery {
  /** From 0. */
  atlasClass: number
  words: string
  /** Ids of the sub-classes; none for all. */
  subClasses: number[]
  /** Only entries with this section, counted from 1; 0 for all. */
  section: number
}

/** One page of the entries of a class, with all of its sub-classes. */
export const getEntries = ({ atlasClass, words, subClasses, section }: EntryQuery, pageNo: number) =>
  ajax.post(
    '/appCircle/getPetCircleTypeList',
    {
      condition: words,
      pageSize: 24,
      pageNo,
      type: wireClass(atlasClass),
      petList: subClasses,
      sonId: section,
    },
    (page: WirePage<WireAtlasEntry> & { petTypeList: SubClass[] | null }) => ({
      ...pageOf(readEntry)(page),
      subClasses: listOrNone(page.petTypeList),
    }),
  )

const entryOrders = { mostRead: 1, newest: 2, all: 3 } as const

/** The entries of a class in an order of their own: the first four, or one page of all. */
export const getEntriesBy = (order: keyof typeof entryOrders, atlasClass: number, pageNo = 1) =>
  ajax.post(
    '/appCircle/getPetCircleTypeByType',
    { type: wireClass(atlasClass), state: entryOrders[order], pageNo, pageSize: order === 'all' ? 14 : 4 },
    pageOf(readEntry),
  )

/** The texts of one section of an entry: 1 the article, 2 the guide to keeping it, 3 how to tell it apart. */
interface WireSection {
  type: number
  oneNews: string | null
  twoNews: string | null
  threeNews: string | null
  fourNews: string | null
}

export interface WireEntryPage extends WireReactions {
  id: number
  titleName: string
  coverPhoto: string | null
  contentGuide: string | null
  pictures: WireMedium[] | null
  user: WirePerson
  petLabel: string[] | null
  time: string
  petTypeId: number
  labels: string[] | null
  contributionUser: WirePerson[] | null
  contentList: WireSection[] | null
}

/** An entry on its own page. Whether the reader likes it, and how many do, is in the memory. */
export interface EntryPage {
  id: number
  name: string
  /** Its address, or "". */
  cover: string
  summary: string
  /** The address of its video, or "". */
  video: string
  author: Person
  /** What it is called under its name. */
  marks: string[]
  time: string
  /** From 0. */
  atlasClass: number
  labels: string[]
  contributors: Person[]
  /** The HTML texts of its three sections, "" where nobody has written one yet. */
  sections: string[][]
}

export const entryContent = (id: Id) => ({ kind: contentKinds.atlasEntry, id })

/** An editor leaves the markup of an empty line behind. */
const isBlank = (html: string) => !plainText(html).trim() && !/<(img|video)\b/i.test(html)

const readSection = (sections: WireSection[], type: number) => {
  const { oneNews, twoNews, threeNews, fourNews } = sections.find((each) => Number(each.type) === type) ?? {}
  return [oneNews, twoNews, threeNews, fourNews].map((text) => (text && !isBlank(text) ? text : ''))
}

export const getEntry = (id: Id) =>
  ajax.post('/appCircle/getAppCircle', { id, userId: userId() }, (wire: WireEntryPage): EntryPage => {
    const { user, pictures, contentList } = recordOf(wire, 'id', 'user')
    const [first] = readMedia(pictures)
    noteReactions(entryContent(id), wire)
    return {
      id: wire.id,
      name: textOf(wire.titleName),
      cover: textOf(wire.coverPhoto),
      summary: textOf(wire.contentGuide),
      video: first?.kind === 'video' ? first.url : '',
      author: readPerson(user),
      marks: listOrNone(wire.petLabel),
      time: textOf(wire.time),
      atlasClass: Number(wire.petTypeId) - 1,
      labels: listOrNone(wire.labels),
      contributors: readRows(listOrNone(wire.contributionUser), readPerson),
      sections: [1, 2, 3].map((type) => readSection(listOrNone(contentList), type)),
    }
  })
