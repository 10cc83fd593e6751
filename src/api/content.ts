import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { numberOf, readRows } from '@/common/read'
import { userId } from '@/common/session'
import { isDeleted, markOf, noteMark, turnMark } from './memory'

/** The service's number for a sort of content; likes, favourites and comments carry it beside the content's id. */
export const contentKinds = { vote: -1, circleItem: 1, post: 2, storeComment: 4, atlasEntry: 5, teaching: 6 } as const

/** What a like, a favourite or a thread belongs to. */
export interface Content {
  kind: number | string
  id: Id
}

/** The advice boards of the atlas are one content. Class 0 to 9 has the kind "-2" to "-11". */
export const adviceBoard = (atlasClass: number): Content => ({ kind: `-${atlasClass + 2}`, id: 1 })
export const adviceClass = (kind: number) => -kind - 2

export interface Medium {
  kind: 'picture' | 'video'
  url: string
}

export interface WireMedium {
  /** 1 a picture, 2 a video. */
  type: number
  url: string
}

/** Media without an address can't be shown. */
export const readMedia = (media: WireMedium[] | null | undefined) =>
  readRows(media ?? [], ({ type, url }): Medium => ({ kind: Number(type) === 2 ? 'video' : 'picture', url })).filter(
    ({ url }) => url,
  )

export const writeMedia = (media: Medium[]) =>
  media.map(({ kind, url }): WireMedium => ({ type: kind === 'video' ? 2 : 1, url }))

/** How content stands with its reader. Some lists leave a part out. */
export interface WireReactions {
  checkGive?: boolean | number | null
  giveTotal?: number | null
  checkCollection?: boolean | number | null
  collectionTotal?: number | null
}

/** How requests name it. */
const writeContent = ({ kind, id }: Content) => ({ id, version: kind })

export type WireContent = ReturnType<typeof writeContent>

export function noteReactions(content: Content, wire: WireReactions) {
  const { checkGive, giveTotal, checkCollection, collectionTotal } = wire
  noteMark('like', content, checkGive, giveTotal)
  noteMark('collect', content, checkCollection, collectionTotal)
}

/** The header of the video page tells it. Whatever is no post is a circle item there. */
const askReactions = (content: Content) =>
  ajax.post(
    '/appCircle/getCircleMessage',
    {
      id: content.id,
      version: Number(content.kind) === contentKinds.post ? contentKinds.post : contentKinds.circleItem,
      userId: userId(),
    },
    (header: WireReactions & { giveCount: number }) =>
      noteReactions(content, { ...header, giveTotal: header.giveCount }),
  )

/** Gives the growth points that the like has earned. That of a circle item says whose it is. */
const flipLike = (content: Content) =>
  ajax.post(
    '/appCircle/exitCircleGive',
    { ...writeContent(content), ...(content.kind === contentKinds.circleItem && { userId: userId() }) },
    (answer: { getScore?: number } | null) => numberOf(answer?.getScore),
  )

const flipCollected = (content: Content) => ajax.post('/appCircle/editAppCollection', writeContent(content))

/** Likes the content, or takes the like back. Gives the growth points that it has earned. */
export const turnLike = (content: Content) =>
  turnMark(
    'like',
    content,
    () => flipLike(content),
    // Nothing tells how a single review stands.
    content.kind === contentKinds.storeComment ? undefined : () => askReactions(content),
  )

/** Takes the content into the reader's collection, or out of it. */
export const turnCollected = (content: Content) =>
  turnMark(
    'collect',
    content,
    () => flipCollected(content),
    () => askReactions(content),
  )

/** For lists: the reader has deleted it, or blocked its author. */
export const isUnwanted = (content: Content, author?: { userId?: Id }) =>
  isDeleted(content) || (author?.userId !== undefined && markOf('block', { kind: 'person', id: author.userId }).on)
