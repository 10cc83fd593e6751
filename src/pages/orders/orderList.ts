import { computed, reactive } from 'vue'
import { latestOrder } from '@/api/anyOrder'
import { whenStale } from '@/api/memory'
import type { OrderRow } from '@/api/orders'
import { usePagedList } from '@/common/pagedList'
import type { ListPage } from '@/common/read'
import type { Reply } from '@/common/reply'

export interface ShownOrder extends OrderRow {
  /** What its list offers beside is meant for orders as it was asked for them. */
  isChanged: boolean
}

/**
 * Orders of both kinds as one list, from the moment that its page shows. What has been paid, cancelled or reviewed shows
 * its new state in its place, also when that was done on another page or phone.
 */
export function useOrderList(ask: (page: number) => Reply<ListPage<OrderRow>>) {
  /** What was cancelled or deleted here. It may stand in the list that is chosen next. */
  const gone = reactive(new Set<string>())
  const list = usePagedList(ask, { hides: ({ id }) => gone.has(id) })
  whenStale('anything', list.refresh, { everyShow: true })

  function restart() {
    gone.clear()
    return list.restart()
  }

  /** In the states to which the reader has brought them since. */
  const shown = computed(() =>
    list.rows.value.map(({ id, order }): ShownOrder => {
      const now = latestOrder(order)
      return { id, order: now, isChanged: now.state !== order.state }
    }),
  )

  function drop(order: object) {
    const row = shown.value.find((each) => each.order === order)
    if (row) gone.add(row.id)
  }

  return { ...list, shown, restart, drop }
}
