import type { PagedReply } from '@/common/pagedList'
import type { SlotState } from '@/common/slots'
import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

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

/** Where the store of a doctor's package is. */
export interface StoreAddress {
  name: string
  address: { city: string; detailed: string }
}

export const getStoreAddress = (id: number) => ajax.post<StoreAddress>('/appStore/getStoreAddress', { id })

/** One page of the reader's favourite stores, with their distance from the position given. */
export const getFavouriteStores = (pageNo: number, { latitude = 0, longitude = 0 }) =>
  ajax.post<PagedReply<StoreSummary>>('/appStore/getMyCollectionStore', {
    userId: userId(),
    pageSize: 10,
    pageNo,
    lat: latitude,
    lng: longitude,
  })

export type Id = number | string

/** A filter label, in one of six groups: 1 all, 2 functions, 3 sales, 4 kind of business, 5 fun, 6 food. */
export interface StoreLabel {
  /** Missing on the label that takes every store. */
  id?: number
  name: string
  type: number
}

/** The labels of each store category. */
export const getStoreLabels = () => ajax.post<{ type: number; date: StoreLabel[] }[]>('/appStore/getLabelList')

/** 1: a claim of this person is under review, 2: he owns a store; null: neither. */
export const getStoreClaim = () => ajax.post<{ claimStatus?: number | null } | null>('/appStore/getStoreClaim')

export const areDoctorsOpen = () => ajax.post<unknown>('/appUser/openDoctorShop')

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

export const getStore = (id: Id) => ajax.post<Store>('/appStore/getStoreListById', { id, userId: userId() })

/** The address of the head picture, or "". */
export const getStorePicture = (id: Id) => ajax.post<string>('/appStore/getStoreListHeadImage', { id })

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

export const getStoreItems = (storeId: Id) =>
  ajax.post<{ data: StoreItem[] }>('/appStore/getStoreItemList', firstHundred(storeId))

export const getStoreTeam = (storeId: Id) =>
  ajax.post<{ data: StoreMember[] }>('/appStore/getAppStoreMembers', firstHundred(storeId))

export const getPackagesOf = (id: Id) =>
  ajax.post<{ data: DoctorPackage[] }>('/goods/getDoctorGoodsRecommend', { id, type: 1 })

/** The half hours of one of the next seven days; 0 is today. */
export const getStoreSlots = (storeId: Id, day: number) =>
  ajax.post<SlotState[]>('/appStore/getStoreTimesList', { day, storeId, type: 1 })

/** The same item, read alone. */
export const getStoreItem = (id: Id) =>
  ajax.post<{ name: string; price: number; storeId: number }>('/appStore/getStoreItemById', { id })

/** Takes the store into the user's collection, or out of it. */
export const turnFavouriteStore = (id: string | number) => ajax.post('/appStore/editStoreCollection', { id, type: 1 })

/** A store in a list. */
export interface StoreSummary {
  id: number
  name: string
  picture: string
  /** 1: a new store. */
  isNew?: number
  /** Category codes, what it is known for first. */
  typeId: number[]
  /** Separated by blanks. */
  storeLabel?: string | null
  openTitle: string
  address?: { detailed: string }
  /** In km from the place that the list was asked for. */
  distance: number
}

/** What stores are asked for. */
export interface StoreQuery {
  /** 1 all, of one category, or by words; 2 near a place; 3 with a label. */
  state: 1 | 2 | 3
  /** A category code, 0 for all. */
  type: number
  /** Words, or the name of a label. */
  condition: string | null
  /** Metres. */
  juli: string | null
  /** Four digits. */
  cityCode: string | null
  areaCode: string | null
  lat: number
  lng: number
}

export const getStores = (query: StoreQuery, pageNo = 1) =>
  ajax.post<{ date: StoreSummary[]; page: { totalPage: number } }>('/appStore/getStoreList', {
    pageNo,
    pageSize: 10,
    ...query,
  })
