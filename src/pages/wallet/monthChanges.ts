import { computed } from 'vue'
import { whenStale } from '@/api/memory'
import { type Change, getMonthChanges, type LogOf } from '@/api/purse'
import { fullDate, plainDate } from '@/common/dates'
import { useMonthLog } from '@/common/monthLog'

/** One month of a balance's log. It opens on this month, with everything in it. */
export function useMonthChanges(of: LogOf, size = 10) {
  const log = useMonthLog(
    (page, choice) => getMonthChanges(of, { page, size, ...choice }),
    { time: plainDate(new Date()), menu: '全部' },
    { endless: true },
  )
  const month = computed({
    get: () => log.choice.value.time,
    // The service takes a day, whichever of the month.
    set: (time) => void log.choose({ time: fullDate(time) }),
  })
  const balance = computed(() => log.latest.value?.balance)
  // Who comes back finds what another phone has spent, and his place in the list.
  whenStale('money', log.list.refresh, { everyShow: true })
  return { ...log, month, balance }
}

/** What the changes come to, whichever way they go. */
export const sumOfChanges = (changes: Change[]) => Math.abs(changes.reduce((sum, { amount }) => sum + amount, 0))
