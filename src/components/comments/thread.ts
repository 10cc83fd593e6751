import { inject, type InjectionKey, provide } from 'vue'
import { type Comment, deleteComment, findDeletedComment, type TopComment, turnCommentLike } from '@/api/comments'
import type { Content } from '@/api/content'
import { answered, askOn } from '@/common/reply'
import { useSubmit } from '@/common/submit'
import { tellGrowth } from '@/components/community/growth'
import { useCommentField } from './field'
import { nameOfComment } from './rules'
import { useShownComments } from './shown'

/** Where the threads of the app differ. What a page leaves out is off. */
export interface ThreadSettings {
  /** All replies unfold under their comment, or two stand there and a sheet holds the rest. */
  replies: 'inline' | 'sheet'
  /** The content itself can be liked and collected from the bar. */
  hasReactions?: boolean
  /** Beside the name of the content's author; in the sheet of replies it may read differently. */
  badge?: string
  sheetBadge?: string
  /** Longest comment. */
  maxLength?: number
  /** What growth values are told about. */
  awards?: ('like' | 'comment')[]
  /** After a comment, the next one goes to the same person and the keyboard stays up. */
  keepsTarget?: boolean
  /** A deleted comment stays in the total. */
  keepsTotal?: boolean
  /** It lies over a video, which has requests and words of its own. */
  overVideo?: boolean
  /** Opening a comment's actions already answers it. */
  menuAnswers?: boolean
  /** How long the thread says that words aren't allowed, in milliseconds. */
  refusalShownFor?: number
  /** Nothing tells that a comment was copied. */
  copiesSilently?: boolean
  /** Like and actions stand under a comment's text. */
  actionsBelow?: boolean
  /** The web build shows the thread too. */
  inWebBuild?: boolean
}

export interface ThreadProps {
  content: Content
  settings: ThreadSettings
  /** Whose comments carry the badge. */
  authorId?: number
  /** The first comment keeps its place, as the adopted answer of a question does. */
  firstStays?: boolean
}

/** A comment, and the top one of its thread. */
export interface Placed {
  comment: Comment
  top: TopComment
}

function createThread(props: ThreadProps) {
  const { settings } = props
  const shown = useShownComments(props)
  const field = useCommentField(props, shown)
  const { list, comments, total, expand, isArriving, askAround } = shown

  const remove = useSubmit(
    async ({ send }, { comment, top }: Placed) => {
      const erase = () => deleteComment(comment.id, settings.overVideo)
      const isGone = () => findDeletedComment(comment.id, askAround(comment, top))
      await send<unknown>(erase, {
        refused: '没有删除成功，请重试',
        about: nameOfComment(comment.text),
        // A second deletion does no harm, so nobody waits to see whether the first one has come about.
        isDone: () => askOn(erase(), () => answered(true), isGone),
        isGone,
      })
      if (comment.id !== top.id) shown.leaveOut(comment, top)
      if (!settings.keepsTotal) shown.count(-1)
      field.leaveDeleted()
    },
    { lastOf: ({ comment }) => comment.id },
  )

  async function like(comment: Comment, top: TopComment) {
    const growth = await turnCommentLike(comment.id, () => askAround(comment, top))
    if (growth && settings.awards?.includes('like')) tellGrowth('like', growth)
  }

  return { props, settings, list, comments, total, expand, isArriving, ...field, remove, like }
}

const key: InjectionKey<ReturnType<typeof createThread>> = Symbol('comment thread')

export function startThread(props: ThreadProps) {
  const thread = createThread(props)
  provide(key, thread)
  return thread
}

/** The thread that a part of it belongs to. */
export const useThread = () => inject(key)!
