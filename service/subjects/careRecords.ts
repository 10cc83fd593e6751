import type { WireCareRecord } from '@/api/careRecords'
import { aDay, dateFields, dateOf, daysInMonth, fullDate, toDate } from '@/common/dates'
import { careKind, careOption } from '@/rules/careKinds'
import { readPetKind } from '@/rules/pets'
import { byItself } from '../common/byItself.ts'
import { demoCareRecords } from '../demo/careRecords.ts'
import { notify } from './notices.ts'
import { hasPassedAway, type KeptPet, petsOf } from './pets.ts'
import { daysUntil, dayStart } from '../common/time.ts'
import { kept, type Person, type World } from '../common/world.ts'

export interface KeptRecord extends WireCareRecord {
  id: number
}

/** What is known of a record; the rest of it is empty. */
export type ToldRecord = Partial<WireCareRecord> & Pick<WireCareRecord, 'type' | 'createTime'> & { id?: number }

const recordsByPet = kept(() => new Map<number, KeptRecord[]>())

const newRecord = (world: World, pet: KeptPet, told: ToldRecord): KeptRecord => ({
  id: ++world.lastId,
  updateTime: '',
  recordTime: null,
  weight: '',
  costMoney: '',
  number: '',
  remake: '',
  image: null,
  remind: 0,
  remindTime: '',
  repearRate: 0,
  name: '',
  petId: pet.id,
  petType: Number(pet.petType),
  typeName: '',
  typeIndex: 0,
  images: [],
  delFlag: 1,
  ...told,
})

/** Everything that was recorded for a pet, the latest first. */
export function recordsOf(world: World, pet: KeptPet) {
  const byPet = recordsByPet(world)
  const records = byPet.get(pet.id) ?? demoCareRecords(pet).map((told) => newRecord(world, pet, told))
  byPet.set(pet.id, records)
  return records
}

/** Puts a record into its place among the others, the latest first. */
export function putRecord(records: KeptRecord[], record: KeptRecord) {
  const place = records.findIndex(({ createTime }) => createTime <= record.createTime)
  records.splice(place < 0 ? records.length : place, 0, record)
}

export const latestWeight = (records: KeptRecord[]) => records.find(({ type }) => careKind(type).fields.weight)

/** A new weight that its owner writes into a pet's profile is what it weighs today. */
export function noteWeight(world: World, pet: KeptPet, weight: KeptPet['weight']) {
  if (!Number(weight)) return
  const records = recordsOf(world, pet)
  const latest = latestWeight(records)
  if (latest && daysUntil(latest.createTime) === 0) latest.weight = weight
  else putRecord(records, newRecord(world, pet, { type: 3, createTime: fullDate(Date.now()), weight }))
}

/** What was chosen or typed in beyond a record's kind, such as one vaccine. Each has reminders of its own. */
const thingOf = ({ type, petType, typeIndex, name }: KeptRecord) =>
  name || careOption(careKind(type), readPetKind(petType), Number(typeIndex))

const isAgain = (record: KeptRecord) => (other: KeptRecord) =>
  other.type === record.type && thingOf(other) === thingOf(record)

const tellThing = (record: KeptRecord) => thingOf(record) || careKind(record.type).label!

/** A later record of the same thing takes the place of the reminder before it. */
export const reminds = (records: KeptRecord[], record: KeptRecord) =>
  records.filter(isAgain(record)).find(({ remind }) => remind) === record

/** Whoever turns off the reminder of this record doesn't get an earlier one of the same thing in its place. */
export function forgetEarlier(records: KeptRecord[], record: KeptRecord) {
  for (const earlier of records.slice(records.indexOf(record)).filter(isAgain(record))) earlier.remind = 0
}

/** The wire's times are "2030-01-05  09:00". */
const timeOf = (time?: string | null) => toDate((time ?? '').replace(/\s+/, ' ')).getTime()

/** A day of a month, or the last one where the month is shorter. */
const dayWithin = (year: number, month: number, day: number, hour?: number, minute?: number) =>
  dateOf(year, month, Math.min(day, daysInMonth(year, month)), hour, minute).getTime()

/** What comes back after so many days keeps its place in the calendar. */
const monthsIn = new Map([
  [30, 1],
  [365, 12],
])

/** Of a kind's reminders the one that is due next; where there is none, the latest record could have one. */
export function reminderOf(records: KeptRecord[], type: number) {
  const ofKind = records.filter((record) => record.type === type)
  const due = (record: KeptRecord) => dueIn(records, record) ?? Infinity
  return ofKind.filter((record) => reminds(records, record)).sort((one, other) => due(one) - due(other))[0] ?? ofKind[0]
}

