import { onScopeDispose, shallowRef, watch } from 'vue'
import { type Comment, commentThing, getComments, sendComment, type TopComment } from '@/api/comments'
import { isDeleted } from '@/api/memory'
import { upload } from '@/api/uploads'
import { readAs } from '@/common/reply'
import { isMe } from '@/common/session'
import { type Submission, useSubmit } from '@/common/submit'
import { like, newIn } from '@/common/traces'
import { tellGrowth } from '@/components/community/growth'
import { sendReduced } from '@/components/upload/reduced'
import { nameOfComment } from './rules'
import type { ShownComments } from './shown'
import type { ThreadProps } from './thread'
import { getWriting, placeOf, type Target } from './writing'

/** A comment on its way. */
interface Written {
  said: string
  /** A local file, or "". */
  attached: string
  answered?: Target
  /** Which time of writing it was. */
  beginning: number
}

/** What was begun at two places, in one field. */
const joinLines = (...begun: (string | undefined)[]) => begun.filter(Boolean).join('\n')

/** Where the comments of a thread are written: to whom, and how they get to the service and among those that are shown. */
export function useCommentField(props: ThreadProps, shown: ShownComments) {
  const { settings } = props
  const writing = getWriting(props.content, settings.overVideo ? 'video' : '')
  const { words, text, picture, target, late } = writing
  let isLeft = false
  onScopeDispose(() => (isLeft = true))
  watch(late, shown.list.renew)
  /** The field itself, or what brings it up. */
  const field = shallowRef<{ focus(): void; blur(): void } | null>()

  /** Words for nobody yet, which go along to whom he taps, and what had been begun there. */
  let along = { words: '', before: '' }

  function aim(comment: Comment, top: TopComment) {
    const { userId, name } = comment.author
    // Over a video they wait, too.
    if (!target.value && !settings.overVideo) along = { words: text.value, before: '' }
    // What he has added to was meant for that comment.
    if (text.value === joinLines(along.before, along.words)) text.value = along.before
    else along.words = ''
    target.value = { commentId: comment.id, userId, name, threadId: comment.threadId, top }
    along.before = text.value
    text.value = joinLines(along.before, along.words)
  }

  function answer(comment: Comment, top: TopComment) {
    aim(comment, top)
    field.value?.focus()
  }

  /** Whatever was begun for a comment that is deleted by now, or for its replies, is a new top comment. */
  function leaveDeleted() {
    const isGone = (place: string) => place.split('/').some((id) => isDeleted(commentThing(Number(id))))
    for (const [place, begun] of words) {
      if (!isGone(place)) continue
      words.delete(place)
      words.set('', joinLines(words.get(''), begun))
    }
    if (isGone(placeOf(target.value))) target.value = undefined
  }

  /** The next comment is a new top comment again. A begun answer stays one. */
  function leaveField() {
    if (!text.value && !picture.value) target.value = undefined
    field.value?.blur()
  }

  /** The reader's own ones where a new one would stand. */
  function getOwn(answered?: Target) {
    const newest = answered
      ? shown.askReplies(answered.top)
      : readAs(getComments(props.content, 1), ({ rows }): Comment[] => rows)
    return readAs(newest, (rows) => rows.filter(({ author }) => isMe(author.userId)))
  }

  async function sendWritten({ send, sendOnce }: Submission, { said, attached, answered }: Written) {
    const sending = { refused: '没有发送成功，请重试', about: nameOfComment(said) }
    const sendPicture = (picture: string) => send(() => upload(picture), sending)
    const [stored = ''] = attached ? await sendReduced(attached, sendPicture) : []
    return sendOnce(
      () => sendComment(props.content, { text: said, picture: stored, answers: answered }, settings.overVideo),
      {
        ...sending,
        shownFor: settings.refusalShownFor,
        of: answered?.threadId,
        content: [said, attached],
        adopt: ({ comment }) => shown.add(comment, answered),
        ...newIn(
          () => getOwn(answered),
          // The list of all replies tells the picture only of those without a word.
          said.trim() ? like({ text: said }) : like({ picture: stored }),
          (own) => ({ comment: { replyTotal: 0, replies: [], ...own, picture: stored }, growth: 0 }),
        ),
      },
    )
  }

  /** Nobody loses what he wrote because a request was refused or lost, and it doesn't go to somebody else then. */
  function putBack({ said, attached, answered }: Written) {
    if (!text.value) target.value = answered
    const place = placeOf(answered)
    words.set(place, joinLines(said, words.get(place)))
    picture.value ||= attached
    leaveDeleted()
  }

  /** Whoever writes on already isn't disturbed. */
  const writesOn = ({ answered, beginning }: Written) =>
    text.value || beginning !== writing.beginnings || target.value?.commentId !== answered?.commentId

  // Each goes out, one after the other.
  const deliver = useSubmit(
    async (submission, written: Written) => {
      try {
        const { comment, growth } = await sendWritten(submission, written)
        shown.add(comment, written.answered)
        if (isLeft) late.value++
        if (settings.awards?.includes('comment')) tellGrowth('comment', growth)
        if (!settings.keepsTarget && !writesOn(written)) leaveField()
      } catch (problem) {
        putBack(written)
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
    text.value = picture.value = along.words = ''
    shown.noteSending()
    deliver(written)
  }

  return {
    text,
    picture,
    target,
    field,
    aim,
    answer,
    leaveField,
    leaveDeleted,
    beginWriting: () => void writing.beginnings++,
    send,
    isSending: deliver.busy,
  }
}
