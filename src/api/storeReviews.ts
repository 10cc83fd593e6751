import { ajax } from '@/common/ajax'
import { allPages } from '@/common/allPages'
import type { Id } from '@/common/id'
import { codeOf, isYes, listOf, listOrNone, numberOf, pageOf, readRows, recordOf, Refused, textOf } from '@/common/read'
import { readAs } from '@/common/reply'
import { isMe, userId } from '@/common/session'
import { like, newIn } from '@/common/traces'
import { contentKinds, isUnwanted, noteReactions } from './content'
import { findDeleted, noteDeleted, notePublished } from './memory'
import { readPerson, type Person, type WirePerson } from './people'

export interface WireStoreReview {
  id: number
  userMessage: WirePerson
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
  author: Person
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
  noteReactions(reviewContent(id), { checkGive: wire.checkGive, giveTotal: wire.totalGive })
  return {
    id,
    author: readPerson(wire.userMessage),
    text: textOf(wire.des),
    stars: numberOf(wire.star),
    time: textOf(wire.createTime),
    video: textOf(wire.video),
    pictures: listOrNone(wire.imageList),
    hasPictures: codeOf(wire.hasPicture) === 1,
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

const getAllStoreReviews = (id: Id) => allPages((pageNo) => getStoreReviews(id, pageNo))

export const deleteStoreReview = (id: number) =>
  ajax.post('/appStore/delStoreAppraise', { id }, (isGone: unknown) => {
    if (!isYes(isGone)) throw new Refused()
    noteDeleted(reviewContent(id))
  })

/** After a lost answer: gives something if the review has left those of its store. */
export const findDeletedStoreReview = (id: number, storeId: Id) =>
  findDeleted(reviewContent(id), getAllStoreReviews(storeId))

interface NewStoreReview {
  storeId: Id
  /** The order that it is about, and its kind as the order centre names it. */
  orderId?: Id
  orderType?: Id
  text: string
  stars: number
  pictures: string[]
  video: string
}

function noteReview(storeId: Id) {
  notePublished({ kind: 'storeReview', id: storeId })
  return true as const
}

export const sendStoreReview = ({ storeId, orderId, orderType, text, stars, pictures, video }: NewStoreReview) =>
  ajax.post(
    '/appStore/editStoreAppraise',
    {
      id: null,
      storeId,
      orderId: orderId ?? null,
      orderType: orderType ?? null,
      des: text,
      star: stars,
      pictures,
      remake: video,
      delFlag: 1,
    },
    () => noteReview(storeId),
  )

/** Where a review of the reader's is found whose answer was lost. */
export const tracesOfReview = ({ storeId, ...written }: NewStoreReview) =>
  newIn(
    () => readAs(getAllStoreReviews(storeId), (rows) => rows.filter(({ author }) => isMe(author.userId))),
    like(written, 'text', 'stars'),
    () => noteReview(storeId),
  )
