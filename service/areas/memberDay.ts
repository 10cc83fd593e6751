import type { getMemberDayGoods, WireMemberDayGoods } from '@/api/memberDay'
import type { SentBy } from '@/common/ajax'
import { type Area, found, paged } from '../endpoint.ts'
import { findUnit, goodsOf, priceOf } from '../goods.ts'

/** Which goods the next, the present and the last member day have: each third of them in its turn. */
const periods = 3

const memberDay: Area = (world) => ({
  '/goods/getWenShop': ({ type, ...asked }: SentBy<typeof getMemberDayGoods>) => {
    const reduced = goodsOf(world)
      .filter(({ sort }) => sort === 'petFood')
      .map(({ id }) => findUnit(world, { goodsId: id }))
      .filter(({ unit }) => unit.oldPrice)
    const ofPeriod = reduced.filter((_, place) => place % periods === Number(type) % periods)
    return paged(ofPeriod, asked).rows.map(({ goods, variant, unit }): WireMemberDayGoods => ({
      id: goods.id,
      picture: found(variant.pictures[0]),
      name: goods.name,
      oldPrice: unit.oldPrice,
      newPrice: priceOf({ goods, unit }) / 100,
      petPrice: unit.stamps,
      saleNum: goods.sold,
    }))
  },
})

export default memberDay
