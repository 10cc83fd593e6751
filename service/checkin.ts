/*
 * Keeps the days on which somebody signed in and pays cans for them. Reading only formats the set
 * of day names held by the person; signing in changes that set and the balance together, so the
 * next reading shows both.
 */
import dayjs from 'dayjs'
import { type Area, forMembers } from './endpoint.ts'
import type { Person } from './world.ts'

const makeUpCost = 5
const rewards: Record<number, number> = { 7: 5, 15: 15, 30: 30 }

const dayName = (day: dayjs.Dayjs) => day.format('YYYY-M-D')

/** The signed days of a month, named as "2024-3". */
const daysIn = (month: string, person?: Person) =>
  [...(person?.signedDays ?? [])]
    .filter((day) => day.startsWith(`${month}-`))
    .map((day) => ({ day: Number(day.split('-')[2]) }))

export const checkIn: Area = () => ({
  '/appUser/getUserSingIn': (_, me) => ({
    count: me?.signedDays.size ?? 0,
    isSign: Number(!!me?.signedDays.has(dayName(dayjs()))),
    dayList: daysIn(dayjs().format('YYYY-M'), me),
  }),

  '/appUser/getUserSingInByMonth': ({ history }, me) => ({ date: daysIn(String(history).replace('.', '-'), me) }),

  /** Signs in today, or makes up an earlier day of this month for cans (`type` 1). */
  '/appUser/createSingIn': forMembers(({ day, type }, me) => {
    const today = dayjs()
    const isMakeUp = type === 1
    const signed = dayName(isMakeUp ? today.date(day) : today)
    // On the 9th, days 1 to 8 can be made up, on the 1st none; the negated range refuses NaN too.
    if (me.signedDays.has(signed) || (isMakeUp && (!(day >= 1 && day < today.date()) || me.cans < makeUpCost))) {
      return { code: 201 }
    }
    if (isMakeUp) me.cans -= makeUpCost
    me.signedDays.add(signed)
    // The size already includes this day, made up or not: a member's seventh pays 5 * 2 = 10.
    me.cans += (rewards[me.signedDays.size] ?? 0) * (me.isMember ? 2 : 1)
    return { code: 200 }
  }),
})
