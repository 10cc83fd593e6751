import dayjs from 'dayjs'
import type { WireAddress } from '@/api/addresses'
import { placeDemoOrders } from './demo/orders.ts'
import { found, refuse } from './endpoint.ts'
import { createPayment } from './payments.ts'
import { grow, personById } from './people.ts'
import { give } from './purse.ts'
import { kept, type Person, type World } from './world.ts'

export type OrderKind = 'goods' | 'home' | 'booking' | 'package'

/** The states in the order of their numbers on the wire, which start at 1. */
const scales = {
  goods: ['toPay', 'toSend', 'toReceive', 'toReview', 'done', 'cancelled', 'refunding', 'refunded'],
  service: ['toPay', 'paid', 'accepted', 'serving', 'toReview', 'done', 'cancelled', 'refunding', 'refunded'],
} as const
export type OrderState = (typeof scales)['goods' | 'service'][number]

const scaleOf = (kind: OrderKind): readonly OrderState[] => scales[kind === 'goods' ? 'goods' : 'service']
export const stateOnWire = ({ kind, state }: Pick<Order, 'kind' | 'state'>) => scaleOf(kind).indexOf(state) + 1

/** One thing that was bought, with what the order must still show when the goods have changed. */
export interface OrderLine {
  goodsId: number
  /** The variant ("suku" on the wire) and its group ("taste"). */
  variantId: number
  groupId: number
  groupName: string
  name: string
  /** The variant or service item in words: "2kg 试吃装". */
  spec: string
  picture: string
  variantPicture: string
  num: number
  /** What the whole line costs: cans in a cans order, yuan in any other. */
  price: number
  foodStamps: number
  /** 1 dogs, 2 cats, 3 both. */
  pets: number
}

/** An address as the person keeps it. An unpaid order follows its changes, a paid one holds on to what it was. */
export type OrderAddress = Pick<WireAddress, 'name' | 'phone' | 'updateBy' | 'detail'> & { id: number }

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
  /** In cans for goods that were paid with them, in yuan for everything else. */
  price: number
  /** In yuan; it goes back the way that it was paid. */
  postage: number
  time: number
  /** Goods that were already sent must come back first. */
  needsReturn: boolean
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
  /** On the wire: 3 a group buy, which is priced in yuan; 6 a store package; 1 and 2 other goods. */
  type: number
  lines: OrderLine[]
  /** What the order shows as its amount: cans, or yuan for a group buy and every service. */
  total: number
  /** What the payment sheet asks for, in yuan. 0: nothing is left to pay. */
  due: number
  postage: number
  foodStamps: number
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
  paidWith?: 'alipay' | 'wxpay' | 'balance'
  paidAt?: number
  finishedAt?: number
  parcels: Parcel[]
  refunds: Refund[]
  /** The four digits by which a store redeems a paid package. */
  voucher?: string
  reviews: Review[]
  /** Applications for an invoice. */
  invoices: { id: number }[]
  /** The buyer has deleted it from his lists. */
  isHidden: boolean
  /** What only the creating area reads: add-ons, the group buy … */
  extra: Record<string, unknown>
}

/** What the creating area does when an order gets there. Each runs once for an order, `refunded` once for a refund. */
export interface OrderHooks {
  /** Takes what is due besides the payment. A refusal leaves the order unpaid. */
  paid?: (order: Order) => unknown
  /** The unpaid order was cancelled or ran out of time: gives back what its creation took. */
  cancelled?: (order: Order) => unknown
  /** Gives back what the refunded line, or the whole service, had taken. */
  refunded?: (order: Order, refund: Refund) => unknown
}

const minute = 60_000
const payMinutes = 30
const emptyBooks = kept(() => ({ orders: [] as Order[], hooks: new WeakMap<Order, OrderHooks>(), isOpen: false }))

/** The demo orders are placed like any others, before the first look at the books. */
function books(world: World) {
  const all = emptyBooks(world)
  if (!all.isOpen) {
    all.isOpen = true
    placeDemoOrders(world)
  }
  return all
}

type Given = Pick<Order, 'kind' | 'lines' | 'total'>
type Preset = Omit<Order, keyof Given | 'id' | 'number' | 'buyer' | 'payBefore' | 'parcels' | 'refunds'>

