import { ajax } from '@/common/ajax'
import { aMinute } from '@/common/dates'
import type { Id } from '@/common/id'
import { ifTold, isYes, listOf, listOrNone, numberOf, readRows, recordOf, Refused, textOf } from '@/common/read'
import { answered, askOn, type Reply } from '@/common/reply'
import { type Cents, toCents } from '@/rules/money'
import { type ServiceState, serviceStates } from '@/rules/orderStates'
import {
  type BoughtExtra,
  type BoughtService,
  type Extras,
  isSameForEach,
  noExtras,
  type OrderExtras,
  readExtras,
  type ServiceLine,
  splitTotal,
} from '@/rules/serviceExtras'
import { readTaken, type WireSlot } from '@/rules/slots'
import { type Place, readPlace, type WireAddress } from './addresses'
import type { WireOrderPreview } from './checkout'
import { accountOf } from './orderAccount'
import type { OrderLine } from './orderLines'

declare module '@/common/events' {
  interface AppEvents {
    /** The picker of half hours answers the order that somebody comes for. */
    visitTimeChosen: [time: ChosenTime]
  }
}

/** The half hour chosen for a service. */
export interface ChosenTime {
  /** As 2027-1-1. */
  date: string
  /** 1 to 30. */
  slot: number
  /** As 10:00. */
  start: string
}

/** A service as it is priced, before extras. */
export interface HomeService extends ServiceLine {
  variantId: number
  unitId: number
  name: string
  picture: string
  count: number
}

/** What a service costs this person, and what he has to pay with. */
export interface ServicePreview {
  service: HomeService
  total: Cents
  /** Before discounts; 0 where that isn't told. */
  original: Cents
  /** The member's discount in the total, as far as it is told. */
  memberDiscount: Cents
  /** The member's part of a full price. */
  factor: number
  isMember: boolean
  /** Above this total nobody pays for the way. */
  freeWayFrom: Cents
  balance: Cents
  /** How many coupons the person has for services; missing where there are none to speak of. */
  coupons?: number
  /** What comes back, as long as nothing is added. */
  points: number
  grain: number
  /** Until when the unpaid order can be paid. */
  payBefore: Date
}

function readPreview(wire: WireOrderPreview): ServicePreview {
  const { data, totalMoney } = recordOf(wire, 'totalMoney')
  const line = recordOf(listOf(data)[0], 'goodsId', 'price')
  const price = toCents(line.price)
  const count = numberOf(line.num) || 1
  const reward = (percent: number) => Math.floor((price * numberOf(percent) * count) / 10_000)
  return {
    service: {
      goodsId: line.goodsId,
      variantId: line.tasteId,
      unitId: line.sukuId,
      name: textOf(line.goodsName),
      picture: textOf(line.goodsUrl),
      spec: textOf(line.des),
      count,
      price,
    },
    total: toCents(totalMoney),
    original: toCents(wire.totalOriginalPrice ?? totalMoney),
    memberDiscount: toCents(wire.totalDiscountPrice),
    factor: numberOf(wire.discount) || 1,
    isMember: isYes(wire.isVip),
    freeWayFrom: toCents(wire.freeMailMoney),
    balance: toCents(wire.userMoney),
    coupons: ifTold(wire.serviceCoupon, (coupons) => listOrNone(coupons).length),
    points: reward(line.getPoint),
    grain: reward(line.getPetFood),
    payBefore: new Date(Date.now() + 30 * aMinute - numberOf(wire.orderEndTime) * 1000),
  }
}

export const previewService = ({ wire }: OrderLine) =>
  ajax.post('/order/gotoAppOrder', { shopArray: [wire] }, readPreview)

interface Ordered {
  service: HomeService
  extras: OrderExtras
  addressId?: Id
  /** Missing where something is added to an order whose time is known. */
  time?: ChosenTime
  /** Separated by commas. */
  pets: string
  /** What comes back. */
  points: number
  grain: number
}

/** What a service at home is ordered with. */
export const writeHomeOrder = ({ service, extras, addressId, time, pets, points, grain }: Ordered) => ({
  payType: 2,
  addressId,
  startTime: time?.date ?? '',
  timeId: time?.slot ?? 0,
  petId: pets,
  goodsId: service.goodsId,
  tasteId: service.variantId,
  sukuId: service.unitId,
  reMark: '',
  couponId: null,
  foodDikou: '2',
  cardId: '',
  goodsNum: service.count,
  getPoint: points,
  getPetFoodNum: grain,
  foodMoney: 0,
  ...extras,
  isOneself: Number(isSameForEach(service)),
})

/** A service order by itself. */
export interface WireServiceDetail extends BoughtService {
  state: number
  num: number
  good: { sukuName: string; name: string; des: string }[]
  orderNo: string
  orderPrice: number
  getScore: number
  getFood: number
  address: Partial<Pick<WireAddress, 'name' | 'phone' | 'updateBy' | 'detail' | 'remarks'>> | null
}

interface Receiver extends Place {
  /** What the way to him costs. */
  postage?: Cents
}

/** What invoices ask of a service order, whatever its kind. */
interface InvoicedService {
  picture: string
  number: string
  /** What an invoice is issued for. */
  invoiced: Cents
  points: number
  grain: number
  receiver: Receiver
}

