import type { OrderRow } from '@/api/orders'
import type { Reply } from '@/common/reply'
import { usePagedList, withoutRepeats } from '@/common/pagedList'
import type { ListPage } from '@/common/read'
import { onShow } from '@/platform/navigation'

/**
 * Orders of both kinds as one list. What has been paid, cancelled or reviewed on another page shows its new state when
 * the person comes back, in its place.
 */
export function useOrderList(ask: (page: number) => Reply<ListPage<OrderRow>>) {
  const list = usePagedList(ask)
  /** Goes up with every other choice, whose rows no refresh may replace. */
  let choice = 0

  function restart() {
    choice++
    return list.restart()
  }

  /** Asks anew for all that is shown, without a jump. */
  async function refresh() {
    const asked = ++choice
    const pages = Math.max(1, Math.ceil(list.rows.value.length / 10))
    const outcomes = await Promise.all(Array.from({ length: pages }, (_, index) => ask(index + 1).outcome))
    const fresh = outcomes.flatMap((outcome) => (outcome.end === 'done' ? [outcome.data] : []))
    const [first] = fresh
    if (choice !== asked || !first || fresh.length < pages) return
    list.rows.value = withoutRepeats(fresh.flatMap(({ rows }) => rows))
    list.finished.value = pages >= (first.pages ?? 1)
  }

  onShow(() => void (list.rows.value.length && refresh()))

  return { ...list, restart, refresh }
}
