import type { Discount, Promotion } from '@/common/prices'
import type { Id } from './goods'
import { ajax } from '@/common/ajax'

/** Two goods at one price, in yuan. `oldPrice` is what they cost apart. */
export interface BundleEntry {
  id: number
  picture: string
  name: string
  price: number
  oldPrice: number
}

export const getBundlesWith = (id: Id) =>
  ajax.post<{ data: BundleEntry[] }>('/goods/getCollocationList', { pageNo: 1, pageSize: 6, id })

export interface Bundle {
  name: string
  price: number
  num?: number
  collocationImageList: { url: string }[]
  goodsId: number
  goodsName: string
  tasteIdOne: number
  sukuIdOne: number
  goodsIdTwo: number
  goodsNameTwo: string
  tasteIdTwo: number
  sukuIdTwo: number
}

export interface BundleUnit {
  /** The address of its picture. */
  name: string
  description: string
  price: number
}

export const getBundle = (id: Id) =>
  ajax.get<{ data: Bundle; suku1: BundleUnit; suku2: BundleUnit }>('/goods/queryCollocation', { id })

/** A goods that counts toward a full-reduction coupon. */
export interface CouponGoods extends Discount, Promotion {
  goodsId: number
  goodsName: string
  createBy: number
  checked: number
  /** The chosen one of `sukuList`. */
  sukuIndex: number
  sukuList: CouponUnit[]
  /** The digits of the discount behind its point. */
  goodsDiscountLength: number
  /** The coupon's notice stands under a goods that has this. */
  talMoney?: number
  getFull?: boolean | number
  couponRemake?: string
  needEnough?: number
  resMoney?: number
}

export interface CouponUnit {
  sukuId: number
  tasteId: number
  name: string
  sukuPicture: string
  price: number
  num: number
  /** How many are chosen. */
  checkNum: number
}

export const getCouponGoods = (coupId: Id, pageNum: number) =>
  ajax.post<{ data: CouponGoods[] }>('/goods/checkCoup', { coupId, pageNum, pageSize: 10 })
