import { aDay, dateFields, plainDate } from '@/common/dates'
import { codeOf, listOf, readRows } from '@/common/read'

/** What the service tells of one half hour: 0 free, 1 booked, anything else closed. */
export interface WireSlot {
  step: number
  isActive: number
}

/** The half hours that nobody can choose, by their numbers. */
export type TakenSlots = Map<number, 'booked' | 'closed'>

/** What a reply doesn't name is free. */
export const readTaken = (slots: WireSlot[]): TakenSlots =>
  new Map(
    readRows(listOf(slots), ({ step, isActive }) => [Number(step), codeOf(isActive)] as const)
      .filter(([, isActive]) => isActive)
      .map(([step, isActive]) => [step, isActive === 1 ? 'booked' : 'closed']),
  )

/** The thirty half hours of a day, from 9:00 to 23:30. Their numbers travel on orders. */
export const slots = Array.from({ length: 30 }, (_, index) => ({
  step: index + 1,
  startTime: `${9 + Math.floor(index / 2)}:${index % 2 ? '30' : '00'}`,
}))

export const slotGroups = [
  { name: '上午', slots: slots.slice(0, 7) },
  { name: '下午', slots: slots.slice(7, 18) },
  { name: '晚上', slots: slots.slice(18) },
]

const weekDays = ['星期天', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六']

/** Today (0) or another day from now on. */
export function dayAhead(ahead: number) {
  const date = new Date(Date.now() + ahead * aDay)
  const { month, day, weekday } = dateFields(date)
  return {
    ahead,
    label: `${month}月${day}日`,
    weekDay: weekDays[weekday],
    /** As it is sent: without leading zeros. */
    date: plainDate(date),
  }
}

export type Day = ReturnType<typeof dayAhead>

export const sevenDaysFrom = ({ ahead: first }: Day) => Array.from({ length: 7 }, (_, index) => dayAhead(first + index))
