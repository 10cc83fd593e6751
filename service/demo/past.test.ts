/*
 * Checks that the past which a new demo world starts with is consistent: balances are explained by
 * movements, paid orders and redemptions have theirs, and a pet's birth date agrees with its
 * listed age.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { expectExplained } from '@tests/trade'
import { found } from '../common/endpoint'
import { createService } from '../index'
import { costsOf } from '../subjects/orderAccounts'
import { allOrders } from '../subjects/orders'
import { firstPet } from '../subjects/pets'
import { purseOf } from '../subjects/purse'
import { redemptionsOf } from '../subjects/redemptions'
import { daysUntil } from '../common/time'
import { residents } from './residents'

// The first test replaces Date, which would otherwise stay replaced for the tests after it.
afterEach(() => void vi.useRealTimers())

test.each(['2026-03-01 00:10', '2026-06-15 09:00', '2026-12-31 23:50'])(
  'whoever starts the demo at %s finds every balance explained',
  (now) => {
    // The clock has to be set before createService, because the past is dated back from the
    // current time. Only Date is faked, so timers keep running.
    vi.useFakeTimers({ now: new Date(now), toFake: ['Date'] })
    const { world } = createService()
    for (const person of world.people) expectExplained(world, person)

    const [buyer] = world.people
    const { movements } = purseOf(world, buyer)
    for (const order of allOrders(world).filter(({ paidAt }) => paidAt))
      for (const [holding, amount] of Object.entries(costsOf(order)).filter(([, cost]) => cost))
        expect(movements).toContainEqual(expect.objectContaining({ holding, amount: -amount, time: order.paidAt }))

    // Movements of all people are pooled, since a redemption doesn't say here whose purse received
    // it.
    const earned = world.people.flatMap((person) => purseOf(world, person).movements)
    for (const { name, price, time } of redemptionsOf(world))
      expect(earned).toContainEqual(expect.objectContaining({ name, amount: price, time }))
  },
)

test('a pet that the past has needed is as old as it is said to be', () => {
  const { world } = createService()
  const { birthTime } = firstPet(world, world.people[0])
  expect(daysUntil(birthTime!)).toBe(-found(residents[0]?.pets[0]).days)
})
