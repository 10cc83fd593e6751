import { fullDate } from '@/common/dates'
import { paged } from './endpoint.ts'
import type { Movement } from '../subjects/purse.ts'
import { clockTime } from './time.ts'

/** As the logs write a moment: "03月09日 08:30". */
export const logTime = (time: number) => `${fullDate(time).slice(5).replace('-', '月')}日 ${clockTime(time)}`

/** The month that somebody asks for by a date, "2026-3-9" or "2026-03"; "" for all of them. */
export function monthOf(asked: unknown) {
  const [, year, month] = /^(\d{4})-(\d{1,2})/.exec(String(asked ?? '')) ?? []
  return year && month ? `${year}-${month.padStart(2, '0')}` : ''
}

/** In the order of their first members. */
export function groupBy<Row>(rows: Row[], read: (row: Row) => string) {
  const groups = new Map<string, Row[]>()
  for (const row of rows) groups.set(read(row), [...(groups.get(read(row)) ?? []), row])
  return groups
}

const monthOfMoment = (time: number) => fullDate(time).slice(0, 7)

export const isInMonth = (month: string, { time }: Movement) => !month || monthOfMoment(time) === month

const sum = (movements: Movement[], sign: number) =>
  movements.reduce((all, { amount }) => all + Math.max(0, amount * sign), 0)

/** Which way the asked changes go: 0 both, 1 gains, 2 spendings. */
const directions = [() => true, ({ amount }: Movement) => amount > 0, ({ amount }: Movement) => amount < 0]

/** One page of a balance's history, month by month. The sums are those of the whole month, whatever the page holds of it. */
export function monthsOf<Row extends Movement>(
  movements: Row[],
  { direction, time, ...asked }: { direction: number; time: unknown; pageNo: unknown; pageSize: unknown },
) {
  const month = monthOf(time)
  const wanted = movements.filter((movement) => isInMonth(month, movement) && directions[direction]?.(movement))
  const { rows, page } = paged(wanted, asked)
  const months = groupBy(rows, ({ time }) => monthOfMoment(time))
  return {
    page,
    months: [...months].map(([key, rows]) => {
      const whole = movements.filter((movement) => isInMonth(key, movement))
      return { key, month: Number(key.slice(5)), gained: sum(whole, 1), spent: sum(whole, -1), rows }
    }),
  }
}
