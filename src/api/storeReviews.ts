import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { listOf, listOrNone, pageOf, readRows, recordOf } from '@/common/read'
import { whetherGone } from '@/common/readAs'
import { userId } from '@/common/session'
import { contentKinds, isUnwanted, tellReactions } from './content'
import { tellDeleted } from './memory'
import { readPerson, type UserBrief } from './people'

declare module '@/common/events' {
  interface AppEvents {
    /** A store has a new review. Its page and the order list hear the first, the page of all reviews the second. */
    storeCommetChange: [sent: true]
    storeCommetChange1: [sent: true]
  }
}

export interface WireStoreReview {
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

/** What somebody says of a store. Whether the reader found it helpful is in the memory. */
export interface StoreReview {
  id: number
  author: UserBrief
  text: string
  stars: number
  time: string
  /** Its address, or "". */
  video: string
  pictures: string[]
  hasPictures: boolean
}

export const reviewContent = (id: number) => ({ kind: contentKinds.storeComment, id })

export const isReviewUnwanted = ({ id, author }: StoreReview) => isUnwanted(reviewContent(id), author)

function readReview(wire: WireStoreReview): StoreReview {
  const { id } = recordOf(wire, 'id')
  tellReactions(reviewContent(id), { checkGive: wire.checkGive, giveTotal: wire.totalGive })
  return {
    id,
    author: readPerson(wire.userMessage),
    text: wire.des ?? '',
    stars: wire.star ?? 0,
    time: wire.createTime ?? '',
    video: wire.video ?? '',
    pictures: listOrNone(wire.imageList),
    hasPictures: wire.hasPicture === 1,
  }
}

const path = '/appStore/getStoreAppraise'

/** The few reviews that the store's page shows. */
export const getFirstStoreReviews = (id: Id) =>
  ajax.post(path, { id, userId: userId(), type: 1 }, ({ date }: { date: WireStoreReview[] }) =>
    readRows(listOf(date), readReview),
  )

export const getStoreReviews = (id: Id, pageNo: number) =>
  ajax.post(path, { id, type: 2, pageNo, pageSize: 10 }, pageOf(readReview))

export const deleteStoreReview = (id: number) =>
  ajax.post('/appStore/delStoreAppraise', { id }, () => tellDeleted(reviewContent(id)))

/** Whether a deletion whose answer was lost has been done. */
export const findDeletedReview = (id: number) =>
  whetherGone(deleteStoreReview(id), () => tellDeleted(reviewContent(id)), { again: true })

export interface NewStoreReview {
  storeId: Id
  /** The order that it is about, and its kind as the order centre names it. */
  orderId?: Id
  orderType?: Id
  text: string
  stars: number
  pictures: string[]
  video: string
}

export const sendStoreReview = ({ storeId, orderId, orderType, text, stars, pictures, video }: NewStoreReview) =>
  ajax.post('/appStore/editStoreAppraise', {
    id: null,
    storeId,
    orderId: orderId ?? null,
    orderType: orderType ?? null,
    des: text,
    star: stars,
    pictures,
    remake: video,
    delFlag: 1,
  })

/** Whether the reader's own review has arrived, after an answer was lost: nothing where it hasn't. */
export const findSentReview = ({ storeId, text, stars }: NewStoreReview) =>
  ajax.post(path, { id: storeId, type: 2, pageNo: 1, pageSize: 10 }, ({ date }: { date: WireStoreReview[] }) =>
    listOf(date).some(
      ({ userMessage, des, star }) =>
        String(userMessage?.userId) === String(userId()) && des === text && star === stars,
    )
      ? true
      : undefined,
  )
