import type { OrderLine } from '@/common/shopArray'
import type { PagedReply } from '@/common/pagedList'
import type { PricedLine } from '@/common/prices'
import type { Id } from './goods'
import { ajax } from '@/common/ajax'

declare module '@/common/events' {
  interface AppEvents {
    /** Goods were put into the cart, perhaps onto a line that was there before. */
    cartFilled: []
  }
}

/** A line of the cart or a favourite. */
export interface CartLine extends OrderLine, PricedLine {
  id: number
  goodsId: number
  tasteId: number
  sukuId: number
  name: string
  tasteName: string
  des: string
  sukuName: string
  goodsUrl: string
  createBy: number
  /** 0 can't be bought. */
  num: number
  /** How many of the unit are in stock. */
  inventory: number
  checked: 0 | 1
  orderType: 1 | 2
  /** Among the favourites: 2 a service, 3 a goods. */
  goodsType: number
  /** What a piece costs just now. */
  price: number | string
  /** The same without any discount. */
  oldPrice?: string
  petPrice: number
  /** 1 where it belongs to a full-reduction coupon. */
  marketing: 0 | 1
  couponId: number
  /** 1 on the last line under a coupon, which carries how far they all have come. */
  baseLine: 0 | 1
  /** What is missing to the coupon's threshold; below 0 once it is passed. */
  needEnough: number | string
  getFull: boolean | number
  resMoney: number
  sukuList: CartUnit[]
}

export interface CartUnit {
  sukuId: number
  sukuPrice: number
  sukuNum: number
  sukuName: string
  sukuPicture: string
  tasteId: number
  tasteName: string
}

/** Type 1 is the cart, 2 the favourites. */
export const getCart = (type: 1 | 2, pageNo = 1, pageSize = 10) =>
  ajax.post<PagedReply<CartLine> & { data: CartLine[] }>('/user/getMyShopping', { type, pageNo, pageSize })

export const tickCartLine = (id: number, ischeck: 0 | 1) => ajax.post('/goods/editCheckShop', { id, ischeck })

export const setCartCount = (id: number, goodsNum: number) => ajax.post('/goods/editNumberShop', { id, goodsNum })

/** Deletes lines of the cart and favourites alike. */
export const deleteCartLines = (ids: number[]) => ajax.post('/goods/delUserShopPing', { remarks: ids.join(',') })

/** Copies lines of the cart into the favourites. */
export const copyToFavourites = (ids: number[]) => ajax.post('/goods/addCollection', { remarks: ids.join(',') })

export const addAllToCart = (picked: Picked[]) =>
  ajax.post(
    '/goods/addBatchUserShopPing',
    picked.map((each) => ({ ...each, shoppingType: 1, ischeck: 1 })),
  )

export interface Picked {
  goodsId: Id
  /** 1 a goods of the online store, 2 pet food. */
  version?: 1 | 2
  tasteId: number
  sukuId: number
  goodsName: string
  goodsUrl: string
  goodsNum: number
}

export const addToCart = (picked: Picked) => ajax.post('/goods/addUserShopPing', { ...picked, shoppingType: 1 })

/** Takes the goods into the favourites, or out of them. */
export const turnFavouriteGoods = (picked: Picked & { price: string }) =>
  ajax.post('/goods/addUserShopPing', { ...picked, shoppingType: 2 })
