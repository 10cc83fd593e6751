import { ajax } from '@/common/ajax'
import { readHandedOver } from '@/common/handedOver'
import type { Id } from '@/common/id'
import {
  type GoodsState,
  goodsStates,
  type OrderTab,
  orderTabs,
  type ServiceState,
  serviceStates,
} from '@/rules/orderStates'
import { readAs } from '@/common/reply'
import { type ListPage, listOf, listOrNone, readRows, recordOf } from '@/common/read'
import { userId } from '@/common/session'
import { type Animal, readAnimals } from './goods'
import type { WireOrderLine } from './orderLines'

declare module '@/common/events' {
  interface AppEvents {
    /** The details of a review were left: cans for it. */
    tanchuang: [unused: 0]
    /** The after-sale list leads back to this section of the Mine tab. */
    changButton: [section: 1]
  }
}

/** One line of a goods order in the order centre. */
interface WireOrderedGoods {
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

/** One line of a doctor package. */
interface WirePackageLine extends Omit<WireOrderedGoods, 'foodStamps' | 'state' | 'price'> {
  goodsImage: string
  /** 1 for dogs, 2 for cats, anything else for both. */
  serviceOrderType: number
  storeId: number
  realPrice: number
}

interface AnyServiceOrder {
  id: number
  orderId: number
  state: number
  num: number
  totalNum: number
  totalPrice: number | string
  tickets: { id: number }[]
  orderNo: string
  time: string
  finshTime: string
  MailMoney: number
  storeId?: number
  storeName?: string
  storePhone?: string
  serviceTime: string
  serviceTimeId: number
  /** The address of the service, or of the store. */
  Detail: string
  addressId: number
  /** Ids, joined with commas. */
  petId: string
  refundId?: number
}

export interface WireHomeOrder extends AnyServiceOrder {
  serviceOrderType: 1
  goodsId: number
  tasteId: number
  sukuId: number
  good: { name: string; des: string; sukuName: string; picture: string }
}

export interface WireBookingOrder extends AnyServiceOrder {
  serviceOrderType: 2
  /** 1 somebody comes, 2 in the store. */
  serviceType: 1 | 2
  itemId: number
  itemName: string
}

export interface WirePackageOrder extends AnyServiceOrder {
  serviceOrderType: 3
  good: WirePackageLine[]
  doctorCancel?: { cancelNum: string }
}

export type WireServiceOrder = WireHomeOrder | WireBookingOrder | WirePackageOrder

export interface WireOrderLists {
  goodOrder: WireGoodsOrder[]
  serviceOrder: WireServiceOrder[]
  page: { totalPage: number }
}

interface AnyOrder<State, Wire> {
  id: number
  state: State
  /** Pieces, or bookings. */
  count: number
  total: number
  /** The first application for an invoice. */
  invoiceId?: number
  refundId?: number
  /** Pages that show the order by itself are opened with it. */
  wire: Wire
}

export interface OrderedGoods {
  goodsId: number
  unitId: number
  name: string
  variantName: string
  spec: string
  picture: string
  animals: Animal[]
  count: number
  price: number
  state?: GoodsState
}

export interface GoodsOrder extends AnyOrder<GoodsState, WireGoodsOrder> {
  kind: 'goods'
  /** A group buy is priced in yuan, everything else in cans. */
  sort: 'goods' | 'group' | 'package'
  goods: OrderedGoods[]
  addressId: number
  /** How many of its reviews are written. */
  reviews: number
}

/** A service at home. */
export interface HomeOrder extends AnyOrder<ServiceState, WireHomeOrder> {
  kind: 'home'
  goodsId: number
  name: string
  spec: string
  picture: string
}

/** An hour with a store. */
export interface BookingOrder extends AnyOrder<ServiceState, WireBookingOrder> {
  kind: 'booking'
  isAtHome: boolean
  storeId?: number
  storeName: string
  item: string
}

/** What a hospital sells, to be redeemed there. */
export interface PackageOrder extends AnyOrder<ServiceState, WirePackageOrder> {
  kind: 'package'
  storeId?: number
  storeName: string
  name: string
  picture: string
  animals: Animal[]
}

export type ServiceOrder = HomeOrder | BookingOrder | PackageOrder
export type Order = GoodsOrder | ServiceOrder

const sorts: Record<number, GoodsOrder['sort']> = { 3: 'group', 6: 'package' }

export function readGoodsOrder(wire: WireGoodsOrder): GoodsOrder {
  const { orderId, orderState } = recordOf(wire, 'orderId', 'orderState')
  return {
    kind: 'goods',
    id: orderId,
    state: goodsStates[orderState - 1],
    sort: sorts[wire.orderType] ?? 'goods',
    count: wire.totalNum ?? 0,
    total: Number(wire.totalPrice ?? 0),
    addressId: wire.addressId,
    invoiceId: wire.tickets?.[0]?.id,
    refundId: wire.refundId || undefined,
    reviews: wire.appraiseCount ?? 0,
    goods: readRows(listOf(wire.good, { atLeast: 1 }), (line) => ({
      goodsId: recordOf(line, 'id').id,
      unitId: line.sukuId,
      name: line.name ?? '',
      variantName: line.tasteName ?? '',
      spec: line.des ?? '',
      picture: line.sukuName ?? '',
      animals: readAnimals(line.creteBy),
      count: line.num ?? 1,
      price: Number(line.price ?? 0),
      state: goodsStates[line.state - 1],
    })),
    wire,
  }
}

export function readServiceOrder(wire: WireServiceOrder): ServiceOrder {
  const any = {
    id: recordOf(wire, 'id', 'state').id,
    state: serviceStates[wire.state - 1],
    count: wire.num ?? 1,
    total: Number(wire.totalPrice ?? 0),
    invoiceId: wire.tickets?.[0]?.id,
    refundId: wire.refundId || undefined,
  }
  const store = { storeId: wire.storeId, storeName: wire.storeName ?? '' }
  if (wire.serviceOrderType === 1) {
    const { name = '', des = '', sukuName = '' } = recordOf(wire.good)
    return { ...any, kind: 'home', goodsId: wire.goodsId, name, spec: des, picture: sukuName, wire }
  }
  if (wire.serviceOrderType === 2)
    return { ...any, ...store, kind: 'booking', isAtHome: wire.serviceType === 1, item: wire.itemName ?? '', wire }
  const [line] = listOf(wire.good, { atLeast: 1 })
  return {
    ...any,
    ...store,
    kind: 'package',
    id: wire.orderId,
    count: wire.totalNum ?? 1,
    name: line.name ?? '',
    picture: line.goodsImage ?? '',
    animals: readAnimals(line.serviceOrderType),
    wire,
  }
}

interface OrderQuery {
  list: keyof typeof orderTabs
  tab: OrderTab
  words: string
  page: number
}

/** An order that the opening page has handed over whole; nothing where there is none or it can't be read. */
export function readHandedOrder(text: string | undefined, of: 'goods' | 'service'): Order | undefined {
  const wire = readHandedOver<WireGoodsOrder | WireServiceOrder>(text)
  const read = of === 'goods' ? readGoodsOrder : readServiceOrder
  return wire && readRows([wire], read as (wire: object) => Order)[0]
}

/** An order as a row of lists: a service may have the same number as goods. */
export interface OrderRow {
  id: string
  order: Order
}

const rowId = ({ kind, id }: Pick<Order, 'kind' | 'id'>) => `${kind === 'goods' ? 'goods' : 'service'}${id}`

const askOrders = (query: object) =>
  ajax.post('/user/getMyOrder', query, ({ goodOrder, serviceOrder, page }: WireOrderLists): ListPage<OrderRow> => {
    listOf(goodOrder ?? serviceOrder)
    const orders = [
      ...readRows(listOrNone(goodOrder), readGoodsOrder),
      // The app doesn't know every kind of service yet.
      ...readRows(
        listOrNone(serviceOrder).filter(({ serviceOrderType }) => [1, 2, 3].includes(serviceOrderType)),
        readServiceOrder,
      ),
    ]
    return { rows: orders.map((order) => ({ id: rowId(order), order })), pages: page?.totalPage }
  })

export const getOrders = ({ list, tab, words, page }: OrderQuery) =>
  askOrders({
    state: (orderTabs[list] as readonly OrderTab[]).indexOf(tab) + 1,
    type: list === 'goods' ? 2 : 3,
    pageNo: page,
    condition: words,
    pageSize: 10,
  })

/** Every order that waits for a review, of both kinds. */
export const getOrdersToReview = () =>
  readAs(askOrders({ state: 6, type: 1, pageNo: 1, condition: '', pageSize: 100 }), ({ rows }) => ({ rows, pages: 1 }))

interface Numbered {
  orderId: Id
  number: string
}

/** An order as the lists have it, where its number finds it. */
const findOrder = ({ orderId, number }: Numbered, of: 'goods' | 'service') =>
  readAs(
    getOrders({ list: of === 'goods' ? 'goods' : 'services', tab: 'all', words: number, page: 1 }),
    ({ rows }) => rows.find(({ order }) => String(order.id) === String(orderId))?.order,
  )

/** The application for an invoice that an order holds. */
export const findInvoice = (order: Numbered, of: 'goods' | 'service') =>
  readAs(findOrder(order, of), (found) => found?.invoiceId)

/** Cancels an unpaid order and deletes one that has ended. */
export const cancelOrder = (id: Id, of: 'goods' | 'service') =>
  ajax.post('/order/cancelOrder', { id, orderType: of === 'goods' ? 1 : 2 })

/** Tells how far an order has come: goods were received or reviewed, somebody came to the pets. */
export const moveGoodsOrder = (orderId: Id, to: GoodsState) =>
  ajax.post('/order/updateOrderStatus', { orderId, orderType: 2, status: goodsStates.indexOf(to) + 1 })

const servicePaths = {
  home: '/order/updateOrderStatus',
  booking: '/appStore/editStoreOrderStatus',
  package: '/appStore/editStoreGoodsStatus',
}

/** After a lost answer: gives something once the service, of whatever kind, is in one of these states. */
export const findServiceOrder = (order: Numbered, ...states: ServiceState[]) =>
  readAs(findOrder(order, 'service'), (found) => (found && (states as string[]).includes(found.state)) || undefined)

export const moveServiceOrder = ({ id: orderId, kind }: Pick<ServiceOrder, 'id' | 'kind'>, to: ServiceState) =>
  ajax.post(servicePaths[kind], {
    orderId,
    status: serviceStates.indexOf(to) + 1,
    ...(kind === 'home' ? { orderType: 1 } : { userId: userId() }),
  })

/** The order's lines as other pages take them. */
const linesOf = (order: WireGoodsOrder): WireOrderLine[] =>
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
  }))

