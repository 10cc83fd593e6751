import { inject, type InjectionKey, provide, ref, shallowRef } from 'vue'
import { tellGrowth } from '@/common/growth'
import type { Reply } from '@/common/ajax'
import { oneAtATime, type Step } from '@/common/oneAtATime'
import { usePagedList, withoutRepeats } from '@/common/pagedList'
import { told } from '@/common/told'
import { upload } from '@/api/uploads'
import type { Content, Liked } from '@/api/content'
import {
  sendComment,
  type Comment,
  deleteComment,
  turnCommentLike,
  getComments,
  getReplies,
  type TopComment,
} from '@/api/comments'

import { toast } from '@/platform/dialogs'
import { hideKeyboard } from '@/platform/keyboard'

import { nextReplyPage, repliesPerPage } from './rules'

/** Where the threads of the app differ. What a page leaves out is off. */
export interface ThreadSettings {
  /** All replies unfold under their comment, or two stand there and a sheet holds the rest. */
  replies: 'inline' | 'sheet'
  /** Beside the name of the content's author; in the sheet of replies it may read differently. */
  badge?: string
  sheetBadge?: string
  /** Longest comment. */
  maxLength?: number
  /** How long the notice of a refused comment stays, in ms. */
  refusalTime: number
  /** What growth values are told about. */
  awards?: ('like' | 'comment')[]
  /** After a comment, the next one goes to the same person and the keyboard stays up. */
  keepsTarget?: boolean
  /** A comment's like turns with the tap and never back, instead of with the answer. */
  likesAtOnce?: boolean
  /** A refused comment stays in the field, to be changed and sent again. */
  keepsRefused?: boolean
  /** A deleted comment stays in the total. */
  keepsTotal?: boolean
  /** What the control that shows more replies calls them. */
  replyWord?: '评论' | '回复'
  /** Opening a comment's actions already answers it. */
  menuAnswers?: boolean
  /** Before the name in the title of a comment's actions. */
  menuPrefix?: string
  /** Nothing tells that a comment was copied. */
  copiesSilently?: boolean
  /** Like and actions stand under a comment's text. */
  actionsBelow?: boolean
  /** The web build shows the thread too. */
  inWebBuild?: boolean
}

export interface ThreadProps {
  content: Content
  /** The record that the bar's like and favourite belong to, once it is there; a board has none. */
  item?: Liked
  settings: ThreadSettings
  /** Whose comments carry the badge. */
  authorId?: number
  /** The first comment keeps its place, as the adopted answer of a question does. */
  firstStays?: boolean
}

/** Whom the next comment answers, and the top comment it will stand under. */
interface Target {
  commentId: number
  userId: number
  name: string
  threadId: number
  top: TopComment
}

function createThread(props: ThreadProps) {
  const { settings } = props
  const total = ref(0)
  /** A top comment was written here. */
  const hasNewComment = ref(false)
  const list = usePagedList((page) => {
    const reply = getComments(props.content, page)
    reply.then(
      ({ allTotal }) => (total.value = allTotal),
      () => {},
    )
    return reply
  })
  const comments = list.rows

  const text = ref('')
  const picture = ref('')
  const target = shallowRef<Target>()
  /** Where the comment is written: the field, or what brings it up. */
  const field = shallowRef<{ focus(): void; blur(): void } | null>()

  function aim(comment: Comment, top: TopComment) {
    const { userId, name } = comment.userMessage
    target.value = { commentId: comment.id, userId, name, threadId: comment.relayId, top }
  }

  function answer(comment: Comment, top: TopComment) {
    aim(comment, top)
    field.value?.focus()
  }

  /** The next comment is a new top comment again. */
  function leaveField() {
    target.value = undefined
    field.value?.blur()
  }

  /** Shows more of a comment's replies in place; settles when the request has ended. */
  function expand(top: TopComment) {
    const page = nextReplyPage(top.sonList.length)
    const reply = getReplies(props.content, top.relayId, page, repliesPerPage)
    reply.then(
      ({ data }) => (top.sonList = page === 1 ? data : withoutRepeats([...top.sonList, ...data])),
      () => {},
    )
    return reply.outcome
  }

  /** As the service lists it from now on; where that can't be asked, as it was answered. */
  async function showNew(comment: Comment) {
    const place = props.firstStays ? 1 : 0
    const reply = getComments(props.content, 1, 1)
    const listed = (await reply.outcome).accepted ? (await reply).data?.[place] : undefined
    const shown = listed ?? { sonTotal: 0, sonList: [], ...comment }
    comments.value = withoutRepeats(comments.value.toSpliced(place, 0, shown))
  }

  function showSent(comment: Comment, answered?: Target) {
    total.value++
    if (!answered) {
      hasNewComment.value = true
      return showNew(comment)
    }
    answered.top.sonTotal++
    answered.top.sonList.unshift(comment)
  }

  async function write(step: Step) {
    const written = text.value
    const attached = picture.value
    const answered = target.value
    text.value = ''
    /** Nobody loses what he wrote because a request was refused or lost. */
    const sent = <T>(reply: Reply<T>) => {
      reply.outcome.then(({ accepted }) => accepted || (text.value ||= written))
      return step(told(reply, '没有发送成功，请重试'))
    }
    const [images] = attached ? await sent(upload(attached)) : ['']
    const comment = await sent(
      sendComment(props.content, {
        content: written,
        images,
        replayUser: answered?.userId ?? null,
        replyId: answered?.threadId ?? null,
      }),
    )
    if (comment.code !== 200) {
      toast('您提交的内容含有敏感词汇，请修改后再发送', { duration: settings.refusalTime })
      if (settings.keepsRefused) text.value ||= written
      return
    }
    showSent(comment, answered)
    if (picture.value === attached) picture.value = ''
    if (settings.awards?.includes('comment')) tellGrowth('comment', comment.getScore)
    // Whoever writes on already isn't disturbed.
    if (settings.keepsTarget || text.value) return
    target.value = undefined
    hideKeyboard()
  }

  const send = oneAtATime(async (step) => {
    // However quick the answer is, the second half of a double tap sends no empty comment.
    const doubleTap = new Promise((done) => setTimeout(done, 400))
    await write(step).catch(() => {})
    await doubleTap
  })

  const remove = oneAtATime(async (step, comment: Comment, top: TopComment) => {
    await step(deleteComment(comment.id))
    if (comment.id === top.id) comments.value = comments.value.filter(({ id }) => id !== top.id)
    else {
      top.sonList = top.sonList.filter(({ id }) => id !== comment.id)
      top.sonTotal--
    }
    if (!settings.keepsTotal) total.value--
    // The next comment would go into a thread that is gone.
    if (target.value?.commentId === comment.id || target.value?.top.id === comment.id) target.value = undefined
  })

  function tellLike(score: number) {
    if (score && settings.awards?.includes('like')) tellGrowth('like', score)
  }

  async function like(comment: Comment) {
    const reply = turnCommentLike(comment.id)
    if (!settings.likesAtOnce) tellLike((await reply).getScore)
    comment.isGive = !comment.isGive
    comment.giveCount += comment.isGive ? 1 : -1
  }

  return {
    props,
    settings,
    list,
    comments,
    total,
    hasNewComment,
    text,
    picture,
    target,
    field,
    aim,
    answer,
    leaveField,
    expand,
    send,
    remove,
    like,
  }
}

const key: InjectionKey<ReturnType<typeof createThread>> = Symbol('comment thread')

export function startThread(props: ThreadProps) {
  const thread = createThread(props)
  provide(key, thread)
  return thread
}

/** The thread that a part of it belongs to. */
export const useThread = () => inject(key)!
