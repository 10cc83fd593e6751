/*
 * Builds a demo person's coupons, the members' ones before the general ones, with expiry counted
 * in days from the moment of the call.
 */
import { aDay } from '@/common/dates'
import { type Coupon, newCoupon } from '../subjects/purse.ts'
import type { Person, World } from '../common/world.ts'
import { isDemoPerson } from './people.ts'

/**
 * Worth is cents off (20_00 takes off 20 yuan) or a factor below 1; a negative daysLeft makes a
 * coupon already expired.
 */
const coupons: [kind: Coupon['kind'], name: string, worth: number, daysLeft: number, used?: boolean][] = [
  ['service', '上门服务立减20元', 20_00, 14],
  ['service', '上门洗护八八折', 0.88, -3],
  ['postage', '新人包邮券', 10_00, -30, true],
]
/** What members receive each month. */
const memberCoupons: typeof coupons = [
  ['postage', '会员包邮券', 10_00, 21],
  ['postage', '会员包邮券', 10_00, 52],
]

export function demoCoupons(person: Person, world: World): Coupon[] {
  if (!isDemoPerson(person)) return []
  return [...(person.memberUntil ? memberCoupons : []), ...coupons].map(
    ([kind, name, worth, daysLeft, used = false]) => ({
      ...newCoupon(world, { kind, name, worth }, Date.now() + daysLeft * aDay),
      used,
    }),
  )
}
