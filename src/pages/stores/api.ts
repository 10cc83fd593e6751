import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'
import type { SlotState } from '@/components/slots/slots'
import type { UserBrief } from '@/components/community/api'

declare module '@/common/storage' {
  interface StoredValues {
    /** The service tab's tour has been seen. */
    serviceBoot: boolean
    /** How far the person's claim to a store is; null without one. */
    claimStatus: number | null
  }
}

declare module '@/common/events' {
  interface AppEvents {
    /** A store has a new comment. Its page and the order list hear the first, the page of all comments the second. */
    storeCommetChange: [sent: true]
    storeCommetChange1: [sent: true]
    /** The city picker answers a profile. */
    userInfoCity: [city: { city: string; code?: string; pinyin?: string }]
  }
}

type Id = number | string

/** A filter label, in one of six groups: 1 all, 2 functions, 3 sales, 4 kind of business, 5 fun, 6 food. */
export interface StoreLabel {
  /** Missing on the label that takes every store. */
  id?: number
  name: string
  type: number
}

/** The labels of each store category. */
export const getLabelList = () => ajax.post<{ type: number; date: StoreLabel[] }[]>('/appStore/getLabelList')

/** 1: a claim of this person is under review, 2: he owns a store; null: neither. */
export const getStoreClaim = () => ajax.post<{ claimStatus?: number | null } | null>('/appStore/getStoreClaim')

export const openDoctorShop = () => ajax.post<unknown>('/appUser/openDoctorShop')

export interface Facility {
  /** Its name. */
  date: string
  /** More about it, or "". */
  remake: string
}

export interface Store {
  name: string
  picture: string
  headerPicture: string[]
  address?: { city: string; detailed: string; lng: number; lat: number }
  /** Several numbers are separated by commas. */
  phone: string
  typeList: { typeId: number; name: string }[]
  labelIds: number[]
  storeLabel: string[]
  openTime: string
  storeArea: string
  openTitle: string
  facilities: Facility[]
  other: Facility[]
  isCollection: boolean
  claimsStatus?: number | null
}

export const getStoreListById = (id: Id) => ajax.post<Store>('/appStore/getStoreListById', { id, userId: userId() })

/** The address of the head picture, or "". */
export const getStoreListHeadImage = (id: Id) => ajax.post<string>('/appStore/getStoreListHeadImage', { id })

/** Something that a store does for a pet. */
export interface StoreItem {
  id: number
  itemName: string
  itemRemake: string
  /** In yuan. */
  itemPrice: number
  /** 1 at the customer's, 2 in the store, "1,2" both. */
  serviceMode: string
}

export interface StoreMember {
  picture: string
  name: string
  title: string
  /** How long they have done it, in words. */
  ageLimit: string
}

/** An offer of an animal hospital. */
export interface DoctorPackage {
  id: number
  goodsImage: string
  name: string
  price: number
  oldPrice: number
  /** 1 dogs, 2 cats, 3 both. */
  catOrDog: number
}

const firstHundred = (storeId: Id) => ({ storeId, pageNo: 1, pageSize: 100, condition: '' })

export const getStoreItemList = (storeId: Id) =>
  ajax.post<{ data: StoreItem[] }>('/appStore/getStoreItemList', firstHundred(storeId))

export const getAppStoreMembers = (storeId: Id) =>
  ajax.post<{ data: StoreMember[] }>('/appStore/getAppStoreMembers', firstHundred(storeId))

export const getDoctorGoodsRecommend = (id: Id) =>
  ajax.post<{ data: DoctorPackage[] }>('/goods/getDoctorGoodsRecommend', { id, type: 1 })

export interface StoreAppraise {
  id: number
  userMessage: UserBrief
  des: string
  star: number
  createTime: string
  video: string
  imageList: string[]
  /** 1: it has pictures. */
  hasPicture: number
  checkGive: boolean
  totalGive: number
}

/** The few comments that the store's page shows. */
export const getStoreAppraisePreview = (id: Id) =>
  ajax.post<{ date: StoreAppraise[] }>('/appStore/getStoreAppraise', { id, userId: userId(), type: 1 })

export const getStoreAppraise = (id: Id, pageNo: number) =>
  ajax.post<{ date: StoreAppraise[]; page: { totalPage: number } }>('/appStore/getStoreAppraise', {
    id,
    type: 2,
    pageNo,
    pageSize: 10,
  })

export const delStoreAppraise = (id: number) => ajax.post('/appStore/delStoreAppraise', { id })

/** The order that a comment is about goes along. */
export interface NewStoreAppraise {
  storeId: Id
  orderId: Id | null
  orderType: Id | null
  des: string
  star: number
  pictures: string[]
  video: string
}

export const editStoreAppraise = ({ video, ...comment }: NewStoreAppraise) =>
  ajax.post('/appStore/editStoreAppraise', { id: null, ...comment, remake: video, delFlag: 1 })

/** The half hours of one of the next seven days; 0 is today. */
export const getStoreTimesList = (storeId: Id, day: number) =>
  ajax.post<SlotState[]>('/appStore/getStoreTimesList', { day, storeId, type: 1 })

/** The same item, read alone. */
export const getStoreItemById = (id: Id) =>
  ajax.post<{ name: string; price: number; storeId: number }>('/appStore/getStoreItemById', { id })

/** Whether services at the door can be booked just now. */
export const openServiceShop = () => ajax.post<unknown>('/appUser/openServiceShop')
