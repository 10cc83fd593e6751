import { type PagedReply, usePagedList } from '@/common/pagedList'
import type { Reply } from '@/common/ajax'
import { getMyOrder, type GoodOrder, type OrderLists, type OrderQuery, type ServiceOrder } from './api'

export type OrderRow = { id: string } & ({ kind: 'goods'; order: GoodOrder } | { kind: 'service'; order: ServiceOrder })

const rowsOf = ({ goodOrder, serviceOrder }: OrderLists): OrderRow[] => [
  ...goodOrder.map((order) => ({ id: `goods${order.orderId}`, kind: 'goods' as const, order })),
  ...serviceOrder.map((order) => ({ id: `service${order.id}`, kind: 'service' as const, order })),
]

/** Orders of both kinds as one list. `query` tells what is chosen when a page is asked for. */
export function useOrderList(query: () => Omit<OrderQuery, 'pageNo'>) {
  return usePagedList<OrderRow>((pageNo): Reply<PagedReply<OrderRow>> => {
    const reply = getMyOrder({ ...query(), pageNo })
    const rows = reply.then((lists) => ({ data: rowsOf(lists), page: lists.page }))
    return Object.assign(rows, { ended: reply.ended })
  })
}
