import { isVisited, partBack } from '@/rules/cancelling'
import { type Cents, fromCents } from '@/rules/money'
import { partOf } from '@/rules/prices'
import { slots } from '@/rules/slots'
import type { Order, OrderLine, Refund } from './orders.ts'
import type { Amounts } from './purse.ts'

/** Goods of the online store cost cans, and only their way is paid in yuan. A group buy and every service cost yuan. */
export const isInCans = ({ kind, isGroupBuy }: Pick<Order, 'kind' | 'isGroupBuy'>) => kind === 'goods' && !isGroupBuy

/** What the way costs. Until it is paid, it follows the address that the goods go to. */
export const postageOf = ({ state, postage, address }: Order) =>
  postage && state === 'toPay' ? (address?.postage ?? postage) : postage

/** What the buyer pays besides cans, from his balance and by a payment sheet together. */
export const moneyFor = (order: Order): Cents => postageOf(order) + (isInCans(order) ? 0 : order.total)

/** What of it hasn't come back. An invoice is written for it. */
export const moneyKept = (order: Order): Cents =>
  order.refunds.reduce(
    (kept, { ended, toPurse: { money = 0 }, toPayer }) => (ended === 'refunded' ? kept - money - toPayer : kept),
    moneyFor(order),
  )

/** What the payment sheet asks for. 0: nothing is left to pay there. */
export const dueOf = (order: Order): Cents => moneyFor(order) - order.fromBalance

/** What leaves the buyer's purse with the payment. */
export const costsOf = (order: Order): Amounts =>
  isInCans(order) ? { cans: fromCents(order.total), stamps: order.foodStamps } : { money: order.fromBalance }

/** What nobody has asked back yet. */
export const postageLeft = ({ postage, refunds }: Order) =>
  refunds.reduce((left, refund) => (refund.ended === 'revoked' ? left : left - refund.postage), postage)

/** When a service begins: "2026-12-21 9:30". */
export const serviceTime = ({ slot }: Pick<Order, 'slot'>) =>
  slot ? `${slot.date} ${slots[slot.half - 1]?.startTime ?? ''}` : ''

/** As notices name it, without its year: "12-21 9:30". */
export const shortServiceTime = (order: Pick<Order, 'slot'>) => serviceTime(order).slice('2026-'.length)

/** What comes back of a service now. The way of those who have come doesn't. */
export function serviceBack(order: Order) {
  const appointment = { time: serviceTime(order), isAtHome: Boolean(order.atHome), state: order.state }
  const part = partBack(appointment)
  return { price: partOf(order.total, part), postage: isVisited(appointment) ? 0 : partOf(postageLeft(order), part) }
}

/** How a refund goes back: each part the way that it came. */
export function waysBack(
  order: Order,
  { line, price, postage }: { line?: OrderLine; price: Cents; postage: Cents },
): Pick<Refund, 'toPurse' | 'toPayer'> {
  if (isInCans(order))
    return { toPurse: { cans: fromCents(price), stamps: (line ?? order).foodStamps }, toPayer: postage }
  const back = price + postage
  const paid = moneyFor(order)
  const money = paid ? Math.round((order.fromBalance * back) / paid) : 0
  return { toPurse: { money }, toPayer: back - money }
}
