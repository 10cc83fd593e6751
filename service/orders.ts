import { aMinute, toDate } from '@/common/dates'
import type { Id } from '@/common/id'
import { cansForReview } from '@/rules/cans'
import { type Cents, fromCents } from '@/rules/money'
import { goodsStates, isIn, type OrderState, serviceStates } from '@/rules/orderStates'
import type { KeptAddress } from './addresses.ts'
import { byItself } from './byItself.ts'
import { found, refuse } from './endpoint.ts'
import { inTurn } from './inTurn.ts'
import { notify } from './notices.ts'
import { costsOf, dueOf, postageLeft, postageOf, serviceBack, serviceTime, waysBack } from './orderAccounts.ts'
import { tellOf } from './orderNotices.ts'
import { findGroupBuy, groupStatus, hasFailed, isFull, joinGroupBuy } from './offers.ts'
import { createPayment } from './payments.ts'
import { grow, personById } from './people.ts'
import { type Amounts, give, mustHave, purseOf, spend, takeBack, usableCoupons } from './purse.ts'
import { clock, timeOnWire } from './time.ts'
import { kept, keptForEach, type Person, type World } from './world.ts'

export type OrderKind = 'goods' | 'home' | 'booking' | 'package'

/** In the order of their numbers on the wire, which begin with 1. */
export const statesOf = (kind: OrderKind): readonly OrderState[] => (kind === 'goods' ? goodsStates : serviceStates)

export const stateOnWire = ({ kind, state }: Pick<Order, 'kind' | 'state'>) => statesOf(kind).indexOf(state) + 1

/** One thing that was bought, with what the order must still show when the goods have changed. */
export interface OrderLine {
  goodsId: number
  /** The unit that was bought ("suku" on the wire), and the variant that it is one of ("taste"). */
  unitId: number
  variantId: number
  variantName: string
  name: string
  /** The unit or service item in words: "2kg 试吃装". */
  spec: string
  picture: string
  num: number
  /** What is really paid for the whole line: of a can in a cans order, of a yuan in any other. */
  price: Cents
  foodStamps: number
  /** 1 dogs, 2 cats, 3 both. */
  pets: number
}

/** Whoever orders, orders something. */
export type OrderLines = [OrderLine, ...OrderLine[]]

/** An address as the person keeps it. An unpaid order follows its changes, a paid one holds on to what it was. */
type OrderAddress = Pick<KeptAddress, 'id' | 'name' | 'phone' | 'updateBy' | 'detail'> &
  Partial<Pick<KeptAddress, 'postage'>>

export interface Parcel {
  company: string
  number: string
  sent: number
  lines: OrderLine[]
}

export interface Refund {
  id: number
  number: string
  order: Order
  /** The line of a goods order; a service is refunded whole. */
  line?: OrderLine
  reason: string
  pictures: string[]
  /** Of a can for goods that were paid so, of a yuan for everything else. Postage comes on top. */
  price: Cents
  /** What comes back for the way. */
  postage: Cents
  /** What goes back into the purse, and what to whoever was paid by a payment sheet. */
  toPurse: Amounts
  toPayer: Cents
  time: number
  /** Goods that have reached the buyer must come back first. */
  needsReturn: boolean
  /** The buyer has been told that it is his turn. */
  isReturnAsked?: boolean
  returned?: { company: string; number: string; time: number }
  ended?: 'refunded' | 'revoked'
}

export interface Review {
  line: OrderLine
  score: number
  text: string
  /** About the people who came to serve. */
  staffText: string
  pictures: string[]
  time: number
}

