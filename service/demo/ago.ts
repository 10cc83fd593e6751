import { aMinute, dateFields } from '@/common/dates'
import { dayStart } from '../common/time.ts'

const day = 24 * 60

/** So many minutes ago. Whatever is older than a day happened while people are awake, each thing at an hour of its own. */
export function ago(minutes: number, thing: number) {
  const now = dateFields(Date.now())
  const awake = 9 * 60 + ((thing * 197) % 720)
  const back = minutes < day ? 0 : (now.hour * 60 + now.minute - awake + day) % day
  return Date.now() - (minutes + back) * aMinute
}

/** Moves what would happen at night into its day, and keeps the order. */
export function byDay(time: number) {
  const midnight = dayStart(time)
  return midnight + 7 * 60 * aMinute + ((time - midnight) * 17) / 24
}
