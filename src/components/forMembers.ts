import { defineComponent, h, ref } from 'vue'
import { isGuest } from '@/common/session'
import { onShow } from '@/platform/navigation'
import type { PageLoader } from '@/platform/navigation/pages'
import MembersOnly from './MembersOnly.vue'

/**
 * For an area's `routes.ts`: a page that has nothing to show to guests. When a sign-in expires there, the page stays as
 * it is until the person has decided whether to sign in again.
 */
export const forMembers =
  (load: PageLoader): PageLoader =>
  async () => {
    const { default: page } = await load()
    const guarded = defineComponent(() => {
      const closed = ref(isGuest())
      onShow(() => (closed.value = isGuest()))
      return () => h(closed.value ? MembersOnly : page)
    })
    return { default: guarded }
  }
