/*
 * Answers one request with the member day goods of a chosen period, each row with its usual price
 * and its member day price.
 */
import type { getMemberDayGoods, WireMemberDayGoods } from '@/api/memberDay'
import type { SentBy } from '@/common/ajax'
import { fromCents } from '@/rules/money'
import { type Area, found, paged } from '../common/endpoint.ts'
import { goodsOf, pictureOf, unitIn } from '../subjects/goods.ts'
import { carnivalPrice, memberDayGoods } from '../subjects/memberDay.ts'

/**
 * The order is that of the wire: `type` counts from 1, so 1 picks next, 2 present and 3 past.
 * Moving an entry changes what a `type` brings.
 */
const periods = [memberDayGoods.next, memberDayGoods.present, memberDayGoods.past]

const memberDay: Area = (world) => ({
  '/goods/getWenShop': ({ type, ...asked }: SentBy<typeof getMemberDayGoods>) =>
    paged(goodsOf(world).filter(found(periods[Number(type) - 1])), asked).rows.map((goods): WireMemberDayGoods => {
      const { variant, unit } = unitIn(goods)
      return {
        id: goods.id,
        picture: pictureOf(variant),
        name: goods.name,
        oldPrice: fromCents(unit.price),
        newPrice: fromCents(carnivalPrice(unit.price)),
        petPrice: unit.stamps,
        saleNum: goods.sold,
      }
    }),
})

export default memberDay
