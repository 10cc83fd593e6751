import { ajax } from '@/common/ajax'
import { firstRows } from '@/common/allPages'
import type { Id } from '@/common/id'
import {
  codeOf,
  isYes,
  listOf,
  listOrNone,
  type ListPage,
  numberOf,
  readRows,
  recordOf,
  Refused,
  textOf,
} from '@/common/read'
import { findDeleted, isDeleted, noteDeleted } from './memory'
import { type Person, readPerson, type WirePerson } from './people'

/** What somebody thinks of goods or a service. */
export interface WireGoodsReview {
  id: number
  userId: number
  userName: string
  userMessage: WirePerson
  /** 1 goods; all others are services. */
  type: number
  des: string
  picture: string[]
  score: number
  /** What was bought. */
  suku: string
  crateTime: string
}

export interface GoodsReview {
  id: number
  author: Person
  /** Of a service at home. */
  isOfService: boolean
  text: string
  pictures: string[]
  /** 0 where nobody has given one. */
  score: number
  /** What was bought, as "鸭肉梨 2kg". */
  bought: string
  time: string
}

const readReview = (wire: WireGoodsReview): GoodsReview => ({
  id: recordOf(wire, 'id').id,
  author: readPerson({ ...wire.userMessage, userId: wire.userId, name: wire.userName ?? wire.userMessage?.name }),
  isOfService: codeOf(wire.type) !== 1,
  text: textOf(wire.des),
  pictures: listOrNone(wire.picture),
  score: numberOf(wire.score),
  bought: textOf(wire.suku),
  time: textOf(wire.crateTime),
})

const askReviews = (id: Id, query: { pageNo: number; pageSize: number; state?: number }) =>
  ajax.post(
    '/goods/getGoodsAppraise',
    { id, type: 0, ...query },
    ({ detail }: { detail: WireGoodsReview[] }): ListPage<GoodsReview> => ({
      rows: readRows(listOf(detail), readReview),
    }),
  )

export const getFirstReviews = (id: Id, count: number) => askReviews(id, { pageNo: 1, pageSize: count })

export const getReviews = (id: Id, page: number, { withPictures = false } = {}) =>
  askReviews(id, { pageNo: page, pageSize: 10, state: Number(withPictures) })

const thing = ({ id }: GoodsReview) => ({ kind: 'goodsReview', id })

export const isReviewDeleted = (review: GoodsReview) => isDeleted(thing(review))

/** Deletes the reader's own review. Without a word from the service it is still there. */
export const deleteGoodsReview = (review: GoodsReview) =>
  ajax.post('/goods/editGoodsAppraise', { id: review.id }, (isDone: unknown) => {
    if (!isYes(isDone)) throw new Refused('')
    noteDeleted(thing(review))
  })

/** After a lost answer: gives something if the review has left the latest of its goods. `place`: how far down it stood. */
export const findDeletedGoodsReview = (review: GoodsReview, goodsId: Id, place: number) =>
  findDeleted(
    thing(review),
    // Among those with pictures it stands no further down.
    firstRows(place + 10, (pageNo, pageSize) =>
      askReviews(goodsId, { pageNo, pageSize, state: Number(review.pictures.length > 0) }),
    ),
  )
