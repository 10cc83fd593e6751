import dayjs from 'dayjs'
import { type Area, forMembers } from '../endpoint.ts'
import { give, spend } from '../purse.ts'
import { keptForEach } from '../world.ts'

const makeUpCost = 5
const rewards: Record<number, number> = { 7: 5, 15: 15, 30: 30 }

const dayName = (day: dayjs.Dayjs) => day.format('YYYY-M-D')

/** Days with a sign-in, as "2024-3-9". The first demo person has a few behind him. */
const signedDaysOf = keptForEach(
  (person, { people }) =>
    new Set(
      (person === people[0] ? [1, 2, 3, 5, 6, 9] : []).map((daysAgo) => dayName(dayjs().subtract(daysAgo, 'day'))),
    ),
)

/** The signed days of a month, named as "2024-3". */
const daysIn = (month: string, signedDays = new Set<string>()) =>
  [...signedDays].filter((day) => day.startsWith(`${month}-`)).map((day) => ({ day: Number(day.split('-')[2]) }))

const checkIn: Area = (world) => ({
  '/appUser/getUserSingIn'(_, me) {
    const signedDays = me && signedDaysOf(world, me)
    return {
      count: signedDays?.size ?? 0,
      isSign: Number(!!signedDays?.has(dayName(dayjs()))),
      dayList: daysIn(dayjs().format('YYYY-M'), signedDays),
    }
  },

  '/appUser/getUserSingInByMonth': ({ history }, me) => ({
    date: daysIn(String(history).replace('.', '-'), me && signedDaysOf(world, me)),
  }),

  /** Signs in today, or makes up an earlier day of this month for cans (`type` 1). */
  '/appUser/createSingIn': forMembers(({ day, type }, me) => {
    const today = dayjs()
    const isMakeUp = type === 1
    const signedDays = signedDaysOf(world, me)
    const signed = dayName(isMakeUp ? today.date(day) : today)
    if (signedDays.has(signed) || (isMakeUp && (!(day >= 1 && day < today.date()) || me.cans < makeUpCost))) {
      return { code: 201 }
    }
    if (isMakeUp) spend(world, me, { cans: makeUpCost }, '补签')
    signedDays.add(signed)
    give(world, me, { cans: (rewards[signedDays.size] ?? 0) * (me.isMember ? 2 : 1) }, '签到奖励')
    return { code: 200 }
  }),
})

export default checkIn
