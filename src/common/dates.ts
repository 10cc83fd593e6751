/** A moment, also as its milliseconds, or a text of the service such as "2022-01-05 10:03:00". All times mean China's. */
export type DateInput = Date | number | string

interface DateFields {
  year: number
  /** 1 to 12 */
  month: number
  day: number
  hour: number
  minute: number
  second: number
  /** 0 to 6, from Sunday on */
  weekday: number
}

/** In milliseconds. */
export const aMinute = 60_000
export const anHour = 60 * aMinute
export const aDay = 24 * anHour

/** How far China's clocks are ahead of UTC, all year. */
const ahead = 8 * anHour

export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** When this time begins in China. What is too much runs over: month 13 is the next January, day 0 the day before. */
export const dateOf = (year: number, month = 1, day = 1, hour = 0, minute = 0, second = 0) =>
  new Date(Date.UTC(year, month - 1, day, hour, minute, second) - ahead)

const written = /^(\d+)(?:[-/](\d+))?(?:[-/](\d+))?(?:[ T](\d+):(\d+)(?::(\d+)(?:\.\d+)?)?)?$/

/** What isn't written as a date gives an invalid one. */
export function toDate(date: DateInput) {
  if (typeof date !== 'string') return new Date(date)
  const parts = written.exec(date.trim())?.slice(1).filter(Boolean) ?? []
  const [year = NaN, month, day, hour, minute, second] = parts.map(Number)
  return dateOf(year, month, day, hour, minute, second)
}

/** 28 to 31; months count from 1. */
export const daysInMonth = (year: number, month: number) => new Date(year, month, 0).getDate()

/** The parts of a date as numbers. */
export function dateFields(date: DateInput): DateFields {
  const moment = new Date(toDate(date).getTime() + ahead)
  return {
    year: moment.getUTCFullYear(),
    month: moment.getUTCMonth() + 1,
    day: moment.getUTCDate(),
    hour: moment.getUTCHours(),
    minute: moment.getUTCMinutes(),
    second: moment.getUTCSeconds(),
    weekday: moment.getUTCDay(),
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

/** 1月5日 08:03:07 */
export function dayAndTime(date: string) {
  const { month, day, hour, minute, second } = dateFields(date)
  return `${month}月${day}日 ${[hour, minute, second].map(twoDigits).join(':')}`
}

/** 2022.1.5 */
export function dotDate(date: DateInput) {
  return plainDate(date).replaceAll('-', '.')
}
