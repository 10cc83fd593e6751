import type { getGrainExchanges, getGrainGoods, WireGrainExchange } from '@/api/grain'
import type { SentBy } from '@/common/ajax'
import { grainExchanges, grainGoods } from '../demo/grain.ts'
import { isDemoPerson } from '../demo/people.ts'
import { type Area, forMembers, found, paged } from '../endpoint.ts'
import { timeOnWire } from '../time.ts'

const day = 86_400_000

const grain: Area = () => ({
  '/goods/getFoodShop': (asked: SentBy<typeof getGrainGoods>) => ({ goods: paged(grainGoods, asked).rows }),

  '/user/foodExchangeLog': forMembers((asked: SentBy<typeof getGrainExchanges>, me) => ({
    data: paged(isDemoPerson(me) ? grainExchanges : [], asked).rows.map(
      ([place, state, daysAgo]): WireGrainExchange => {
        const { name, picture, price } = found(grainGoods[place])
        return { name, picture, price, state, time: timeOnWire(Date.now() - daysAgo * day) }
      },
    ),
  })),
})

export default grain
