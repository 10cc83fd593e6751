import type { Reminder } from '@/api/careRecords'
import { repeats } from '@/rules/careKinds'

/** "每周提醒", or "2030-01-05 09 : 30 提醒" in two lines; nothing where nobody is reminded. */
export function tellReminder({ isOn, time, repeat }: Reminder) {
  if (!isOn) return ''
  const often = repeats.find(({ days }) => days === repeat)
  if (often) return `${often.name}提醒`
  return time && `${time.replace(' ', '\n').replace(':', ' : ')} 提醒`
}
