import { ajax } from '@/common/ajax'
import {
  codeOf,
  ifTold,
  listOrNone,
  numberOf,
  pageOf,
  readRows,
  recordOf,
  Refused,
  textOf,
  type WirePage,
} from '@/common/read'
import type { Reply } from '@/common/reply'
import { userId } from '@/common/session'
import { type Content, isUnwanted } from './content'
import { findDeleted, latest, noteChange, noteDeleted, noteMark, turnMark } from './memory'
import { readPerson, type Person, type WirePerson } from './people'

interface WireComment {
  id: number
  /** The thread's id, the same for a top comment and its replies. */
  relayId: number
  userMessage: WirePerson
  content: string | null
  images: string | null
  createTime: string
  isGive: boolean | number
  giveCount: number
  replayUser?: string | null
}

interface WireTopComment extends WireComment {
  sonTotal?: number
  sonList?: WireComment[]
}

/** The list of all replies has names of its own for some fields. */
interface WireReply extends WireComment {
  replyId?: number
  userGive?: boolean | number
  /** Who has written it. */
  userId?: number
  /** For a sheet of their own: 1 where `content` is text, else it is the address of a picture. */
  type?: number
}

/** A comment. Whether the reader likes it, and how many do, is in the memory. */
export interface Comment {
  id: number
  /** The same for a top comment and its replies. */
  threadId: number
  author: Person
  text: string
  /** Its address, or "". */
  picture: string
  time: string
  /** Of a reply: whom it answers, by name. */
  answered: string
}

export interface TopComment extends Comment {
  replyTotal: number
  /** Those that are shown. */
  replies: Comment[]
}

export const commentThing = (id: number) => ({ kind: 'comment', id })

/** For threads. */
export const isUnwantedComment = ({ id, author }: Comment) => isUnwanted(commentThing(id), author)

function readComment(wire: WireComment): Comment {
  noteMark('like', commentThing(recordOf(wire, 'id').id), wire.isGive, wire.giveCount)
  return {
    id: wire.id,
    threadId: wire.relayId,
    author: readPerson(wire.userMessage),
    text: textOf(wire.content),
    picture: textOf(wire.images),
    time: textOf(wire.createTime),
    answered: textOf(wire.replayUser),
  }
}

const readReply = ({ replyId, userGive, userId, ...row }: WireReply) =>
  readComment({
    ...row,
    relayId: replyId ?? row.relayId,
    isGive: userGive ?? row.isGive,
    userMessage: { ...row.userMessage, userId: userId ?? row.userMessage.userId },
  })

/** Where all replies stand by themselves, some are nothing but a picture. */
function readSheetReply({ type, ...row }: WireReply) {
  const reply = readReply(row)
  return (codeOf(type) ?? 1) === 1 ? reply : { ...reply, text: '', picture: reply.text }
}

const readTopComment = (wire: WireTopComment): TopComment => ({
  ...readComment(wire),
  replyTotal: numberOf(wire.sonTotal),
  replies: readRows(listOrNone(wire.sonList), readComment),
})

/** Cards of the content show how many comments there are by now. */
export const noteCommentTotal = (content: Content, comments: number) => noteChange(content, { comments })

/** As far as the reader has been told. */
export const getCommentTotal = (content: Content) => latest<{ comments?: number }>(content, {}).comments

/** And what the first ones say. */
export const noteFirstComments = (content: Content, comments: Comment[]) =>
  noteChange(content, { firstComments: comments.map(({ author, text }) => ({ ...author, text })) })

/** A page of a thread; `all` counts comments and replies together. Not every answer tells it. */
export const getComments = (content: Content, pageNo: number, pageSize = 10) =>
  ajax.post(
    '/appCircle/getCircleReplay',
    { pageSize, pageNo, circleId: content.id, version: content.kind, userId: userId() },
    (page: WirePage<WireTopComment> & { allTotal?: number }) => {
      const all = ifTold(page.allTotal, numberOf)
      if (all !== undefined) noteCommentTotal(content, all)
      return { ...pageOf(readTopComment)(page), all }
    },
  )

const askReplies =
  (read: typeof readReply) =>
  ({ kind, id }: Content, threadId: number, pageNo: number, pageSize: number) =>
    ajax.post(
      '/appCircle/getCircleSonReplay',
      { pageSize, pageNo, circleId: id, version: kind, replyId: threadId, userId: userId() },
      pageOf(read),
    )

/** By where a thread shows all of them: under their comment, or in a sheet of their own. */
export const getReplies = { inline: askReplies(readReply), sheet: askReplies(readSheetReply) }

/** What the service says of a new comment: a new top comment may only stand in the thread. */
interface WireSent extends Partial<WireTopComment> {
  code: number
  getScore?: number
}

const isWhole = (sent: WireSent): sent is WireSent & WireTopComment => Boolean(sent.id && sent.userMessage)

interface WrittenComment {
  text: string
  /** The address of a stored picture, or "". */
  picture: string
  /** Whom it answers, and in which thread; nobody: a new top comment. */
  answers?: { userId: number; threadId: number }
}

/** Over a video nobody adds pictures, and 1 stands for a new top comment. */
const writeComment = ({ picture, answers }: WrittenComment, overVideo: boolean) =>
  overVideo ? { replyId: answers?.threadId ?? 1, type: 1 } : { replyId: answers?.threadId ?? null, images: picture }

/** Gives the new comment and the growth points that it has earned. */
export const sendComment = ({ kind, id }: Content, written: WrittenComment, overVideo = false) =>
  ajax.post(
    '/appCircle/appUserReplay',
    {
      id,
      version: kind,
      content: written.text,
      replayUser: written.answers?.userId ?? null,
      ...writeComment(written, overVideo),
    },
    (answer: WireSent): { comment?: TopComment; growth: number } => {
      if (codeOf(answer.code) !== 200) throw new Refused('您提交的内容含有敏感词汇，请修改后再发送')
      return { comment: isWhole(answer) ? readTopComment(answer) : undefined, growth: numberOf(answer.getScore) }
    },
  )

export const deleteComment = (id: number, overVideo = false) =>
  ajax.post(`/appCircle/delCircleReplay${overVideo ? '/' : ''}`, { replyId: id }, () => noteDeleted(commentThing(id)))

/** Whether it has been deleted, by the comments among which it stood. */
export const findDeletedComment = (id: number, around: Reply<Comment[]>) => findDeleted(commentThing(id), around)

export const flipCommentLike = (id: number) =>
  ajax.post('/appCircle/editRelayGive', { id }, (answer: { getScore?: number } | null) => numberOf(answer?.getScore))

/**
 * Likes the comment, or takes the like back. Gives the growth points that it has earned. `refresh` asks for the comments
 * among which it stands.
 */
export const turnCommentLike = (id: number, refresh: () => Reply<unknown>) =>
  turnMark('like', commentThing(id), () => flipCommentLike(id), refresh)
