/*
 * Turns two kinds of store orders from the service's records into what pages show, and a package
 * back into lines for the checkout. `serviceOrderType` is 2 on a booking and 3 on a package, and
 * `kind` tells them apart once they are read. Shared fields come from the readers of `./anyOrder`.
 * The way back starts from the order's `wire` record, so it carries every line, not just the one
 * that is shown.
 */
import { codeOf, listOf, numberOf, recordOf, textOf } from '@/common/read'
import { type AnyService, readAnyService, readAppointment, type WireAnyService, type WireAppointment } from './anyOrder'
import { type Animal, readAnimals } from './goods'
import type { WireOrderedGoods } from './goodsOrders'
import type { WireOrderLine } from './orderLines'

export interface WireBookingOrder extends WireAppointment {
  serviceOrderType: 2
  storeId: number
  storeName: string
  storePhone: string
  orderNo: string
  time: string
  finshTime: string
  /** 1 somebody comes, 2 in the store. */
  serviceType: 1 | 2
  itemId: number
  itemName: string
}

export interface WirePackageOrder extends WireAnyService {
  serviceOrderType: 3
  orderId: number
  totalNum: number
  storeId: number
  storeName: string
  good: WirePackageLine[]
  doctorCancel?: { cancelNum: string }
}

/** One line of a doctor's package. */
interface WirePackageLine extends Omit<WireOrderedGoods, 'foodStamps' | 'state' | 'price'> {
  goodsImage: string
  /** 1 for dogs, 2 for cats, anything else for both. */
  serviceOrderType: number
  storeId: number
  realPrice: number
}

interface StoreOrder<Wire> extends AnyService<Wire> {
  storeId?: number
  storeName: string
}

/** An hour with a store. */
export interface BookingOrder extends StoreOrder<WireBookingOrder> {
  kind: 'booking'
  isAtHome: boolean
  item: string
}

/** What a hospital sells, to be redeemed there. */
export interface PackageOrder extends StoreOrder<WirePackageOrder> {
  kind: 'package'
  name: string
  picture: string
  animals: Animal[]
}

/**
 * The spread stands first, so the fields below win over any of the same name from the shared
 * reader. A `serviceType` of 1 gives `isAtHome` true, 2 gives false.
 */
export const readBookingOrder = (wire: WireBookingOrder): BookingOrder => ({
  ...readAppointment(wire),
  kind: 'booking',
  storeId: wire.storeId,
  storeName: textOf(wire.storeName),
  isAtHome: codeOf(wire.serviceType) === 1,
  item: textOf(wire.itemName),
})

/**
 * `id` is taken from `orderId` and set after the spread, so it replaces any that the shared reader
 * gives. A `totalNum` of 3 gives a `count` of 3, while 0 falls back to 1.
 */
export function readPackageOrder(wire: WirePackageOrder): PackageOrder {
  // The first line alone gives the name, picture and animals of the whole order. Its
  // `serviceOrderType` tells the animals, unlike the order's own field of that name, which is 3.
  const line = recordOf(listOf(wire.good)[0])
  return {
    ...readAnyService(wire),
    kind: 'package',
    id: recordOf(wire, 'orderId').orderId,
    storeId: wire.storeId,
    storeName: textOf(wire.storeName),
    count: numberOf(wire.totalNum) || 1,
    time: '',
    name: textOf(line.name),
    picture: textOf(line.goodsImage),
    animals: readAnimals(line.serviceOrderType),
  }
}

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
