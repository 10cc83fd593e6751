import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, isYes, listOf, listOrNone, numberOf, pageOf, readRows, recordOf, textOf } from '@/common/read'
import { readAs } from '@/common/reply'
import { userId } from '@/common/session'
import { storage } from '@/common/storage'
import type { Point } from '@/platform/places'
import { type Cents, toCents } from '@/rules/money'
import { readTaken, type WireSlot } from '@/rules/slots'
import { markOf, noteMark, turnMark } from './memory'

declare module '@/common/storage' {
  interface StoredValues {
    /** The service tab's tour has been seen. */
    serviceBoot: boolean
    /** The store that was opened last. */
    shopID: Id
    /** How far the person's claim to a store is: 1 under review, 2 he owns one; null without one. */
    claimStatus: number | null
  }
}

const thing = (id: Id) => ({ kind: 'store', id })

export const isFavouriteStore = (id: Id) => markOf('collect', thing(id)).on

export const flipFavouriteStore = (id: Id) => ajax.post('/appStore/editStoreCollection', { id, type: 1 })

/** Takes the store into the reader's collection, or out of it. Another phone may have done that too: the record tells. */
export async function turnFavouriteStore(id: Id) {
  await turnMark(
    'collect',
    thing(id),
    () => flipFavouriteStore(id),
    () => getStore(id),
  )
  await getStore(id).outcome
}

/** A store in a list. */
export interface WireStoreSummary {
  id: number
  name: string
  picture: string | null
  /** 1: a new store. */
  isNew?: number | null
  typeId: number[] | null
  /** Separated by blanks. */
  storeLabel?: string | null
  openTitle: string | null
  address?: { detailed: string } | null
  /** In km from the place that the list was asked for. */
  distance: number
}

export interface StoreSummary {
  id: number
  name: string
  picture: string
  isNew: boolean
  /** Category codes, what it is known for first. */
  categories: number[]
  labels: string[]
  /** When it is open. */
  hours: string
  street: string
  /** In km from the place that the list was asked for. */
  distance: number
}

function readSummary(wire: WireStoreSummary): StoreSummary {
  const { id, name } = recordOf(wire, 'id', 'name')
  return {
    id,
    name,
    picture: textOf(wire.picture),
    isNew: codeOf(wire.isNew) === 1,
    categories: listOrNone(wire.typeId).map(Number),
    labels: textOf(wire.storeLabel).split(' ').filter(Boolean),
    hours: textOf(wire.openTitle),
    street: textOf(wire.address?.detailed),
    distance: numberOf(wire.distance),
  }
}

/** What stores are asked for: of a category, near a place, or with a label. */
export interface StoreQuery {
  by: 'category' | 'area' | 'label'
  /** A category code, 0 for all. */
  category: number
  label?: string
  /** In metres. */
  distance?: string
  county?: string
  /** The city's four digits. */
  city: string
  from: Point
}

const lists = { category: 1, area: 2, label: 3 }

interface WireStoreQuery {
  pageNo: number
  state: number
  /** A category code, 0 for all. */
  type: number
  /** A label, or the words of a search. */
  condition: string | null
  juli: string | null
  cityCode: string | null
  areaCode: string | null
  lat: number
  lng: number
}

const askStores = (query: WireStoreQuery) =>
  ajax.post('/appStore/getStoreList', { pageSize: 10, ...query }, pageOf(readSummary))

export const getStores = ({ by, category, label, distance, county, city, from }: StoreQuery, pageNo: number) =>
  askStores({
    pageNo,
    state: lists[by],
    type: category,
    condition: label ?? null,
    juli: distance ?? null,
    cityCode: city,
    areaCode: county ?? null,
    lat: from.latitude,
    lng: from.longitude,
  })

const nowhere = { latitude: 0, longitude: 0 }