/** When a reminder is due for the first time from this moment on; when it was due, if it doesn't come back. */
function nextTime({ remindTime, repearRate }: KeptRecord, from: number) {
  const first = timeOf(remindTime)
  const rhythm = Number(repearRate)
  if (!(rhythm >= 1)) return first
  const { year, month, day, hour, minute } = dateFields(first)
  const months = monthsIn.get(rhythm)
  const after = (times: number) =>
    months ? dayWithin(year, month + times * months, day, hour, minute) : first + times * rhythm * aDay
  // The longest month has 31 days.
  let times = Math.max(0, Math.floor((from - first) / aDay / (months ? rhythm + 1 : rhythm)))
  while (after(times) < from) times++
  return after(times)
}

/**
 * In how many days something is due. It stays due until it has been recorded anew; what comes back is due again by then,
 * and isn't counted as missed twice.
 */
function dueIn(records: KeptRecord[], record: KeptRecord) {
  const first = timeOf(record.remindTime)
  const latest = records.find(isAgain(record))!
  const comesBack = Number(record.repearRate) >= 1
  // The reminder of the latest record is about the next time, which may be on the same day.
  const isSameDay = latest === record && daysUntil(first) === daysUntil(latest.createTime)
  const isNext = isSameDay && (!comesBack || first > Date.now())
  const open = dayStart(latest.createTime) + (isNext ? 0 : aDay)
  if (!comesBack) return first < open ? undefined : daysUntil(first)
  let due = nextTime(record, open)
  for (let next = due; daysUntil(next) <= 0; next = nextTime(record, next + 1)) due = next
  return daysUntil(due)
}

function tellDue({ days, text }: { days: number; text: string }) {
  if (days < 0) return `${text} 已过${-days}天`
  return `${['今天', '明天', '后天'][days] ?? `${days}天后`} ${text}`
}

function nextBirthday({ birthTime }: KeptPet) {
  const birth = dateFields(timeOf(birthTime))
  const thisYear = dateFields(Date.now()).year
  /** Whoever was born on 29 February has the day before in other years. */
  const birthdayIn = (year: number) => daysUntil(dayWithin(year, birth.month, birth.day))
  // The day of birth itself is no birthday yet.
  const next = birthdayIn(thisYear) < 0 || thisYear <= birth.year ? thisYear + 1 : thisYear
  return { days: birthdayIn(next), text: `过${next - birth.year}岁生日` }
}

/** What "soon" means on a pet's card, in days. */
const soon = 30

/**
 * What is due for a pet: the nearest in one line, how much of it soon, and how much today or since some days. Nobody is
 * reminded of one that isn't there any more.
 */
export function dueFor(world: World, pet: KeptPet) {
  if (hasPassedAway(pet)) return { event: '', eventCount: 0, notice: 0 }
  const records = recordsOf(world, pet)
  const reminders = records.flatMap((record) => {
    const days = reminds(records, record) ? dueIn(records, record) : undefined
    return days === undefined ? [] : [{ days, text: tellThing(record) }]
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

/** What each record's reminder waits with. */
const timers = new WeakMap<KeptRecord, ReturnType<typeof setTimeout>>()

/** Leaves its owner a notice when the reminder of this record is due, as often as it comes back. */
export function scheduleReminder(world: World, owner: Person, pet: KeptPet, record: KeptRecord) {
  clearTimeout(timers.get(record))
  const wait = nextTime(record, Date.now() + 1) - Date.now()
  if (!record.remind || !(wait > 0)) return

  function remind() {
    const records = recordsOf(world, pet)
    if (!petsOf(world, owner).includes(pet) || !records.includes(record)) return
    if (!reminds(records, record)) return
    if (wait <= longestWait && !hasPassedAway(pet)) {
      notify(world, {
        to: owner.id,
        kind: 'service',
        title: `${pet.name}的${tellThing(record)}提醒`,
        content: '到时间啦，忙完记得记上一笔。',
      })
    }
    scheduleReminder(world, owner, pet, record)
  }
  const timer = setTimeout(() => byItself(`reminder ${record.id}`, remind), Math.min(wait, longestWait))
  timers.set(record, timer)
  // A reminder alone doesn't keep the service running.
  if (typeof timer === 'object') timer.unref()
}

/** The same for all that stands in the records already. */
export function scheduleReminders(world: World) {
  for (const owner of world.people)
    for (const pet of petsOf(world, owner))
      for (const record of recordsOf(world, pet)) scheduleReminder(world, owner, pet, record)
}
