import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { fromEarlierStart } from '@/common/moments'
import {
  ifTold,
  listOrNone,
  numberOf,
  pageOf,
  readRows,
  recordOf,
  textOf,
  withDefaults,
  type WirePage,
} from '@/common/read'
import { userId } from '@/common/session'
import { storage } from '@/common/storage'
import {
  contentKinds,
  isUnwanted,
  type Medium,
  noteReactions,
  readMedia,
  type WireMedium,
  type WireReactions,
  writeMedia,
} from './content'
import { noteChange, noteDeleted, notePublished, noteRecord } from './memory'
import { readPerson, noteTies, type Person, type WirePerson } from './people'

declare module '@/common/storage' {
  interface StoredValues {
    /** The first visitor has seen how to swipe between the feeds. */
    shareBoot: boolean
    /** The newest posts as the service last sent them, to be there at once at the next start. */
    showList: string
  }
}

/** What the service says of a Show post everywhere. */
interface WireAnyPost {
  title: string
  value: string
  /** Separated by commas. */
  labels: string | null
  urls: WireMedium[] | null
  /** The place named by the author, or "". */
  address: string | null
  createTime: string
}

/** In a list. */
export interface WirePostRow extends WireAnyPost {
  id: number
  createUser?: WirePerson
  isFocus?: boolean | number
  checkGive: boolean | number
  checkCollection: boolean | number
  giveList: {
    total: number
    userList: (Pick<WirePerson, 'userId' | 'decorationImage'> & { name?: string; header: string })[]
  }
  collectionList: { total: number }
  replyList: { total: number; data: { userMessage: { userId?: number; name: string }; content: string }[] }
}

/** On its own page. */
interface WirePost extends WireAnyPost, WireReactions {
  patUser: WirePerson
  myFocus: boolean | number
  heFocus: boolean | number
}

/** A Show post. Whether the reader likes it, and how many do, is in the memory. */
export interface Post {
  id: number
  author: Person
  title: string
  text: string
  labels: string[]
  media: Medium[]
  /** Named by the author, or "". */
  place: string
  time: string
  /** Only its author sees it. */
  isPrivate?: boolean
  /** Comments and replies together. */
  comments: number
  firstComments: { userId?: number; name: string; text: string }[]
  likers: Person[]
}

export const postContent = (id: Id) => ({ kind: contentKinds.post, id })

function readAnyPost(id: number, wire: WireAnyPost) {
  const { title, value, labels, urls, address } = recordOf(wire)
  const told = noteRecord(postContent(id), {
    title: ifTold(title, textOf),
    text: ifTold(value, textOf),
    labels: ifTold(labels, (names) => textOf(names).split(',').filter(Boolean)),
    media: ifTold(urls, readMedia),
    place: ifTold(address, textOf),
  })
  const nothing = { title: '', text: '', labels: [], media: [], place: '' }
  return { id, time: textOf(wire.createTime), ...withDefaults(told, nothing) }
}

/** `author`: of a list whose rows leave him out. */
export function readPostRow(wire: WirePostRow, author = readPerson(wire.createUser)): Post {
  const { giveList, collectionList, replyList } = wire
  const post = readAnyPost(recordOf(wire, 'id').id, wire)
  const content = postContent(post.id)
  noteReactions(content, { ...wire, giveTotal: giveList?.total, collectionTotal: collectionList?.total })
  if (wire.isFocus !== undefined) noteTies(author.userId, { myFocus: wire.isFocus })
  const told = noteRecord(content, {
    comments: ifTold(replyList?.total, numberOf),
    firstComments: ifTold(replyList?.data, (rows) =>
      readRows(listOrNone(rows), ({ userMessage, content }) => ({
        userId: userMessage.userId,
        name: userMessage.name,
        text: content,
      })),
    ),
  })
  return {
    ...post,
    author,
    ...withDefaults(told, { comments: 0, firstComments: [] }),
    likers: readRows(listOrNone(giveList?.userList), ({ header, ...liker }) =>
      readPerson({ ...liker, portraitImage: header }),
    ),
  }
}