export interface Order {
  id: number
  number: string
  kind: OrderKind
  buyer: number
  state: OrderState
  /** Where it goes back to when a refund is revoked. */
  stateBeforeRefund?: OrderState
  /** It is sent once its group is full, and priced in yuan. */
  isGroupBuy: boolean
  lines: OrderLines
  /** What is paid for all that was ordered: of a can, or of a yuan for a group buy and every service. */
  total: Cents
  /** Of a yuan, and on top: what is paid for the way of goods, or of those who come to the pets. */
  postage: Cents
  foodStamps: number
  /** The part of the yuan that stored value pays. */
  fromBalance: Cents
  /** Of the buyer's, used with the payment. */
  couponId?: number
  address?: OrderAddress
  store?: { id: number; name: string; phone: string; address: string }
  /** When a service takes place: "2026-12-21", half hour 1 to 30 from 9:00. */
  slot?: { date: string; half: number }
  /** Only bookings and home services: whether somebody comes to the pets. */
  atHome?: boolean
  pets: number[]
  remark: string
  created: number
  payBefore: number
  /** It was cancelled because nobody has paid it in time. */
  isOverdue?: boolean
  paidWith?: 'alipay' | 'wxpay' | 'balance'
  paidAt?: number
  finishedAt?: number
  parcels: Parcel[]
  refunds: Refund[]
  /** The four digits by which a store redeems a paid package. */
  voucher?: string
  reviews: Review[]
  /** The cans that its first review has brought. Whoever takes that back and writes another gets nothing more. */
  reviewReward?: number
  /** Applications for an invoice. */
  invoices: { id: number }[]
  /** The buyer has deleted it from his lists. */
  isHidden: boolean
  /** What only the creating area reads: add-ons, the group buy … */
  extra: Record<string, unknown>
}

/**
 * What the creating area does when an order gets there, besides the money. Each runs once for an order, `refunded` once for
 * a refund.
 */
interface OrderHooks {
  /** Refuses an order that can't be had any more: asked before the buyer sees a payment sheet, and once more as he pays. */
  check?: (order: Order) => unknown
  paid?: (order: Order) => unknown
  /** The buyer has what he has paid for. */
  finished?: (order: Order) => unknown
  /** The unpaid order was cancelled or ran out of time: gives back what its creation took. */
  cancelled?: (order: Order) => unknown
  /** Puts back what the refunded line, or the whole service, had taken. */
  refunded?: (order: Order, refund: Refund) => unknown
}

const payMinutes = 30
const books = kept(() => ({ orders: [] as Order[], hooks: new WeakMap<Order, OrderHooks>() }))

type Given = Pick<Order, 'kind' | 'lines' | 'total'>
type Preset = Omit<Order, keyof Given | 'id' | 'number' | 'buyer' | 'payBefore' | 'parcels' | 'refunds'>

/** Places an unpaid order. It is cancelled by itself when nobody pays it within half an hour. */
export function createOrder(world: World, buyer: Person, given: Given & Partial<Preset>, hooks: OrderHooks = {}) {
  const id = ++world.lastId
  const created = given.created ?? clock()
  const order: Order = {
    state: 'toPay',
    isGroupBuy: false,
    postage: 0,
    foodStamps: 0,
    fromBalance: 0,
    pets: [],
    remark: '',
    reviews: [],
    invoices: [],
    isHidden: false,
    extra: {},
    ...given,
    id,
    number: numberFor(id, created),
    buyer: buyer.id,
    created,
    payBefore: created + payMinutes * aMinute,
    parcels: [],
    refunds: [],
  }
  const { orders, hooks: hooksOf } = books(world)
  orders.push(order)
  hooksOf.set(order, hooks)
  return order
}

const numberFor = (id: number, time: number) => timeOnWire(time).replace(/\D/g, '') + id

/** Everybody's orders, latest first. */
export const allOrders = (world: World) => books(world).orders.toSorted((one, other) => other.created - one.created)

/** Brings all orders as far as time has brought them. */
export function moveOrders(world: World) {
  for (const order of books(world).orders) {
    byItself(`order ${order.id}`, () => moveOn(world, order))
    for (const refund of order.refunds) byItself(`refund ${refund.id}`, () => moveRefund(world, refund))
  }
}

export const ordersOf = (world: World, buyer: Person) =>
  allOrders(world).filter((order) => order.buyer === buyer.id && !order.isHidden)

