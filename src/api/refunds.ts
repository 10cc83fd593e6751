import { ajax } from '@/common/ajax'
import { type Id, isSameId } from '@/common/id'
import { codeOf, listOf, listOrNone, type ListPage, numberOf, readRows, recordOf, textOf } from '@/common/read'
import { answered, askOn, readAs, type Reply, unlessRefused } from '@/common/reply'
import { type Cents, toCents } from '@/rules/money'
import {
  type GoodsState,
  goodsStates,
  isGivenBack,
  type OrderType,
  type ServiceState,
  serviceStates,
  writeOrderType,
} from '@/rules/orderStates'
import {
  type DetailLine,
  fullSpec,
  getGoodsOrder,
  type GoodsOrderDetail,
  readGoodsDetail,
  type WireGoodsOrderDetail,
} from './goodsOrders'
import { type HomeOrderDetail, readHomeDetail, type WireHomeOrderDetail } from './homeOrders'
import type { Amounts } from './orderAccount'
import type { WireOrderLine } from './orderLines'

/** The parcel with which goods go back to the store. */
export interface ReturnParcel {
  company: string
  number: string
}

export interface RefundRequest {
  of: OrderType
  orderId: Id
  /** One unit of a goods order; a service comes back whole. */
  unitId?: Id
  reason: string
  pictures: string[]
  parcel: ReturnParcel
  /** What was paid for a service; of goods what comes back, as one number. */
  price: Cents
}

/** As the service counts a refund: the postage is in it, though goods cost cans and their way yuan. */
export const asOneNumber = ({ cans = 0, yuan = 0 }: Amounts): Cents => cans + yuan

const writeParcel = ({ company, number }: ReturnParcel) => ({ logisticsCompany: company, logisticsNumber: number })

export const askForRefund = ({ of, orderId, unitId, reason, pictures, parcel, price }: RefundRequest) =>
  ajax.post('/order/addRefundOrder', {
    orderId,
    orderType: String(writeOrderType(of)),
    sukuId: unitId,
    message: reason,
    imageList: pictures,
    ...writeParcel(parcel),
    price: price / 100,
  })

export interface WireRefund {
  /** 1 being examined, 4 the goods may be sent back, anything else under way. */
  refundStatus: number
  /** 1 goods, 2 services. */
  orderType: 1 | 2
  message: string
  orderSn: string
  createTime: string
  price: number
  refundImages: string[]
  goodsOrder?: WireGoodsOrderDetail
  serverOrder?: WireHomeOrderDetail
}

interface AnyRefund {
  /** How far the platform is: it examines the request, waits for goods that must come back, or pays. */
  step: 'examining' | 'awaitsReturn' | 'underWay'
  reason: string
  number: string
  time: string
  /** What comes back, as one number. */
  price: Cents
  pictures: string[]
}

/** `state`: of what is given back. Once the request was taken back, that is neither being refunded nor refunded. */
export type Refund = AnyRefund &
  (
    | { of: 'goods'; state?: GoodsState; order: GoodsOrderDetail }
    | { of: 'service'; state?: ServiceState; order: HomeOrderDetail }
  )

const steps: Record<number, AnyRefund['step']> = { 1: 'examining', 4: 'awaitsReturn' }

const isSameLine = (one: DetailLine, other: DetailLine) =>
  one.unitId ? isSameId(one.unitId, other.unitId) : one.name === other.name && one.spec === other.spec

/**
 * Goods may go back by themselves, while the rest of their order goes on: then their own line tells. `own`: which one that
 * is, where the refund holds the whole order.
 */
function stateOfGoods({ lines, state }: GoodsOrderDetail, own?: DetailLine) {
  const known = own && lines.length > 1 ? lines.find((line) => isSameLine(line, own)) : undefined
  const find = (wanted: GoodsState) => lines.find((line) => line.state === wanted)?.state
  return known?.state ?? find('refunding') ?? find('refunded') ?? state
}

/** The same refund, as that of this line. */
const ofLine = (refund: Refund, line?: DetailLine): Refund =>
  refund.of === 'goods' ? { ...refund, state: stateOfGoods(refund.order, line) } : refund

function readRefund(wire: WireRefund): Refund {
  const { refundStatus: status, price } = recordOf(wire, 'refundStatus')
  const any = {
    step: steps[status] ?? 'underWay',
    price: toCents(price),
    reason: textOf(wire.message),
    number: textOf(wire.orderSn),
    time: textOf(wire.createTime),
    pictures: listOrNone(wire.refundImages),
  }
  if (codeOf(wire.orderType) !== 1) {
    const order = readHomeDetail(wire.serverOrder)
    return { ...any, of: 'service', state: order.state, order }
  }
  const goods = recordOf(wire.goodsOrder)
  // What a line has cost is what comes back for it.
  const lines = listOf(goods.sukuList).map((line) => ({ price, ...line }))
  const order = readGoodsDetail({ ...goods, sukuList: lines })
  return { ...any, of: 'goods', state: stateOfGoods(order), order }
}

