import { shallowRef } from 'vue'
import { isGuest } from '@/common/session'
import { getOwnProfile } from '@/api/people'
import type { Liker } from '@/api/posts'

/** The reader as he stands among the likers of a post, once he is known; a guest never is. */
export function useReader() {
  const reader = shallowRef<Liker>()
  if (!isGuest())
    getOwnProfile().then(
      ({ userId, name, portraitImage, decorationImage }) =>
        (reader.value = { userId, name, header: portraitImage, decorationImage }),
      () => {},
    )
  return reader
}
