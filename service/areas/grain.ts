import type { WireGrainExchange } from '@/api/grain'
import { grainExchanges, grainGoods } from '../demo/grain.ts'
import { isDemoPerson } from '../demo/people.ts'
import { type Area, forMembers, paged } from '../endpoint.ts'
import { timeOnWire } from '../time.ts'

const day = 86_400_000

const grain: Area = () => ({
  '/goods/getFoodShop': (asked) => ({ goods: paged(grainGoods, asked).rows }),

  '/user/foodExchangeLog': forMembers((asked, me) => ({
    data: paged(isDemoPerson(me) ? grainExchanges : [], asked).rows.map(
      ([place, state, daysAgo]): WireGrainExchange => {
        const { name, picture, price } = grainGoods[place]
        return { name, picture, price, state, time: timeOnWire(Date.now() - daysAgo * day) }
      },
    ),
  })),
})

export default grain