/** For lists of posts. */
export const isUnwantedPost = ({ id, author }: Post) => isUnwanted(postContent(id), author)

export const getPost = (id: Id) =>
  ajax.post('/appCircle/getAppPatById', { id, userId: userId() }, (wire: WirePost) => {
    const author = readPerson(wire.patUser)
    noteTies(author.userId, wire)
    noteReactions(postContent(id), wire)
    return { ...readAnyPost(Number(id), wire), author }
  })

/** What a list of posts is sorted by, numbered from 0. */
export const postSorts = ['followed', 'hot', 'commented', 'newest'] as const

export type PostSort = (typeof postSorts)[number]

const askPosts = <Page>(
  asked: { type: number; pageNo: number; pageSize?: number; condition?: string },
  read: (page: WirePage<WirePostRow>) => Page,
  feed = '',
) => {
  const path = `/appCircle/getAppPatList${feed && `?feed=${feed}`}`
  return ajax.post(path, { pageSize: 5, condition: '', ...asked, state: 1, userId: userId() }, read)
}

const readPosts = pageOf((row: WirePostRow) => readPostRow(row))

export const getPosts = (sort: PostSort = 'newest', pageNo: number, { pageSize = 5, condition = '' } = {}) =>
  askPosts({ type: postSorts.indexOf(sort), pageNo, pageSize, condition }, readPosts)

/** The share tab's feed of followed people asks as for the hottest posts. Its address tells the local service which is meant. */
export const getFollowedPosts = (pageNo: number) =>
  askPosts({ type: postSorts.indexOf('hot'), pageNo }, readPosts, 'followed')

/** The newest posts from their first page on, which is kept for the next start. */
export const getAndKeepNewestPosts = (pageNo: number) =>
  askPosts({ type: postSorts.indexOf('newest'), pageNo }, (page) => {
    const read = readPosts(page)
    if (pageNo === 1) storage.set('showList', JSON.stringify(page.data))
    return read
  })

/** The posts kept at an earlier start. A text that can't be read counts as none. */
export function getKeptPosts(): Post[] {
  try {
    const rows = listOrNone(JSON.parse(storage.get('showList') ?? '[]') as WirePostRow[])
    return fromEarlierStart(() => readRows(rows, (row) => readPostRow(row)))
  } catch {
    return []
  }
}

/** A post as a row of a list. */
export const getPostRow = (id: Id) =>
  ajax.post('/appCircle/postAppPatById', { id }, (row: WirePostRow) => readPostRow(row))

/** A Show post as its author writes it. */
export interface WrittenPost extends Pick<Post, 'title' | 'text' | 'labels' | 'place' | 'media'> {
  /** Of a post that is there already. */
  id?: Id
}

export interface PublishedPost {
  id: number
  /** The points that it has earned. */
  growth: number
}

/** Pictures stand in the place of a video. */
export function publishPost({ id, title, text, labels, place, media: chosen }: WrittenPost) {
  const pictures = chosen.filter(({ kind }) => kind === 'picture')
  const media = pictures.length ? pictures : chosen
  return ajax.post(
    '/appCircle/createAppPat',
    { id: id ?? null, title, value: text, labels: labels.join(), address: place, images: writeMedia(media) },
    (saved: { id: number; getScore?: number }): PublishedPost => {
      if (id) noteChange(postContent(id), { title, text, labels, place, media })
      else notePublished({ kind: 'post', id: recordOf(saved, 'id').id })
      return { id: Number(id ?? saved.id), growth: numberOf(saved.getScore) }
    },
  )
}

const changeStatus = <Answer>(id: Id, type: 1 | 2, done: () => Answer) =>
  ajax.post('/appUser/editMyShareStatus', { id, type }, done)

export const deletePost = (id: Id) => changeStatus(id, 2, () => noteDeleted(postContent(id)))

/** Turns a post private, or public again. */
export const turnPostPrivacy = ({ id, isPrivate }: { id: Id; isPrivate?: boolean }) =>
  changeStatus(id, 1, () => {
    if (isPrivate !== undefined) noteChange(postContent(id), { isPrivate: !isPrivate })
  })
