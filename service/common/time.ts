import { aDay, aMinute, dateFields, type DateInput, dateOf, fullDate, twoDigits } from '@/common/dates'

let past: number | undefined

/** What the service goes by. */
export const clock = () => past ?? Date.now()

/** Lets something happen as it did then: what a world begins with has come about by the rules that hold in it. */
export function at<Result>(time: number, happen: () => Result) {
  const before = past
  past = time
  try {
    return happen()
  } finally {
    past = before
  }
}

/** The moment so many days from now, or ago. */
export const inDays = (days: number) => clock() + days * aDay

/** When this day begins. */
export function dayStart(date: DateInput) {
  const { year, month, day } = dateFields(date)
  return dateOf(year, month, day).getTime()
}

/** When it ends: whoever has something until a date has it that whole day. */
export function dayEnd(date: DateInput) {
  const { year, month, day } = dateFields(date)
  return dateOf(year, month, day + 1).getTime() - 1
}

/** How many days are left until a date, whatever the clock says; less than 0 once it is over. */
export const daysUntil = (date: DateInput) => (dayStart(date) - dayStart(clock())) / aDay

export const isToday = (time: number) => daysUntil(time) === 0

/** Whether a day, as "2026-03-09", lies between two others. One that isn't named sets no end. */
export const isBetween = (day: string, { startTime, endTime }: { startTime?: string; endTime?: string }) =>
  (!startTime || day >= startTime) && (!endTime || day <= endTime)

/** "08:30" */
export function clockTime(time: number) {
  const { hour, minute } = dateFields(time)
  return `${twoDigits(hour)}:${twoDigits(minute)}`
}

/** "2026年3月9日" */
export function longDate(time: number) {
  const { year, month, day } = dateFields(time)
  return `${year}年${month}月${day}日`
}

/** A moment as people say it: "10分钟前", "昨天 08:30", "03-09 08:30". */
export function timeText(time: number) {
  const minutes = Math.floor((Date.now() - time) / aMinute)
  if (minutes < 1) return '刚刚'
  if (minutes < 60) return `${minutes}分钟前`
  const days = daysUntil(time)
  if (days === 0) return `${Math.floor(minutes / 60)}小时前`
  if (days === -1) return `昨天 ${clockTime(time)}`
  const isThisYear = dateFields(time).year === dateFields(Date.now()).year
  return isThisYear ? `${fullDate(time).slice(5)} ${clockTime(time)}` : fullDate(time)
}

/** A moment as most records carry it, "2026-03-09 08:30:00"; "" for what hasn't happened. */
export const timeOnWire = (time?: number) =>
  time ? `${fullDate(time)} ${clockTime(time)}:${twoDigits(dateFields(time).second)}` : ''
