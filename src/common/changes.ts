import { onScopeDispose, type Ref, ref, watch } from 'vue'
import { onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import { onNetworkBack } from '@/platform/network'

/** Counts how often the app has passed to another person, or to a guest. */
export const personChanges = ref(0)

/** Counts what has been sent with success. It may be done late, when the person is on another page already. */
export const submissions = ref(0)

/**
 * Asks anew for what has become stale: at once on the page in view, on covered pages when they show again. `everyShow`:
 * those ask each time, whatever has changed.
 */
export function whenCounted(changes: Ref<number>, reload: () => unknown, { everyShow = false } = {}) {
  const page = usePage()
  let known = changes.value
  function renew(isAsked = false) {
    if ((known === changes.value && !isAsked) || topPage() !== page) return
    known = changes.value
    reload()
  }
  onScopeDispose(watch(changes, () => renew()))
  onShow(() => renew(everyShow))
}

/** Asks anew for what a former person was shown. */
export const whenPersonChanges = (reload: () => unknown) => whenCounted(personChanges, reload)

/** Counts how often the phone has come back on a network. */
const networkReturns = ref(0)
onNetworkBack(() => networkReturns.value++)

/** Asks anew for what was lost while the phone was on no network. */
export const whenNetworkReturns = (reload: () => unknown) => whenCounted(networkReturns, reload)
