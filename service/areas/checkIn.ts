import type { checkIn as askToCheckIn, getCheckedDays } from '@/api/checkIn'
import type { SentBy } from '@/common/ajax'
import { dateFields, plainDate } from '@/common/dates'
import { checkInRewards, makeUpCost } from '@/rules/cans'
import { type Area, forSignedIn } from '../common/endpoint.ts'
import { grow, isMember } from '../subjects/people.ts'
import { give, spend } from '../subjects/purse.ts'
import { inDays } from '../common/time.ts'
import { keptForEach } from '../common/world.ts'

const round = 30

/** The days count in rounds, so that there is always a reward ahead. */
const countOf = (checkedDays: Set<string>) => (checkedDays.size ? ((checkedDays.size - 1) % round) + 1 : 0)

/** Days with a check-in, as "2024-3-9". The first demo person has a few behind him. */
const checkedDaysOf = keptForEach(
  (person, { people }) =>
    new Set((person === people[0] ? [1, 2, 3, 5, 6, 9] : []).map((daysAgo) => plainDate(inDays(-daysAgo)))),
)

/** The checked days of a month, named as "2024-3". */
const daysIn = (month: string, checkedDays = new Set<string>()) =>
  [...checkedDays].filter((day) => day.startsWith(`${month}-`)).map((day) => ({ day: Number(day.split('-')[2]) }))

const checkIn: Area = (world) => ({
  '/appUser/getUserSingIn'(_, me) {
    const checkedDays = me && checkedDaysOf(world, me)
    return {
      count: checkedDays ? countOf(checkedDays) : 0,
      isSign: Number(!!checkedDays?.has(plainDate(Date.now()))),
      dayList: daysIn(plainDate(Date.now()).replace(/-\d+$/, ''), checkedDays),
    }
  },

  '/appUser/getUserSingInByMonth': ({ history }: SentBy<typeof getCheckedDays>, me) => ({
    date: daysIn(String(history).replace('.', '-'), me && checkedDaysOf(world, me)),
  }),

  /** Checks in today, or makes up an earlier day of this month for cans (`type` 1). */
  '/appUser/createSingIn': forSignedIn(({ day: missed, type }: SentBy<typeof askToCheckIn>, me) => {
    const today = dateFields(Date.now())
    const isMakeUp = type === 1
    const day = isMakeUp ? Number(missed) : today.day
    const isMissed = Number.isInteger(day) && day >= 1 && day < today.day
    const date = `${today.year}-${today.month}-${day}`
    const checkedDays = checkedDaysOf(world, me)
    if (checkedDays.has(date) || (isMakeUp && (!isMissed || me.cans < makeUpCost))) return { code: 201 }
    if (isMakeUp) spend(world, me, { cans: makeUpCost }, '补签')
    checkedDays.add(date)
    const { worth = 0 } = checkInRewards.find(({ days }) => days === countOf(checkedDays)) ?? {}
    const reward = worth * (isMember(me) ? 2 : 1)
    give(world, me, { cans: reward }, '签到奖励')
    grow(me, reward)
    return { code: 200 }
  }),
})

export default checkIn
