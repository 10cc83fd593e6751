import { ajax } from '@/common/ajax'
import { allPages } from '@/common/allPages'
import { readHandedOver } from '@/common/handedOver'
import { type Id, isSameId } from '@/common/id'
import { codeOf, listOf, listOrNone, type ListPage, numberOf, readRows, recordOf, textOf } from '@/common/read'
import { answered, askOn, readAs, type Reply } from '@/common/reply'
import { userId } from '@/common/session'
import {
  isIn,
  type OrderTab,
  orderTabs,
  type OrderType,
  type ServiceState,
  serviceStates,
  writeOrderType,
} from '@/rules/orderStates'
import { noteOrder, noteOrderState } from './anyOrder'
import { type GoodsOrder, readGoodsOrder, type WireGoodsOrder } from './goodsOrders'
import { type HomeOrder, readHomeOrder, type WireHomeOrder } from './homeOrders'
import {
  type BookingOrder,
  type PackageOrder,
  readBookingOrder,
  readPackageOrder,
  type WireBookingOrder,
  type WirePackageOrder,
} from './storeOrders'

/** What orders of all kinds have in common: their lists, their steps, their times. Each kind has a file of its own. */

declare module '@/common/events' {
  interface AppEvents {
    /** Whoever has looked at his review hears how many cans it has brought. */
    cansEarned: [count: number]
  }
}

export type WireServiceOrder = WireHomeOrder | WireBookingOrder | WirePackageOrder

export interface WireOrderLists {
  goodOrder: WireGoodsOrder[]
  serviceOrder: WireServiceOrder[]
  page: { totalPage: number }
}

export type ServiceOrder = HomeOrder | BookingOrder | PackageOrder
export type Order = GoodsOrder | ServiceOrder

const isOfType = <Type extends WireServiceOrder['serviceOrderType']>(
  wire: WireServiceOrder,
  type: Type,
): wire is Extract<WireServiceOrder, { serviceOrderType: Type }> => codeOf(wire.serviceOrderType) === type

export function readServiceOrder(wire: WireServiceOrder): ServiceOrder {
  if (isOfType(wire, 1)) return readHomeOrder(wire)
  return isOfType(wire, 2) ? readBookingOrder(wire) : readPackageOrder(wire)
}

function readHanded<Wire extends object, Read>(text: string | undefined, read: (wire: Wire) => Read) {
  const wire = readHandedOver<Wire>(text)
  return wire && readRows([wire], read)[0]
}

/** An order that the opening page has handed over whole; nothing where there is none or it can't be read. */
export const readHandedOrder = (text: string | undefined, of: OrderType): Order | undefined =>
  of === 'goods' ? readHanded(text, readGoodsOrder) : readHanded(text, readServiceOrder)

/** An order as a row of lists: a package may have the same number as a visit, and either as goods. */
export interface OrderRow {
  id: string
  order: Order
}

const rowId = ({ kind, id }: Pick<Order, 'kind' | 'id'>) => `${kind}${id}`

const askOrders = (query: { state: number; type: 1 | 2 | 3; pageNo: number; condition: string; pageSize: number }) =>
  ajax.post('/user/getMyOrder', query, ({ goodOrder, serviceOrder, page }: WireOrderLists): ListPage<OrderRow> => {
    listOf<unknown>(goodOrder ?? serviceOrder)
    const orders = [
      ...readRows(listOrNone(goodOrder), readGoodsOrder),
      // The app doesn't know every kind of service yet.
      ...readRows(
        listOrNone(serviceOrder).filter(({ serviceOrderType }) => [1, 2, 3].includes(Number(serviceOrderType))),
        readServiceOrder,
      ),
    ]
    return {
      rows: orders.map((order) => ({ id: rowId(order), order: noteOrder(order) })),
      pages: Number(page?.totalPage) || undefined,
    }
  })

interface OrderQuery {
  list: keyof typeof orderTabs
  tab: OrderTab
  words: string
  page: number
}

const stateOf = ({ list, tab }: Pick<OrderQuery, 'list' | 'tab'>) =>
  (orderTabs[list] as readonly OrderTab[]).indexOf(tab) + 1

export const getOrders = ({ list, tab, words, page }: OrderQuery) =>
  askOrders({
    state: stateOf({ list, tab }),
    type: list === 'goods' ? 2 : 3,
    pageNo: page,
    condition: words,
    pageSize: 10,
  })

/** Every order that waits for a review, of both kinds; after a change on their page, those of that tab of a list. */
export function getOrdersToReview(changed?: Pick<OrderQuery, 'list' | 'tab'>) {
  const state = changed ? stateOf(changed) : 6
  return readAs(askOrders({ state, type: 1, pageNo: 1, condition: '', pageSize: 100 }), ({ rows }) => ({
    rows,
    pages: 1,
  }))
}

