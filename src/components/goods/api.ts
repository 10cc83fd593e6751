import { ajax } from '@/common/ajax'
import type { Discount, Promotion } from '@/common/prices'
import { readAs } from '@/common/readAs'
import { userId } from '@/common/session'
import type { UserBrief } from '../community/api'
import type { RecommendedGoods } from '../Recommend.vue'

export type Id = number | string

/** A goods of the online store, which costs cans. */
export interface Goods extends Discount, Promotion {
  id: number
  name: string
  des: string | null
  sellNum: number
  /** 1 for dogs, 2 for cats, 3 for both. */
  createBy: number
  /** Shown one below the other. */
  detailPicture: string[]
  price: number
  oldPrice: number
  num: number
  storeId?: number
}

/** Pet food costs yuan and food stamps. It has an id of its own; `goodsId` is the goods of the store behind it. */
export type PetFood = Pick<Goods, 'id' | 'name' | 'des' | 'sellNum' | 'createBy'> & { goodsId: number }

/** A variant group, as a flavour. */
export interface Taste {
  id: number
  tasteName: string
  mainPicture: string[]
  miniPicture: string
  param: { name: string; value: string }[]
  suku: Suku[]
}

/** What can be bought: one size of one flavour. */
export interface Suku {
  sukuId: number
  /** The address of its picture. */
  sukuName: string
  des: string
  /** In cans, or for pet food in yuan. */
  price: number
  /** Food stamps on top. */
  petPrice: number
  oldPrice: number
  /** How many are in stock. */
  num: number
}

export const getGoodsDetail = (id: Id) => ajax.post<Goods>('/goods/getGoodsDetail', { id, userId: userId() })

export const getPetGoodsById = (id: Id) =>
  ajax.post<{ data: PetFood; detailPicture: string[] }>('/goods/getPetGoodsById', { id })

export const getGoodsSuku = (id: Id) => ajax.post<{ data: Taste[] }>('/goods/getGoodsSuku', { id })

export const getPetGoodsSukuById = (id: Id) => ajax.post<{ data: Taste[] }>('/goods/getPetGoodsSukuById', { id })

/** Goods that go with the one named, or with nothing in particular. `discount` is the reader's member discount. */
export const getGoodsRecommend = (pageSize: number, id?: Id) =>
  ajax.post<{ data: RecommendedGoods[]; discount: number }>('/goods/getGoodsRecommend', { pageNo: 1, pageSize, id })

/** Whether the goods is one of the reader's favourites. */
export const checkShopping = (goodsId: Id) => ajax.post<boolean>('/user/checkShopping', { goodsId, userId: userId() })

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
export const toggleFavourite = (picked: Picked & { price: string }) =>
  ajax.post('/goods/addUserShopPing', { ...picked, shoppingType: 2 })

/** What somebody thinks of a goods or a service. */
export interface GoodsAppraise {
  id: number
  userId: number
  userName: string
  userMessage: UserBrief
  /** 1 a goods; all others are services. */
  type: number
  des: string
  picture: string[]
  score: number
  /** What was bought. */
  suku: string
  crateTime: string
}

/** State 1 gives only those with pictures. */
export const getGoodsAppraise = (id: Id, { pageNo = 1, pageSize = 10, state }: AppraisePage = {}) =>
  ajax.post<{ detail: GoodsAppraise[] }>('/goods/getGoodsAppraise', { id, pageNo, pageSize, type: 0, state })

interface AppraisePage {
  pageNo?: number
  pageSize?: number
  state?: 0 | 1
}

/** The same as pages of a list. */
export const getReviewPage = (id: Id, pageNo: number, state: 0 | 1) =>
  readAs(getGoodsAppraise(id, { pageNo, state }), ({ detail }) => ({ data: detail ?? [] }))

/** Deletes the reader's own review. */
export const editGoodsAppraise = (id: number) => ajax.post<unknown>('/goods/editGoodsAppraise', { id })
