/*
 * Sells memberships and once cards, tells and ends renewals, and hands out members' presents. A
 * plan is paid from the stored balance, through a payment that is created first, or by a purchase
 * in the phone's store. All three ways lead to joinMembers, and the last two ask it for a
 * membership that renews. The handlers keep nothing themselves: what changes lies in the world and
 * in the person.
 */
import type { claimPresent, endRenewal, getPresents, Plan, WirePlan, WirePresent, WireRenewal } from '@/api/membership'
import type { reportApplePurchase } from '@/api/payments'
import type { SentBy } from '@/common/ajax'
import { fromCents } from '@/rules/money'
import { couponPicture } from '../subjects/coupons.ts'
import { plans } from '../demo/membership.ts'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { fetchPresent, findPlan, joinMembers, type Present, presentsOf, renewalOf } from '../subjects/membership.ts'
import { findCard } from '../subjects/onceCards.ts'
import { createPayment, payFromBalance, takePurchase } from '../subjects/payments.ts'
import { isMember } from '../subjects/people.ts'
import { addToProfile } from '../subjects/profile.ts'
import { timeOnWire } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

// Others get an empty object, so vipTime is missing for them; null tells the person himself that
// no membership runs.
addToProfile((_, person, reader) =>
  person === reader ? { vipTime: isMember(person) ? timeOnWire(person.memberUntil) : null } : {},
)

const presentKinds: Record<number, Present['kind']> = { 1: 'bag', 2: 'monthly' }

/** Plans that the phone's own store sells are those of the app's page. */
const inApp = plans.filter(({ product }) => product)

/** A once card (`type` 1) or a membership (2). */
type Purchase = Pick<Plan, 'id'> & { type: number }

/** What the stored value pays, as far as it goes. */
function buy(world: World, me: Person, { id, type }: Purchase) {
  // Number() also takes a type sent as text. Whatever isn't 1 goes on as a membership.
  if (Number(type) === 1) {
    const { name, price, handOver } = findCard(world, me, id)
    return payFromBalance(world, me, { name, price }, handOver)
  }
  const plan = findPlan(id)
  // Joining is passed on as a function, as handOver is above, so that it is tied to the payment
  // and doesn't happen before it is tried.
  return payFromBalance(world, me, plan, () => joinMembers(world, me, plan, { renews: false }))
}

const membership: Area = (world) => ({
  '/vip/getVipList': (): WirePlan[] => plans.map(({ id, name, price }) => ({ id, name, price: fromCents(price) })),

  '/vip/buyVip': forSignedIn((body: Purchase, me) => buy(world, me, body)),

  '/vip/buyAppVip': forSignedIn(({ id }: Pick<Plan, 'id'>, me) => {
    // Searched in inApp and not in plans: a plan without a product gets code 201 here, though
    // buyVip may sell it.
    const plan = inApp.find((each) => each.id === Number(id))
    if (!plan) return { code: 201 }
    return createPayment(world, {
      title: `Lunoria ${plan.name}`,
      amount: plan.price,
      payer: me.id,
      // Left for the payment to call. The handler itself grants nothing, so an order that is never
      // paid leaves the person as he was.
      paid: () => joinMembers(world, me, plan, { renews: true }),
    })
  }),

  '/vip/buyAppAppleVip': forSignedIn(({ id }: SentBy<typeof reportApplePurchase>, me) => {
    const plan = found(inApp.find((each) => each.id === Number(id)))
    // Has to stand before joinMembers: if it throws, no membership is granted.
    takePurchase(world, me, found(plan.product))
    joinMembers(world, me, plan, { renews: true })
  }),

  /** What was paid for once ends by itself: it has no plan that could be renewed. */
  '/appUser/UserAppMembers': forSignedIn((_, me): Partial<WireRenewal> | null => {
    const { id, plan, isOn } = renewalOf(world, me)
    if (!isMember(me)) return null
    // endTime is cut to ten characters, the length of a date such as 2030-01-31. Without a plan,
    // name and price are left out altogether.
    return {
      id,
      automatic: Number(isOn),
      endTime: timeOnWire(me.memberUntil).slice(0, 10),
      ...(plan && { membersName: plan.name, price: fromCents(plan.price) }),
    }
  }),

  '/appUser/editUserAppMembers': forSignedIn(({ id }: SentBy<typeof endRenewal>, me) => {
    const renewal = renewalOf(world, me)
    if (Number(id) !== renewal.id) refuse('没有找到续费记录')
    // Switches off the renewal alone. memberUntil stays untouched, so the time already paid for
    // runs on.
    renewal.isOn = false
    return true
  }),

  '/user/getMyPresent': forSignedIn(({ type }: SentBy<typeof getPresents>, me) =>
    presentsOf(world, me, presentKinds[Number(type)] ?? refuse('参数错误')).map(
      ({ id, coupon, isFetched }): WirePresent => ({
        id,
        url: couponPicture(coupon),
        state: Number(isFetched),
      }),
    ),
  ),

  '/user/activePresent': forSignedIn(({ id }: SentBy<typeof claimPresent>, me) => fetchPresent(world, me, id)),
})

export default membership