/** The ten stores that fit the words best, in every city. There is no second page. */
export const findStores = (words: string, { latitude, longitude }: Point = nowhere) => {
  const found = askStores({
    pageNo: 1,
    state: 1,
    type: 0,
    condition: words,
    juli: null,
    cityCode: null,
    areaCode: null,
    lat: latitude,
    lng: longitude,
  })
  return readAs(found, (page) => ({ ...page, pages: 1 }))
}

/** One page of the reader's favourite stores, with their distance from the place given in whole km. */
export const getFavouriteStores = (pageNo: number, { latitude = 0, longitude = 0 }: Partial<Point>) =>
  ajax.post(
    '/appStore/getMyCollectionStore',
    { userId: userId(), pageSize: 10, pageNo, lat: latitude, lng: longitude },
    pageOf((wire: WireStoreSummary) => {
      const store = readSummary(wire)
      noteMark('collect', thing(store.id), true)
      return { ...store, distance: Math.round(store.distance) }
    }),
  )

export interface WireStoreLabel {
  /** Missing on the label that takes every store. */
  id?: number
  name: string
  /** Its group, from 1 on. */
  type: number
}

/** What stores can be filtered by. */
export interface StoreLabel {
  /** Missing on the label that takes every store. */
  id?: number
  name: string
  /** The place of its group. */
  group: number
  /** A category code. */
  category: number
}

/** The labels of every category. */
export const getStoreLabels = () =>
  ajax.post('/appStore/getLabelList', {}, (categories: { type: number; date: WireStoreLabel[] }[]): StoreLabel[] =>
    listOf(categories).flatMap(({ type: category, date }) =>
      readRows(listOrNone(date), ({ id, name, type }) => ({ id, name, group: type - 1, category: Number(category) })),
    ),
  )

/** A claim waits for its answer, or was granted. Any other state is none. */
export const isClaim = (state?: number | null) => [1, 2].includes(Number(state))

/** Whether the person has a claim to a store, or owns one already. */
export const hasStoreClaim = () =>
  ajax.post('/appStore/getStoreClaim', {}, (claim: { claimStatus?: number | null } | null) => {
    storage.set('claimStatus', codeOf(claim?.claimStatus) ?? null)
    return isYes(claim?.claimStatus)
  })

export const areDoctorsOpen = () => ajax.post('/appUser/openDoctorShop', {}, isYes)

interface WireFacility {
  /** Its name. */
  date: string
  /** More about it, or "". */
  remake: string | null
}

export interface WireStore {
  name: string
  picture: string
  headerPicture: string[]
  address?: { city: string; detailed: string; lng: number; lat: number }
  /** Several numbers are separated by commas of either width. */
  phone: string
  typeList: { typeId: number; name: string }[]
  labelIds: number[]
  storeLabel: string[]
  openTime: string
  storeArea: string
  openTitle: string
  facilities: WireFacility[]
  other: WireFacility[]
  isCollection: boolean
  claimsStatus?: number | null
  /** Counts the changes of the record; whoever changes it names the one he has seen. */
  version: number
  /** 1: its owner has accepted the merchant agreement. */
  agreement: number
  /** The business licence, for its owner. */
  cardImage: string
}

/** Something that a store has or does besides its trade, perhaps with more words about it. */
interface Facility {
  name: string
  note: string
}

export interface Store {
  name: string
  photos: string[]
  /** City and street, or "". */
  address: string
  place?: Point
  phones: string[]
  /** What it does, by name. */
  categories: string[]
  labels: string[]
  opened: string
  area: string
  hours: string
  facilities: Facility[]
  services: Facility[]
  /** Somebody has claimed it, or asks to. */
  isClaimed: boolean
}

const readFacilities = (rows: WireFacility[] | null) =>
  readRows(listOrNone(rows), ({ date, remake }): Facility => ({ name: date, note: textOf(remake) }))

