import type { OrderCounts } from '@/api/orders'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'

/** The order entries of the Mine tab, with how many orders wait behind each. */
export const orderEntries = {
  待付款: 'toPay',
  待服务: 'toServe',
  待发货: 'toSend',
  待收货: 'toReceive',
  待评价: 'toReview',
} as const

/** Opens the list and tab behind an entry. What waits only among the services is looked for there. */
export function openEntry(name: keyof typeof orderEntries, counts?: Partial<OrderCounts>) {
  const tab = orderEntries[name]
  if (tab === 'toServe') open(pages.orderCentre('services', tab))
  else if (tab === 'toPay' && counts?.servicesToPay && !counts.goodsToPay) open(pages.orderCentre('services', tab))
  else if (tab === 'toReview' && counts?.servicesToReview && !counts.goodsToReview)
    open(pages.orderCentre('services', tab))
  else open(pages.orderCentre('goods', tab))
}
