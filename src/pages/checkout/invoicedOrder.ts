/*
 * Finds the order that a route's query points to. Both records are set up, but only the one `type`
 * names is loaded, with services for whatever isn't goods, so `order` shows whichever has data.
 */
import { computed } from 'vue'
import { getGoodsOrder } from '@/api/goodsOrders'
import { getInvoicedService } from '@/api/homeServices'
import { useRecord } from '@/common/record'
import type { Query } from '@/platform/navigation/route'
import { readOrderType } from '@/rules/orderStates'

/** The order that an invoice is for. */
export function useInvoicedOrder({ type, orderId = '' }: Query) {
  const kind = readOrderType(type)
  const goods = useRecord(() => getGoodsOrder(orderId))
  const service = useRecord(() => getInvoicedService(orderId))
  const record = kind === 'goods' ? goods : service
  record.load()

  const order = computed(() => goods.data.value ?? service.data.value)
  return { order, record, kind } as const
}
