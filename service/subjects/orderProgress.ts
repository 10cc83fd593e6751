import { aMinute } from '@/common/dates'
import { byItself } from '../common/byItself.ts'
import { inTurn } from '../common/inTurn.ts'
import { hasFailed, isFull } from './offers.ts'
import { tellOf } from './orderNotices.ts'
import { books, cancelOrder, groupOf, type Order, type OrderLine } from './orders.ts'
import { lineState, moveRefund, refundOf, requestRefund } from './refunds.ts'
import { at, clock } from '../common/time.ts'
import type { World } from '../common/world.ts'

/** Brings all orders as far as time has brought them. */
export function moveOrders(world: World) {
  for (const order of books(world).orders) {
    byItself(`order ${order.id}`, () => moveOn(world, order))
    for (const refund of order.refunds) byItself(`refund ${refund.id}`, () => moveRefund(world, refund))
  }
}

/** What happens without the buyer: the deadline passes, goods are sent, a provider accepts. */
function moveOn(world: World, order: Order) {
  const now = clock()
  const waited = now - (order.paidAt ?? now)
  if (order.state === 'toPay' && now >= order.payBefore) {
    order.isOverdue = true
    cancelOrder(world, order)
  }
  // What somebody wants his money back for doesn't leave before that is decided.
  else if (order.state === 'toSend' && waited >= aMinute && order.refunds.every(({ ended }) => ended)) {
    const group = groupOf(world, order)
    if (!group || isFull(group)) {
      const lines = linesToSend(order)
      // It has waited for its group, or for what was decided about its money.
      const isLater = group || order.refunds.length
      at(isLater ? now : now - waited + aMinute, () => {
        sendParcel(order, clock(), lines)
        tellOf(world, order, 'sent', lines[0])
      })
    } else if (hasFailed(group)) {
      at(group.end, () => tellOf(world, order, 'groupFailed'))
      for (const line of order.lines.filter((each) => !refundOf(order, each)))
        requestRefund(world, order, { line, price: line.price, reason: '拼单人数不足，自动退款', pictures: [] })
    }
  } else if (order.kind === 'home' && order.state === 'waiting' && waited >= aMinute) order.state = 'accepted'
  // Once its buyer has reviewed it, he can't give it back any more.
  else if (order.kind === 'booking' && !order.isKept && order.state === 'done') {
    order.isKept = true
    books(world).hooks.get(order)?.kept?.(order)
  }
}

/** What was given back before it left stays here. */
const linesToSend = (order: Order) => order.lines.filter((line) => lineState(order, line) !== 'refunded')

/** Each starts its numbers in its own way. */
const couriers = [
  ['顺丰速运', 'SF'],
  ['中通快递', 'ZT'],
  ['圆通速递', 'YT'],
  ['京东物流', 'JD'],
] as const

export function sendParcel(order: Order, sent = clock(), lines: OrderLine[] = order.lines) {
  const place = order.parcels.length
  const [company, prefix] = inTurn(couriers, order.id + place)
  order.parcels.push({
    company,
    number: `${prefix}${order.id * 100 + place}`.padEnd(15, '7'),
    sent,
    lines,
  })
  order.state = 'toReceive'
}
