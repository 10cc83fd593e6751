import { nextTick, onScopeDispose, type Ref, ref, watch } from 'vue'
import { onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { stack, topPage } from '@/platform/navigation/pages'
import { onNetworkBack } from '@/platform/network'
import { atMost, patience } from './patience'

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

/** Ends when covered pages know what the person has done. A slow answer never holds him up for long. */
export async function whenRenewed() {
  await nextTick()
  await Promise.all(renewals)
}

let isRenewed = false

/** Takes the step back to such a page, which needn't ask again. */
export function showRenewed(step: () => unknown) {
  isRenewed = true
  step()
  isRenewed = false
}

/**
 * Asks anew for what has become stale: at once on the page in view, on covered pages when they show again. `reload` tells when
 * it is there.
 */
export function whenCounted(
  changes: Ref<number>,
  reload: () => unknown,
  { everyShow = false, ahead = false }: Renewing = {},
) {
  const page = usePage()
  let known = changes.value
  /** What was asked for ahead of the next show. */
  let renewal: Promise<unknown[]> | undefined

  function ask() {
    known = changes.value
    return reload()
  }

  async function askAhead() {
    const asked = (renewal = atMost(patience.helps, Promise.all([ask()].flat()), [false]))
    renewals.add(asked)
    try {
      // What hasn't come is asked for once more when the page shows.
      if ((await asked).includes(false) && renewal === asked) renewal = undefined
    } finally {
      renewals.delete(asked)
    }
  }

  function renew() {
    if (known === changes.value) return
    if (topPage() === page) ask()
    else if (ahead && stack.value.slice(-3).includes(page)) askAhead()
  }
  onScopeDispose(watch([changes, stack], renew))
  onShow(() => {
    const isKnown = renewal && (isRenewed || renewals.has(renewal))
    renewal = undefined
    if (everyShow && !isKnown && topPage() === page) ask()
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