/** Places an unpaid order. It is cancelled by itself when nobody pays it within half an hour. */
export function createOrder(world: World, buyer: Person, given: Given & Partial<Preset>, hooks: OrderHooks = {}) {
  const id = ++world.lastId
  const created = given.created ?? Date.now()
  const order: Order = {
    state: 'toPay',
    type: 1,
    due: given.kind === 'goods' && given.type !== 3 ? (given.postage ?? 0) : given.total,
    postage: 0,
    foodStamps: 0,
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
    payBefore: created + payMinutes * minute,
    parcels: [],
    refunds: [],
  }
  const { orders, hooks: hooksOf } = books(world)
  orders.push(order)
  hooksOf.set(order, hooks)
  return order
}

const numberFor = (id: number, time: number) => dayjs(time).format('YYYYMMDDHHmmss') + id

/** Everybody's orders, latest first, each as far as time has brought it. */
export function allOrders(world: World) {
  const { orders } = books(world)
  orders.forEach((order) => moveOn(world, order))
  return orders.toSorted((one, other) => other.created - one.created)
}

export const ordersOf = (world: World, buyer: Person) =>
  allOrders(world).filter((order) => order.buyer === buyer.id && !order.isHidden)

/** The packages that somebody has bought from hospitals, and redeemed there or not yet. */
export const treatmentsOf = (world: World, buyer: Person, redeemed: boolean) =>
  ordersOf(world, buyer).filter(
    ({ kind, state }) => kind === 'package' && (redeemed ? ['toReview', 'done'] : ['paid']).includes(state),
  )

/** The buyer's own order; anybody else's counts as missing. */
export const findOrder = (world: World, buyer: Person, id: number | string) =>
  found(ordersOf(world, buyer).find((order) => order.id === Number(id)))

/**
 * Asks for the payment of an unpaid order: the reply that every creating call sends. With nothing due the order is
 * settled at once. `channel` is the wire's: 1 Alipay, 2 WeChat Pay.
 */
export function payOrder(world: World, order: Order, channel: number | string = 1) {
  if (order.state !== 'toPay') refuse('订单已不能支付')
  if (order.due <= 0) {
    settle(world, order, 'balance')
    return { orderId: order.id, code: 20 }
  }
  const pay = createPayment(world, {
    title: order.lines[0].name,
    amount: order.due.toFixed(2),
    payer: order.buyer,
    paid: () => settle(world, order, Number(channel) === 2 ? 'wxpay' : 'alipay'),
  })
  return { orderId: order.id, pay }
}

/** Four digits that no other order of the last thousands has. */
export const voucherOf = ({ id }: Order) => String(1000 + ((id * 7919) % 9000))

function settle(world: World, order: Order, paidWith: Order['paidWith']) {
  moveOn(world, order)
  if (order.state !== 'toPay') refuse('订单已不能支付')
  books(world).hooks.get(order)?.paid?.(order)
  Object.assign(order, { paidWith, paidAt: Date.now(), state: order.kind === 'goods' ? 'toSend' : 'paid' })
  if (order.address) order.address = { ...order.address }
  if (order.kind === 'package') order.voucher = voucherOf(order)
}

export function cancelOrder(world: World, order: Order) {
  if (order.state !== 'toPay') refuse('订单已不能取消')
  order.state = 'cancelled'
  books(world).hooks.get(order)?.cancelled?.(order)
}

/** What nobody has asked back yet. */
export const postageLeft = ({ postage, refunds }: Order) =>
  refunds.reduce((left, refund) => (refund.ended === 'revoked' ? left : left - refund.postage), postage)

/** Asks for money back: for one line of a goods order, or for a whole service. */
export function requestRefund(
  world: World,
  order: Order,
  asked: Pick<Refund, 'reason' | 'pictures' | 'price' | 'returned'> & { line?: OrderLine },
) {
  if (['toPay', 'cancelled', 'refunded'].includes(order.state)) refuse('订单不能退款')
  if (order.refunds.some(({ line, ended }) => line === asked.line && ended !== 'revoked')) refuse('已申请过退款')
  const id = ++world.lastId
  const time = Date.now()
  const refund: Refund = {
    ...asked,
    // The first request before the goods leave takes the order's postage along.
    postage: order.state === 'toSend' ? postageLeft(order) : 0,
    id,
    number: `TK${numberFor(id, time)}`,
    order,
    time,
    needsReturn: order.kind === 'goods' && order.parcels.length > 0,
  }
  if (order.state !== 'refunding') order.stateBeforeRefund = order.state
  order.refunds.push(refund)
  order.state = 'refunding'
  return refund
}

