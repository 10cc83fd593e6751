import type { Query } from '@/platform/navigation/route'
import { readHandedOver } from './handedOver'

/**
 * A line on its way to a checkout, an order's page or a refund. Whoever builds it sets what he knows: a reader accepts
 * a line without the rest.
 */
export interface OrderLine {
  /** The line's own id in the cart, which it leaves once it is bought. */
  id?: number
  goodsId: number | string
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
  orderType?: 1 | 2 | 3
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

/** The query that hands lines to another page: `open(page, { ...writeShopArray(lines), type: 2 })`. */
export const writeShopArray = (lines: OrderLine[]) => ({ shopArray: JSON.stringify(lines) })

/** The lines that a page was opened with; nothing comes back where there are none or they can't be read. */
export function readShopArray<Line extends OrderLine = OrderLine>({ shopArray }: Query): Line[] | undefined {
  const lines = readHandedOver<Line[]>(shopArray)
  return Array.isArray(lines) && lines.length ? lines : undefined
}
