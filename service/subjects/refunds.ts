import { aMinute } from '@/common/dates'
import type { Cents } from '@/rules/money'
import { isGivenBack, isIn, type OrderState } from '@/rules/orderStates'
import { refuse } from '../common/endpoint.ts'
import { hasFailed, isFull, joinGroupBuy } from './offers.ts'
import { postageLeft, serviceBack, waysBack } from './orderAccounts.ts'
import { tellOf } from './orderNotices.ts'
import { rewardFor, takeRewardBack } from './orderRewards.ts'
import { books, groupOf, numberFor, type Order, type OrderLine, type Refund } from './orders.ts'
import { personById } from './people.ts'
import { give, purseOf } from './purse.ts'
import { at, clock } from '../common/time.ts'
import type { World } from '../common/world.ts'

/** The request for a line that counts: no revoked one. A service is refunded whole. */
export const refundOf = ({ refunds }: Order, line: OrderLine) =>
  refunds.findLast((refund) => (!refund.line || refund.line === line) && refund.ended !== 'revoked')

/** Whose goods are on their way, or there, has had his part in the group. */
const groupToLeave = (world: World, order: Order) => (order.parcels.length ? undefined : groupOf(world, order))

/** Asks for money back: for one line of a goods order, or for a whole service. */
export function requestRefund(
  world: World,
  order: Order,
  asked: Pick<Refund, 'reason' | 'pictures' | 'price' | 'returned'> & Partial<Pick<Refund, 'line' | 'postage'>>,
) {
  if (isIn(order.state, 'toPay', 'cancelled', 'refunded')) refuse('订单不能退款')
  // The store has its money, and the buyer his treatment.
  if (order.kind === 'package' && isIn(order.state, 'toReview', 'done')) refuse('套餐已核销，不能退款')
  if (order.kind === 'booking' && order.state === 'done') refuse('服务已完成，不能退款')
  if (refundOf(order, asked.line ?? order.lines[0])) refuse('已申请过退款')
  const group = groupToLeave(world, order)
  if (group && isFull(group)) refuse('拼单已成功，非质量问题不支持退款')
  const id = ++world.lastId
  const time = clock()
  // The first request before anything is on its way takes along what was paid for the way, as far as it asks for that.
  const wayBack = order.state === 'toSend' ? postageLeft(order) : 0
  const { line, price, postage = wayBack } = asked
  if (line && postage > wayBack) refuse('退款金额有变化，请重新确认')
  const back = line ? { price, postage } : serviceBack(order)
  const refund: Refund = {
    ...asked,
    ...back,
    ...waysBack(order, { ...asked, ...back }),
    id,
    number: `TK${numberFor(id, time)}`,
    order,
    time,
    // Whoever hasn't said that he has it can't send it back: it may be lost.
    needsReturn: order.kind === 'goods' && order.finishedAt !== undefined,
  }
  order.refunds.push(refund)
  followRefunds(order)
  if (group) joinGroupBuy(group, -order.lines[0].num)
  return refund
}

export function revokeRefund(world: World, refund: Refund) {
  const { order } = refund
  if (refund.ended) refuse('退款已结束')
  const group = groupToLeave(world, order)
  if (group && hasFailed(group)) refuse('拼单没有成功，款项会原路退回')
  refund.ended = 'revoked'
  followRefunds(order)
  if (group) joinGroupBuy(group, order.lines[0].num)
}

/** How far the platform is: it examines a request for a minute, waits for goods that must come back, then pays. */
export function refundStep(refund: Refund) {
  if (refund.ended === 'refunded') return 'refunded'
  if (clock() < refund.time + aMinute) return 'examining'
  return refund.needsReturn && !refund.returned && !refund.ended ? 'awaitsReturn' : 'underWay'
}

/** A line that somebody gives back is further than the rest of its order. */
export function lineState(order: Order, line: OrderLine): OrderState {
  const refund = refundOf(order, line)
  if (refund) return refund.ended === 'refunded' ? 'refunded' : 'refunding'
  return stateBesideRefunds(order)
}

const stateBesideRefunds = ({ state, stateBeforeRefund = state }: Order) =>
  isGivenBack(state) ? stateBeforeRefund : state

/** As long as the buyer keeps anything, his order goes its way. */
function followRefunds(order: Order) {
  const states = order.lines.map((line) => lineState(order, line))
  const own = stateBesideRefunds(order)
  if (states.every((state) => state === 'refunded')) order.state = 'refunded'
  else order.state = states.every(isGivenBack) ? 'refunding' : own
  order.stateBeforeRefund = own
}

/** What the platform does about it, as time goes by. */
export function moveRefund(world: World, refund: Refund) {
  const { order, needsReturn, returned } = refund
  if (refund.ended) return
  if (refundStep(refund) === 'awaitsReturn' && !refund.isReturnAsked) {
    refund.isReturnAsked = true
    const isToDo = () => !refund.ended && refundStep(refund) === 'awaitsReturn'
    at(refund.time + aMinute, () => tellOf(world, order, 'awaitsReturn', refund.line, isToDo))
  }
  const since = needsReturn ? returned?.time : refund.time
  const paidBack = (since ?? Infinity) + 3 * aMinute
  if (clock() >= paidBack) at(paidBack, () => payBack(world, refund))
}

function payBack(world: World, refund: Refund) {
  const { order } = refund
  const before = rewardFor(order)
  refund.ended = 'refunded'
  followRefunds(order)
  const buyer = personById(world, order.buyer)
  const name = order.kind === 'goods' ? '商品退款' : `${order.lines[0].name}退款`
  give(world, buyer, refund.toPurse, name, 'refund')
  if (order.finishedAt) takeRewardBack(world, order, before - rewardFor(order))
  books(world).hooks.get(order)?.refunded?.(order, refund)
  const coupon = purseOf(world, buyer).coupons.find(({ id }) => id === order.couponId)
  if (coupon && order.state === 'refunded' && !order.parcels.length) coupon.used = false
  tellOf(world, order, 'refunded', refund.line)
}

/** What is paid for a service while somebody gives it back goes the same way, at once where all else has gone. */
export function giveBackMore(world: World, order: Order, price: Cents, fromBalance: Cents) {
  const refund = refundOf(order, order.lines[0])
  if (!refund) return
  refund.price += price
  refund.toPurse.money = (refund.toPurse.money ?? 0) + fromBalance
  refund.toPayer += price - fromBalance
  if (!refund.ended) return
  give(world, personById(world, order.buyer), { money: fromBalance }, `${order.lines[0].name}退款`, 'refund')
  tellOf(world, order, 'refunded')
}