/** For the checkout that pays the order. */
export function linesToPay({ wire, sort }: GoodsOrder): WireOrderLine[] {
  const group = sort === 'group' && { spellId: wire.spellMessage?.id, goodsType: 1, spellPrice: wire.totalPrice }
  return linesOf(wire).map((line) => ({ ...line, orderType: wire.orderType, ...group }))
}

/** For the order's own page. */
export const linesToShow = ({ wire }: GoodsOrder): WireOrderLine[] =>
  linesOf(wire).map((line, index) => {
    const { state, foodStamps } = wire.good[index]
    return { ...line, state, orderType: foodStamps === 0 ? 1 : 2 }
  })

/** For the page of its refund. Empty texts say that no parcel is on its way back yet; missing ones would count as one. */
export function linesInRefund(order: GoodsOrder): WireOrderLine[] {
  const { logisticsCompany = '', logisticsNumber = '' } = order.wire.refundMessage ?? {}
  return linesToShow(order).map((line) => ({ ...line, logisticsCompany, logisticsNumber }))
}

/** The line of a service at home, for every page that shows, pays or refunds it. */
export const homeLine = ({ wire: order }: HomeOrder): WireOrderLine => ({
  goodsId: order.goodsId,
  tasteId: order.tasteId,
  sukuId: order.sukuId,
  goodsName: order.good.name,
  goodsUrl: order.good.sukuName,
  shoppingType: 1,
  num: order.num,
  picture: order.good.picture,
  isServicesGoods: 1,
  des: order.good.des,
  serviceTime: order.serviceTime,
  Detail: order.Detail,
  addressId: order.addressId,
  serviceTimeId: order.serviceTimeId,
  orderId: order.id,
  orderStatus: order.state,
  mailPrice: order.MailMoney,
  orderType: 1,
  petId: order.petId,
})

