import { onScopeDispose, type Ref, ref, watch } from 'vue'
import { onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'

/** Counts how often the app has passed to another person, or to a guest. */
export const personChanges = ref(0)

/** Counts what has been sent with success. It may be done late, when the person is on another page already. */
export const submissions = ref(0)

/** Asks anew for what has become stale: at once on the page in view, on covered pages when they show again. */
export function whenCounted(changes: Ref<number>, reload: () => unknown) {
  const page = usePage()
  let isStale = false
  const renew = () => {
    if (!isStale || topPage() !== page) return
    isStale = false
    reload()
  }
  onScopeDispose(
    watch(changes, () => {
      isStale = true
      renew()
    }),
  )
  onShow(renew)
}

/** Asks anew for what a former person was shown. */
export const whenPersonChanges = (reload: () => unknown) => whenCounted(personChanges, reload)
