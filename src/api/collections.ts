import { ajax } from '@/common/ajax'
import { allPages } from '@/common/allPages'
import { type Id, isSameId } from '@/common/id'
import { codeOf, ifTold, numberOf, pageOf, Refused } from '@/common/read'
import { answered, askOn, readAs, type Reply } from '@/common/reply'
import { userId } from '@/common/session'
import { collectedCategory } from '@/rules/categories'
import type { ItemKind } from '@/rules/itemKinds'
import { noteReactions } from './content'
import { itemContent, readAnyItem, type WireAnyItem } from './items'
import { noteDeleted, noteLook, noteRecord, type Thing } from './memory'
import { readPerson, type Person, type WirePerson } from './people'
import { postContent, readPostRow, type WirePostRow } from './posts'

/** A Show post in a person's own list. */
export interface WireOwnPost extends Omit<WirePostRow, 'createUser' | 'isFocus' | 'checkGive' | 'checkCollection'> {
  /** 1 public, 2 private. */
  showType: number
  isGive: boolean | number
  isCollection: boolean | number
}

/** A circle item in a list; it names its author itself. */
export interface WireOwnItem extends WireAnyItem, Partial<WirePerson> {
  time?: string
  totalReply: number
  give?: { isGive: boolean | number; total: number }
}

/** A collected one. Where it doesn't tell its kind, that is the one that was asked for. */
export interface WireCollectedItem extends Omit<WireOwnItem, 'content'> {
  /** The category of a seeding post, by `collectedCategory`. */
  sonType?: number
}

const readPost = (author: () => Person) => (row: WireOwnPost) => ({
  ...readPostRow({ ...row, checkGive: row.isGive, checkCollection: row.isCollection }, author()),
  ...noteRecord(postContent(row.id), { isPrivate: ifTold(row.showType, (type) => codeOf(type) === 2) }),
})

const readItem = (kind?: ItemKind) => (row: WireOwnItem & Pick<WireCollectedItem, 'sonType'>) => {
  noteReactions(itemContent(row.id), { checkGive: row.give?.isGive, giveTotal: row.give?.total })
  // Where the text is there in full, nothing sums it up.
  const contentGuide = row.content || row.contentGuide
  return readAnyItem(
    { ...row, contentGuide },
    { kind, author: row, category: collectedCategory(row.sonType), time: row.time, comments: row.totalReply },
  )
}

const readCollected = (kind: ItemKind) => (row: WireCollectedItem) => {
  noteReactions(itemContent(row.id), { checkCollection: true })
  return readItem(kind)(row)
}

/** A page of somebody's lists; without `otherId` of the reader's own, private posts included. */
interface Asked {
  pageNo: number
  pageSize: number
  otherId?: string
}

/** `author`: whose posts they are; the rows don't tell. */
export const getPostsOf = (asked: Asked, author: () => Person) =>
  ajax.post('/appUser/getMyShare', { ...asked, userId: userId() }, pageOf(readPost(author)))

type OwnList = 'getMyShare' | 'getMyCircleShare' | 'getMyHelp'

/** Looks through one of the reader's own lists for what has this id, and reads its row. Gives nothing where it is gone. */
const findOwn = <Row extends { id: number }, Value>(list: OwnList, id: Id, read: (row: Row) => Value) => {
  const isIt = (row: { id: number }) => isSameId(row.id, id)
  const readIt = pageOf((row: Row) => ({ id: row.id, value: isIt(row) ? read(row) : undefined }))
  const ask = (pageNo: number) => ajax.post(`/appUser/${list}`, { pageNo, pageSize: 100, userId: userId() }, readIt)
  return readAs(allPages(ask), (rows) => rows.find(isIt)?.value)
}

/** Whether the reader's own post is private by now: only his list tells. */
export const isPostPrivate = (id: Id) =>
  readAs(
    findOwn('getMyShare', id, ({ showType }: WireOwnPost) => {
      const isPrivate = codeOf(showType) === 2
      noteLook(postContent(id), { isPrivate })
      return isPrivate
    }),
    (isPrivate) => {
      if (isPrivate === undefined) throw new Refused('这条Show已经不在了')
      return isPrivate
    },
  )

/** Whether something of the reader's own has been deleted: then it stands in none of these lists. */
const findOwnDeleted = (thing: Thing, [list, ...others]: [OwnList, ...OwnList[]]): Reply<true | undefined> =>
  askOn(
    findOwn(list, thing.id, () => true),
    (isLeft) => {
      if (isLeft) return answered(undefined)
      const [next, ...rest] = others
      if (next) return findOwnDeleted(thing, [next, ...rest])
      noteDeleted(thing)
      return answered(true)
    },
  )

export const findDeletedPost = (id: Id) => findOwnDeleted(postContent(id), ['getMyShare'])

export const findDeletedItem = (id: Id) => findOwnDeleted(itemContent(id), ['getMyCircleShare', 'getMyHelp'])

export const getItemsOf = (asked: Asked) =>
  ajax.post('/appUser/getMyCircleShare', { ...asked, userId: userId() }, pageOf(readItem()))

export const getQuestionsOf = (asked: Asked) =>
  ajax.post('/appUser/getMyHelp', { ...asked, userId: userId() }, pageOf(readItem('question')))

/** The filters of the collected circle items; on the wire their numbers begin with 1. */
export const collectionKinds = ['news', 'seeding', 'article', 'atlas'] as const

export type CollectionKind = (typeof collectionKinds)[number]

/** Every request names a filter, whatever it asks for. */
const askCollection = (type: 0 | 1 | 2, kind: CollectionKind, pageNo: number, pageSize: number) => ({
  pageSize,
  pageNo,
  userId: userId(),
  type,
  sonType: collectionKinds.indexOf(kind) + 1,
})

export const getCollectedPosts = (shown: CollectionKind, pageNo: number) =>
  ajax.post(
    '/appUser/getMyCollection',
    askCollection(0, shown, pageNo, 8),
    pageOf((row: WirePostRow & WirePerson) => readPostRow(row, readPerson(row))),
  )

export const getCollectedItems = (kind: CollectionKind, pageNo: number) =>
  ajax.post('/appUser/getMyCollection', askCollection(1, kind, pageNo, 5), pageOf(readCollected(kind)))

export const getCollectedQuestions = (shown: CollectionKind, pageNo: number) =>
  ajax.post('/appUser/getMyCollection', askCollection(2, shown, pageNo, 10), pageOf(readCollected('question')))

/** Every collected circle item, whatever its kind. */
export const countCollectedItems = (shown: CollectionKind) =>
  ajax.post('/appUser/getMyCollection', askCollection(1, shown, 1, 8), ({ totalSon }: { totalSon?: number }) =>
    numberOf(totalSon),
  )
