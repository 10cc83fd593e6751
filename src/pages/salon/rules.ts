import type { FestivalDay, FestivalMonth } from '@/api/festivals'

export const inPairs = <Row>(rows: Row[]) =>
  rows.flatMap((row, index) => (index % 2 ? [] : [rows.slice(index, index + 2)]))

/** The chips of a month: its days, then each festival without a fixed day by itself. */
export function festivalChips(months: FestivalMonth[], month: number): FestivalDay[] {
  const days = months.findLast((each) => each.month === month)?.days ?? []
  const open = days.filter(({ day }) => !day).flatMap(({ festivals }) => festivals)
  return [...days.filter(({ day }) => day), ...open.map((festival) => ({ day: '', festivals: [festival] }))]
}
