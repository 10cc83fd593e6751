import { aDay, dateFields, fullDate } from '@/common/dates'
import { yuan } from '@/rules/money'
import { memberFactor, monthlyCoupons, plans } from '../demo/membership.ts'
import { byItself } from '../common/byItself.ts'
import { found } from '../common/endpoint.ts'
import { notify } from './notices.ts'
import { grow, isMember } from './people.ts'
import { type Coupon, give, newCoupon, purseOf } from './purse.ts'
import { at, clock, dayEnd, inDays, timeOnWire } from '../common/time.ts'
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
  /** When he has joined, the last time that he wasn't a member. */
  since: 0,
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
  if (person.memberUntil < clock()) renewalOf(world, person).since = clock()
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

/** How long each can be used, from the day on which it is fetched. */
const daysToUse = { monthly: 30, bag: 90 }

const knownPresents = keptForEach((): Present[] => [])

const monthOf = (time: number) => fullDate(time).slice(0, 7)

/** What somebody has been given so far. Each month and each level bring something once. */
export function presentsOf(world: World, person: Person, kind: Present['kind']) {
  const presents = knownPresents(world, person)
  const add = (of: Present['of'], name: string) => {
    const coupon = postageCoupon(world, name, inDays(daysToUse[kind]))
    presents.push({ id: ++world.lastId, kind, of, coupon, isFetched: false })
  }
  const ofKind = () => presents.filter((present) => present.kind === kind)
  if (kind === 'bag') {
    for (let level = 1; level <= person.level; level++)
      if (!ofKind().some(({ of }) => of === level)) add(level, `Lv${level}福袋包邮券`)
    return ofKind()
  }
  const month = monthOf(Date.now())
  const first = isMember(person) ? monthOf(renewalOf(world, person).since) : month
  const latest = () => ofKind().findLast(({ of }) => of >= first)?.of
  // The first ones come at once, the next each month on the same day.
  const isTheirDay = !latest() || dateFields(Date.now()).day >= couponDay
  if (isMember(person) && isTheirDay && latest() !== month)
    for (let count = 0; count < monthlyCoupons.count; count++) add(month, monthlyCoupons.name)
  return ofKind().filter(({ of }) => of === latest())
}

export function fetchPresent(world: World, person: Person, id: unknown) {
  const present = found(knownPresents(world, person).find((each) => each.id === Number(id)))
  if (present.isFetched) return
  present.isFetched = true
  const { coupon, kind } = present
  coupon.ends = dayEnd(inDays(daysToUse[kind]))
  purseOf(world, person).coupons.push(coupon)
}
