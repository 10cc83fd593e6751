import type { WireGoodsReview } from '@/api/goodsReviews'
import { picture } from '../demo/goods.ts'
import { opinions } from '../demo/shelves.ts'
import { type Area, forMembers, found, paged, refuse } from '../endpoint.ts'
import { findGoods, type Goods } from '../goods.ts'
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
/** Foods come before the things in the list of kinds. */
const lastFood = 5

/** What people beyond this small world's orders wrote; the first goods have the most. */
function demoReviews(world: World, goods: Goods) {
  const isFood = goods.kind > 0 && goods.kind <= lastFood
  const texts = opinions[goods.sort] ?? opinions[isFood ? 'food' : 'things']
  const reviews = Array.from({ length: 3 + ((goods.id * 13) % 22) }, (_, place): Review => {
    const seed = goods.id + place * 7
    const { name, units, pictures } = goods.variants[seed % goods.variants.length]
    const [text, score] = texts[(goods.id + place) % texts.length]
    const photos = [0, 1, 0, 3, 0, 4, 2, 0][seed % 8]
    return {
      id: goods.id * 100 + place,
      goodsId: goods.id,
      author: world.people[seed % 30].id,
      text,
      score,
      bought: `${name} ${units[seed % units.length].spec}`,
      pictures: Array.from({ length: photos }, (__, photo) =>
        photo ? picture(['cat-face', 'dog-face', 'package', 'house'][(seed + photo) % 4], seed + photo) : pictures[0],
      ),
      time: Date.now() - (place * 2.3 + (seed % 5) / 3 + 0.2) * day,
      remove: () =>
        reviews.splice(
          reviews.findIndex(({ id }) => id === goods.id * 100 + place),
          1,
        ),
    }
  })
  return reviews
}

const demoReviewsOf = kept(() => new Map<Goods, Review[]>())

const goodsReviews: Area = (world) => {
  function written(goods: Goods) {
    const all = demoReviewsOf(world)
    if (!all.has(goods)) all.set(goods, demoReviews(world, goods))
    return all.get(goods)!
  }

  /** Those of the orders placed here. */
  const ordered = () =>
    allOrders(world).flatMap((order) =>
      order.reviews.map((review, place): Review => ({
        ...review,
        id: order.id * 100 + place,
        goodsId: review.line.goodsId,
        author: order.buyer,
        bought: `${review.line.groupName} ${review.line.spec}`.trim(),
        remove: () => (order.reviews = order.reviews.filter((each) => each !== review)),
      })),
    )

  const reviewsOf = (goods: Goods) =>
    [...ordered().filter(({ goodsId }) => goodsId === goods.id), ...written(goods)].sort(
      (one, other) => other.time - one.time,
    )

  return {
    '/goods/getGoodsAppraise'({ id, state, pageNo, pageSize }, me) {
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

    '/goods/editGoodsAppraise': forMembers(({ id }, me) => {
      const known = [...ordered(), ...[...demoReviewsOf(world).values()].flat()]
      const review = found(known.find((each) => each.id === Number(id)))
      if (review.author !== me.id) refuse('只能删除自己的评价')
      review.remove()
      return true
    }),
  }
}

export default goodsReviews
