/** A date, or a text of the service such as "2022-01-05 10:03:00", read in the phone's own time zone. */
export type DateInput = Date | string

export interface DateFields {
  year: number
  /** 1 to 12 */
  month: number
  day: number
  hour: number
  minute: number
  second: number
}

export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** Not every browser reads dashes before a time, or a month without a day. */
export const toDate = (date: DateInput) =>
  new Date(typeof date === 'string' ? date.replaceAll('-', '/').replace(/^\d+\/\d+$/, '$&/1') : date)

function read(date: DateInput) {
  const moment = toDate(date)
  moment.setMilliseconds(0)
  return moment
}

/** 28 to 31; months count from 1. */
export const daysInMonth = (year: number, month: number) => new Date(year, month, 0).getDate()

/** The parts of a date as numbers. */
export function dateFields(date: DateInput): DateFields {
  const moment = read(date)
  return {
    year: moment.getFullYear(),
    month: moment.getMonth() + 1,
    day: moment.getDate(),
    hour: moment.getHours(),
    minute: moment.getMinutes(),
    second: moment.getSeconds(),
  }
}

/** 2022-1-5 */
export function plainDate(date: DateInput) {
  const { year, month, day } = dateFields(date)
  return `${year}-${month}-${day}`
}

/** 2022-01-05 */
export function fullDate(date: DateInput) {
  const { year, month, day } = dateFields(date)
  return [year, twoDigits(month), twoDigits(day)].join('-')
}

/** The same day two years earlier, 2020-1-5. It goes by the numbers alone, so 29 February stays one. */
export function twoYearsBefore(date: DateInput) {
  const { year, month, day } = dateFields(date)
  return `${year - 2}-${month}-${day}`
}

/** 1月5日 08:03:07 */
export function dayAndTime(date: string) {
  const { month, day, hour, minute, second } = dateFields(date)
  return `${month}月${day}日 ${[hour, minute, second].map(twoDigits).join(':')}`
}

/** 2022.1.5 */
export function dotDate(date: DateInput) {
  return plainDate(date).replaceAll('-', '.')
}
