import { aMinute, toDate } from '@/common/dates'
import type { Id } from '@/common/id'
import type { Cents } from '@/rules/money'
import { goodsStates, isIn, type OrderState, serviceStates } from '@/rules/orderStates'
import type { KeptAddress } from './addresses.ts'
import { byItself } from '../common/byItself.ts'
import { found, refuse } from '../common/endpoint.ts'
import { findGroupBuy, groupStatus, joinGroupBuy } from './offers.ts'
import { costsOf, dueOf, postageOf, serviceTime } from './orderAccounts.ts'
import { tellOf } from './orderNotices.ts'
import { rewardBuyer, rewardFor } from './orderRewards.ts'
import { createPayment } from './payments.ts'
import { personById } from './people.ts'
import { type Amounts, mustHave, spend, usableCoupons } from './purse.ts'
import { shortId } from '../common/shortId.ts'
import { clock, timeOnWire } from '../common/time.ts'
import { kept, type Person, type World } from '../common/world.ts'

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
  /** So many more come with the parcel for nothing. */
  free?: number
  /** What is really paid for the whole line: of a can in a cans order, of a yuan in any other. */
  price: Cents
  /** What it cost before something came off the whole order. */
  listed?: Cents
  foodStamps: number
  /** 1 dogs, 2 cats, 3 both. */
  pets: number
}

/** Whoever orders, orders something. */
export type OrderLines = [OrderLine, ...OrderLine[]]

/** An address as the person keeps it. An unpaid order follows its changes, a paid one holds on to what it was. */
type OrderAddress = Pick<KeptAddress, 'id' | 'name' | 'phone' | 'updateBy' | 'detail'> &
  Partial<Pick<KeptAddress, 'postage' | 'reginCode'>>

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
  /** The same before a member's discount. */
  original?: Cents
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
  /** Whoever has served has his money. */
  isKept?: boolean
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
  /** Nobody can give it back any more, so its money is the store's. */
  kept?: (order: Order) => unknown
  /** The unpaid order was cancelled or ran out of time: gives back what its creation took. */
  cancelled?: (order: Order) => unknown
  /** Puts back what the refunded line, or the whole service, had taken. */
  refunded?: (order: Order, refund: Refund) => unknown
}

const payMinutes = 30
export const books = kept(() => ({ orders: [] as Order[], hooks: new WeakMap<Order, OrderHooks>() }))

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

export const numberFor = (id: number, time: number) => timeOnWire(time).replace(/\D/g, '') + shortId(id)

/** Everybody's orders, latest first. */
export const allOrders = (world: World) => books(world).orders.toSorted((one, other) => other.created - one.created)

export const ordersOf = (world: World, buyer: Person) =>
  allOrders(world).filter((order) => order.buyer === buyer.id && !order.isHidden)

/** The packages that somebody has bought from hospitals, and redeemed there or not yet. */
export const boughtPackagesOf = (world: World, buyer: Person, redeemed: boolean) =>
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
export const groupOf = (world: World, { isGroupBuy, extra }: Order) =>
  isGroupBuy ? findGroupBuy(world, extra.spellId) : undefined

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

/** Keeps a review of one line; sent once more, it takes the place of the first. A reviewed service is done. */
export function addReview(order: Order, review: Omit<Review, 'time'>, time = clock()) {
  if (order.state !== 'toReview') refuse('订单现在不能评价')
  order.reviews = [...order.reviews.filter(({ line }) => line !== review.line), { ...review, time }]
  if (order.kind !== 'goods') order.state = 'done'
}
