import { getOrderTimes } from '@/api/orders'
import { purchaseKind, type PurchaseName } from '@/api/payments'
import { toDate } from '@/common/dates'
import { insist, soon } from '@/common/reply'
import { beginPurchase, notePurchase, ownPurchases, payTime, type Purchase } from './purchases'
import { askFate, askPaidBeside, type Bought, hasOrder, isForSame, listBought, type Wanted } from './traces'

/**
 * Another phone may have bought the same a moment ago: then this one knows that order as if it had placed it. `rows`: what the
 * lists tell now. Only an order's own record has its time.
 */
export async function findElsewhere(kind: PurchaseName, wanted: Wanted, rows: Bought[]) {
  const known = ownPurchases().flatMap(({ orders }) => orders)
  const order = rows.find(
    ({ order }) => order?.state === 'paid' && isForSame(order, wanted) && !hasOrder(known, order.id),
  )?.order
  if (!order) return
  const times = await soon(getOrderTimes(order.id, purchaseKind(kind).success!).outcome)
  if (times.end !== 'done' || !(Date.now() < toDate(times.data.created).getTime() + payTime)) return
  const { id, brings, sent } = order
  return beginPurchase({ kind, brings, sent, orders: [id], stage: { name: 'ordering', order: id } })
}

/**
 * Its person hears that another phone has paid the same: nobody asks him about that again. Tells whether there was anything.
 * `own`: its orders that were paid here.
 */
export async function learnPaidElsewhere(purchase: Purchase, own = purchase.orders) {
  const known = ownPurchases().flatMap(({ id, orders }) => (id === purchase.id ? own : orders))
  const orders = await askPaidBeside(known, purchase)
  const { kind, brings, sent } = purchase
  if (orders.length) beginPurchase({ kind, brings, sent, orders, stage: { name: 'paid' } })
  return orders.length > 0
}

/** The same for what was ordered there before, and paid while the payment sheet was open here. */
export async function learnPaidMeanwhile(purchase: Purchase) {
  const seen = await insist(() => listBought(purchase))
  const other = seen.end === 'done' ? await findElsewhere(purchase.kind, purchase, seen.data) : undefined
  if (other) notePurchase(other, { stage: { name: 'paid' } })
  return Boolean(other)
}

/** Why nobody can pay these orders any more, for the person to hear; nothing where they wait. */
export async function hearFate(purchase: Purchase, orders = purchase.orders) {
  const fate = await askFate(purchase, orders)
  if (fate === 'replaced') await learnPaidElsewhere(purchase)
  return fate
}
