import { ajax } from '@/common/ajax'
import type { PagedReply } from '@/common/pagedList'
import type { Medium } from '@/components/community/api'

declare module '@/common/storage' {
  interface StoredValues {
    /** One-shot: a circle item was published. */
    newShow2: boolean
    /** The draft box has opened the editor. */
    fromCaogao: boolean
    /** The first visitor has seen how an atlas entry, a seeding post, a park post is written. */
    post1Boot: boolean
    post2Boot: boolean
    post3Boot: boolean
  }
}

declare module '@/common/events' {
  interface AppEvents {
    /** The category picker's answer: a seeding category, numbered from 1. */
    choiseCategory: [choice: { item: string; type: number }]
    /** Its answer for an atlas entry: a class, numbered from 0, and a sub-class; for dogs a size and perhaps a use. */
    choiseCategory1: [choice: { type: number; item?: string; dog_activd_item?: [size: string, use: string] }]
    /** The editor of a park post was left. */
    changePages: [tab: number]
    /** A post was published from a park's own page. */
    changePages2: [tab: number]
  }
  interface BusEvents {
    choice_label: [label: string]
  }
}

/** A Show post as the editor sends it. */
export interface WrittenPost {
  /** null: a new post. */
  id: string | null
  title: string
  value: string
  /** Separated by commas. */
  labels: string
  address: string
  images: Medium[]
}

export const createAppPat = (post: WrittenPost) =>
  ajax.post<{ id: number; getScore: number }>('/appCircle/createAppPat', post)

/** 1 the article, 2 the feeding guide, 3 how to identify the breed. */
export interface SectionSet {
  type: 1 | 2 | 3
  oneContent: string
  twoContent: string
  threeContent: string
  fourContent: string
}

/** A circle item as the editor writes it and gets it back. What readers get has other names. */
export interface WrittenItem {
  id: number | null
  /** 1 park post, 3 seeding post, 4 atlas entry. */
  circleTypeId: number
  titelName: string
  /** How the breed strikes people, in a few words. */
  value: string
  content: string
  /** The text without its markup. */
  contentGuide: string
  contentList: SectionSet[]
  images: { type: number; picture: string }[]
  coverPhoto: string
  labels: string[]
  /** The category of a seeding post, 1 to 6. */
  type: number
  /** 1: recommended by an experienced person. */
  essence: number
  /** The class of an atlas entry, 1 to 10, and its sub-class; a dog's size and use as "3,6". */
  petId?: number
  petSonId?: number | string
  /** The park, 0 for none. */
  sonId?: number
  sonName?: string
}

export const itemStatus = { review: 1, published: 2, draft: 4 } as const

interface SavedItem {
  /** 201: the words are not allowed, `message` tells so. */
  code: number
  message?: string
  id: number
  /** Goes with every later step of an atlas entry. */
  assistCircleId: number | null
  getScore: number
}

export const editAppCircle = (item: WrittenItem, status: number) =>
  ajax.post<SavedItem>('/appCircle/editAppCircle', { ...item, status, sendPrice: 0 })

export const getDraftBox = (id: number | string, typeId: number) =>
  ajax.post<{ date: WrittenItem }>('/appCircle/getDraftBox', { id, typeId })

/** Saves one section set of an atlas entry. */
export const setZeroHourCircle = (
  circleId: string,
  assistCircleId: number | null,
  status: number,
  sections: SectionSet,
) => ajax.post<{ getScore: number }>('/appCircle/setZeroHourCircle', { ...sections, status, circleId, assistCircleId })

export interface DraftRow {
  id: number
  typeId: number
  sonId: number
  sonName: string
  coverPhoto: string
  titelName: string
  contentGuide: string
  createTime: string
}

export const getDraftBoxList = (pageNo: number) =>
  ajax.post<PagedReply<DraftRow>>('/appCircle/getDraftBoxList', { pageNo, pageSize: 10 })

export const deleteMyCircle = (id: number | string) => ajax.post('/appCircle/deleteMyCircle', { id })

export const getRecommendLabel = () => ajax.post<string[]>('/appCircle/getRecommendLabel')

export interface Park {
  id: number
  name: string
  image: string
  joinCount: number
}

/** The parks that the person has joined. */
export const getMyParks = (pageNo: number) =>
  ajax.post<PagedReply<Park>>('/appUser/getMyCircleMessage', { type: 1, pageNo, pageSize: 10 })
