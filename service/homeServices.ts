import type { WireOrderPreview } from '@/api/checkout'
import type { WireOrderLine } from '@/api/orderLines'
import { toCents } from '@/rules/money'
import { partOf } from '@/rules/prices'
import { countOf, refuse } from './endpoint.ts'
import { findUnit } from './goods.ts'
import { factorOf } from './membership.ts'
import { cardFor } from './onceCards.ts'
import { ordersOf } from './orders.ts'
import { isMember } from './people.ts'
import { balanceOf, cents } from './purse.ts'
import type { Person, World } from './world.ts'

/** Up to this total, who is no member pays for the way. */
export const freeWayFrom = 99

/** A service at home; everything else has a checkout of its own. */
export function findService(world: World, wanted: Pick<WireOrderLine, 'goodsId' | 'sukuId'>) {
  const place = findUnit(world, wanted)
  return place.goods.sort === 'service' ? place : refuse('服务已下架')
}

/** What a service costs this person and what he has to pay with, for the one line of a checkout. */
export function previewService(world: World, me: Person, line: WireOrderLine): Partial<WireOrderPreview> {
  const { goods, variant, unit } = findService(world, line)
  const num = countOf(line.num || 1)
  const factor = factorOf(world, me)
  const original = unit.price * num
  // Whoever has a card for it pays with the card.
  const card = cardFor(world, me, goods.id, num)
  const total = card ? 0 : partOf(toCents(original), factor) / 100
  const waiting = line.orderId && ordersOf(world, me).find(({ id }) => id === Number(line.orderId))
  return {
    data: [
      {
        goodsId: goods.id,
        tasteId: variant.id,
        sukuId: unit.id,
        goodsName: goods.name,
        goodsUrl: unit.picture,
        des: unit.spec,
        num,
        price: unit.price,
        orderType: 1,
        getPoint: 50,
        getPetFood: 10,
      },
    ],
    totalMoney: total,
    totalOriginalPrice: original,
    totalDiscountPrice: card ? 0 : cents(original - total),
    discount: factor,
    isVip: isMember(me),
    freeMailMoney: freeWayFrom,
    userMoney: balanceOf(world, me, 'money'),
    // None can be chosen at its checkout.
    serviceCoupon: [],
    timeCard: card ? [{ id: card.id, balance: card.uses }] : [],
    ...(waiting && { orderEndTime: Math.floor((Date.now() - waiting.created) / 1000) }),
  }
}
