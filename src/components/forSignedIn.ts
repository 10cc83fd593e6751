import { defineComponent, h, KeepAlive, nextTick, ref, watch } from 'vue'
import { whenPersonChanges } from '@/common/changes'
import { isGuest } from '@/common/session'
import { keepPlaces } from '@/platform/measure'
import { onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import type { PageLoader } from '@/platform/navigation/pages'
import type { Query } from '@/platform/navigation/route'
import DoctorsOnly from './DoctorsOnly.vue'
import SignedInOnly from './SignedInOnly.vue'

/**
 * For an area's `routes.ts`: a page that has nothing to show to guests. When a sign-in expires there, the page stays as
 * it is until the person has decided whether to sign in again. If he doesn't, it is out of sight, and what he has written
 * waits there until he does.
 */
export const forSignedIn =
  (load: PageLoader, isOwn: (query: Query) => boolean = () => true): PageLoader =>
  async () => {
    const { default: page } = await load()
    const guarded = defineComponent(() => {
      const frame = usePage()
      const isClosed = () => isGuest() && isOwn(frame.query)
      const closed = ref(isClosed())
      const waits = !closed.value
      const look = () => (closed.value = isClosed())
      onShow(look)
      // He may have gone back before his sign-in was answered.
      whenPersonChanges(look)
      let putBack = () => {}
      watch(closed, (isAway) => {
        if (isAway) putBack = keepPlaces(frame.scroller!)
        else nextTick(putBack)
      })
      return () => h(KeepAlive, () => (closed.value ? h(SignedInOnly, { waits }) : h(page)))
    })
    return { default: guarded }
  }

/** The same for a page on which only doctors find something. */
export const forDoctors = (load: PageLoader) =>
  forSignedIn(async () => {
    const { default: page } = await load()
    return { default: defineComponent(() => () => h(DoctorsOnly, () => h(page))) }
  })
