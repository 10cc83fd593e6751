import dayjs from 'dayjs'
import type { WireCareRecord } from '@/api/careRecords'
import { careKind } from '@/rules/careKinds'
import { demoCareRecords } from './demo/careRecords.ts'
import { notify } from './notices.ts'
import type { KeptPet } from './pets.ts'
import { kept, type Person, type World } from './world.ts'

export interface KeptRecord extends WireCareRecord {
  id: number
}

const recordsByPet = kept(() => new Map<number, KeptRecord[]>())

/** Everything that was recorded for a pet, the latest first. */
export function recordsOf(world: World, pet: KeptPet) {
  const byPet = recordsByPet(world)
  const records = byPet.get(pet.id) ?? demoCareRecords(world, pet)
  byPet.set(pet.id, records)
  return records
}

/** The pet's one reminder for a kind stands on the latest record that has one, else on the latest of all. */
export const reminderOf = (records: KeptRecord[], type: number) => {
  const ofKind = records.filter((record) => record.type === type)
  return ofKind.find(({ remind }) => remind) ?? ofKind[0]
}

/**
 * The day on which something is due. It stays due until it has been recorded anew; what comes back is due again by then,
 * and isn't counted as missed twice.
 */
function dueDay(records: KeptRecord[], record: KeptRecord) {
  const { type, remindTime, repearRate } = record
  const first = dayjs((remindTime ?? '').slice(0, 10))
  const latest = records.find((each) => each.type === type)!
  const done = dayjs(latest.createTime)
  // The reminder of the latest record is about the next time, which may be on the same day.
  const next = latest === record && first.isSame(done) ? first : done.add(1, 'day')
  if (!repearRate) return first.isBefore(next) ? undefined : first
  const from = Math.max(next.diff(first, 'day'), dayjs().diff(first, 'day') - repearRate + 1, 0)
  return first.add(Math.ceil(from / repearRate) * repearRate, 'day')
}

const daysUntil = (time: dayjs.Dayjs) => time.startOf('day').diff(dayjs().startOf('day'), 'day')

function tellDue({ days, text }: { days: number; text: string }) {
  if (days < 0) return `${text} 已过${-days}天`
  return `${['今天', '明天', '后天'][days] ?? `${days}天后`} ${text}`
}

function nextBirthday({ birthTime }: KeptPet) {
  const birth = dayjs((birthTime ?? '').slice(0, 10))
  const thisYear = birth.year(dayjs().year())
  // The day of birth itself is no birthday yet.
  const next = daysUntil(thisYear) < 0 || !thisYear.isAfter(birth) ? thisYear.add(1, 'year') : thisYear
  return { days: daysUntil(next), text: `过${next.year() - birth.year()}岁生日` }
}

/** What "soon" means on a pet's card, in days. */
const soon = 30

/** What is due for a pet: the nearest in one line, how much of it soon, and how much today or since some days. */
export function dueFor(world: World, pet: KeptPet) {
  const records = recordsOf(world, pet)
  const reminders = [...new Set(records.map(({ type }) => type))].flatMap((type) => {
    const record = reminderOf(records, type)
    if (!record?.remind || !record.remindTime) return []
    const day = dueDay(records, record)
    return day ? [{ days: daysUntil(day), text: record.name || careKind(type).label! }] : []
  })
  const birthday = nextBirthday(pet)
  const all = [...reminders, birthday].sort((one, other) => one.days - other.days)
  return {
    event: tellDue(all[0] ?? birthday),
    eventCount: all.filter(({ days }) => days <= soon).length,
    notice: reminders.filter(({ days }) => days <= 0).length,
  }
}

/** The longest time that a timer can wait for. */
const longestWait = 2 ** 31 - 1

/** Leaves its owner a notice when the reminder of this record is due, as often as it comes back. */
export function scheduleReminder(world: World, owner: Person, pet: KeptPet, record: KeptRecord) {
  const { remindTime, repearRate } = record
  const first = dayjs((remindTime ?? '').replace(/\s+/, ' '))
  const passed = dayjs().diff(first, 'day', true)
  const next = repearRate && passed >= 0 ? first.add((Math.floor(passed / repearRate) + 1) * repearRate, 'day') : first
  const wait = next.diff(dayjs())
  if (!record.remind || !(wait > 0)) return

  const timer: unknown = setTimeout(
    () => {
      const isAsItWas = record.remindTime === remindTime && record.repearRate === repearRate
      if (!record.remind || !isAsItWas || !recordsOf(world, pet).includes(record)) return
      if (wait <= longestWait) {
        const what = record.name || careKind(record.type).label
        notify(world, {
          to: owner.id,
          kind: 3,
          title: `${pet.name}的${what}提醒`,
          content: '到时间啦，忙完记得记上一笔。',
        })
      }
      scheduleReminder(world, owner, pet, record)
    },
    Math.min(wait, longestWait),
  )
  // A reminder alone doesn't keep the service running.
  if (typeof timer === 'object') (timer as NodeJS.Timeout).unref()
}