const askRefund = (refundId: Id) => ajax.post('/order/getRefundOrder', { refundId }, readRefund)

/** What was asked back, as far as the page that opens the refund knows. */
type Asked = Pick<RefundRequest, 'orderId' | 'unitId'>

/** Its record may hold the whole order: then that and the after-sale list tell which of the goods it is about. */
export const getRefund = (refundId: Id, { orderId, unitId }: Asked) =>
  askOn(askRefund(refundId), (refund) => {
    if (refund.of === 'service' || refund.order.lines.length === 1) return answered(refund)
    const findLine = () =>
      askOn(getGoodsOrder(orderId), (order) =>
        readAs(
          getRequests(orderId, order),
          (requests) =>
            requests.find((request) => isSameId(request.refundId, refundId)) ??
            order.lines.find((line) => isSameId(line.unitId, unitId)),
        ),
      )
    return readAs(unlessRefused(findLine)(), (line) => ofLine(refund, line))
  })

/** After a lost answer: gives something once the request was taken back. Others of the same order may be under way. */
export const findWithdrawal = (refundId: Id, asked: Asked) =>
  readAs(getRefund(refundId, asked), ({ state }) => (state && !isGivenBack(state)) || undefined)

export const withdrawRefund = (refundId: Id) => ajax.post('/order/undoRefundOrder', { refundId })

export const sendReturnParcel = (refundId: Id, parcel: ReturnParcel) =>
  ajax.post('/order/addRefundLogNum', { refundId, ...writeParcel(parcel) })

/** A refund in the after-sale list. */
export interface WireRefundEntry {
  refundId: number
  orderId: number
  orderType: 1 | 2
  /** On the scale of goods orders or of service orders. */
  state: number
  refundPrice: number
  name: string
  des: string
  num: number
  sukuName: string
  picture: string
  goodsId: number
  sukuId: number
  tasteId: number
  tasteName: string
  foodStamps: number
  creteBy: number
  addressId: number
  AddressDetail: string
  orderState: number
  MailMoney: number
  /** Empty until the goods are on their way back. */
  logisticsCompany: string
  logisticsNumber: string
  goodsName: string
  goodsUrl: string
  serviceTime: string
  Detail: string
  serviceTimeId: number
  petId: string
}

interface AnyRefundEntry {
  id: number
  orderId: number
  unitId: number
  name: string
  spec: string
  picture: string
  count: number
  /** What comes back, or has come, as one number. */
  price: Cents
  wire: WireRefundEntry
}

export type RefundEntry = AnyRefundEntry &
  ({ of: 'goods'; state?: GoodsState } | { of: 'service'; state?: ServiceState })

function readEntry(wire: WireRefundEntry): RefundEntry {
  const { refundId, orderId, state } = recordOf(wire, 'refundId', 'orderId', 'state')
  const any = {
    id: refundId,
    orderId,
    unitId: wire.sukuId,
    name: textOf(wire.name),
    spec: codeOf(wire.orderType) === 1 ? fullSpec(wire.tasteName, wire.des) : textOf(wire.des),
    picture: textOf(wire.sukuName),
    count: numberOf(wire.num) || 1,
    price: toCents(wire.refundPrice),
    wire,
  }
  return codeOf(wire.orderType) === 1
    ? { ...any, of: 'goods', state: goodsStates[state - 1] }
    : { ...any, of: 'service', state: serviceStates[state - 1] }
}

/** The latest hundred. */
export const getRefunds = () =>
  ajax.post(
    '/user/getMyRefund',
    { pageNo: 1, condition: '', pageSize: 100 },
    ({ order }: { order: WireRefundEntry[] }): ListPage<RefundEntry> => ({
      rows: readRows(listOf(order), readEntry),
      pages: 1,
    }),
  )

/** The requests for this unit, or for this service. */
export const getRefundsOf = ({ of, orderId, unitId }: Pick<RefundRequest, 'of' | 'orderId' | 'unitId'>) =>
  readAs(getRefunds(), ({ rows }) =>
    rows.filter(
      (entry) =>
        entry.of === of &&
        isSameId(entry.orderId, orderId) &&
        (of === 'service' || unitId === undefined || isSameId(entry.unitId, unitId)),
    ),
  )

/** Goods that are asked back, and what the after-sale list tells of that. */
interface Requested extends DetailLine {
  refundId: number
  entry?: RefundEntry
}

/**
 * What of an order is asked back. An order may name a request on its first line alone, or nowhere: the after-sale list
 * knows which goods it is about. `isMarked`: something is, whatever the order says.
 */
function getRequests(orderId: Id, { lines, state }: GoodsOrderDetail, isMarked = true): Reply<Requested[]> {
  if (!isMarked && !isGivenBack(state) && lines.every(({ refundId }) => !refundId)) return answered([])
  const listed = askOn(getRefundsOf({ of: 'goods', orderId }), answered, () => answered([]))
  return readAs(listed, (entries) =>
    lines.flatMap((line) => {
      const named = entries.find(({ id }) => isSameId(id, line.refundId))
      const own = entries.filter(({ unitId }) => isSameId(unitId, line.unitId))
      const entry = named && own.includes(named) ? named : own[0]
      const refundId = entry?.id ?? (named ? undefined : line.refundId)
      return refundId ? { ...line, refundId, entry } : []
    }),
  )
}

