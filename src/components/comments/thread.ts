import { inject, type InjectionKey, nextTick, onScopeDispose, provide, ref, shallowRef, watch } from 'vue'
import {
  type Comment,
  deleteComment,
  findDeletedComment,
  getComments,
  getReplies,
  isUnwantedComment,
  sendComment,
  noteCommentTotal,
  noteFirstComments,
  type TopComment,
  turnCommentLike,
} from '@/api/comments'
import type { Content } from '@/api/content'
import { upload } from '@/api/uploads'
import { usePagedList, withoutRepeats } from '@/common/pagedList'
import type { ListPage } from '@/common/read'
import { answered, askOn, readAs, type Reply } from '@/common/reply'
import { newIn } from '@/common/sending'
import { isMe } from '@/common/session'
import { useSubmit } from '@/common/submit'
import { tellGrowth } from '@/components/community/growth'
import { sendReduced } from '@/components/upload/reduced'
import { nextReplyPage, repliesPerPage } from './rules'
import { getWriting, type Target } from './writing'

/** What whoever is on another page by then is told that it is about. */
const nameOf = (words: string) => `评论“${[...words].slice(0, 12).join('') || '图片'}”`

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
  /** The like of a comment shows by the tap, not with the answer. */
  likesAtOnce?: boolean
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

/** A comment on its way. */
interface Written {
  said: string
  /** A local file, or "". */
  attached: string
  answered?: Target
  /** Which time of writing it was. */
  beginning: number
}

