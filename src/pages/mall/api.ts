import { ajax } from '@/common/ajax'
import type { PagedReply } from '@/common/pagedList'
import type { Discount, PricedLine, Promotion } from '@/common/prices'
import { inOnePage } from '@/common/readAs'
import { userId } from '@/common/session'
import type { OrderLine } from '@/common/shopArray'
import type { Goods, Id, Picked } from '@/components/goods/api'
import type { RecommendedGoods } from '@/components/Recommend.vue'

export * from '@/components/goods/api'

declare module '@/common/events' {
  interface AppEvents {
    /** Goods were put into the cart, perhaps onto a line that was there before. */
    cartFilled: []
  }
}

declare module '@/common/storage' {
  interface StoredValues {
    /** The first visitor has seen the tour of the mall. */
    shopBoot: boolean
    /** What the link that opened the mall carried along. */
    sceneId: string
  }
}

/** Two goods at one price, in yuan. `oldPrice` is what they cost apart. */
export interface BundleEntry {
  id: number
  picture: string
  name: string
  price: number
  oldPrice: number
}

export const getCollocationList = (id: Id) =>
  ajax.post<{ data: BundleEntry[] }>('/goods/getCollocationList', { pageNo: 1, pageSize: 6, id })

export interface Collocation {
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

export const queryCollocation = (id: Id) =>
  ajax.get<{ data: Collocation; suku1: BundleUnit; suku2: BundleUnit }>('/goods/queryCollocation', { id })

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
export const getMyShopping = (type: 1 | 2, pageNo = 1, pageSize = 10) =>
  ajax.post<PagedReply<CartLine> & { data: CartLine[] }>('/user/getMyShopping', { type, pageNo, pageSize })

export const editCheckShop = (id: number, ischeck: 0 | 1) => ajax.post('/goods/editCheckShop', { id, ischeck })

export const editNumberShop = (id: number, goodsNum: number) => ajax.post('/goods/editNumberShop', { id, goodsNum })

/** Deletes lines of the cart and favourites alike. */
export const delUserShopPing = (ids: number[]) => ajax.post('/goods/delUserShopPing', { remarks: ids.join(',') })

/** Copies lines of the cart into the favourites. */
export const addCollection = (ids: number[]) => ajax.post('/goods/addCollection', { remarks: ids.join(',') })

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

export const getBannerList = () => ajax.post<{ date: MallBanner[] }>('/goods/getBannerList', { type: 1 })

/** 1 as it comes, 2 most sold, 3 newest, 4 cheapest, 5 dearest first. */
export type Sort = 1 | 2 | 3 | 4 | 5

export interface GoodsChoice {
  state: Sort
  /** The kind; 0 for all. */
  type: number
  condition: string
  pageNo: number
}

export interface GoodsSummary extends RecommendedGoods {
  id: number
  isNew: number
}

export const getNormalGoods = (choice: GoodsChoice & { brandIds: string }) =>
  ajax.post<PagedReply<GoodsSummary>>('/goods/getNormalGoods', { ...choice, pageSize: 10, goodsType: 3 })

export interface PetFoodSummary extends RecommendedGoods {
  id: number
  petPrice: number
  /** 0 where it never cost more. */
  oldPrice: number
}

export const selectPetGoodsList = (choice: GoodsChoice) =>
  ajax.post<{ data: PetFoodSummary[] }>('/goods/selectPetGoodsList', { ...choice, pageSize: 10 })

/** How many food stamps a person has. */
export const getMyWallet = () => ajax.post<{ date: { foodStamps: number } }>('/user/getMyWallet')

/** The newcomer has answered the mall's welcome. */
export const updateUserStatus = () => ajax.post('/user/updateUserStatus')

/** A goods that gets cheap once enough people buy it. */
export interface GroupBuy {
  id: number
  name: string
  /** In yuan. */
  price: number
  needNum: number
  voteNum: number
  /** Who claimed it. */
  leaderId: number | string | null
  defaultV: GroupState
}

export interface GroupState {
  goodsImage: string
  oldPrice: number
  /** 1 for dogs, 2 for cats, 3 for both. */
  type: number
  /** 0 not started, 1 running, 2 ended. */
  status: number
  endTimes: number
  /** 1 counts `endTimes` in hours; all others in days. */
  timeType: number
  userCheck: boolean
  isReceive: boolean
}

/** 1 this week's, 2 those wished for, 3 those that wait for a keeper. */
export type GroupList = 1 | 2 | 3

export const appGoodsSpell = (type: GroupList) =>
  inOnePage(
    ajax.post<{ data: GroupBuy[] }>('/appGoods/appGoodsSpell', {
      pageSize: 10,
      pageNo: 1,
      condition: '',
      type,
      userId: userId() ?? '',
    }),
  )

export const voteForGroup = (id: Id) => ajax.post('/appGoods/appGoodsSpellCheck', { id, userId: userId() ?? '' })

/** 200 accepted, 201 the conditions are not met; all others: the person keeps another one already. */
export const spellReceive = (id: Id) =>
  ajax.post<{ code: number; message?: string }>('/appGoods/spellReceive', { id, userId: userId() ?? '' })

export interface GroupGoods extends GroupBuy {
  nowNum: number
  sukuId: number
  startTime: string
  endTime: string
  defaultV: GroupState & { goodsId: number; tasteId: number; sukuName: string }
}

export const getGoodsSpell = (id: Id) =>
  ajax.post<{ goodsDetail: Pick<Goods, 'id' | 'name' | 'detailPicture'>; spellMap: GroupGoods }>(
    '/goods/getGoodsSpell',
    { id },
  )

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

export const checkCoup = (coupId: Id, pageNum: number) =>
  ajax.post<{ data: CouponGoods[] }>('/goods/checkCoup', { coupId, pageNum, pageSize: 10 })

export const addBatchUserShopPing = (picked: Picked[]) =>
  ajax.post(
    '/goods/addBatchUserShopPing',
    picked.map((each) => ({ ...each, shoppingType: 1, ischeck: 1 })),
  )