/** For the checkout that pays a doctor's package. */
export const packageLines = ({ wire: order }: PackageOrder): WireOrderLine[] =>
  order.good.map((line) => ({
    goodsId: line.id,
    sukuId: line.sukuId,
    num: line.num,
    isServicesGoods: 2,
    shoppingType: 1,
    goodsUrl: line.picture,
    sukuName: line.sukuName,
    createBy: line.creteBy,
    name: line.name,
    des: line.des,
    orderType: 1,
    goodsType: 4,
    storeId: order.storeId,
    tasteName: line.tasteName,
    tasteId: line.tasteId,
    orderId: order.orderId,
    mailPrice: 0,
  }))

/** A goods order on the pages that show it alone. */
export interface WireGoodsOrderDetail {
  data: {
    orderNo: string
    orderType: number
    orderStatus: number
    realPrice: number
    foodStamps: number
    sendPrice: number
    /** What an invoice is issued for. */
    orderPrice: number
    getScore: number
    getFood: number
    addressId: number
  }
  sukuList: WireDetailLine[]
  address: { id: number; name: string; phone: string; updateBy: string; detail: string }
  picture: string
}

interface WireDetailLine {
  goodsId: number
  sukuId: number
  spellId?: number
  name: string
  suku: string
  picture: string
  createBy: number
  num: number
  price: number
  foodStamps: number
  refundId?: number
  /** On the scale of goods orders. */
  status: number
}