function createThread(props: ThreadProps) {
  const { settings } = props
  /** Unknown until the thread has come. */
  const total = ref<number>()
  const list = usePagedList(
    (page) =>
      readAs(getComments(props.content, page), (answer) => {
        total.value = answer.all ?? total.value
        return answer
      }),
    { hides: isUnwantedComment },
  )
  const comments = list.rows
  watch(comments, (now) => noteFirstComments(props.content, now.slice(0, 2)))

  const writing = getWriting(props.content, settings.overVideo ? 'video' : '')
  const { words, text, picture, target, late } = writing
  let isLeft = false
  onScopeDispose(() => (isLeft = true))
  watch(late, list.renew)
  /** Where the comment is written: the field, or what brings it up. */
  const field = shallowRef<{ focus(): void; blur(): void } | null>()

  function count(change: number) {
    if (total.value === undefined) return
    total.value += change
    noteCommentTotal(props.content, total.value)
  }

  function aim(comment: Comment, top: TopComment) {
    const { userId, name } = comment.author
    target.value = { commentId: comment.id, userId, name, threadId: comment.threadId, top }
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

  /** Shows more of a comment's replies in place. */
  async function expand(top: TopComment) {
    // The service doesn't send those any more that the reader no longer sees.
    const shown = top.replies.filter((reply) => !isUnwantedComment(reply)).length
    const ask = (page: number, size: number) => getReplies(props.content, top.threadId, page, size).outcome
    const isKnown = ({ id }: Comment) => top.replies.some((reply) => reply.id === id)

    const next = await ask(nextReplyPage(shown), repliesPerPage)
    // What others have written or deleted meanwhile has moved the rest to another page.
    const hasMoved = next.end === 'done' && shown > 2 && next.data.rows.every(isKnown)
    const outcome = hasMoved ? await ask(1, shown + repliesPerPage) : next
    if (outcome.end !== 'done') return
    const { rows, total } = outcome.data
    const isAll = hasMoved && rows.every(isKnown)
    // More than came with the comment: the reader's own new one stands there.
    if (shown > 2) top.replies = withoutRepeats(hasMoved ? [...rows, ...top.replies] : [...top.replies, ...rows])
    else top.replies = rows
    top.replyTotal = total ?? (isAll ? top.replies.length : top.replyTotal)
  }

  /** The reader's own new comment, while it is drawn. */
  let arriving: Comment | undefined

  /** Whoever has written it sees it, wherever in the thread he is. */
  async function present(comment: Comment) {
    arriving = comment
    await nextTick()
    arriving = undefined
  }

  /** As it was answered: the list may not know it yet. Only where the answer didn't hold it, the newest one is asked for. */
  async function showNew(comment?: TopComment) {
    const place = props.firstStays ? 1 : 0
    const newest = !comment && (await getComments(props.content, 1, 1).outcome)
    const shown = comment ?? (newest && newest.end === 'done' ? newest.data.rows[place] : undefined)
    if (!shown) return
    comments.value = withoutRepeats(comments.value.toSpliced(place, 0, shown))
    present(shown)
  }

  /** The comment that was answered. Read anew since, the thread may end before it: then it stands last. */
  function topOf({ threadId, top }: Target) {
    const isIt = (comment: TopComment) => comment.threadId === threadId
    if (!comments.value.some(isIt)) comments.value = [...comments.value, top]
    return comments.value.find(isIt)!
  }

  function showSent(comment?: TopComment, answered?: Target) {
    const top = answered && topOf(answered)
    // Found late, it may have come with the thread.
    if (comment && (top?.replies ?? comments.value).some(({ id }) => id === comment.id)) return
    count(1)
    if (!top) return showNew(comment)
    top.replyTotal++
    if (comment) {
      top.replies.unshift(comment)
      present(comment)
    }
    list.noteChange()
  }

  /** The reader's own ones where a new one would stand. */
  function getOwn(answered?: Target) {
    const newest: Reply<ListPage<Comment>> = answered
      ? getReplies(props.content, answered.threadId, 1, repliesPerPage)
      : getComments(props.content, 1)
    return readAs(newest, ({ rows }) => rows.filter(({ author }) => isMe(author.userId)))
  }

  // Each goes out, one after the other.
  const deliver = useSubmit(
    async ({ send, sendOnce }, { said, attached, answered, beginning }: Written) => {
      const sending = { refused: '没有发送成功，请重试', about: nameOf(said) }
      try {
        const sendPicture = (picture: string) => send(() => upload(picture), sending)
        const [stored = ''] = attached ? await sendReduced(attached, sendPicture) : []
        const { comment, growth } = await sendOnce(
          () => sendComment(props.content, { text: said, picture: stored, answers: answered }, settings.overVideo),
          {
            ...sending,
            shownFor: settings.refusalShownFor,
            of: answered?.threadId,
            content: [said, attached],
            adopt: ({ comment }) => showSent(comment, answered),
            ...newIn(
              () => getOwn(answered),
              (own) => ({ comment: { replyTotal: 0, replies: [], ...own }, growth: 0 }),
            ),
          },
        )
        showSent(comment, answered)
        if (isLeft) late.value++
        if (settings.awards?.includes('comment')) tellGrowth('comment', growth)
        // Whoever writes on already isn't disturbed.
        const isElsewhere = target.value?.commentId !== answered?.commentId
        if (settings.keepsTarget || text.value || beginning !== writing.beginnings || isElsewhere) return
        leaveField()
      } catch (problem) {
        // Nobody loses what he wrote because a request was refused or lost, and it doesn't go to somebody else then.
        if (!text.value) target.value = answered
        const id = answered?.commentId
        words.set(id, [said, words.get(id)].filter(Boolean).join('\n'))
        picture.value ||= attached
        throw problem
      }
    },
    { lastOf: (written) => written },
  )

  /** The field is free for the next comment at once. The second half of a double tap finds nothing in it. */
  function send() {
    const { beginnings: beginning } = writing
    const written = { said: text.value, attached: picture.value, answered: target.value, beginning }
    if (!written.said.trim() && !written.attached) return
    text.value = picture.value = ''
    deliver(written)
  }

  const remove = useSubmit(
    async ({ send }, { comment, top }: Placed) => {
      const erase = () => deleteComment(comment.id, settings.overVideo)
      const isGone = () => findDeletedComment(comment.id, askAround(comment, top))
      await send<unknown>(erase, {
        refused: '没有删除成功，请重试',
        about: nameOf(comment.text),
        // A second deletion does no harm, so nobody waits to see whether the first one has come about.
        isDone: () => askOn(erase(), () => answered(true), isGone),
        isGone,
      })
      if (comment.id !== top.id) {
        top.replyTotal--
        top.replies = top.replies.filter(({ id }) => id !== comment.id)
        // Below two nothing offers the rest any more.
        if (top.replies.length < Math.min(2, top.replyTotal)) expand(top)
      }
      if (!settings.keepsTotal) count(-1)
      // The next comment would go into a thread that is gone.
      if (target.value?.commentId === comment.id || target.value?.top.id === comment.id) target.value = undefined
    },
    { lastOf: ({ comment }) => comment.id },
  )

  /** The comments among which this one stands. */
  function askAround(comment: Comment, top: TopComment): Reply<Comment[]> {
    // Others may have written meanwhile.
    const room = 10
    const asked: Reply<ListPage<Comment>> =
      comment.id === top.id
        ? getComments(props.content, 1, comments.value.length + room)
        : getReplies(props.content, top.threadId, 1, top.replyTotal + room)
    return readAs(asked, ({ rows }) => rows)
  }

  async function like(comment: Comment, top: TopComment) {
    const growth = await turnCommentLike(comment.id, () => askAround(comment, top), {
      atOnce: settings.likesAtOnce,
    })
    if (growth && settings.awards?.includes('like')) tellGrowth('like', growth)
  }

  return {
    props,
    settings,
    list,
    comments,
    total,
    text,
    picture,
    target,
    field,
    aim,
    answer,
    leaveField,
    beginWriting: () => void writing.beginnings++,
    expand,
    isArriving: ({ id }: Comment) => id === arriving?.id,
    send,
    isSending: deliver.busy,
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
