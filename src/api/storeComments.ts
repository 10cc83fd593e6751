/*
 * Asks the service for the reviews of a store, and deletes or sends one. Both lists come from one
 * path: `type` 1 gets the few for the store's page, `type` 2 gets numbered pages. The replies are
 * typed here but not converted, so callers handle the fields under the service's own names.
 */
import type { UserBrief } from './people'
import type { Id } from './stores'
import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

export interface StoreReview {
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
export const getFirstStoreComments = (id: Id) =>
  ajax.post<{ date: StoreReview[] }>('/appStore/getStoreAppraise', { id, userId: userId(), type: 1 })

export const getStoreComments = (id: Id, pageNo: number) =>
  ajax.post<{ date: StoreReview[]; page: { totalPage: number } }>('/appStore/getStoreAppraise', {
    id,
    type: 2,
    pageNo,
    pageSize: 10,
  })

export const deleteStoreComment = (id: number) => ajax.post('/appStore/delStoreAppraise', { id })

/** The order that a comment is about goes along. */
export interface NewStoreReview {
  storeId: Id
  orderId: Id | null
  orderType: Id | null
  des: string
  star: number
  pictures: string[]
  video: string
}

/**
 * `video` is taken out of the rest so that it goes out only as `remake`; the other fields keep
 * their names.
 */
export const sendStoreComment = ({ video, ...comment }: NewStoreReview) =>
  ajax.post('/appStore/editStoreAppraise', { id: null, ...comment, remake: video, delFlag: 1 })
