/*
 * Reads, sends, deletes and likes comments. They lie flat in world.comments: a top comment carries
 * its own id as thread, and a reply takes over the thread of what it answers, so there are just
 * two levels. Both reading handlers go through threadOf, which looks at the content before it
 * hands out comments. Sending makes all its checks before it takes an id, then stores the comment,
 * sends the notice and counts the deed.
 */
import type { deleteComment, flipCommentLike, getComments, getReplies, sendComment } from '@/api/comments'
import type { SentBy } from '@/common/ajax'
import { bannedWords, commentsOf, threadName, topComments, wireComment } from '../subjects/comments.ts'
import { findContent, toggle } from '../subjects/contents.ts'
import { countDeed, takeBackPoints } from '../subjects/deeds.ts'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import { notify } from '../subjects/notices.ts'
import { personById } from '../subjects/people.ts'
import type { Comment, Item, Person, Post, World } from '../common/world.ts'

/**
 * A top comment brings its first two replies along, while sonTotal gives their full number. The
 * others come through the endpoint for replies.
 */
const embeddedReplies = 2

/**
 * The top comment has its own id as thread, so it would be among its replies without the second
 * test.
 */
const repliesTo = (comments: Comment[], top: Comment) =>
  comments.filter(({ id, thread }) => thread === top.id && id !== thread)

/** The sheet of all replies reads some fields under names of its own. */
function wireSheetRow(world: World, comment: Comment, me?: Person) {
  // The usual row stays whole and the sheet's names are added to it. A comment with both text and
  // picture counts as text here, with type 1; only one without text gives its picture as content.
  const row = wireComment(world, comment, me)
  const isPicture = !comment.text
  return {
    ...row,
    replyId: row.relayId,
    userGive: row.isGive,
    userId: comment.author,
    type: isPicture ? 2 : 1,
    content: isPicture ? comment.image : comment.text,
  }
}

/** What is sent for a comment over a video, or under anything else. */
type Written = SentBy<typeof sendComment> & { images?: string }