/** The packages that somebody has bought from hospitals, and redeemed there or not yet. */
export const treatmentsOf = (world: World, buyer: Person, redeemed: boolean) =>
  ordersOf(world, buyer).filter(
    ({ kind, state }) => kind === 'package' && (redeemed ? isIn(state, 'toReview', 'done') : state === 'waiting'),
  )

/** The buyer's own order; anybody else's counts as missing. */
export const findOrder = (world: World, buyer: Person, id: Id) =>
  found(ordersOf(world, buyer).find((order) => order.id === Number(id)))

type Appointment = Pick<Order, 'kind' | 'store' | 'slot'>

/** At the same store, or of those who come to people's homes. */
const isSameHour = (one: Appointment, other: Appointment) =>
  one.kind === other.kind &&
  one.store?.id === other.store?.id &&
  one.slot?.half === other.slot?.half &&
  one.slot?.date === other.slot?.date

/** Whoever has paid first holds a half hour. */
export const isTaken = (world: World, wanted: Appointment) =>
  allOrders(world).some((other) => isSameHour(other, wanted) && !isIn(other.state, 'toPay', 'cancelled', 'refunded'))

/** The group that has to be full before this is sent. */
const groupOf = (world: World, { isGroupBuy, extra }: Order) =>
  isGroupBuy ? findGroupBuy(world, extra.spellId) : undefined

/** Whose goods are on their way, or there, has had his part in the group. */
const groupToLeave = (world: World, order: Order) => (order.parcels.length ? undefined : groupOf(world, order))

/** Refuses an order that can't be paid, with its reason. */
function mustBePayable(world: World, order: Order) {
  const { state, isOverdue, slot } = order
  if (isOverdue) refuse(`订单超过${payMinutes}分钟未付款，已自动取消，请重新下单`)
  if (!isIn(state, 'toPay', 'cancelled')) refuse('订单已付过款')
  if (slot && isTaken(world, order)) refuse('该时段已被预约')
  if (state === 'cancelled') refuse('订单已取消，请重新下单')
  if (slot && toDate(serviceTime(order)).getTime() < clock()) refuse('预约的时间已过，请重新下单')
  if (postageOf(order) !== order.postage) refuse('收货地址有变化，请重新确认')
  const group = groupOf(world, order)
  if (group && groupStatus(group) !== 'running') refuse('拼单已结束')
  const buyer = personById(world, order.buyer)
  if (order.couponId && !usableCoupons(world, buyer).some(({ id }) => id === order.couponId)) refuse('优惠券不可用')
  mustHave(world, buyer, costsOf(order))
  books(world).hooks.get(order)?.check?.(order)
}

/**
 * Asks for the payment of an unpaid order: the reply that every creating call sends. With nothing due the order is
 * settled at once. `channel` is the wire's: 1 Alipay, 2 WeChat Pay.
 */
export function payOrder(world: World, order: Order, channel: number | string = 1) {
  mustBePayable(world, order)
  const due = dueOf(order)
  if (due <= 0) {
    settle(world, order, 'balance')
    return { orderId: order.id, code: 20 }
  }
  function check() {
    mustBePayable(world, order)
    // Asking again may have sent it farther away.
    if (dueOf(order) !== due) refuse('价格有变化，请重新确认')
  }
  const pay = createPayment(world, {
    title: order.lines[0].name,
    amount: due,
    payer: order.buyer,
    check,
    paid() {
      check()
      settle(world, order, Number(channel) === 2 ? 'wxpay' : 'alipay')
    },
  })
  return { orderId: order.id, pay }
}

/** Four digits by which no other package can be redeemed. */
function newVoucher(world: World): string {
  const voucher = String(1000 + Math.floor(Math.random() * 9000))
  const isUsed = books(world).orders.some((order) => order.voucher === voucher && order.state === 'waiting')
  return isUsed ? newVoucher(world) : voucher
}

