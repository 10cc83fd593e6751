import type { Discount, Promotion } from '@/common/prices'
import type { PagedReply } from '@/common/pagedList'
import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

declare module '@/common/storage' {
  interface StoredValues {
    /** The first visitor has seen the tour of the mall. */
    shopBoot: boolean
    /** What the link that opened the mall carried along. */
    sceneId: string
  }
}

export interface GoodsKind {
  /** 0 stands for all. */
  id: number
  name: string
  picture: string
}

export const getGoodsKinds = () => ajax.post<{ data: GoodsKind[] }>('/goods/getGoodsKinds', { type: 1 })

export interface MallBanner {
  image: string
  /** Names the brands that a tap asks for; goes back as it came. */
  brandIds: string
}

export const getMallBanners = () => ajax.post<{ date: MallBanner[] }>('/goods/getBannerList', { type: 1 })

/** 1 as it comes, 2 most sold, 3 newest, 4 cheapest, 5 dearest first. */
export type GoodsSort = 1 | 2 | 3 | 4 | 5

export interface GoodsChoice {
  state: GoodsSort
  /** The kind; 0 for all. */
  type: number
  condition: string
  pageNo: number
}

export interface GoodsSummary extends RecommendedGoods {
  id: number
  isNew: number
}

export const getGoodsList = (choice: GoodsChoice & { brandIds: string }) =>
  ajax.post<PagedReply<GoodsSummary>>('/goods/getNormalGoods', { ...choice, pageSize: 10, goodsType: 3 })

export interface PetFoodSummary extends RecommendedGoods {
  id: number
  petPrice: number
  /** 0 where it never cost more. */
  oldPrice: number
}

export const getPetFoodList = (choice: GoodsChoice) =>
  ajax.post<{ data: PetFoodSummary[] }>('/goods/selectPetGoodsList', { ...choice, pageSize: 10 })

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
  suku: GoodsUnit[]
}

/** What can be bought: one size of one flavour. */
export interface GoodsUnit {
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

export const getGoods = (id: Id) => ajax.post<Goods>('/goods/getGoodsDetail', { id, userId: userId() })

export const getPetFood = (id: Id) =>
  ajax.post<{ data: PetFood; detailPicture: string[] }>('/goods/getPetGoodsById', { id })

export const getGoodsTastes = (id: Id) => ajax.post<{ data: Taste[] }>('/goods/getGoodsSuku', { id })

export const getPetFoodTastes = (id: Id) => ajax.post<{ data: Taste[] }>('/goods/getPetGoodsSukuById', { id })

/** Goods that go with the one named, or with nothing in particular. `discount` is the reader's member discount. */
export const getRecommendedGoods = (pageSize: number, id?: Id) =>
  ajax.post<{ data: RecommendedGoods[]; discount: number }>('/goods/getGoodsRecommend', { pageNo: 1, pageSize, id })

/** Whether the goods is one of the reader's favourites. */
export const isFavouriteGoods = (goodsId: Id) =>
  ajax.post<boolean>('/user/checkShopping', { goodsId, userId: userId() })

/** Goods, or a service at home, that the service suggests. */
export interface RecommendedGoods {
  id: string | number
  goodsImage: string
  name: string
  price: number | string
  /** 1 for dogs, 2 for cats, 3 for both. */
  catOrDog?: number
  sellNum: number
}
