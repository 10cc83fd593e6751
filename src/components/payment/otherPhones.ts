import type { PurchaseName } from '@/api/payments'
import type { Id } from '@/common/id'
import { insist } from '@/common/reply'
import { isIn } from '@/rules/orderStates'
import { beginPurchase, ownPurchases, type Purchase, timeToPay } from './purchases'
import { askFate, type Bought, hasOrder, isSameDay, listBought, paidBeside, type Wanted } from './traces'

/**
 * Another phone may have bought the same a moment ago: then this one knows that order as if it had placed it. `rows`: what the
 * lists tell now.
 */
export async function findElsewhere(kind: PurchaseName, wanted: Wanted, rows: Bought[]) {
  const known = ownPurchases().flatMap(({ orders }) => orders)
  const others = rows.flatMap(({ order }) =>
    order && isIn(order.state, 'toSend', 'waiting') && isSameDay(order, wanted) && !hasOrder(known, order.id)
      ? [order]
      : [],
  )
  const times = await Promise.all(others.map(({ id }) => timeToPay(kind, id)))
  const order = others.find((_, place) => times[place])
  if (!order) return
  const { id, brings, sent } = order
  return beginPurchase({ kind, brings, sent, orders: [id] }, 'sent', id)
}

/** Its person hears that another phone has paid the same: nobody asks him about that again. Tells whether there was anything. */
function notePaidElsewhere(purchase: Purchase, rows: Bought[], own = purchase.orders) {
  const known = ownPurchases().flatMap(({ id, orders }) => (id === purchase.id ? own : orders))
  const orders = paidBeside(known, purchase, rows)
  const { kind, brings, sent } = purchase
  if (orders.length) beginPurchase({ kind, brings, sent, orders }, 'paid')
  return orders.length > 0
}

/** The same once something is paid here. `own`: its orders that were paid here. */
export async function learnPaidTwice(purchase: Purchase, own: Id[]) {
  const seen = await insist(() => listBought(purchase))
  return seen.end === 'done' && notePaidElsewhere(purchase, seen.data, own)
}

/** Why nobody can pay these orders any more, for the person to hear; nothing where they wait. */
export async function hearFate(purchase: Purchase, orders = purchase.orders) {
  const { fate, rows } = await askFate(purchase, orders)
  if (fate === 'replaced') notePaidElsewhere(purchase, rows)
  return fate
}
