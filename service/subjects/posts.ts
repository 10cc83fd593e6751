/*
 * Turns a post into the records that the app receives. The fields shared by every view are built
 * in one place, and the feed's row spreads them and adds the author, the likers and a preview of
 * the thread. Whoever asks is optional, and without him his own marks come out as 0.
 */
import { commentsOf, topComments, wireComment } from './comments.ts'
import { likeCount } from './contents.ts'
import { brief, personById, ties } from './people.ts'
import { areApart } from './privacy.ts'
import { timeText } from '../common/time.ts'
import type { Person, Post, World } from '../common/world.ts'

/** What the wire says of a post everywhere. */
export const wirePost = (post: Post, me?: Person) => ({
  title: post.title,
  value: post.text,
  labels: post.labels.join(','),
  urls: post.media,
  address: post.place,
  createTime: timeText(post.time),
  checkGive: Number(!!me && post.likes.has(me.id)),
  giveTotal: likeCount(post),
  checkCollection: Number(!!me && post.collectors.has(me.id)),
  collectionTotal: post.collectors.size,
})

export function feedRow(world: World, post: Post, me?: Person) {
  const thread = commentsOf(world, 2, post.id, me)
  // Only the names depend on the reader: likers from whom he is apart drop out here, while
  // likeCount gets no reader.
  const likers = [...post.likes].map((id) => personById(world, id)).filter((liker) => !areApart(world, me, liker))
  return {
    ...wirePost(post, me),
    id: post.id,
    createUser: brief(world, post.author),
    isFocus: ties(world, post.author, me).myFocus,
    giveList: {
      total: likeCount(post),
      userList: likers.map(({ id, name, head, frame }) => ({ userId: id, name, header: head, decorationImage: frame })),
    },
    collectionList: { total: post.collectors.size },
    replyList: {
      total: thread.length,
      data: topComments(thread)
        .slice(0, 2)
        .map((comment) => wireComment(world, comment, me)),
    },
  }
}
