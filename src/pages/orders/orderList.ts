import { usePagedList } from '@/common/pagedList'
import { readAs } from '@/common/readAs'
import { getOrders, type GoodsOrder, type OrderLists, type OrderQuery, type ServiceOrder } from '@/api/orders'

export type OrderRow = { id: string } & (
  { kind: 'goods'; order: GoodsOrder } | { kind: 'service'; order: ServiceOrder }
)

const rowsOf = ({ goodOrder, serviceOrder }: OrderLists): OrderRow[] => [
  ...goodOrder.map((order) => ({ id: `goods${order.orderId}`, kind: 'goods' as const, order })),
  ...serviceOrder.map((order) => ({ id: `service${order.id}`, kind: 'service' as const, order })),
]

/** Orders of both kinds as one list. `query` tells what is chosen when a page is asked for. */
export function useOrderList(query: () => Omit<OrderQuery, 'pageNo'>) {
  const gone = new Set<string>()
  const list = usePagedList<OrderRow>((pageNo) =>
    readAs(getOrders({ ...query(), pageNo }), (lists) => ({
      data: rowsOf(lists).filter(({ id }) => !gone.has(id)),
      page: lists.page,
    })),
  )

  /** Starts afresh: what has left may be back in another state. */
  const afresh = (load: () => Promise<boolean>) => () => {
    gone.clear()
    return load()
  }

  /** Takes a goods order out. The one after the last page moves up into that page, which is asked for once more. */
  function drop(orderId: number) {
    const id = `goods${orderId}`
    if (!list.rows.value.some((row) => row.id === id)) return
    gone.add(id)
    list.rows.value = list.rows.value.filter((row) => row.id !== id)
    if (!list.finished.value) list.retry()
  }

  return { ...list, reload: afresh(list.reload), restart: afresh(list.restart), drop }
}
