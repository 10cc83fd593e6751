import { computed } from 'vue'
import { getPublished, type Thing } from '@/api/memory'
import { whenCounted } from '@/common/changes'

/** How many publications some list has put before the reader's eyes. */
let presented = 0

/**
 * For lists that put on top what the reader has just published. `renew` hears of it when the page shows, also where it
 * arrives only then, and whether the reader still waits to see it; where it gives false, it hears of it the next time too.
 */
export function usePublished(
  kinds: string[],
  renew: (newest: Thing, isAwaited: boolean) => Promise<boolean | void> | void,
) {
  let seen = getPublished().length
  async function look() {
    const published = getPublished()
    const count = published.length
    // Another person has begun anew.
    seen = Math.min(seen, count)
    presented = Math.min(presented, count)
    const newest = published.slice(seen).findLast(({ kind }) => kinds.includes(String(kind)))
    if (newest && (await renew(newest, count > presented)) === false) return false
    seen = count
    if (newest) presented = count
  }
  whenCounted(
    computed(() => getPublished().length),
    look,
    { everyShow: true, ahead: true },
  )
}
