import type { getSignedDays, signIn } from '@/api/checkIn'
import type { SentBy } from '@/common/ajax'
import { dateFields, plainDate } from '@/common/dates'
import { type Area, forMembers } from '../endpoint.ts'
import { grow, isMember } from '../people.ts'
import { give, spend } from '../purse.ts'
import { inDays } from '../time.ts'
import { keptForEach } from '../world.ts'

const makeUpCost = 5
/** After so many days: as many cans, and as many points. */
const rewards: Record<number, number> = { 7: 5, 15: 15, 30: 30 }
const round = 30

/** The days count in rounds, so that there is always a reward ahead. */
const countOf = (signedDays: Set<string>) => (signedDays.size ? ((signedDays.size - 1) % round) + 1 : 0)

/** Days with a sign-in, as "2024-3-9". The first demo person has a few behind him. */
const signedDaysOf = keptForEach(
  (person, { people }) =>
    new Set((person === people[0] ? [1, 2, 3, 5, 6, 9] : []).map((daysAgo) => plainDate(inDays(-daysAgo)))),
)

/** The signed days of a month, named as "2024-3". */
const daysIn = (month: string, signedDays = new Set<string>()) =>
  [...signedDays].filter((day) => day.startsWith(`${month}-`)).map((day) => ({ day: Number(day.split('-')[2]) }))

const checkIn: Area = (world) => ({
  '/appUser/getUserSingIn'(_, me) {
    const signedDays = me && signedDaysOf(world, me)
    return {
      count: signedDays ? countOf(signedDays) : 0,
      isSign: Number(!!signedDays?.has(plainDate(Date.now()))),
      dayList: daysIn(plainDate(Date.now()).replace(/-\d+$/, ''), signedDays),
    }
  },

  '/appUser/getUserSingInByMonth': ({ history }: SentBy<typeof getSignedDays>, me) => ({
    date: daysIn(String(history).replace('.', '-'), me && signedDaysOf(world, me)),
  }),

  /** Signs in today, or makes up an earlier day of this month for cans (`type` 1). */
  '/appUser/createSingIn': forMembers(({ day: wanted, type }: SentBy<typeof signIn>, me) => {
    const day = Number(wanted)
    const today = dateFields(Date.now())
    const isMakeUp = type === 1
    const signedDays = signedDaysOf(world, me)
    const signed = `${today.year}-${today.month}-${isMakeUp ? day : today.day}`
    if (
      signedDays.has(signed) ||
      (isMakeUp && (!(Number.isInteger(day) && day >= 1 && day < today.day) || me.cans < makeUpCost))
    ) {
      return { code: 201 }
    }
    if (isMakeUp) spend(world, me, { cans: makeUpCost }, '补签')
    signedDays.add(signed)
    const reward = (rewards[countOf(signedDays)] ?? 0) * (isMember(me) ? 2 : 1)
    give(world, me, { cans: reward }, '签到奖励')
    grow(me, reward)
    return { code: 200 }
  }),
})

export default checkIn
