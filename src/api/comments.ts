import type { Content } from './content'
import type { PagedReply } from '@/common/pagedList'
import type { UserBrief } from './people'
import { ajax } from '@/common/ajax'
import { readAs } from '@/common/readAs'
import { userId } from '@/common/session'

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

export function getComments({ kind, id }: Content, pageNo: number, pageSize = 10) {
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

export function getReplies({ kind, id }: Content, replyId: number, pageNo: number, pageSize: number) {
  const reply = ajax.post<PagedReply<ReplyRow>>('/appCircle/getCircleSonReplay', {
    pageSize,
    pageNo,
    circleId: id,
    version: kind,
    replyId,
    userId: userId(),
  })
  return readAs(reply, ({ data = [], page }) => ({ data: data.map(toComment), page }))
}

interface WrittenComment {
  content: string
  images: string
  /** The person answered; null for a top comment. */
  replayUser: number | null
  replyId: number | null
}

/** Answers with the new comment; any code but 200 means that the words are not allowed. */
export function sendComment({ kind, id }: Content, written: WrittenComment) {
  return ajax.post<Comment & { code: number; getScore: number }>('/appCircle/appUserReplay', {
    id,
    version: kind,
    ...written,
  })
}

export const deleteComment = (id: number) => ajax.post('/appCircle/delCircleReplay', { replyId: id })

/** Likes the comment, or takes the like back. */
export const turnCommentLike = (id: number) => ajax.post<{ getScore: number }>('/appCircle/editRelayGive', { id })
