import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { plainText } from '@/common/plainText'
import {
  codeOf,
  dayOf,
  ifTold,
  listOf,
  listOrNone,
  numberOf,
  pageOf,
  readRows,
  recordOf,
  Refused,
  textOf,
  withDefaults,
} from '@/common/read'
import { userId } from '@/common/session'
import { seedingCategories } from '@/rules/categories'
import { type ItemKind, itemKindNumber, readItemKind } from '@/rules/itemKinds'
import { type Cents, toCents } from '@/rules/money'
import {
  contentKinds,
  isUnwanted,
  type Medium,
  noteReactions,
  readMedia,
  type WireMedium,
  type WireReactions,
} from './content'
import { noteChange, noteDeleted, notePublished, noteRecord } from './memory'
import { type Author, noteTies, type Person, readAuthor, readPerson, type WirePerson } from './people'

declare module '@/common/storage' {
  interface StoredValues {
    /** The tour of the salon was seen or skipped. */
    salonBoot: boolean
  }
}

/** A circle item. Whether the reader likes it, and how many do, is in the memory. */
export interface Item {
  id: number
  kind: ItemKind
  author?: Author
  title: string
  /** Plain. */
  text: string
  html: string
  media: Medium[]
  /** Its address, or "". */
  cover: string
  labels: string[]
  /** What sort of news, seeding post or teaching article it is, or "". */
  category: string
  /** As it is shown. */
  time: string
  /** YYYY-MM-DD, where the service tells it. */
  day: string
  comments: number
  /** What a help question pays for its answer: cents of a can. */
  bounty: Cents
  isSolved: boolean
}

export const itemContent = (id: Id) => ({ kind: contentKinds.circleItem, id })

/** The same where Show posts and circle items stand in one list. */
export const contentOf = ({ kind, id }: { kind: 'post' | ItemKind; id: Id }) =>
  kind === 'post' ? { kind: contentKinds.post, id } : itemContent(id)

/** What the service tells of items. Each list has the fields that its kind shows. */
export interface WireAnyItem {
  id: number
  circleTypeId?: number
  titleName: string | null
  /** HTML. */
  content?: string | null
  contentGuide?: string | null
  /** Plain text, of atlas entries and help questions. */
  value?: string | null
  coverPhoto?: string | null
  pictures?: WireMedium[] | null
  labels?: string[] | null
  /** What sort of news or of teaching article it is, as "社会新闻". */
  showLabels?: string | null
  sendPrice?: number | null
  /** 1 open, 2 solved. */
  helpStatus?: number | null
}

/** What the lists name differently, by what it means. */
interface Rest {
  /** As far as the page knows it. */
  kind?: ItemKind
  author?: Partial<WirePerson> | null
  /** Of a seeding post, from 1. */
  category?: number | null
  time?: string | null
  day?: string | null
  comments?: number | null
}

/** Of what a row leaves out. */
const nothing = {
  title: '',
  text: '',
  html: '',
  media: [],
  cover: '',
  labels: [],
  category: '',
  isSolved: false,
  comments: 0,
}

export function readAnyItem(wire: WireAnyItem, { author, category, time, day, comments, ...rest }: Rest): Item {
  const kind = readItemKind(wire.circleTypeId) ?? rest.kind ?? 'parkPost'
  const id = recordOf(wire, 'id').id
  const isWritten = kind === 'atlas' || kind === 'question'
  const told = noteRecord(itemContent(id), {
    title: ifTold(wire.titleName, textOf),
    text: isWritten ? ifTold(wire.value, textOf) : ifTold(wire.contentGuide, (guide) => plainText(textOf(guide))),
    html: ifTold(wire.content, textOf),
    media: ifTold(wire.pictures, readMedia),
    cover: ifTold(wire.coverPhoto, textOf),
    labels: ifTold(wire.labels, listOrNone),
    category: kind === 'seeding' ? seedingCategories[Number(category) - 1] : ifTold(wire.showLabels, textOf),
    isSolved: ifTold(wire.helpStatus, (status) => codeOf(status) === 2),
    comments: ifTold(comments, numberOf),
  })
  return {
    id,
    kind,
    author: readAuthor(author),
    time: textOf(time),
    day: dayOf(day),
    bounty: toCents(wire.sendPrice),
    ...withDefaults(told, nothing),
  }
}

/** For lists of circle items. */
export const isUnwantedItem = ({ id, author }: Pick<Item, 'id' | 'author'>) => isUnwanted(itemContent(id), author)

/** A circle item in the lists of its kind. */
export interface WireItemRow extends WireAnyItem {
  createTime?: string
  /** YYYY-MM-DD HH:mm:ss */
  realTime?: string
  /** The category of a seeding post, 1 to 6. */
  type?: number
  typeName?: string
  user?: Partial<WirePerson>
  replyTotal?: number
  isGive?: boolean | number
  giveTotal?: number
}

