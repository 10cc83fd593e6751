import { ajax } from '@/common/ajax'
import { listOrNone, numberOf, recordOf } from '@/common/read'
import { readAs } from '@/common/reply'

interface WireDay {
  /** The day of the month. */
  day: number
}

interface WireCheckIn {
  count: number
  isSign: number
  dayList: WireDay[]
}

interface CheckIn {
  /** The days that count toward the next rewards. */
  count: number
  isDoneToday: boolean
  /** The days of this month with a check-in. */
  days: number[]
}

const readDays = (days?: WireDay[]) => listOrNone(days).map(({ day }) => Number(day))

export const getCheckIn = () =>
  ajax.post('/appUser/getUserSingIn', {}, (wire: WireCheckIn): CheckIn => {
    const { count, isSign, dayList } = recordOf(wire)
    return { count: numberOf(count), isDoneToday: Number(isSign) === 1, days: readDays(dayList) }
  })

/** The days with a check-in of one month, as "2024.3". */
export const getCheckedDays = (history: string) =>
  ajax.post('/appUser/getUserSingInByMonth', { history }, ({ date }: { date: WireDay[] }) => readDays(date))

/** Checks in on this day of the month: today, or one that was missed, for cans. Tells whether the service agrees. */
export const checkIn = (day: number, { isMissed = false } = {}) =>
  ajax.post(
    '/appUser/createSingIn',
    { day, ...(isMissed && { type: 1 }) },
    (reply: { code: number }) => Number(recordOf(reply).code) === 200,
  )

/** After a lost answer. */
export const hasCheckedIn = (day: number) => readAs(getCheckIn(), ({ days }) => days.includes(day) || undefined)