export function revokeRefund(refund: Refund) {
  if (refund.ended) refuse('退款已结束')
  refund.ended = 'revoked'
  leaveRefunding(refund.order)
}

/** How far the platform is: it examines a request for a minute, waits for goods that must come back, then pays. */
export function refundStep(refund: Refund) {
  if (refund.ended === 'refunded') return 'refunded'
  if (Date.now() < refund.time + minute) return 'examining'
  return refund.needsReturn && !refund.returned ? 'awaitsReturn' : 'underWay'
}

/** A line that somebody gives back is further than the rest of its order. */
export function lineState(order: Order, line: OrderLine): OrderState {
  const refund = order.refunds.findLast((each) => each.line === line && each.ended !== 'revoked')
  if (refund) return refund.ended === 'refunded' ? 'refunded' : 'refunding'
  return order.state === 'refunding' ? order.stateBeforeRefund! : order.state
}

function endRefund(world: World, refund: Refund) {
  const since = refund.needsReturn ? refund.returned?.time : refund.time
  if (refund.ended || since === undefined || Date.now() < since + 3 * minute) return
  refund.ended = 'refunded'
  books(world).hooks.get(refund.order)?.refunded?.(refund.order, refund)
  leaveRefunding(refund.order)
}

function leaveRefunding(order: Order) {
  if (order.refunds.some(({ ended }) => !ended)) return
  const back = order.refunds.filter(({ ended }) => ended === 'refunded')
  const isAllBack = back.some(({ line }) => !line) || back.length === order.lines.length
  order.state = isAllBack ? 'refunded' : order.stateBeforeRefund!
}

/** What happens without the buyer: the deadline passes, goods are sent, a provider accepts, a refund is paid. */
function moveOn(world: World, order: Order) {
  const now = Date.now()
  const waited = now - (order.paidAt ?? now)
  if (order.state === 'toPay' && now >= order.payBefore) cancelOrder(world, order)
  else if (order.state === 'toSend' && waited >= minute) sendParcel(order, order.paidAt! + minute, linesToSend(order))
  else if (order.kind === 'home' && order.state === 'paid' && waited >= minute) order.state = 'accepted'
  else if (order.state === 'refunding') order.refunds.forEach((refund) => endRefund(world, refund))
}

/** What was given back before it left stays here. */
const linesToSend = (order: Order) => order.lines.filter((line) => lineState(order, line) !== 'refunded')

const couriers = ['顺丰速运', '中通快递', '圆通速递', '京东物流']

export function sendParcel(order: Order, sent = Date.now(), lines = order.lines) {
  const place = order.parcels.length
  order.parcels.push({
    company: couriers[(order.id + place) % couriers.length],
    number: `SF${order.id * 100 + place}`.padEnd(15, '7'),
    sent,
    lines,
  })
  order.state = 'toReceive'
}

/** Growth points, and as much pet grain. */
export const rewardFor = ({ total }: Order) => Math.round(total)

/** The buyer has what he has paid for, and gets his reward. */
export function finishOrder(world: World, order: Order) {
  const open = order.kind === 'goods' ? ['toReceive'] : ['paid', 'accepted', 'serving']
  if (!open.includes(order.state)) refuse('订单状态已变化')
  order.state = 'toReview'
  order.finishedAt = Date.now()
  const buyer = personById(world, order.buyer)
  grow(buyer, rewardFor(order))
  give(world, buyer, { grain: rewardFor(order) }, order.lines[0].name)
}

/** Keeps a review of one line; sent once more, it takes the place of the first. A reviewed service is done. */
export function addReview(order: Order, review: Omit<Review, 'time'>) {
  if (order.state !== 'toReview') refuse('订单现在不能评价')
  order.reviews = [...order.reviews.filter(({ line }) => line !== review.line), { ...review, time: Date.now() }]
  if (order.kind !== 'goods') order.state = 'done'
}