/** It is paid. */
export function settle(world: World, order: Order, paidWith: Order['paidWith']) {
  mustBePayable(world, order)
  const buyer = personById(world, order.buyer)
  const coupon = usableCoupons(world, buyer).find(({ id }) => id === order.couponId)
  books(world).hooks.get(order)?.paid?.(order)
  const isGoods = order.kind === 'goods'
  spend(world, buyer, costsOf(order), isGoods ? '兑换商品' : order.lines[0].name, isGoods ? undefined : 'service')
  if (coupon) coupon.used = true
  const group = groupOf(world, order)
  if (group) joinGroupBuy(group, order.lines[0].num)
  Object.assign(order, { paidWith, paidAt: clock(), state: isGoods ? 'toSend' : 'waiting' })
  if (order.address) order.address = { ...order.address }
  if (order.kind === 'package') order.voucher = newVoucher(world)
  if (order.slot) closeOthers(world, order)
  tellOf(world, order, 'paid')
}

/**
 * Nobody can pay for the same hour any more. Whoever has paid for one at a store may have tried before himself, for another
 * pet or another place; visits that he has replaced are cancelled by his app.
 */
function closeOthers(world: World, paid: Order) {
  for (const order of books(world).orders)
    if (order.state === 'toPay' && isSameHour(order, paid) && (order.buyer !== paid.buyer || order.kind === 'booking'))
      byItself(`order ${order.id}`, () => cancelOrder(world, order))
}

export function cancelOrder(world: World, order: Order) {
  if (order.state !== 'toPay') refuse('订单已不能取消')
  order.state = 'cancelled'
  books(world).hooks.get(order)?.cancelled?.(order)
}

/** What has ended leaves the buyer's lists, and its refunds with it. */
export function deleteOrder(order: Order) {
  if (order.refunds.some(({ ended }) => !ended)) refuse('退款结束后才能删除订单')
  order.isHidden = true
}

/** The request for a line that counts: no revoked one. A service is refunded whole. */
export const refundOf = ({ refunds }: Order, line: OrderLine) =>
  refunds.findLast((refund) => (!refund.line || refund.line === line) && refund.ended !== 'revoked')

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
  return refund.needsReturn && !refund.returned ? 'awaitsReturn' : 'underWay'
}

/** A line that somebody gives back is further than the rest of its order. */
export function lineState(order: Order, line: OrderLine): OrderState {
  const refund = refundOf(order, line)
  if (refund) return refund.ended === 'refunded' ? 'refunded' : 'refunding'
  return stateBesideRefunds(order)
}

const stateBesideRefunds = ({ state, stateBeforeRefund = state }: Order) =>
  isIn(state, 'refunding', 'refunded') ? stateBeforeRefund : state

/** As long as the buyer keeps anything, his order goes its way. */
function followRefunds(order: Order) {
  const states = order.lines.map((line) => lineState(order, line))
  const own = stateBesideRefunds(order)
  if (states.every((state) => state === 'refunded')) order.state = 'refunded'
  else order.state = states.every((state) => isIn(state, 'refunding', 'refunded')) ? 'refunding' : own
  order.stateBeforeRefund = own
}

function moveRefund(world: World, refund: Refund) {
  const { order, needsReturn, returned } = refund
  if (refund.ended) return
  if (refundStep(refund) === 'awaitsReturn' && !refund.isReturnAsked) {
    refund.isReturnAsked = true
    const isToDo = () => !refund.ended && refundStep(refund) === 'awaitsReturn'
    tellOf(world, order, 'awaitsReturn', refund.line, isToDo)
  }
  const since = needsReturn ? returned?.time : refund.time
  if (since === undefined || clock() < since + 3 * aMinute) return
  const before = rewardFor(order)
  refund.ended = 'refunded'
  followRefunds(order)
  const buyer = personById(world, order.buyer)
  const name = order.kind === 'goods' ? '商品退款' : `${order.lines[0].name}退款`
  give(world, buyer, refund.toPurse, name, 'refund')
  if (order.finishedAt) takeRewardBack(world, order, before - rewardFor(order), name)
  books(world).hooks.get(order)?.refunded?.(order, refund)
  const coupon = purseOf(world, buyer).coupons.find(({ id }) => id === order.couponId)
  if (coupon && order.state === 'refunded' && !order.parcels.length) coupon.used = false
  tellOf(world, order, 'refunded', refund.line)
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
      sendParcel(order, group ? now : now - waited + aMinute, lines)
      tellOf(world, order, 'sent', lines[0])
    } else if (hasFailed(group)) {
      tellOf(world, order, 'groupFailed')
      for (const line of order.lines.filter((each) => !refundOf(order, each)))
        requestRefund(world, order, { line, price: line.price, reason: '拼单人数不足，自动退款', pictures: [] })
    }
  } else if (order.kind === 'home' && order.state === 'waiting' && waited >= aMinute) order.state = 'accepted'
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

