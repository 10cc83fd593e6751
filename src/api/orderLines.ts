import { readHandedOver } from '@/common/handedOver'
import type { Id } from '@/common/id'
import { codeOf, isYes, numberOf, textOf } from '@/common/read'
import type { Query } from '@/platform/navigation/route'
import { type Cents, toCents } from '@/rules/money'
import { type GoodsState, goodsStates, type OrderState, serviceStates } from '@/rules/orderStates'

/**
 * A line on its way to a checkout, an order's page or a refund, as the service prices it. Whoever writes it sets what he
 * knows: a reader accepts a line without the rest.
 */
export interface WireOrderLine {
  /** The line's own id in the cart, which it leaves once it is bought. */
  id?: number
  goodsId: Id
  /** The variant group, and the unit in it that is bought. */
  tasteId?: number
  sukuId?: number
  num: number
  /** The goods' name stands under either. */
  name?: string
  goodsName?: string
  /** The line's picture. */
  goodsUrl?: string
  /** The goods' detail pictures, or one picture. */
  picture?: string | string[]
  /** The unit's picture. */
  sukuName?: string
  tasteName?: string
  /** What the unit is, as "2kg". */
  des?: string
  shoppingType?: 1
  /** 1 a service at the door, 2 goods. */
  isServicesGoods?: 1 | 2
  /** 1 for dogs, 2 for cats, 3 for both. */
  createBy?: number
  /** 1 costs cans, 2 yuan and food stamps, 3 a group buy. A bundle's lines have none. */
  orderType?: number
  /** 1 goods, 4 a doctor's package. */
  goodsType?: number
  isShop?: 1
  /** The store that sells a doctor's package. */
  storeId?: number
  spellId?: number
  /** In yuan. */
  spellPrice?: number

  /** What follows belongs to an order that exists. */
  orderId?: number
  addressId?: number
  AddressDetail?: string
  mailPrice?: number
  orderStatus?: number
  /** The line's own state. */
  state?: number
  serviceTime?: string
  /** The half hour, 1 to 30. */
  serviceTimeId?: number
  Detail?: string
  /** Separated by commas. */
  petId?: string
  refundId?: number
  logisticsCompany?: string
  logisticsNumber?: string
}

/** What a page reads of a line that it was opened with. */
export interface OrderLine {
  goodsId: Id
  /** The unit that is bought. */
  unitId?: number
  /** A doctor's package, which the customer fetches from its store. */
  isPackage: boolean
  /** It was bought on the page of a store. */
  isFromStore: boolean
  isGroupBuy: boolean
  storeId?: number

  /** What follows belongs to an order that exists. */
  orderId?: number
  addressId?: number
  postage: Cents
  orderState?: OrderState
  /** Of goods: the line's own state. */
  state?: GoodsState
  /** As "2026-12-21 10:00". */
  serviceTime: string
  /** The half hour, 1 to 30; 0 for none. */
  slot: number
  /** Separated by commas. */
  pets: string
  /**
   * The parcel in which goods come back: the store waits for it, or it is on its way. Where nothing is said of it, it
   * counts as sent.
   */
  returnParcel?: 'awaited' | 'sent'
  returnNumber?: string
  isSentBack: boolean

  /** Goes to the service, and on to other pages, whole. */
  wire: WireOrderLine
}

export function readOrderLine(wire: WireOrderLine): OrderLine {
  const { logisticsCompany: company, logisticsNumber: number } = wire
  const states = codeOf(wire.isServicesGoods) === 1 ? serviceStates : goodsStates
  return {
    goodsId: wire.goodsId,
    unitId: wire.sukuId,
    isPackage: Number(wire.goodsType) === 4,
    isFromStore: isYes(wire.isShop),
    isGroupBuy: isYes(wire.spellId),
    storeId: wire.storeId,
    orderId: wire.orderId,
    addressId: wire.addressId,
    postage: toCents(numberOf(wire.mailPrice)),
    orderState: states[Number(wire.orderStatus) - 1],
    state: goodsStates[Number(wire.state) - 1],
    serviceTime: textOf(wire.serviceTime),
    slot: numberOf(wire.serviceTimeId),
    pets: textOf(wire.petId),
    returnParcel: company === '' && number === '' ? 'awaited' : company !== '' && number !== '' ? 'sent' : undefined,
    returnNumber: number,
    isSentBack: Boolean(company || number),
    wire,
  }
}

/** The query that hands lines to another page. */
export const writeShopArray = (lines: WireOrderLine[]) => ({ shopArray: JSON.stringify(lines) })

/** The lines that a page was opened with; none where there are none or they can't be read. */
export function readShopArray({ shopArray }: Query): OrderLine[] {
  const lines = readHandedOver<WireOrderLine[]>(shopArray)
  return Array.isArray(lines) ? lines.filter(Boolean).map(readOrderLine) : []
}

/** For a page that was opened without a line: it finds out that the service knows nothing of it. */
export const noLine = readOrderLine({ goodsId: 0, num: 1, isServicesGoods: 2 })
const noService = readOrderLine({ goodsId: 0, num: 1, isServicesGoods: 1 })

/** The one line of a page that shows a service. */
export const readOnlyLine = (query: Query) => readShopArray(query)[0] ?? noService
