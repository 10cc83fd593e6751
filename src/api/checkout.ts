import type { OrderLine } from '@/common/shopArray'
import { ajax } from '@/common/ajax'

/** A line as the service prices it. */
export interface CheckoutLine {
  goodsId: number
  tasteId: number
  sukuId: number
  goodsName: string
  goodsUrl: string
  des: string
  num: number
  /** Of one piece, in yuan. */
  price: number
  orderType?: number
  /** What comes back, in percent of the price. */
  getPoint: number
  getPetFood: number
}

/** A line of goods as the checkout shows it and sends it back whole. */
export interface CheckoutGoods {
  name: string
  tasteName: string
  des: string
  goodsUrl: string
  /** 1 for dogs, 2 for cats, 3 for both. */
  createBy?: number
  num: number | string
  /** Of the whole line; in yuan for a doctor's package and a group buy, else in cans. */
  price: number | string
  /** The line's food stamps. */
  petPrice: number | string
  orderType?: number
  goodsType?: number
  /** In yuan; 0 where it is no group buy. */
  spellPrice?: number | string
  talMoney?: number
}

export interface CheckoutCoupon {
  id: number
  dikou: number
  remarks: string
}

/** What a list of lines costs this person, and what he has to pay with. */
export interface OrderPreview {
  data: CheckoutLine[]
  gslist: CheckoutGoods[]
  /** Due for the list, before anything that is chosen at the checkout. */
  totalMoney: number
  /** Before discounts. */
  totalOriginalPrice: number
  totalDiscountPrice: number
  /** The member's part of a full price. */
  discount: number
  isVip: boolean
  /** Others pay the postage up to this total. */
  freeMailMoney: number
  /** Stored value in yuan. */
  userMoney: number
  /** Cans. */
  userFood: number
  activeMoney: number
  totalPetMoney: number
  petCount: number
  serviceCoupon: CheckoutCoupon[]
  coupon: CheckoutCoupon[]
  timeCard: { id: number; balance: number }[]
  /** Seconds since the unpaid order that the list names was placed. */
  orderEndTime?: number
  isHospital: boolean
}

export const previewOrder = (shopArray: OrderLine[]) => ajax.post<OrderPreview>('/order/gotoAppOrder', { shopArray })
