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

/** For how long counts are as of now, in milliseconds: after that, another phone may have paid for something. */
const trustedFor = 10_000

/**
 * Opens the list and tab behind an entry. What waits only among the services is looked for there. Where nothing is known to
 * wait, the list isn't asked: only counts that have just been told may say so.
 */
export function openEntry(name: keyof typeof orderEntries, counts?: Partial<OrderCounts>, countedAt = 0) {
  const tab = orderEntries[name]
  const waiting = Date.now() - countedAt < trustedFor ? counts?.[tab] : undefined
  if (tab === 'toServe') open(pages.orderCentre('services', tab, waiting))
  else if (tab === 'toPay' && counts?.servicesToPay && !counts.goodsToPay)
    open(pages.orderCentre('services', tab, waiting))
  else if (tab === 'toReview' && counts?.servicesToReview && !counts.goodsToReview)
    open(pages.orderCentre('services', tab, waiting))
  else open(pages.orderCentre('goods', tab, waiting))
}
