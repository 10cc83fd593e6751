import type { WireMemberDayGoods } from '@/api/memberDay'
import { type Area, paged } from '../endpoint.ts'
import { goodsOf, priceOf } from '../goods.ts'

/** Which goods the next, the present and the last member day have: each third of them in its turn. */
const periods = 3

const memberDay: Area = (world) => ({
  '/goods/getWenShop': ({ type, ...asked }) => {
    const reduced = goodsOf(world).filter(({ sort, variants }) => sort === 'petFood' && variants[0].units[0].oldPrice)
    const ofPeriod = reduced.filter((_, place) => place % periods === Number(type) % periods)
    return paged(ofPeriod, asked).rows.map((goods): WireMemberDayGoods => {
      const [variant] = goods.variants
      const [unit] = variant.units
      return {
        id: goods.id,
        picture: variant.pictures[0],
        name: goods.name,
        oldPrice: unit.oldPrice,
        newPrice: priceOf({ goods, unit }) / 100,
        saleNum: goods.sold,
      }
    })
  },
})

export default memberDay
