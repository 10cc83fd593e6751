import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, isYes, listOf, numberOf, readRows, recordOf, textOf } from '@/common/read'
import { readAs } from '@/common/reply'
import { type Cents, toCents } from '@/rules/money'
import { type GoodsState, goodsStates, isIn, type OrderState } from '@/rules/orderStates'
import { type Place, readPlace } from './addresses'
import { type AnyOrder, noteOrderState } from './anyOrder'
import { type Animal, readAnimals } from './goods'
import { accountOf, type Amounts, type OrderAccount, sumOf } from './orderAccount'
import type { WireOrderLine } from './orderLines'

/** One line of a goods order in the order centre. */
export interface WireOrderedGoods {
  id: number
  sukuId: number
  num: number
  price: number
  /** 0 when it costs none. */
  foodStamps: number
  picture: string
  /** The picture of the variant, in spite of its name. */
  sukuName: string
  /** 1 for dogs, 2 for cats, 3 for both. */
  creteBy: number
  name: string
  des: string
  tasteId: number
  tasteName: string
  /** The line's own state, on the scale of goods orders. */
  state: number
}

export interface WireGoodsOrder {
  orderId: number
  orderState: number
  /** 3 a group buy, 6 a store package, anything else ordinary goods. */
  orderType: number
  totalNum: number
  /** In yuan for a group buy, in cans for everything else. */
  totalPrice: number
  MailMoney: number
  addressId: number
  AddressDetail: string
  tickets: { id: number }[]
  appraiseCount: number
  refundId?: number
  refundMessage?: { logisticsCompany: string; logisticsNumber: string }
  spellMessage?: { id: number }
  good: WireOrderedGoods[]
}

export interface OrderedGoods {
  goodsId: number
  unitId: number
  name: string
  /** The flavour and the size, as "鸡肉 2kg". */
  spec: string
  picture: string
  animals: Animal[]
  count: number
  /** What was paid for all of them. */
  paid: Amounts
  state?: GoodsState
}

export interface GoodsOrder extends AnyOrder<GoodsState, WireGoodsOrder> {
  kind: 'goods'
  sort: 'goods' | 'group' | 'package'
  goods: OrderedGoods[]
  addressId: number
  /** How many of its reviews are written. */
  reviews: number
}

const sorts: Record<number, GoodsOrder['sort']> = { 3: 'group', 6: 'package' }

/** Only a group buy is paid in yuan. */
const readPaid = (isGroupBuy: boolean, price?: number, stamps?: number): Amounts =>
  isGroupBuy ? { yuan: toCents(price) } : { cans: toCents(price), stamps: numberOf(stamps) || undefined }

/** What goods cost, and their way. */
export const goodsAccount = (goods: Amounts, postage: Cents = 0): OrderAccount =>
  accountOf({ name: '商品', amounts: goods }, postage > 0 && { name: '运费', amounts: { yuan: postage } })

/** Goods of the same name differ by their flavour. */
export const fullSpec = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(' ')

interface Alike {
  unitId?: number
  count: number
  paid: Amounts
  state?: GoodsState
  refundId?: number
}

/** Refunds and reviews name goods by their unit alone. So what was ordered in two lines of one unit is one thing here. */
function joinAlike<Line extends Alike>(lines: Line[]): Line[] {
  const joined: Line[] = []
  for (const line of lines) {
    const { unitId, state, refundId } = line
    const known = joined.find((one) => one.unitId === unitId && one.state === state && one.refundId === refundId)
    if (!known || unitId === undefined) joined.push(line)
    else Object.assign(known, { count: known.count + line.count, paid: sumOf([known.paid, line.paid]) })
  }
  return joined
}

export function readGoodsOrder(wire: WireGoodsOrder): GoodsOrder {
  const { orderId } = recordOf(wire, 'orderId')
  const sort = sorts[wire.orderType] ?? 'goods'
  const stamps = listOf(wire.good).reduce((sum, { foodStamps }) => sum + numberOf(foodStamps), 0)
  return {
    kind: 'goods',
    id: orderId,
    state: goodsStates[Number(wire.orderState) - 1],
    sort,
    count: numberOf(wire.totalNum),
    // A group buy costs its price and nothing besides.
    account: goodsAccount(
      readPaid(sort === 'group', wire.totalPrice, stamps),
      sort === 'group' ? 0 : toCents(wire.MailMoney),
    ),
    addressId: wire.addressId,
    invoiceId: wire.tickets?.[0]?.id,
    refundId: isYes(wire.refundId) ? wire.refundId : undefined,
    reviews: numberOf(wire.appraiseCount),
    goods: joinAlike(
      readRows(listOf(wire.good, { atLeast: 1 }), (line) => ({
        goodsId: recordOf(line, 'id').id,
        unitId: line.sukuId,
        name: textOf(line.name),
        spec: fullSpec(line.tasteName, line.des),
        picture: textOf(line.sukuName),
        animals: readAnimals(line.creteBy),
        count: numberOf(line.num) || 1,
        paid: readPaid(sort === 'group', line.price, line.foodStamps),
        state: goodsStates[line.state - 1],
      })),
    ),
    wire,
  }
}

/** What a line says that isn't kept. */
export function givenBack({ state }: { state?: OrderState } = {}) {
  if (state === 'refunding') return '退款中'
  if (state === 'refunded') return '已退款'
}

