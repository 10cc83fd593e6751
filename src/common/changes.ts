import { nextTick, onScopeDispose, type Ref, ref, watch } from 'vue'
import { onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { stack, topPage } from '@/platform/navigation/pages'
import { onNetworkBack } from '@/platform/network'
import { atMost, patience } from './reply'

/** Counts how often the app has passed to another person, or to a guest. */
export const personChanges = ref(0)

/** Counts what has been sent with success. It may be done late, when the person is on another page already. */
export const submissions = ref(0)

interface Renewing {
  /** Asks each time the page shows, whatever has changed. */
  everyShow?: boolean
  /** Asks already while a page or two lie over it: whoever comes back finds there what he has done. */
  ahead?: boolean
}

/** What covered pages have asked for, until it is there. */
const renewals = new Set<Promise<unknown>>()

/** Whoever goes back now finds what he has done. A slow answer never holds him up for long. */
export async function whenRenewed() {
  await nextTick()
  await Promise.all(renewals)
}

/** Asks anew for what has become stale: at once on the page in view, on covered pages when they show again. */
export function whenCounted(
  changes: Ref<number>,
  reload: () => unknown,
  { everyShow = false, ahead = false }: Renewing = {},
) {
  const page = usePage()
  let known = changes.value
  let askedAhead = 0

  function ask() {
    known = changes.value
    return reload()
  }

  function askAhead() {
    askedAhead = Date.now()
    const renewal = atMost(patience.helps, Promise.all([ask()].flat()), undefined)
    renewals.add(renewal)
    renewal.finally(() => renewals.delete(renewal))
  }

  function renew() {
    if (known === changes.value) return
    if (topPage() === page) ask()
    else if (ahead && stack.value.slice(-3).includes(page)) askAhead()
  }
  onScopeDispose(watch([changes, stack], renew))
  onShow(() => {
    const isDue = everyShow && Date.now() - askedAhead >= patience.helps
    askedAhead = 0
    if (isDue && topPage() === page) ask()
    else renew()
  })
}

/** Asks anew for what a former person was shown. */
export const whenPersonChanges = (reload: () => unknown) => whenCounted(personChanges, reload)

/** Counts how often the phone has come back on a network. */
const networkReturns = ref(0)
onNetworkBack(() => networkReturns.value++)

/** Asks anew for what was lost while the phone was on no network. */
export const whenNetworkReturns = (reload: () => unknown) => whenCounted(networkReturns, reload)
