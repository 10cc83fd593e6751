import { nextTick, ref, watch } from 'vue'
import {
  type Comment,
  getComments,
  getCommentTotal,
  getReplies,
  isUnwantedComment,
  noteCommentTotal,
  noteFirstComments,
  type TopComment,
} from '@/api/comments'
import { allUncountedPages, firstRows } from '@/common/allPages'
import { isSameId } from '@/common/id'
import { usePagedList, withoutRepeats } from '@/common/pagedList'
import { readAs, type Reply } from '@/common/reply'
import { keepView } from '@/platform/measure'
import { onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { nextReplyPage, repliesPerPage } from './rules'
import type { ThreadProps } from './thread'
import type { Target } from './writing'

/** The comments of a content as they stand there, with the replies that are unfolded, and how many there are in all. */
export function useShownComments(of: ThreadProps) {
  /** Unknown until the thread has come. */
  const total = ref<number>()
  const list = usePagedList(
    (page) =>
      readAs(getComments(of.content, page), (answer) => {
        total.value = answer.all ?? total.value
        return answer
      }),
    { hides: isUnwantedComment },
  )
  const comments = list.rows
  watch(comments, (now) => noteFirstComments(of.content, now.slice(0, 2)))
  // A page over this one may show the same thread, as that of a video does: what was written there stands here, too.
  onShow(() => total.value !== undefined && total.value !== getCommentTotal(of.content) && list.renew())

  function count(change: number) {
    if (total.value === undefined) return
    total.value += change
    noteCommentTotal(of.content, total.value)
  }

  const page = usePage()
  /** Whether the reader has moved the page since he sent his last words. */
  let readsOn = false
  const moved = () => void (readsOn = true)

  function noteSending() {
    readsOn = false
    for (const way of ['touchmove', 'wheel']) page.scroller!.addEventListener(way, moved, { once: true, passive: true })
  }

  /** The reader's own new comment, while it is drawn. */
  let arriving: Comment | undefined

  /** Whoever has written it sees it, wherever in the thread he is. If he reads on by then, he keeps his place. */
  async function present(comment: Comment) {
    if (readsOn) return keepView(nextTick())
    arriving = comment
    await nextTick()
    arriving = undefined
  }

  /** As it was answered: the list may not know it yet. Only where the answer didn't hold it, the newest one is asked for. */
  async function showNew(comment?: TopComment) {
    const place = of.firstStays ? 1 : 0
    const newest = !comment && (await getComments(of.content, 1, 1).outcome)
    const shown = comment ?? (newest && newest.end === 'done' ? newest.data.rows[place] : undefined)
    if (!shown) return
    comments.value = withoutRepeats(comments.value.toSpliced(place, 0, shown))
    present(shown)
  }

  /** The comment that was answered. Read anew since, the thread may end before it: then it stands last. */
  function topOf({ threadId, top }: Target) {
    const isIt = (comment: TopComment) => isSameId(comment.threadId, threadId)
    if (!comments.value.some(isIt)) comments.value = [...comments.value, top]
    return comments.value.find(isIt)!
  }

  /** Shows what the reader has just written. */
  function add(comment?: TopComment, answered?: Target) {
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

  const expand = (top: TopComment) => unfold(of, top)

  /** Takes a reply out that was deleted. */
  function leaveOut(reply: Comment, top: TopComment) {
    top.replyTotal--
    top.replies = top.replies.filter(({ id }) => id !== reply.id)
    // Below two nothing offers the rest any more.
    if (top.replies.length < Math.min(2, top.replyTotal)) expand(top)
  }

  /** Others may have written meanwhile. */
  const room = 10

  /** All replies of a comment: nobody promises which come first. */
  const askReplies = ({ threadId, replyTotal }: TopComment) =>
    allUncountedPages((page) =>
      readAs(getReplies[of.settings.replies](of.content, threadId, page, replyTotal + room), ({ rows }) => rows),
    )

  /** The comments among which this one stands. */
  function askAround(comment: Comment, top: TopComment): Reply<Comment[]> {
    if (comment.id !== top.id) return askReplies(top)
    return firstRows(comments.value.length + room, (page, size) => getComments(of.content, page, size))
  }

  return {
    list,
    comments,
    total,
    count,
    add,
    noteSending,
    isArriving: ({ id }: Comment) => id === arriving?.id,
    expand,
    leaveOut,
    askReplies,
    askAround,
  }
}

export type ShownComments = ReturnType<typeof useShownComments>

/** Shows more of a comment's replies in place. */
async function unfold({ content, settings }: ThreadProps, top: TopComment) {
  // The service doesn't send those any more that the reader no longer sees.
  const shown = top.replies.filter((reply) => !isUnwantedComment(reply)).length
  const ask = (page: number, size: number) => getReplies[settings.replies](content, top.threadId, page, size).outcome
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