export interface GoodsOrderDetail {
  number: string
  state: GoodsState
  isGroupBuy: boolean
  total: number
  /** In yuan. */
  postage: number
  /** What an invoice is issued for, in yuan. */
  invoiced: number
  points: number
  grain: number
  addressId: number
  receiver: { name: string; phone: string; region: string; street: string }
  picture: string
  lines: DetailLine[]
}

export interface DetailLine {
  goodsId: number
  unitId: number
  groupId?: number
  name: string
  spec: string
  picture: string
  animals: Animal[]
  count: number
  price: number
  stamps: number
  refundId?: number
  state?: GoodsState
}

export function readGoodsDetail(wire: WireGoodsOrderDetail): GoodsOrderDetail {
  const { data, sukuList, address, picture } = recordOf(wire)
  const { orderStatus, orderType, realPrice } = recordOf(data, 'orderStatus')
  return {
    number: data.orderNo ?? '',
    state: goodsStates[orderStatus - 1],
    isGroupBuy: orderType === 3,
    total: Number(realPrice ?? 0),
    postage: Number(data.sendPrice ?? 0),
    invoiced: Number(data.orderPrice ?? 0),
    points: data.getScore ?? 0,
    grain: data.getFood ?? 0,
    addressId: data.addressId,
    receiver: {
      name: address?.name ?? '',
      phone: address?.phone ?? '',
      region: address?.updateBy ?? '',
      street: address?.detail ?? '',
    },
    picture: picture ?? '',
    lines: readRows(listOf(sukuList, { atLeast: 1 }), (line) => ({
      goodsId: recordOf(line, 'goodsId').goodsId,
      unitId: line.sukuId,
      groupId: line.spellId,
      name: line.name ?? '',
      spec: line.suku ?? '',
      picture: line.picture ?? '',
      animals: readAnimals(line.createBy),
      count: line.num ?? 1,
      price: Number(line.price ?? 0),
      stamps: line.foodStamps ?? 0,
      refundId: line.refundId || undefined,
      state: goodsStates[line.status - 1],
    })),
  }
}

