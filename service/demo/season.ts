import { aDay, dateFields } from '@/common/dates'

/** The first and the last month in which something happens, as [11, 2] for the winter. */
export type Months = [from: number, to: number]

const isIn = ([from, to]: Months, month: number) =>
  from <= to ? month >= from && month <= to : month >= from || month <= to

/** The moment itself where it lies in its season; else one some days before the season last ended. */
export function inSeason(time: number, months: Months | undefined) {
  if (!months || isIn(months, dateFields(time).month)) return time
  let last = time
  while (!isIn(months, dateFields(last).month)) last -= aDay
  return last - 9 * aDay
}