const comments: Area = (world) => {
  const byId = (id: number) => found(world.comments.find((comment) => comment.id === Number(id)))

  /** Nobody reads on below what he may not see. Votes and advice boards, below 0, have no content of their own. */
  function threadOf({ version, circleId }: SentBy<typeof getComments>, me?: Person) {
    // A version below 0 is open without a lookup. Content that isn't found for this reader gives
    // an empty thread instead of a refusal.
    const isOpen = Number(version) < 0 || findContent(world, { version, id: circleId }, me)
    return isOpen ? commentsOf(world, version, circleId, me) : []
  }

  /** Whoever comments on a question of somebody else answers it; votes and advice boards ask for advice. */
  function countComment(me: Person, id: number, content?: Post | Item) {
    // The first deed depends on the content and its result is dropped; the comment itself is
    // counted in every case. Answering somebody else's question thus counts twice, as answer and
    // as comment, but a comment on an own question only once.
    if (!content) countDeed(world, me, 'advice')
    else if ('kind' in content && content.kind === 'question' && content.author !== me.id)
      countDeed(world, me, 'answer', content.id)
    // This result alone reaches the sender, as getScore.
    return countDeed(world, me, 'comment', id)
  }

  const remove = forSignedIn(({ replyId }: SentBy<typeof deleteComment>, me) => {
    const comment = byId(replyId)
    if (comment.author !== me.id) refuse('只能删除自己的评论')
    if (world.items.some(({ adopted }) => adopted === comment.id)) refuse('这条回答已被采纳，不能删除')
    // Deleting a top comment takes its whole thread along; for a reply only the reply goes, as no
    // thread bears its id. The array is replaced, not changed in place, so a reference taken
    // earlier still holds the deleted comments.
    world.comments = world.comments.filter(({ id, thread }) => id !== comment.id && thread !== comment.id)
    takeBackPoints(world, ['comment'], comment.id)
  })

  return {
    '/appCircle/getCircleReplay'(body: SentBy<typeof getComments>, me) {
      const all = threadOf(body, me)
      // Only circle items, version 1, can have an adopted answer. Otherwise this is false or
      // undefined, which equals no id, and the two filters below leave the list as it is.
      const adopted = Number(body.version) === 1 && world.items.find(({ id }) => id === Number(body.circleId))?.adopted
      const tops = topComments(all)
      const { rows, page } = paged(
        tops.filter(({ id }) => id !== adopted),
        body,
      )
      // The adopted answer is taken out of the paging and put above the first page. It therefore
      // shows once, and that page can hold one row more than was cut for it.
      const first = body.pageNo === 1 ? tops.filter(({ id }) => id === adopted) : []
      return {
        data: [...first, ...rows].map((top) => {
          const replies = repliesTo(all, top)
          const sonList = replies.slice(0, embeddedReplies).map((reply) => wireComment(world, reply, me))
          return { ...wireComment(world, top, me), sonTotal: replies.length, sonList }
        }),
        allTotal: all.length,
        page,
      }
    },

    '/appCircle/getCircleSonReplay'(body: SentBy<typeof getReplies.inline>, me) {
      const all = threadOf(body, me)
      const { rows, page } = paged(repliesTo(all, byId(body.replyId)), body)
      // Ten at a time are for the sheet. Show posts and videos list theirs in place.
      const inSheet = Number(body.version) !== 2 && Number(body.pageSize) === 10
      const wire = inSheet ? wireSheetRow : wireComment
      return { data: rows.map((reply) => wire(world, reply, me)), page }
    },

    '/appCircle/appUserReplay': forSignedIn((body: Written, me) => {
      const { id, version, content: text = '', images = '', replyId, replayUser } = body
      if (!text.trim() && !images) refuse('评论不能为空')
      // Banned words are answered with a code of their own instead of a refusal, and nothing has
      // been stored by then.
      if (bannedWords.some((word) => text.includes(word))) return { code: 201 }
      const of = threadName(version, id)
      // Despite its name this may be a reply: any visible comment of the thread can be answered.
      const top = commentsOf(world, version, id, me).find((comment) => comment.id === replyId)
      // Nobody answers what is gone or out of his sight. The video page says 1 of every comment that answers nobody.
      if (replyId && Number(replyId) !== 1 && !top) refuse('这条评论已经看不到了')
      const content = Number(version) > 0 ? found(findContent(world, { version, id }, me)) : undefined
      const answered = top && personById(world, replayUser ?? top.author).id
      // The id is taken after the last check, so a refused comment uses none up. It also serves as
      // thread if nobody is answered: 43 starts thread 43. If 41 answers 40, its thread is 40, and
      // a reply to 41 gets thread 40 too.
      const commentId = ++world.lastId
      const comment: Comment = {
        id: commentId,
        thread: top?.thread ?? commentId,
        of,
        author: me.id,
        answered,
        text,
        image: images,
        time: Date.now(),
        likes: new Set(),
      }
      world.comments.push(comment)
      // The notice goes to the person answered, else to the author of the content. Votes and
      // advice boards have no content, so a comment there that answers nobody names no receiver.
      notify(world, {
        to: answered ?? content?.author,
        kind: 'comments',
        from: me.id,
        about: of,
        text: text || '[图片]',
        comment: commentId,
      })
      return {
        ...wireComment(world, comment, me),
        sonTotal: 0,
        sonList: [],
        code: 200,
        getScore: countComment(me, comment.id, content),
      }
    }),

    '/appCircle/delCircleReplay': remove,
    /** The video page asks so. */
    '/appCircle/delCircleReplay/': remove,

    '/appCircle/editRelayGive': forSignedIn(({ id }: SentBy<typeof flipCommentLike>, me) => {
      toggle(byId(id).likes, me)
      return { getScore: 0 }
    }),
  }
}

export default comments