/** Growth points, and as much pet grain, for what the buyer keeps: one for each yuan or can. */
export function rewardFor({ total, refunds, state }: Order) {
  if (state === 'refunded') return 0
  return Math.round(
    fromCents(refunds.reduce((kept, { ended, price }) => (ended === 'refunded' ? kept - price : kept), total)),
  )
}

/** Who gives back what he has bought gives back what it has brought him. */
function takeRewardBack(world: World, order: Order, reward: number, name: string) {
  const buyer = personById(world, order.buyer)
  grow(buyer, -Math.min(reward, buyer.points))
  const { reviewReward = 0 } = order
  order.reviewReward = Math.min(reviewReward, reviewRewardFor(order))
  const cans = reviewReward - order.reviewReward
  spentRewards(world, buyer).cans += Math.max(0, cans - buyer.cans)
  takeBack(world, buyer, { grain: reward, cans }, name)
}

/** The buyer has what he has paid for, and gets his reward. */
export function finishOrder(world: World, order: Order) {
  const isOpen =
    order.kind === 'goods' ? order.state === 'toReceive' : isIn(order.state, 'waiting', 'accepted', 'serving')
  if (!isOpen) refuse('订单状态已变化')
  order.state = 'toReview'
  order.finishedAt = clock()
  rewardBuyer(world, order, rewardFor(order))
  books(world).hooks.get(order)?.finished?.(order)
}

export function rewardBuyer(world: World, { buyer, lines }: Order, reward: number) {
  grow(personById(world, buyer), reward)
  give(world, personById(world, buyer), { grain: reward }, lines[0].name)
}

/** Keeps a review of one line; sent once more, it takes the place of the first. A reviewed service is done. */
export function addReview(order: Order, review: Omit<Review, 'time'>, time = clock()) {
  if (order.state !== 'toReview') refuse('订单现在不能评价')
  order.reviews = [...order.reviews.filter(({ line }) => line !== review.line), { ...review, time }]
  if (order.kind !== 'goods') order.state = 'done'
}

/**
 * In cans, for the first review of an order: always as many, as the app tells its buyer. Only what stores price themselves
 * never brings more than it is worth.
 */
function reviewRewardFor(order: Order) {
  const kept = rewardFor(order)
  const isPricedByStore = order.kind === 'booking' || order.kind === 'package'
  return kept && !isPricedByStore ? cansForReview : Math.min(cansForReview, kept)
}

/** What somebody has been given for reviews, has spent, and should have given back with his orders. */
const spentRewards = keptForEach(() => ({ cans: 0 }))

export function rewardReview(world: World, order: Order) {
  if (order.reviewReward !== undefined) return
  const cans = (order.reviewReward = reviewRewardFor(order))
  const buyer = personById(world, order.buyer)
  give(world, buyer, { cans }, '评价订单')
  const spent = spentRewards(world, buyer)
  const owed = Math.min(spent.cans, cans)
  spent.cans -= owed
  takeBack(world, buyer, { cans: owed }, '收回已退款订单的奖励')
  const [{ name, spec }] = order.lines
  if (cans)
    notify(world, {
      to: buyer.id,
      kind: 'service',
      title: `感谢评价，送您${cans}个罐头：${name}`,
      content: `${name} ${spec}`,
    })
}