interface ServiceOrderDetail extends InvoicedService {
  /** The goods that it is sold as. */
  serviceId: number
  /** Missing where the app doesn't know it. */
  state?: ServiceState
  count: number
  /** "" where the order doesn't tell. */
  name: string
  spec: string
  total: Cents
  /** What the service alone cost, and what was added to it. */
  price: Cents
  bought: BoughtExtra[]
  /** The same, to choose from anew. */
  extras: Extras
}

const readInvoiced = (wire: WireServiceDetail): InvoicedService => ({
  picture: textOf(listOrNone(wire.good)[0]?.sukuName),
  number: textOf(wire.orderNo),
  invoiced: toCents(wire.orderPrice),
  points: numberOf(wire.getScore),
  grain: numberOf(wire.getFood),
  receiver: {
    ...readPlace(wire.address),
    postage: toCents(numberOf(wire.address?.remarks)),
  },
})

type WireFound = { serviceOrder: WireServiceDetail[] } | null

/** An order that isn't there may also come as nothing. */
function foundIn(reply: WireFound) {
  const [order] = listOrNone(reply?.serviceOrder)
  if (!order) throw new Refused('')
  return order
}

function readOrder(reply: WireFound): ServiceOrderDetail {
  const wire = recordOf(foundIn(reply), 'id', 'state', 'totalPrice', 'orderMessage')
  const { id, totalPrice, orderMessage: added } = wire
  const [goods] = listOrNone(wire.good)
  const split = splitTotal({ id, totalPrice, orderMessage: added })
  return {
    ...readInvoiced(wire),
    serviceId: id,
    state: serviceStates[wire.state - 1],
    count: numberOf(wire.num) || 1,
    name: textOf(goods?.name),
    spec: textOf(goods?.des),
    total: toCents(totalPrice),
    price: split.service,
    bought: split.extras,
    extras: readExtras(
      { goodsId: id },
      {
        serviceOne: added.extraServiceOne,
        serviceOneNum: added.extraServiceOneNum,
        serviceTwo: added.extraServiceTwo,
        serviceTwoNum: added.extraServiceTwoNum,
      },
    ),
  }
}

/** What was paid for the service, for what was added, and for the way, which the order's line tells. */
export function accountOfVisit({ price, bought }: ServiceOrderDetail, way: Cents) {
  const within = bought.flatMap((extra) => (extra.price === undefined ? `（含${extra.label}）` : []))
  return accountOf(
    { name: ['服务费', ...within].join(''), amounts: { yuan: price } },
    ...bought.map(
      ({ label, price: yuan }) =>
        yuan !== undefined && { name: ['附加服务', label].filter(Boolean).join('：'), amounts: { yuan } },
    ),
    way > 0 && { name: '上门费', amounts: { yuan: way } },
  )
}

export const getServiceOrder = (id: Id) => ajax.post('/user/getServiceOrderById', { id }, readOrder)

/** What an order that is there already brings along to its form. */
interface Placed {
  /** Missing where only its line is known. */
  total?: Cents
  extras: Extras
  receiver: Receiver
}

/** Where the order by itself is refused, it can be paid as its line tells. */
export const getPlaced = ({ orderId, postage, wire }: OrderLine): Reply<Placed> =>
  askOn(getServiceOrder(orderId!), answered<Placed>, () => {
    const receiver = { name: '', phone: '', region: textOf(wire.Detail), street: '', postage }
    return answered<Placed>({ extras: noExtras(), receiver })
  })

export const getInvoicedService = (id: Id) =>
  ajax.post('/user/getServiceOrderById', { id }, (reply: WireFound) => readInvoiced(foundIn(reply)))

/** Which half hours of a day are taken. */
export const getHomeServiceSlots = (date: string) =>
  ajax.post('/order/getUseServiceTime', { startTime: date }, ({ timeList }: { timeList: WireSlot[] }) =>
    readTaken(timeList),
  )

export interface WireServiceGroup {
  wxGoods: { id: number; titleName: string; name: string; remarks: string }[]
}

/** A service that an order may change to. */
export interface OfferedService {
  id: number
  name: string
  /** As a list calls it. */
  title: string
}

/** These can't be added to a visit that has begun. */
const leftOut = ['上门洗澡', '上门美容', '上门遛狗', '跳蚤清除', '传染病清除']

/** The services that an order under way may change to. */
export const getHomeServices = () =>
  ajax.post('/goods/getServicesGoods', {}, ({ data }: { data: WireServiceGroup[] }): OfferedService[] => {
    const [care, cleaning] = listOf(data, { atLeast: 2 })
    const offered = [
      ...listOrNone(care?.wxGoods).filter(({ remarks }) => !leftOut.includes(remarks)),
      ...listOrNone(cleaning?.wxGoods).filter(({ titleName }) => !leftOut.includes(titleName)),
    ]
    return readRows(offered, ({ id, name, titleName }) => ({ id, name, title: titleName }))
  })

/** Whether services at the door can be booked just now. */
export const areHomeServicesOpen = () => ajax.post('/appUser/openServiceShop', {}, isYes)
