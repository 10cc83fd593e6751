/*
 * Lists the goods that grain can be exchanged for, and a signed-in person's past exchanges, which
 * are filtered from the purse's movements and matched to demo goods by name.
 */
import type { getGrainExchanges, getGrainGoods, WireGrainExchange } from '@/api/grain'
import type { SentBy } from '@/common/ajax'
import { grainExchanges, grainGoods } from '../demo/grain.ts'
import { type Area, forSignedIn, found, paged } from '../common/endpoint.ts'
import { purseOf } from '../subjects/purse.ts'
import { timeOnWire } from '../common/time.ts'

const grain: Area = (world) => ({
  '/goods/getFoodShop': (asked: SentBy<typeof getGrainGoods>) => ({ goods: paged(grainGoods, asked).rows }),

  '/user/foodExchangeLog': forSignedIn((asked: SentBy<typeof getGrainExchanges>, me) => ({
    data: paged(
      purseOf(world, me).movements.filter(({ kind }) => kind === 'exchange'),
      asked,
    ).rows.map(({ name, time }): WireGrainExchange => {
      const { picture, price } = found(grainGoods.find((goods) => goods.name === name))
      // A demo exchange refers to its goods by index in grainGoods; the entry whose index leads to
      // this name supplies the state.
      const [, state] = found(grainExchanges.find(([place]) => grainGoods[place]?.name === name))
      return { name, picture, price, state, time: timeOnWire(time) }
    }),
  })),
})

export default grain
