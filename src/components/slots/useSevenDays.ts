import { shallowRef } from 'vue'
import { type Day, dayAhead, sevenDaysFrom } from '@/rules/slots'

/** The seven days that something can be booked on, from today (0) or tomorrow (1) on, and the one that is shown. */
export function useSevenDays(first: 0 | 1) {
  const days = shallowRef<Day[]>([])
  const day = shallowRef(dayAhead(first))

  /** A page may lie open until another day. Tells whether the day shown can't be booked any more; the first one takes its place. */
  function renew() {
    const next = dayAhead(first)
    days.value = sevenDaysFrom(next)
    const same = days.value.find(({ date }) => date === day.value.date)
    day.value = same ?? next
    return !same
  }
  renew()

  return { days, day, renew }
}
