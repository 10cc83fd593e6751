import type { PagedReply } from '@/common/pagedList'
import { ajax } from '@/common/ajax'
import { itemKinds } from './items'
import { tellPublished } from './memory'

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

export const saveItem = (item: WrittenItem, status: number) =>
  ajax.post('/appCircle/editAppCircle', { ...item, status, sendPrice: 0 }, (saved: SavedItem) => {
    const isOut = saved.code !== 201 && status === itemStatus.published
    if (isOut) tellPublished({ kind: itemKinds[item.circleTypeId - 1], id: saved.id })
    return saved
  })

export const getDraft = (id: number | string, typeId: number) =>
  ajax.post<{ date: WrittenItem }>('/appCircle/getDraftBox', { id, typeId })

/** Saves one section set of an atlas entry. */
export const saveSections = (circleId: string, assistCircleId: number | null, status: number, sections: SectionSet) =>
  ajax.post(
    '/appCircle/setZeroHourCircle',
    { ...sections, status, circleId, assistCircleId },
    (saved: { getScore: number }) => {
      if (status === itemStatus.review) tellPublished({ kind: 'atlas', id: circleId })
      return saved
    },
  )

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

export const getDrafts = (pageNo: number) =>
  ajax.post<PagedReply<DraftRow>>('/appCircle/getDraftBoxList', { pageNo, pageSize: 10 })

export const getPopularLabels = () => ajax.post<string[]>('/appCircle/getRecommendLabel')
