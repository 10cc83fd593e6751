import type { WireOrderPreview } from '@/api/checkout'
import type { WireOrderLine } from '@/api/orderLines'
import { fromCents } from '@/rules/money'
import { partOf } from '@/rules/prices'
import { couponOnWire, serviceCoupons } from './coupons.ts'
import { freeWayFrom } from '../demo/homeServices.ts'
import { countOf, refuse } from '../common/endpoint.ts'
import { findUnit, type Place } from './goods.ts'
import { factorOf } from './membership.ts'
import { cardFor } from './onceCards.ts'
import { ordersOf } from './orders.ts'
import { isMember } from './people.ts'
import { balanceOf } from './purse.ts'
import type { Person, World } from '../common/world.ts'

/** A service at home; everything else has a checkout of its own. */
export function findService(world: World, wanted: Pick<WireOrderLine, 'goodsId' | 'sukuId'>) {
  const place = findUnit(world, wanted)
  return place.goods.shelf === 'service' ? place : refuse('服务已下架')
}

/**
 * What somebody pays for a visit, before extras and the way. Whoever has a card for it pays with the card; else the best of
 * his coupons is taken off a member's price by itself, as none can be chosen.
 */
export function priceVisit(world: World, me: Person, place: Place, num: number) {
  const original = place.unit.price * num
  const card = cardFor(world, me, place, num)
  const price = card ? original : partOf(original, factorOf(world, me))
  const coupons = card ? [] : serviceCoupons(world, me, price)
  const off = card ? price : (coupons[0]?.off ?? 0)
  return {
    original,
    memberDiscount: original - price,
    card,
    coupons: coupons.map(({ coupon }) => coupon),
    total: price - off,
    /** Neither a card nor a coupon makes anybody pay for the way. */
    freeWayFrom: freeWayFrom - off,
  }
}

/** What a service costs this person and what he has to pay with, for the one line of a checkout. */
export function previewService(world: World, me: Person, line: WireOrderLine): Partial<WireOrderPreview> {
  const place = findService(world, line)
  const { goods, variant, unit } = place
  const num = countOf(line.num || 1)
  const visit = priceVisit(world, me, place, num)
  const { card } = visit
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
        price: fromCents(unit.price),
        orderType: 1,
        getPoint: 50,
        getPetFood: 10,
      },
    ],
    totalMoney: fromCents(visit.total),
    totalOriginalPrice: fromCents(visit.original),
    totalDiscountPrice: fromCents(visit.memberDiscount),
    discount: factorOf(world, me),
    isVip: isMember(me),
    freeMailMoney: fromCents(visit.freeWayFrom),
    userMoney: fromCents(balanceOf(world, me, 'money')),
    serviceCoupon: visit.coupons.map(couponOnWire),
    timeCard: card ? [{ id: card.id, balance: card.uses }] : [],
    ...(waiting && { orderEndTime: Math.floor((Date.now() - waiting.created) / 1000) }),
  }
}
