import { ajax } from '@/common/ajax'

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

export const getStoreList = (query: StoreQuery, pageNo = 1) =>
  ajax.post<{ date: StoreSummary[]; page: { totalPage: number } }>('/appStore/getStoreList', {
    pageNo,
    pageSize: 10,
    ...query,
  })
