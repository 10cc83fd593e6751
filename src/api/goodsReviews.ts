import type { UserBrief } from './people'
import type { Id } from './goods'
import { ajax } from '@/common/ajax'
import { readAs } from '@/common/readAs'

/** What somebody thinks of a goods or a service. */
export interface GoodsReview {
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
export const getGoodsReviews = (id: Id, { pageNo = 1, pageSize = 10, state }: ReviewQuery = {}) =>
  ajax.post<{ detail: GoodsReview[] }>('/goods/getGoodsAppraise', { id, pageNo, pageSize, type: 0, state })

interface ReviewQuery {
  pageNo?: number
  pageSize?: number
  state?: 0 | 1
}

/** The same as pages of a list. */
export const getReviewPage = (id: Id, pageNo: number, state: 0 | 1) =>
  readAs(getGoodsReviews(id, { pageNo, state }), ({ detail }) => ({ data: detail ?? [] }))

/** Deletes the reader's own review. */
export const deleteGoodsReview = (id: number) => ajax.post<unknown>('/goods/editGoodsAppraise', { id })
