import type { deleteGoodsReview, getReviews, WireGoodsReview } from '@/api/goodsReviews'
import type { SentBy } from '@/common/ajax'
import { picture } from '../demo/goods.ts'
import { homeServices } from '../demo/homeServices.ts'
import { idOf } from '../demo/people.ts'
import { opinions } from '../demo/shelves.ts'
import { type Area, forMembers, found, paged, refuse } from '../endpoint.ts'
import { findGoods, type Goods } from '../goods.ts'
import { inTurn } from '../inTurn.ts'
import { fullSpec } from '../orderDetails.ts'
import { allOrders } from '../orders.ts'
import { brief, personById } from '../people.ts'
import { readableFor } from '../privacy.ts'
import { timeOnWire } from '../time.ts'
import { kept, type World } from '../world.ts'

interface Review {
  id: number
  goodsId: number
  author: number
  text: string
  score: number
  bought: string
  pictures: string[]
  time: number
  remove: () => void
}

const day = 86_400_000
/** What people write about, by the kinds of the store: dry food, snacks and cans, care, things, care. */
const subjects = ['food', 'food', 'treats', 'treats', 'treats', 'care', 'care', 'things', 'care'] as const

/** What people photograph, besides what they have bought. */
const scenes = ['cat-face', 'dog-face', 'package', 'house']

type Sketch = Omit<Review, 'id' | 'goodsId' | 'time' | 'remove'> & { daysAgo: number }

/** What people beyond this small world's orders wrote; the first goods have the most. */
function aboutGoods(world: World, goods: Goods) {
  const { sort } = goods
  const texts = opinions[sort === 'package' ? sort : (subjects[goods.kind - 1] ?? 'things')]
  return Array.from({ length: 3 + ((goods.id * 13) % 22) }, (_, place): Sketch => {
    const seed = goods.id + place * 7
    const { name, units, pictures } = inTurn(goods.variants, seed)
    const [text, score] = inTurn(texts, goods.id + place)
    const photos = [1, 2, 3].map((photo) => picture(inTurn(scenes, seed + photo), seed + photo))
    return {
      author: inTurn(world.people.slice(0, 30), seed).id,
      text,
      score,
      bought: `${name} ${inTurn(units, seed).spec}`,
      pictures: [...pictures.slice(0, 1), ...photos].slice(0, inTurn([0, 1, 0, 3, 0, 4, 2, 0], seed)),
      daysAgo: place * 2.3 + (seed % 5) / 3 + 0.2,
    }
  })
}

/** Each tells of a visit of his own, and nobody had all of them in one week. */
const aboutService = ({ id, name }: Goods) =>
  found(homeServices.find((service) => service.id === id)).reviews.map(
    ([author, unit, score, text, photo], place): Sketch => ({
      author: idOf(author),
      text,
      score,
      bought: `${name} ${unit}`,
      pictures: photo ? [`/content/pictures/${photo}.png`] : [],
      daysAgo: place * 11 + (id % 10) * 4 + 3.2,
    }),
  )

function demoReviews(world: World, goods: Goods) {
  const sketches = goods.sort === 'service' ? aboutService(goods) : aboutGoods(world, goods)
  const reviews = sketches.map(({ daysAgo, ...sketch }, place): Review => {
    const review = {
      ...sketch,
      id: goods.id * 100 + place,
      goodsId: goods.id,
      time: Date.now() - daysAgo * day,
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
    const reviews = all.get(goods) ?? demoReviews(world, goods)
    all.set(goods, reviews)
    return reviews
  }

  /** Those of the orders placed here. */
  const ordered = () =>
    allOrders(world).flatMap((order) =>
      order.reviews.map((review, place): Review => ({
        ...review,
        id: order.id * 100 + place,
        goodsId: review.line.goodsId,
        author: order.buyer,
        bought: fullSpec(review.line),
        remove: () => (order.reviews = order.reviews.filter((each) => each !== review)),
      })),
    )

  const reviewsOf = (goods: Goods) =>
    [...ordered().filter(({ goodsId }) => goodsId === goods.id), ...written(goods)].sort(
      (one, other) => other.time - one.time,
    )

  return {
    '/goods/getGoodsAppraise'({ id, state, pageNo, pageSize }: SentBy<typeof getReviews>, me) {
      const goods = findGoods(world, id)
      const all = readableFor(world, me, reviewsOf(goods)).filter(({ pictures }) => !Number(state) || pictures.length)
      const { rows, page } = paged(all, { pageNo, pageSize })
      const detail = rows.map((review): WireGoodsReview => {
        const author = personById(world, review.author)
        return {
          id: review.id,
          userId: author.id,
          userName: author.name,
          userMessage: brief(world, author.id),
          type: goods.sort === 'service' ? 2 : 1,
          des: review.text,
          picture: review.pictures,
          score: review.score,
          suku: review.bought,
          crateTime: timeOnWire(review.time),
        }
      })
      return { detail, page }
    },

    '/goods/editGoodsAppraise': forMembers(({ id }: SentBy<typeof deleteGoodsReview>, me) => {
      const known = [...ordered(), ...[...demoReviewsOf(world).values()].flat()]
      const review = found(known.find((each) => each.id === Number(id)))
      if (review.author !== me.id) refuse('只能删除自己的评价')
      review.remove()
      return true
    }),
  }
}

export default goodsReviews