/** Goods that are given back. */
export interface Return extends Pick<Refund, 'step' | 'state'>, Pick<Requested, 'refundId' | 'unitId' | 'entry'> {
  /** More comes back than these goods have cost: what was paid for their way. */
  takesPostage: boolean
}

/** How each request stands now. One that was taken back doesn't count. */
const getReturns = ([asked, ...others]: Requested[]): Reply<Return[]> => {
  if (!asked) return answered([])
  const { refundId, unitId, entry, paid } = asked
  return askOn(
    askRefund(refundId),
    (refund) => {
      const { step, state, price } = ofLine(refund, asked)
      const own = { refundId, unitId, entry, step, state, takesPostage: price > asOneNumber(paid) }
      return readAs(getReturns(others), (more) => (isGivenBack(state) ? [own, ...more] : more))
    },
    () => getReturns(others),
  )
}

/** What of an order is given back, and the request for which the store waits until somebody has sent the goods. */
export const getReturnsOf = (orderId: Id, order: GoodsOrderDetail, isMarked: boolean) =>
  readAs(askOn(getRequests(orderId, order, isMarked), getReturns), (returns) => ({
    returns,
    awaited: returns.find(({ step, entry }) => step === 'awaitsReturn' && entry && !entry.wire.logisticsNumber)?.entry,
  }))

/** One request for goods of an order takes along what was paid for their way. That may have been taken back since. */
export const isPostageTaken = (orderId: Id) =>
  askOn(getGoodsOrder(orderId), (order) =>
    readAs(askOn(getRequests(orderId, order, false), getReturns), (returns) =>
      returns.some(({ takesPostage }) => takesPostage),
    ),
  )

/** The request for one unit of an order. */
export const findRefund = (orderId: Id, unitId: Id) =>
  askOn(getGoodsOrder(orderId), (order) =>
    readAs(getRequests(orderId, order), (all) => all.find((asked) => isSameId(asked.unitId, unitId))?.entry),
  )

/**
 * What comes back, each part as it was paid: only the order knows what the goods have cost without their way. Where that
 * doesn't make up the price, the price stands by itself.
 */
export const getMoneyBack = ({ of, orderId, unitId, price }: Omit<RefundRequest, 'reason' | 'pictures' | 'parcel'>) =>
  of === 'service'
    ? answered<Amounts>({ yuan: price })
    : readAs(getGoodsOrder(orderId, unitId), ({ isGroupBuy, postage, lines: [{ paid }] }): Amounts => {
        if (isGroupBuy) return { yuan: price }
        const way = price - asOneNumber(paid)
        return way === 0 || way === postage ? { ...paid, yuan: way || undefined } : { cans: price }
      })

/** Whether the goods are on their way back to the store. */
export const isSentBack = (refundId: Id) =>
  readAs(getRefunds(), ({ rows }) =>
    rows.some(({ id, wire }) => isSameId(id, refundId) && Boolean(wire.logisticsNumber)),
  )

/**
 * What was refunded, as other pages take it. Goods come with the parcel in which they go back: empty texts while the store
 * waits for it.
 */
export const refundLine = (entry: RefundEntry) => (entry.of === 'goods' ? goodsLine : serviceLine)(entry.wire)

const goodsLine = (wire: WireRefundEntry): WireOrderLine => ({
  goodsId: wire.goodsId,
  sukuId: wire.sukuId,
  num: wire.num,
  isServicesGoods: 2,
  orderType: codeOf(wire.foodStamps) === 0 ? 1 : 2,
  goodsUrl: wire.picture,
  sukuName: wire.sukuName,
  createBy: wire.creteBy,
  name: wire.name,
  des: wire.des,
  tasteName: wire.tasteName,
  tasteId: wire.tasteId,
  orderId: wire.orderId,
  state: wire.state,
  mailPrice: wire.MailMoney,
  addressId: wire.addressId,
  AddressDetail: wire.AddressDetail,
  orderStatus: wire.orderState,
  logisticsCompany: textOf(wire.logisticsCompany),
  logisticsNumber: textOf(wire.logisticsNumber),
})

const serviceLine = (wire: WireRefundEntry): WireOrderLine => ({
  goodsId: wire.goodsId,
  tasteId: wire.tasteId,
  sukuId: wire.sukuId,
  goodsName: wire.goodsName,
  goodsUrl: wire.goodsUrl,
  shoppingType: 1,
  num: wire.num,
  refundId: wire.refundId,
  isServicesGoods: 1,
  serviceTime: wire.serviceTime,
  Detail: wire.Detail,
  addressId: wire.addressId,
  serviceTimeId: wire.serviceTimeId,
  orderId: wire.orderId,
  orderStatus: wire.state,
  mailPrice: wire.MailMoney,
  orderType: 1,
  petId: wire.petId,
})
