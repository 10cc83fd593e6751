import { type Cents, fromCents, yuan } from '@/rules/money'
import { partOf } from '@/rules/prices'
import { type Coupon, usableCoupons } from './purse.ts'
import type { Person, World } from '../common/world.ts'

const uses = { postage: '线上商店兑换商品时可用', service: '仅限上门服务' }

function tellWorth({ kind, worth }: Coupon) {
  if (kind === 'postage') return '包邮'
  return worth < 1 ? `${Math.round(worth * 100) / 10}折` : yuan(worth, { short: true })
}

/** The picture of a coupon says what it is worth, and for what. */
export const couponPicture = (coupon: Coupon) =>
  `/content/coupons/${tellWorth(coupon)}_${coupon.name}_${uses[coupon.kind]}.png`

const offBy = ({ worth }: Coupon, price: Cents) => (worth < 1 ? price - partOf(price, worth) : Math.min(worth, price))

/** What a person's coupons take off a service at home, the best first: of equal ones that which ends first. */
export const serviceCoupons = (world: World, person: Person, price: Cents) =>
  usableCoupons(world, person, 'service')
    .map((coupon) => ({ coupon, off: offBy(coupon, price) }))
    .sort((one, other) => other.off - one.off || one.coupon.ends - other.coupon.ends)

/** A coupon as checkouts offer it. */
export const couponOnWire = ({ id, worth, name }: Coupon) => ({
  id,
  dikou: worth < 1 ? worth : fromCents(worth),
  remarks: name,
})
