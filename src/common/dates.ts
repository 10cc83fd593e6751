/** A date, or a text of the service such as "2022-01-05 10:03:00", read in the phone's own time zone. */
export type DateInput = Date | string

export interface DateFields {
  year: number
  /** 1 to 12 */
  mouth: number
  day: number
  hours: number
  min: number
  sec: number
}

const nothingLeft = { day: '00', hou: '00', min: '00', sec: '00' }

export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** Not every browser reads dashes before a time. */
export const toDate = (date: DateInput) => new Date(typeof date === 'string' ? date.replaceAll('-', '/') : date)

function read(date: DateInput) {
  const moment = toDate(date)
  moment.setMilliseconds(0)
  return moment
}

/** 28 to 31; months count from 1. */
export const daysInMonth = (year: number, month: number) => new Date(year, month, 0).getDate()

/** The parts of a date as numbers. */
export function backTime(date: DateInput): DateFields {
  const moment = read(date)
  return {
    year: moment.getFullYear(),
    mouth: moment.getMonth() + 1,
    day: moment.getDate(),
    hours: moment.getHours(),
    min: moment.getMinutes(),
    sec: moment.getSeconds(),
  }
}

/** 2022-1-5 */
export function startTime(date: DateInput) {
  const { year, mouth, day } = backTime(date)
  return `${year}-${mouth}-${day}`
}

/** 2022-01-05 */
export function endTime(date: DateInput) {
  const { year, mouth, day } = backTime(date)
  return [year, twoDigits(mouth), twoDigits(day)].join('-')
}

/** The same day two years earlier, 2020-1-5. It goes by the numbers alone, so 29 February stays one. */
export function lastSecondYear(date: DateInput) {
  const { year, mouth, day } = backTime(date)
  return `${year - 2}-${mouth}-${day}`
}

/** 1月5日 08:03:07 */
export function monthTime(date: string) {
  const { mouth, day, hours, min, sec } = backTime(date)
  return `${mouth}月${day}日 ${[hours, min, sec].map(twoDigits).join(':')}`
}

/** 2022.1.5 */
export function dotDate(date: DateInput) {
  return startTime(date).replaceAll('-', '.')
}

/** The time left until a date. */
export function countdown(date: DateInput) {
  const left = read(date).getTime() - Date.now()
  if (left < 0) return nothingLeft
  const seconds = Math.floor(left / 1000)
  const short = (value: number) => (value < 10 ? twoDigits(value) : value)
  return {
    day: Math.floor(seconds / 86400),
    hou: short(Math.floor(seconds / 3600) % 24),
    min: short(Math.floor(seconds / 60) % 60),
    sec: short(seconds % 60),
  }
}
