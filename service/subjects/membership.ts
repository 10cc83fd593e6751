import { aDay, dateFields, fullDate } from '@/common/dates'
import { yuan } from '@/rules/money'
import { memberFactor, monthlyCoupons, plans } from '../demo/membership.ts'
import { byItself } from '../common/byItself.ts'
import { found } from '../common/endpoint.ts'
import { notify } from './notices.ts'
import { grow, isMember } from './people.ts'
import { type Coupon, give, newCoupon, purseOf } from './purse.ts'
import { at, dayEnd, inDays, timeOnWire } from '../common/time.ts'
import { keptForEach, type Person, type World } from '../common/world.ts'

export const findPlan = (id: unknown) => found(plans.find((plan) => plan.id === Number(id)))

type Plan = ReturnType<typeof findPlan>

/**
 * What somebody's membership renews itself as, which is the one that he has last bought for that, and what it saves him.
 */
export const renewalOf = keptForEach((person) => ({
  id: person.id,
  plan: isMember(person) ? findPlan(23) : undefined,
  isOn: isMember(person),
  factor: memberFactor,
}))

/** What a person pays of a price. */
export const factorOf = (world: World, person?: Person) =>
  person && isMember(person) ? renewalOf(world, person).factor : 1

const postageCoupon = (world: World, name: string, lastDay: number) =>
  newCoupon(world, { kind: 'postage', name, worth: 10_00 }, lastDay)

/** Begins a membership, or makes it longer. */
export function joinMembers(world: World, person: Person, plan: Plan, { renews }: { renews: boolean }) {
  const renewal = renewalOf(world, person)
  // A small plan on top takes nothing away from a large one, and one that ends by itself doesn't end another's renewal.
  renewal.factor = Math.min(plan.factor, factorOf(world, person))
  if (renews) Object.assign(renewal, { plan, isOn: true })
  addPeriod(world, person, plan, '赠送')
}

/** Plays who takes the money for a membership that renews itself: always a day before it ends. */
export function renewMemberships(world: World) {
  for (const person of world.people) byItself(`membership of ${person.id}`, () => renew(world, person))
}

function renew(world: World, person: Person) {
  const renewal = renewalOf(world, person)
  const { plan } = renewal
  while (plan && renewal.isOn && Date.now() >= person.memberUntil - aDay) {
    renewal.factor = plan.factor
    at(person.memberUntil - aDay, () => {
      addPeriod(world, person, plan, '续费赠送')
      notify(world, {
        to: person.id,
        kind: 'service',
        title: `${plan.name}已自动续费${yuan(plan.price)}`,
        content: `会员有效期至${timeOnWire(person.memberUntil).slice(0, 10)}`,
      })
    })
  }
}

/** What comes with a plan is there at once. */
function addPeriod(world: World, person: Person, plan: Plan, occasion: string) {
  const { days, cans, postage } = plan
  const begins = Math.max(Date.now(), person.memberUntil)
  person.memberUntil = dayEnd(begins + days * aDay)
  give(world, person, { cans }, plan.name + occasion)
  grow(person, Math.floor(days / 30) * 100)
  const { coupons } = purseOf(world, person)
  for (let count = 0; count < postage; count++) coupons.push(postageCoupon(world, '会员包邮券', person.memberUntil))
}

/** A gift that waits for its owner to fetch it. */
export interface Present {
  id: number
  /** A coupon that members get each month, or the bag of a level. */
  kind: 'monthly' | 'bag'
  /** The month or the level that it belongs to. */
  of: string | number
  coupon: Coupon
  isFetched: boolean
}

/** Of each month. */
const couponDay = 15

const knownPresents = keptForEach((): Present[] => [])

/** What somebody has been given so far. Each month and each level bring something once. */
export function presentsOf(world: World, person: Person, kind: Present['kind']) {
  const presents = knownPresents(world, person)
  const add = (of: Present['of'], coupon: Coupon) =>
    presents.push({ id: ++world.lastId, kind, of, coupon, isFetched: false })
  const has = (of: Present['of']) => presents.some((present) => present.kind === kind && present.of === of)
  const month = fullDate(Date.now()).slice(0, 7)
  const ofKind = () => presents.filter((present) => present.kind === kind)
  // The first ones come at once, the next each month on the same day.
  const isTheirDay = !ofKind().length || dateFields(Date.now()).day >= couponDay
  if (kind === 'monthly' && isMember(person) && isTheirDay && !has(month))
    for (const name of monthlyCoupons) add(month, postageCoupon(world, name, inDays(30)))
  if (kind === 'bag')
    for (let level = 1; level <= person.level; level++)
      if (!has(level)) add(level, postageCoupon(world, `Lv${level}福袋包邮券`, inDays(90)))
  const latest = ofKind().at(-1)?.of
  return ofKind().filter(({ of }) => kind === 'bag' || of === latest)
}

export function fetchPresent(world: World, person: Person, id: unknown) {
  const present = found(knownPresents(world, person).find((each) => each.id === Number(id)))
  if (present.isFetched) return
  present.isFetched = true
  purseOf(world, person).coupons.push(present.coupon)
}
