/*
 * Spreads a table of days and counts into past events, each with its time and a `happen` callback.
 * The person is looked up once and shared by them all. `redeem` isn't called while the list is
 * built, only when a caller runs `happen`.
 */
import { aMinute } from '@/common/dates'
import { found } from '../common/endpoint.ts'
import { inTurn } from '../common/inTurn.ts'
import { personById } from '../subjects/people.ts'
import { redeem } from '../subjects/redemptions.ts'
import { inDays } from '../common/time.ts'
import type { World } from '../common/world.ts'
import { demoDoctorId } from './doctors.ts'
import { demoPackages } from './packages.ts'
import type { PastEvent } from './past.ts'

/** Who redeems vouchers, and for which store. */
export const demoDoctor = { person: demoDoctorId, store: 3 }

/** Days ago, and how many came that day. */
const busyDays: [daysAgo: number, count: number][] = [
  [0, 1],
  [1, 3],
  [3, 2],
  [4, 1],
  [8, 4],
  [15, 2],
  [22, 3],
  [30, 5],
  [34, 4],
  [41, 3],
  [58, 2],
]

/** What his store has redeemed lately. */
export function redemptionEvents(world: World): PastEvent[] {
  const doctor = personById(world, demoDoctor.person)
  const packages = demoPackages().filter(({ store }) => store === demoDoctor.store)
  return busyDays.flatMap(([daysAgo, count]) =>
    Array.from({ length: count }, (_, place) => {
      const { name, whole } = inTurn(packages, daysAgo + place)
      // The first of a day lies 20 minutes before that day's moment and the next ones 95 minutes
      // earlier each: 20, 115, 210.
      const time = inDays(-daysAgo) - (place * 95 + 20) * aMinute
      return { time, happen: () => redeem(world, doctor, { store: demoDoctor.store, name, price: found(whole).price }) }
    }),
  )
}