/** The order's lines as other pages take them, each with what such a page asks for besides. */
const linesOf = (order: WireGoodsOrder, more: (line: WireOrderedGoods) => Partial<WireOrderLine>): WireOrderLine[] =>
  order.good.map((line) => ({
    goodsId: line.id,
    sukuId: line.sukuId,
    num: line.num,
    isServicesGoods: 2,
    goodsUrl: line.picture,
    sukuName: line.sukuName,
    createBy: line.creteBy,
    name: line.name,
    des: line.des,
    tasteName: line.tasteName,
    tasteId: line.tasteId,
    orderId: order.orderId,
    addressId: order.addressId,
    AddressDetail: order.AddressDetail,
    mailPrice: order.MailMoney,
    orderStatus: order.orderState,
    ...more(line),
  }))

/** For the checkout that pays the order. */
export function linesToPay({ wire, sort }: GoodsOrder) {
  const group = sort === 'group' && { spellId: wire.spellMessage?.id, goodsType: 1, spellPrice: wire.totalPrice }
  return linesOf(wire, () => ({ orderType: wire.orderType, ...group }))
}

/** For the order's own page, which is about the first of them. */
export function linesToShow({ wire }: GoodsOrder, { unitId }: Pick<OrderedGoods, 'unitId'>) {
  const lines = linesOf(wire, ({ state, foodStamps }) => ({ state, orderType: codeOf(foodStamps) === 0 ? 1 : 2 }))
  return lines.toSorted((one, other) => Number(other.sukuId === unitId) - Number(one.sukuId === unitId))
}

/** For the page of its refund, with the parcel in which the goods go back: empty texts while the store waits for it. */
export function linesToGiveBack(order: GoodsOrder, goods: Pick<OrderedGoods, 'unitId'>) {
  const { logisticsCompany: company, logisticsNumber: number } = order.wire.refundMessage ?? {}
  const parcel = { logisticsCompany: textOf(company), logisticsNumber: textOf(number) }
  return linesToShow(order, goods).map((line) => ({ ...line, ...parcel }))
}

/** A goods order on the pages that show it alone. */
export interface WireGoodsOrderDetail {
  /** With a refund there may be its state alone. */
  data: {
    orderStatus: number
    orderNo?: string
    orderType?: number
    realPrice?: number
    foodStamps?: number
    /** The postage of the order, whatever comes back of it. */
    sendPrice?: number
    /** What an invoice is issued for. */
    orderPrice?: number
    getScore?: number
    getFood?: number
    addressId?: number
  }
  sukuList: WireDetailLine[]
  address?: { name: string; phone: string; updateBy: string; detail: string }
  picture?: string
}

interface WireDetailLine {
  name: string
  suku: string
  picture: string
  createBy: number
  num: number
  foodStamps: number
  /** What follows is missing with a refund. */
  goodsId?: number
  sukuId?: number
  spellId?: number
  price?: number
  refundId?: number
  /** With a refund: the line's own state, on the scale of goods orders. */
  status?: number
}

export interface GoodsOrderDetail {
  number: string
  state?: GoodsState
  isGroupBuy: boolean
  account: OrderAccount
  /** What was paid for the way. */
  postage: Cents
  /** What an invoice is issued for. */
  invoiced: Cents
  points: number
  grain: number
  receiver: Place
  picture: string
  /** What was asked for comes first. */
  lines: [DetailLine, ...DetailLine[]]
}

/** `state`: with a refund only. */
export interface DetailLine extends Omit<OrderedGoods, 'goodsId' | 'unitId'> {
  goodsId?: number
  unitId?: number
  groupId?: number
  refundId?: number
}

const readDetailLine = (line: WireDetailLine, isGroupBuy: boolean): DetailLine => ({
  goodsId: line.goodsId,
  unitId: line.sukuId,
  groupId: line.spellId,
  name: textOf(line.name),
  spec: textOf(line.suku),
  picture: textOf(line.picture),
  animals: readAnimals(line.createBy),
  count: numberOf(line.num) || 1,
  paid: readPaid(isGroupBuy, line.price, line.foodStamps),
  state: goodsStates[Number(line.status) - 1],
  refundId: isYes(line.refundId) ? line.refundId : undefined,
})

export function readGoodsDetail(wire?: WireGoodsOrderDetail): GoodsOrderDetail {
  const { data, sukuList, address, picture } = recordOf(wire)
  const { orderStatus, orderType, realPrice, foodStamps } = recordOf(data, 'orderStatus')
  const isGroupBuy = codeOf(orderType) === 3
  const [first, ...others] = joinAlike(readRows(listOf(sukuList), (line) => readDetailLine(line, isGroupBuy)))
  const postage = toCents(data.sendPrice)
  return {
    number: textOf(data.orderNo),
    state: goodsStates[orderStatus - 1],
    isGroupBuy,
    account: goodsAccount(readPaid(isGroupBuy, realPrice, foodStamps), isGroupBuy ? 0 : postage),
    postage,
    invoiced: toCents(data.orderPrice),
    points: numberOf(data.getScore),
    grain: numberOf(data.getFood),
    receiver: readPlace(address),
    picture: textOf(picture),
    lines: [recordOf(first), ...others],
  }
}

/** With `unitId` the line of that unit comes first. */
export const getGoodsOrder = (orderId: Id, unitId?: Id) =>
  ajax.post('/order/getGoodsOrder', { orderId, sukuId: unitId }, readGoodsDetail)

/** After a lost answer: gives something once the order is in one of these states. */
export const findGoodsOrder = (orderId: Id, ...states: GoodsState[]) =>
  readAs(getGoodsOrder(orderId), ({ state }) => isIn(state, ...states) || undefined)

/** Tells how far an order has come: goods were received or reviewed. */
export const moveGoodsOrder = (orderId: Id, to: GoodsState) =>
  ajax.post('/order/updateOrderStatus', { orderId, orderType: 2, status: goodsStates.indexOf(to) + 1 }, () =>
    noteOrderState({ kind: 'goods', id: orderId }, to),
  )