/** With `unitId` the line of that unit comes first. */
export const getGoodsOrder = (orderId: Id, unitId?: Id) =>
  ajax.post('/order/getGoodsOrder', { orderId, sukuId: unitId }, readGoodsDetail)

/** After a lost answer: gives something once the order is in one of these states. */
export const findGoodsOrder = (orderId: Id, ...states: GoodsState[]) =>
  readAs(getGoodsOrder(orderId), ({ state }) => states.includes(state) || undefined)

/** A home service on the refund pages. */
export interface WireHomeOrderDetail {
  picture: string
  name: string
  tasteName: string
  sukuName: string
  realMoney: number
  refundMoney: number
  orderStatus: number
  /** The once card that paid. */
  cardId: number | ''
}

export interface HomeOrderDetail {
  picture: string
  name: string
  spec: string
  /** What was paid, and what comes back after the fee for a late change. */
  total: number
  refund: number
  state: ServiceState
  isPaidByCard: boolean
}

export function readHomeDetail(wire: WireHomeOrderDetail): HomeOrderDetail {
  const { name, realMoney } = recordOf(wire, 'name', 'realMoney')
  return {
    picture: wire.picture ?? '',
    name: `${name} ${wire.tasteName ?? ''}`.trim(),
    spec: wire.sukuName ?? '',
    total: Number(realMoney),
    refund: Number(wire.refundMoney ?? realMoney),
    state: serviceStates[wire.orderStatus - 1],
    isPaidByCard: Boolean(wire.cardId),
  }
}

export const getHomeOrder = (orderId: Id) => ajax.post('/order/getServerOrder', { orderId }, readHomeDetail)

export interface WireOrderTimes {
  date: { orderSn: string; creatTime: string; paymentTime: string; deliveryTime: string; turnoverTime: string }
  payment: string
}

/** The order's number, and when it went how far; "" for what hasn't happened. */
export interface OrderTimes {
  number: string
  created: string
  paid: string
  sent: string
  finished: string
  paidWith: string
}

/** Doctor packages count as goods. */
export const getOrderTimes = (orderId: Id, of: 'goods' | 'service') =>
  ajax.post(
    '/order/orderTime',
    { orderId, type: of === 'goods' ? 1 : 2 },
    ({ date, payment }: WireOrderTimes): OrderTimes => {
      const { orderSn, creatTime, paymentTime, deliveryTime, turnoverTime } = recordOf(date)
      return {
        number: orderSn ?? '',
        created: creatTime ?? '',
        paid: paymentTime ?? '',
        sent: deliveryTime ?? '',
        finished: turnoverTime ?? '',
        paidWith: payment || '支付宝支付',
      }
    },
  )

/** How many orders and things wait in each of the person's lists. */
export interface WireOrderCounts {
  payNum: number
  goodsPayNum: number
  servicePayNum: number
  serviceNum: number
  sendNum: number
  receiveNum: number
  appraiseNum: number
  goodsAppraiseNum: number
  serviceAppraiseNum: number
  diagnosisNum: number
  backNum: number
  collectionNum: number
}

export interface OrderCounts {
  /** Of both kinds. */
  toPay: number
  toReview: number
  goodsToPay: number
  servicesToPay: number
  toServe: number
  toSend: number
  toReceive: number
  goodsToReview: number
  servicesToReview: number
  treatments: number
  refunds: number
  favourites: number
}

export const countOrders = () =>
  ajax.post('/user/userServiceNum', { userId: userId() }, (wire: WireOrderCounts): OrderCounts => {
    const count = (of: keyof WireOrderCounts) => Number(recordOf(wire)[of]) || 0
    return {
      toPay: count('payNum'),
      toReview: count('appraiseNum'),
      goodsToPay: count('goodsPayNum'),
      servicesToPay: count('servicePayNum'),
      toServe: count('serviceNum'),
      toSend: count('sendNum'),
      toReceive: count('receiveNum'),
      goodsToReview: count('goodsAppraiseNum'),
      servicesToReview: count('serviceAppraiseNum'),
      treatments: count('diagnosisNum'),
      refunds: count('backNum'),
      favourites: count('collectionNum'),
    }
  })
