/*
 * Lists the reviews of a product and lets authors delete their own. Reviews come from two sources:
 * those on orders, converted anew at each request, and demo ones, created when a product is first
 * looked at and then kept in a map. Both take the same shape, with a remove function that knows
 * where the review is really stored, so deletion need not care about the source.
 */
import type { deleteGoodsReview, getReviews, WireGoodsReview } from '@/api/goodsReviews'
import type { SentBy } from '@/common/ajax'
import { aDay } from '@/common/dates'
import { reviewsAbout, type ReviewSketch } from '../demo/goodsReviews.ts'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import { findGoods, type Goods } from '../subjects/goods.ts'
import { fullSpec } from '../subjects/orderDetails.ts'
import { allOrders } from '../subjects/orders.ts'
import { brief, personById } from '../subjects/people.ts'
import { readableFor } from '../subjects/privacy.ts'
import { timeOnWire } from '../common/time.ts'
import { kept } from '../common/world.ts'

interface Review extends Omit<ReviewSketch, 'daysAgo'> {
  id: number
  goodsId: number
  time: number
  remove: () => void
}

/** What people beyond this small world's orders wrote. */
function demoReviews(goods: Goods) {
  // Ids follow the product: goods 12 at place 3 gives 12 * 100 + 3 = 1203. They are set once, so
  // removing one review does not renumber the rest.
  const reviews = reviewsAbout(goods).map(({ daysAgo, ...sketch }, place): Review => {
    const review = {
      ...sketch,
      id: goods.id * 100 + place,
      goodsId: goods.id,
      time: Date.now() - daysAgo * aDay,
      // Splices the very array that the map holds; a filtered copy would leave the review in the
      // list.
      remove: () => void reviews.splice(reviews.indexOf(review), 1),
    }
    return review
  })
  return reviews
}

const demoReviewsOf = kept(() => new Map<Goods, Review[]>())

const goodsReviews: Area = (world) => {
  function written(goods: Goods) {
    const all = demoReviewsOf(world)
    const reviews = all.get(goods) ?? demoReviews(goods)
    all.set(goods, reviews)
    return reviews
  }

  /** Those of the orders placed here. */
  const ordered = () =>
    allOrders(world).flatMap((order) =>
      order.reviews.map((review): Review => ({
        ...review,
        id: order.id * 100 + order.lines.indexOf(review.line),
        goodsId: review.line.goodsId,
        author: order.buyer,
        bought: fullSpec({ ...review.line, free: 0 }),
        // Compares with the stored review, not with the converted one, which is a new object each
        // time.
        remove: () => (order.reviews = order.reviews.filter((each) => each !== review)),
      })),
    )

  // The spread makes a new array, so sorting newest first leaves the kept demo reviews in their
  // order.
  const reviewsOf = (goods: Goods) =>
    [...ordered().filter(({ goodsId }) => goodsId === goods.id), ...written(goods)].sort(
      (one, other) => other.time - one.time,
    )

  return {
    '/goods/getGoodsAppraise'({ id, state, pageNo, pageSize }: SentBy<typeof getReviews>, me) {
      const goods = findGoods(world, id)
      // Filtering comes before paging, so hidden reviews leave no gaps in a page. A state other
      // than 0 asks for reviews with pictures.
      const all = readableFor(world, me, reviewsOf(goods)).filter(({ pictures }) => !Number(state) || pictures.length)
      const { rows, page } = paged(all, { pageNo, pageSize })
      const detail = rows.map((review): WireGoodsReview => {
        const author = personById(world, review.author)
        return {
          id: review.id,
          userId: author.id,
          userName: author.name,
          userMessage: brief(world, author.id),
          type: goods.shelf === 'service' ? 2 : 1,
          des: review.text,
          picture: review.pictures,
          score: review.score,
          suku: review.bought,
          crateTime: timeOnWire(review.time),
        }
      })
      return { detail, page }
    },

    '/goods/editGoodsAppraise': forSignedIn(({ id }: SentBy<typeof deleteGoodsReview>, me) => {
      // Demo reviews are found here once their product's list has been asked for, since that is
      // what creates them.
      const known = [...ordered(), ...[...demoReviewsOf(world).values()].flat()]
      const review = found(known.find((each) => each.id === Number(id)))
      if (review.author !== me.id) refuse('只能删除自己的评价')
      review.remove()
      return true
    }),
  }
}

export default goodsReviews