/** Every order of a list. */
export const getAllOrders = (list: OrderQuery['list']) =>
  allPages((page) => getOrders({ list, tab: 'all', words: '', page }))

/** An order of one of these kinds, as the lists have it. */
const findOrder = (id: Id, ...kinds: Order['kind'][]) =>
  readAs(
    getAllOrders(kinds.includes('goods') ? 'goods' : 'services'),
    (rows) => rows.find(({ order }) => kinds.includes(order.kind) && isSameId(order.id, id))?.order,
  )

/** Whether it is deleted, by whichever phone: its own record may be refused for many reasons. */
export const findDeletedOrder = (id: Id, kind: Order['kind']) =>
  readAs(findOrder(id, kind), (found) => (found ? undefined : (true as const)))

/** The application for an invoice that an order holds. Packages have none. */
export const findInvoice = (orderId: Id, of: OrderType) =>
  readAs(of === 'goods' ? findOrder(orderId, of) : findOrder(orderId, 'home', 'booking'), (found) => found?.invoiceId)

/** When a booking was made: only the lists tell. */
export const getBookingTime = (id: Id) =>
  readAs(findOrder(id, 'booking'), (found) => (found?.kind === 'booking' ? textOf(found.wire.time) : ''))

/** After a lost answer: gives something once the service is in one of these states. */
export const findServiceOrder = ({ id, kind }: Pick<ServiceOrder, 'id' | 'kind'>, ...states: ServiceState[]) =>
  readAs(findOrder(id, kind), (found) => isIn(found?.state, ...states) || undefined)

/** Cancels an unpaid order and deletes one that has ended. */
export const cancelOrder = (id: Id, of: OrderType) =>
  ajax.post('/order/cancelOrder', { id, orderType: writeOrderType(of) })

const servicePaths = {
  home: '/order/updateOrderStatus',
  booking: '/appStore/editStoreOrderStatus',
  package: '/appStore/editStoreGoodsStatus',
}

/** Tells how far a service has come: somebody came to the pets, or it is cancelled, or over. */
export const moveServiceOrder = ({ id: orderId, kind }: Pick<ServiceOrder, 'id' | 'kind'>, to: ServiceState) =>
  ajax.post(
    servicePaths[kind],
    {
      orderId,
      status: serviceStates.indexOf(to) + 1,
      ...(kind === 'home' ? { orderType: 1 } : { userId: userId() }),
    },
    () => noteOrderState({ id: orderId, kind }, to),
  )

/** Only what still waits: another phone may have paid it meanwhile. */
export function cancelUnpaidVisit(id: Id) {
  const visit = { id: Number(id), kind: 'home' } as const
  return askOn(findServiceOrder(visit, 'toPay'), (waits): Reply<unknown> =>
    waits ? moveServiceOrder(visit, 'cancelled') : answered(true),
  )
}

export interface WireOrderTimes {
  date: { orderSn: string; creatTime: string; paymentTime: string; deliveryTime: string; turnoverTime: string }
  payment: string
}

/** The order's number, and when it went how far; "" for what hasn't happened. */
interface OrderTimes {
  number: string
  created: string
  paid: string
  sent: string
  finished: string
  paidWith: string
}

/** Doctor packages count as goods. `forInvoice`: the page behind an invoice sends the type as text. */
export const getOrderTimes = (orderId: Id, of: OrderType, { forInvoice = false } = {}) =>
  ajax.post(
    '/order/orderTime',
    { orderId, type: forInvoice ? String(writeOrderType(of)) : writeOrderType(of) },
    ({ date, payment }: WireOrderTimes): OrderTimes => {
      const { orderSn, creatTime, paymentTime, deliveryTime, turnoverTime } = recordOf(date)
      return {
        number: textOf(orderSn),
        created: textOf(creatTime),
        paid: textOf(paymentTime),
        sent: textOf(deliveryTime),
        finished: textOf(turnoverTime),
        paidWith: payment || '支付宝支付',
      }
    },
  )

/** A service that is given back, of whatever kind, as the lists have it. Another kind may have the same number. */
export const findServiceGivenBack = (id: Id) =>
  readAs(getAllOrders('services'), (rows) =>
    rows
      .flatMap(({ order }) => (order.kind === 'goods' ? [] : order))
      .find((order) => isSameId(order.id, id) && order.state === 'refunding'),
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
    const count = (of: keyof WireOrderCounts) => numberOf(recordOf(wire)[of])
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
