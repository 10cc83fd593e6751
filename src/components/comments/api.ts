import { ajax } from '@/common/ajax'
import type { PagedReply } from '@/common/pagedList'
import { userId } from '@/common/session'

/** A person as lists, details and comments show them. */
export interface UserBrief {
  userId: number
  name: string
  portraitImage: string
  decorationImage: string
  isVip: boolean | number
  grade?: number
  gradeUrl?: string
}

/** The service's number for a sort of content; likes, favourites and comments carry it beside the content's id. */
export const contentKinds = { vote: -1, circleItem: 1, post: 2, storeComment: 4, atlasEntry: 5, teaching: 6 } as const

/** What a thread belongs to. The advice board of atlas class 0 to 9 has the kind "-2" to "-11". */
export interface Content {
  kind: number | string
  id: number | string
}

export interface Comment {
  id: number
  /** The thread's id, the same for a top comment and its replies. */
  relayId: number
  userMessage: UserBrief
  content: string
  images: string
  createTime: string
  isGive: boolean | number
  giveCount: number
  /** Replies only: the name of the person answered. */
  replayUser?: string
}

export interface TopComment extends Comment {
  sonTotal: number
  sonList: Comment[]
}

export interface CommentPage extends PagedReply<TopComment> {
  /** Comments and replies together. */
  allTotal: number
}

export function getCircleReplay({ kind, id }: Content, pageNo: number, pageSize = 10) {
  return ajax.post<CommentPage>('/appCircle/getCircleReplay', {
    pageSize,
    pageNo,
    circleId: id,
    version: kind,
    userId: userId(),
  })
}

/** The list of all replies has names of its own for some fields. */
interface ReplyRow extends Comment {
  replyId?: number
  userGive?: boolean | number
  /** 1: `content` is text, else the address of a picture. */
  type?: number
}

function toComment({ replyId, userGive, type = 1, ...row }: ReplyRow): Comment {
  const comment = { ...row, relayId: replyId ?? row.relayId, isGive: userGive ?? row.isGive }
  return type === 1 ? comment : { ...comment, content: '', images: row.content }
}

export function getCircleSonReplay({ kind, id }: Content, replyId: number, pageNo: number, pageSize: number) {
  const reply = ajax.post<PagedReply<ReplyRow>>('/appCircle/getCircleSonReplay', {
    pageSize,
    pageNo,
    circleId: id,
    version: kind,
    replyId,
    userId: userId(),
  })
  const comments = reply.then(({ data = [], page }) => ({ data: data.map(toComment), page }))
  return Object.assign(comments, { ended: reply.ended })
}

interface Written {
  content: string
  images: string
  /** The person answered; null for a top comment. */
  replayUser: number | null
  replyId: number | null
}

/** Answers with the new comment; any code but 200 means that the words are not allowed. */
export function appUserReplay({ kind, id }: Content, written: Written) {
  return ajax.post<Comment & { code: number; getScore: number }>('/appCircle/appUserReplay', {
    id,
    version: kind,
    ...written,
  })
}

export const delCircleReplay = (id: number) => ajax.post('/appCircle/delCircleReplay', { replyId: id })

/** Likes the comment, or takes the like back. */
export const editRelayGive = (id: number) => ajax.post<{ getScore: number }>('/appCircle/editRelayGive', { id })

/** What a reader feels about a piece of content. */
export interface Liked {
  checkGive: boolean | number
  giveTotal: number
  checkCollection: boolean | number
  collectionTotal: number
}

/** Likes the content, or takes the like back. */
export const exitCircleGive = ({ kind, id }: Content) =>
  ajax.post<{ getScore: number }>('/appCircle/exitCircleGive', { id, version: kind })

/** Takes the content into the reader's collection, or out of it. */
export const editAppCollection = ({ kind, id }: Content) =>
  ajax.post('/appCircle/editAppCollection', { id, version: kind })

/** 200 paid, 201 the reader's level is too low, 202 too few cans, 203 this author can't be rewarded. */
interface RewardResult {
  code: 200 | 201 | 202 | 203
}

/** Gives the content's author cans of the reader's own. */
export const editExceptional = (circleId: number | string, authorId: number, cans: number) =>
  ajax.post<RewardResult>('/appUser/editExceptional', {
    exceptionalPrice: cans,
    exceptionalUserId: authorId,
    version: 1,
    circleId,
  })
