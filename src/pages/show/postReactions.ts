import { contentKinds, editAppCollection, exitCircleGive } from '@/components/comments/api'
import type { Liker, PostRow } from './api'

const contentOf = ({ id }: PostRow) => ({ kind: contentKinds.post, id })

/**
 * In a list a like turns with the tap and never back. `me` joins the likers and leaves them again. Gives the growth
 * value that it earned.
 */
export async function likePost(post: PostRow, me?: Liker) {
  const reply = exitCircleGive(contentOf(post))
  const { giveList } = post
  post.checkGive = !post.checkGive
  giveList.total += post.checkGive ? 1 : -1
  if (me) {
    giveList.userList = giveList.userList.filter(({ userId }) => userId !== me.userId)
    if (post.checkGive) giveList.userList.push(me)
  }
  return (await reply).getScore
}

export function collectPost(post: PostRow) {
  editAppCollection(contentOf(post))
  post.checkCollection = !post.checkCollection
  post.collectionList.total += post.checkCollection ? 1 : -1
}
