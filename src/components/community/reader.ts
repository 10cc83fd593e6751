import { shallowRef } from 'vue'
import { isGuest } from '@/common/session'
import { getUserMessage, type Liker } from './api'

/** The reader as he stands among the likers of a post, once he is known; a guest never is. */
export function useReader() {
  const reader = shallowRef<Liker>()
  if (!isGuest())
    getUserMessage().then(
      ({ userId, name, portraitImage, decorationImage }) =>
        (reader.value = { userId, name, header: portraitImage, decorationImage }),
      () => {},
    )
  return reader
}