const readItemRow = (kind: ItemKind) => (wire: WireItemRow) => {
  const { user: author, type: category, createTime: time, realTime: day, replyTotal, isGive, giveTotal } = wire
  noteReactions(itemContent(wire.id), { checkGive: isGive, giveTotal })
  return readAnyItem(wire, { kind, author, category, time, day, comments: replyTotal })
}

/** The orders of a list, numbered from 1. */
export const itemOrders = ['usual', 'hot', 'newest'] as const

type ItemOrder = (typeof itemOrders)[number]

interface ItemQuery {
  pageNo?: number
  pageSize?: number
  condition?: string
  order?: ItemOrder
  /** Of seeding posts, from 1. */
  category?: number
}

const askItems = (
  kind: ItemKind,
  { pageNo = 1, pageSize = 6, condition = '', order = 'usual', category = 0 }: ItemQuery,
) => ({
  pageSize,
  pageNo,
  condition,
  sort: itemOrders.indexOf(order) + 1,
  type: itemKindNumber(kind),
  sonId: 0,
  state: 1,
  sonTypeId: category,
})

/** One page of the circle items of a kind. */
export const getItems = (kind: ItemKind, query: ItemQuery = {}) =>
  ajax.post('/appCircle/getAppCircleList', { ...askItems(kind, query), userId: userId() }, pageOf(readItemRow(kind)))

/** The search asks for everybody alike. Teaching articles are looked for among the atlas entries. */
export const searchItems = (kind: ItemKind, query: ItemQuery) =>
  ajax.post(
    '/appCircle/getAppCircleList',
    { ...askItems(kind === 'article' ? 'atlas' : kind, query), sonMenu: kind === 'article' ? 2 : 1 },
    pageOf(readItemRow(kind)),
  )

/** The hot seeding posts of a category, numbered from 1. */
export const getHotSeedingPosts = (category: number) =>
  ajax.post('/appCircle/getGrassCircleList', { type: 2, sonTypeId: category }, ({ date }: { date: WireItemRow[] }) =>
    readRows(listOf(date), readItemRow('seeding')),
  )

/** News with a sort of their own. */
export const getHeadlines = () =>
  ajax.post('/appCircle/getNews', {}, (rows: WireItemRow[]) =>
    readRows(listOf(rows), (row) => ({ ...readItemRow('news')(row), category: textOf(row.typeName) })),
  )

/** A help question as its author writes it. */
interface WrittenQuestion {
  title: string
  text: string
  bounty: string
  pictures: string[]
}

/** Nothing, as an empty list or record, or the code 201 means that the words aren't allowed. Else the bounty is paid. */
export const askForHelp = ({ title, text, bounty, pictures }: WrittenQuestion) =>
  ajax.post(
    '/appCircle/editAppCircle',
    {
      circleTypeId: itemKindNumber('question'),
      titelName: title,
      value: text,
      sendPrice: bounty || 0,
      images: pictures.map((picture) => ({ picture, type: 1 })),
    },
    (answer: { code?: number } | null) => {
      const isNothing = !answer || (typeof answer === 'object' && !Object.keys(answer).length)
      if (isNothing || codeOf(answer.code) === 201) throw new Refused('您提交的内容含有敏感内容，请修改后再发送')
      notePublished({ kind: 'question', id: 0 })
      return true
    },
  )

/** An item on its own page. */
export interface ItemDetail extends Item {
  author: Person
  park?: { id: number; name: string; picture: string }
}

interface WireItem extends WireAnyItem, WireReactions {
  time: string
  /** The category of a seeding post, 1 to 6. */
  type: number
  circleSonId?: number | null
  circleSonName?: string | null
  circleSonPicture?: string | null
  iSFocus: boolean | number
  user: WirePerson
}

/** `kind`: as whoever opens it knows it. */
export const getItem = (id: Id, kind?: ItemKind) =>
  ajax.post('/appCircle/getAppCircle', { id, userId: userId() }, (wire: WireItem): ItemDetail => {
    const { type, time, circleSonId, circleSonName, circleSonPicture } = wire
    const author = readPerson(wire.user)
    const item = readAnyItem(wire, { kind, category: type, time })
    noteReactions(itemContent(id), wire)
    noteTies(author.userId, { myFocus: wire.iSFocus })
    const park = circleSonId
      ? { id: circleSonId, name: textOf(circleSonName), picture: textOf(circleSonPicture) }
      : undefined
    return { ...item, author, park }
  })

export const deleteItem = (id: Id) => ajax.post('/appCircle/deleteMyCircle', { id }, () => noteDeleted(itemContent(id)))

/** Which answer solved the question, if any. */
export const getSolution = (id: Id) =>
  ajax.post('/appCircle/getCircleSolve', { id }, (answer: { replyId: number | null } | null) => answer?.replyId)

/** The asker has taken an answer: the question is solved wherever it shows. */
export const noteSolved = (id: Id) => noteChange(itemContent(id), { isSolved: true })

/** The asker takes this answer. */
export const chooseSolution = (replyId: number) => ajax.post('/appCircle/circleSolve', { replyId })
