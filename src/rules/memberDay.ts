import { dateFields, dateOf } from '@/common/dates'

const wednesday = 3

function dayFrom(now: Date, days: number) {
  const { year, month, day } = dateFields(now)
  return dateOf(year, month, day + days)
}

/** Every Wednesday is member day. */
export function memberDayAt(now: Date) {
  const { weekday } = dateFields(now)
  const isToday = weekday === wednesday
  const next = dayFrom(now, (wednesday - weekday + 7) % 7 || 7)
  return {
    isToday,
    /** The next one that hasn't begun yet. */
    next,
    /** The end of today's, or the beginning of the next one. */
    turn: isToday ? dayFrom(now, 1) : next,
  }
}
