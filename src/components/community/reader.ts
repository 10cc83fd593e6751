import { getOwnProfile, ownLook } from '@/api/people'
import { isGuest } from '@/common/session'

let isAsking = false

/** Asks how the reader looks, where nothing has told it yet: he joins the likers of a post with his head. */
export function findOwnLook() {
  if (ownLook() || isAsking || isGuest()) return
  isAsking = true
  getOwnProfile().outcome.then(() => (isAsking = false))
}
