/*
 * Lists what is in a person's purse through a single endpoint, where the type in the request
 * chooses between coupons and once cards. Both come from purseOf; listOf splits them into usable
 * and not, and the row functions give them their wire names.
 */
import type { getUsableCoupons, WireCoupon } from '@/api/coupons'
import type { getOnceCards, WireOnceCard } from '@/api/onceCards'
import type { SentBy } from '@/common/ajax'
import { couponPicture } from '../subjects/coupons.ts'
import { type Area, forSignedIn } from '../common/endpoint.ts'
import { isInForce } from '../subjects/onceCards.ts'
import { type Coupon, type OnceCard, purseOf, usableCoupons } from '../subjects/purse.ts'
import { timeOnWire } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

const couponRow = (coupon: Coupon): WireCoupon => ({
  url: couponPicture(coupon),
  overTime: timeOnWire(coupon.ends),
  used: Number(coupon.used),
})

const cardRow = ({ id, goodsId, picture, name, description, uses, ends }: OnceCard): WireOnceCard => ({
  id,
  goodsId,
  mianPicture: picture,
  mainName: name,
  des: description,
  balance: uses,
  overTime: timeOnWire(ends),
})

/** `type` 0 coupons that can be used, 3 those that can't any more, 2 once cards: in force with `isDel` 1, else ended. */
function listOf(world: World, me: Person, body: SentBy<typeof getUsableCoupons | typeof getOnceCards>) {
  const type = Number(body.type)
  const { coupons, onceCards } = purseOf(world, me)
  // The coupons are compared by identity below, so usableCoupons has to hand out the very objects
  // of the purse; copies would all count as unusable.
  const usable = usableCoupons(world, me)
  if (type === 2) {
    // Requests for coupons have no isDel, hence the test for the field. Any value but 1 asks for
    // ended cards.
    const wantsUsable = 'isDel' in body && Number(body.isDel) === 1
    return onceCards.filter((card) => isInForce(card) === wantsUsable).map(cardRow)
  }
  // Type 0 keeps the usable coupons, and 3, like any other number that gets here, keeps the rest.
  // Each coupon thus falls on exactly one side.
  return coupons.filter((coupon) => usable.includes(coupon) === (type === 0)).map(couponRow)
}

const coupons: Area = (world) => ({
  '/user/getMyCoupon': forSignedIn((body: Parameters<typeof listOf>[2], me) => listOf(world, me, body)),
})

export default coupons
