/*
 * Lists, adds and deletes the reviews of stores, all in the one array that storeReviewsOf keeps
 * for the world. Reading narrows it to a store and to what the reader may see, pages it, and
 * shapes each row with wireReview. Sending a review for an order also writes it to that order and
 * calls for its reward before the store's list gets it.
 */
import type {
  deleteStoreReview,
  getFirstStoreReviews,
  getStoreReviews,
  sendStoreReview,
  WireStoreReview,
} from '@/api/storeReviews'
import type { SentBy } from '@/common/ajax'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import { rewardReview } from '../subjects/orderRewards.ts'
import { addReview, findOrder } from '../subjects/orders.ts'
import { brief } from '../subjects/people.ts'
import { readableFor } from '../subjects/privacy.ts'
import { findStore, type StoreReview, storeReviewsOf } from '../subjects/stores.ts'
import { timeText } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

const wireReview = (world: World, review: StoreReview, me?: Person): WireStoreReview => ({
  id: review.id,
  userMessage: brief(world, review.author),
  des: review.text,
  star: review.stars,
  createTime: timeText(review.time),
  video: review.video,
  imageList: review.pictures,
  hasPicture: Number(review.pictures.length > 0),
  checkGive: !!me && review.likes.has(me.id),
  totalGive: review.likes.size,
})

const storeReviews: Area = (world) => ({
  /** `type` 1 gives a few for the store's page, 2 a page of them all. */
  '/appStore/getStoreAppraise'(body: SentBy<typeof getFirstStoreReviews | typeof getStoreReviews>, me) {
    const all = readableFor(
      world,
      me,
      storeReviewsOf(world).filter(({ store }) => store === Number(body.id)),
    )
    // A request without pageNo gets up to three reviews and no page field in the answer.
    const { rows, page } = paged(all, 'pageNo' in body ? body : { pageSize: 3 })
    return { date: rows.map((review) => wireReview(world, review, me)), ...('pageNo' in body && { page }) }
  },

  '/appStore/editStoreAppraise': forSignedIn((review: SentBy<typeof sendStoreReview>, me) => {
    const { storeId, orderId, des, star } = review
    const pictures = review.pictures ?? []
    // Written as a negated range so that a missing star is refused as well: comparisons with
    // undefined are false.
    if (!(star >= 1 && star <= 5) || !des) refuse('请填写评价')
    const store = findStore(world, storeId)
    if (orderId) {
      const order = findOrder(world, me, orderId)
      // The order must match the store before anything is written, so a review of one store can't
      // be booked on an order from another.
      if (order.store?.id !== store.id) refuse('订单不属于这家店')
      // Just the first line of the order receives the score and the reward, however many lines it
      // has.
      const [line] = order.lines
      addReview(order, { line, score: star, text: des, staffText: '', pictures })
      rewardReview(world, order, line)
    }
    // New reviews go to the front, which keeps the array newest first; reading relies on this, as
    // it doesn't sort.
    storeReviewsOf(world).unshift({
      id: ++world.lastId,
      store: store.id,
      author: me.id,
      text: des,
      stars: star,
      pictures,
      video: review.remake ?? '',
      time: Date.now(),
      likes: new Set(),
      collectors: new Set(),
    })
  }),

  '/appStore/delStoreAppraise': forSignedIn(({ id }: SentBy<typeof deleteStoreReview>, me) => {
    const reviews = storeReviewsOf(world)
    // The author is part of the lookup, so another person's review counts as not found.
    const review = found(reviews.find((each) => each.id === Number(id) && each.author === me.id))
    // Removes it from the shared array itself; a filtered copy would leave the world's list
    // unchanged.
    reviews.splice(reviews.indexOf(review), 1)
    return true
  }),
})

export default storeReviews