export const getStore = (id: Id) =>
  ajax.post('/appStore/getStoreListById', { id, userId: userId() }, (wire: WireStore): Store => {
    const { name, address } = recordOf(wire, 'name')
    const [lat, lng] = [numberOf(address?.lat), numberOf(address?.lng)]
    noteMark('collect', thing(id), wire.isCollection)
    return {
      name,
      photos: listOrNone(wire.headerPicture),
      address: `${textOf(address?.city)}${textOf(address?.detailed)}`,
      place: lat && lng ? { latitude: lat, longitude: lng } : undefined,
      phones: textOf(wire.phone).split(/[,，]/).filter(Boolean),
      categories: readRows(listOrNone(wire.typeList), (category) => category.name),
      labels: listOrNone(wire.storeLabel),
      opened: textOf(wire.openTime),
      area: textOf(wire.storeArea),
      hours: textOf(wire.openTitle),
      facilities: readFacilities(wire.facilities),
      services: readFacilities(wire.other),
      isClaimed: isClaim(wire.claimsStatus),
    }
  })

/** The address of the head picture, or "". */
export const getStorePicture = (id: Id) =>
  ajax.post('/appStore/getStoreListHeadImage', { id }, (picture: string | null) =>
    typeof picture === 'string' ? picture : '',
  )

export interface WireStoreAddress {
  name: string
  address: { city?: string; detailed: string }
}

/** Where the store of a doctor's package is, as people read their own addresses. */
export const getStoreAddress = (id: number) =>
  ajax.post('/appStore/getStoreAddress', { id }, (wire: WireStoreAddress) => {
    const { name, address } = recordOf(wire, 'name', 'address')
    return { name, phone: '', region: textOf(address.city), street: address.detailed }
  })

/** In the order of their numbers on the wire, which begin with 1. */
export const serviceModes = ['home', 'store'] as const

/** Where a pet is served. */
export type ServiceMode = (typeof serviceModes)[number]

export interface WireStoreItem {
  id: number
  itemName: string
  itemRemake: string
  itemPrice: number
  /** 1 at the customer's, 2 in the store, "1,2" both. */
  serviceMode: string
}

/** Something that a store does for a pet. */
export interface StoreItem {
  id: number
  name: string
  text: string
  price: Cents
  modes: ServiceMode[]
}

const firstHundred = (storeId: Id) => ({ storeId, pageNo: 1, pageSize: 100, condition: '' })

export const getStoreItems = (storeId: Id) =>
  ajax.post('/appStore/getStoreItemList', firstHundred(storeId), ({ data }: { data: WireStoreItem[] }) =>
    readRows(listOf(data), (wire): StoreItem => {
      const { id, itemName, itemPrice, serviceMode } = recordOf(wire, 'id', 'itemName', 'itemPrice', 'serviceMode')
      const modes = String(serviceMode).split(',')
      return {
        id,
        name: itemName,
        text: textOf(wire.itemRemake),
        price: toCents(itemPrice),
        modes: modes.map((mode) => (mode === '1' ? 'home' : 'store')),
      }
    }),
  )

/** The same item, read alone. */
export const getStoreItem = (id: Id) =>
  ajax.post('/appStore/getStoreItemById', { id }, (item: { name: string; price: number; storeId: number }) => {
    const { name, price, storeId } = recordOf(item, 'name', 'price', 'storeId')
    return { name, price: toCents(price), storeId }
  })

export interface WireStoreMember {
  picture: string
  name: string
  title: string
  ageLimit: string
}

interface StoreMember {
  picture: string
  name: string
  title: string
  /** How long they have done it, in words. */
  experience: string
}

export const getStoreTeam = (storeId: Id) =>
  ajax.post('/appStore/getAppStoreMembers', firstHundred(storeId), ({ data }: { data: WireStoreMember[] }) =>
    readRows(listOf(data), ({ picture, name, title, ageLimit }): StoreMember => ({
      picture: textOf(picture),
      name: textOf(name),
      title: textOf(title),
      experience: textOf(ageLimit),
    })),
  )

/** Which half hours of one of the next seven days are taken; 0 is today. */
export const getStoreSlots = (storeId: Id, day: number) =>
  ajax.post('/appStore/getStoreTimesList', { day, storeId, type: 1 }, (slots: WireSlot[]) => readTaken(slots))
