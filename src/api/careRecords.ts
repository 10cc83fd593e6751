import { ajax } from '@/common/ajax'
import { allUncountedPages } from '@/common/allPages'
import { fullDate } from '@/common/dates'
import { givenIn } from '@/common/givenIn'
import type { Id } from '@/common/id'
import type { MonthGroup } from '@/common/monthGroups'
import {
  dayOf,
  isYes,
  listOf,
  listOrNone,
  type ListPage,
  numberOf,
  readRows,
  recordOf,
  Refused,
  textOf,
} from '@/common/read'
import { answered, askOn, ifGone, readAs } from '@/common/reply'
import { like, newIn } from '@/common/traces'
import { type CareKind, careKind } from '@/rules/careKinds'
import { type Cents, toCents } from '@/rules/money'
import { type PetKind, petKindNumber, readPetKind } from '@/rules/pets'
import { findDeleted, isDeleted, latest, noteChange, noteDeleted, noteRecord } from './memory'
import { notePet, readLooks, type WirePet } from './pets'

interface WireReminder {
  /** 1 on, 0 off. */
  remind: number
  /** "2030-01-05  08:30", with two blanks. */
  remindTime: string | null
  /** 0 never, else in days: 1, 7, 30 or 365. */
  repearRate: number | null
}

export interface WireCareRecord extends WireReminder {
  /** Null until the service has stored the record. */
  id: number | null
  /** The record's day. */
  createTime: string
  /** The number of its kind. */
  type: number
  weight: string | number | null
  costMoney: string | number | null
  number: string | number | null
  /** The remark. */
  remake: string | null
  name: string | null
  petId: number
  petType: number
  /** The place of the chosen option in its kind's list, from 1 on; 0 for none. */
  typeIndex: number | null
  /** The label of its kind. */
  message?: string
  images: string[] | null
  /** 2 deletes the record when it is saved. */
  delFlag: number
  updateTime: string
  recordTime: null
  image: null
  typeName: string
}

/** Among others of its kind, a record doesn't tell what its pet is. */
type ListedRecord = Omit<WireCareRecord, 'petType'> & { petType?: number }

export interface Reminder {
  isOn: boolean
  /** "2030-01-05 08:30", or "". */
  time: string
  /** In days; 0 where it doesn't come back. */
  repeat: number
}

/** Something that was done for a pet, or that was measured. */
export interface CareRecord {
  /** Missing until the service has stored the record. */
  id?: number
  kind: CareKind
  petId: number
  petKind: PetKind
  /** YYYY-MM-DD; today goes out without leading zeros. */
  date: string
  name: string
  /** The place of the chosen option in its kind's list, from 1 on; 0 for none. */
  option: number
  // As typed, or "".
  weight: string
  count: string
  cost: string
  remark: string
  photos: string[]
  reminder: Reminder
}

const readReminder = ({ remind, remindTime, repearRate }: WireReminder): Reminder => ({
  isOn: isYes(remind),
  time: textOf(remindTime).replace(/\s+/, ' '),
  repeat: numberOf(repearRate),
})

const writeReminder = ({ isOn, time, repeat }: Reminder): WireReminder => ({
  remind: Number(isOn),
  remindTime: time && time.replace(' ', '  '),
  repearRate: repeat,
})

const recordThing = (id: Id) => ({ kind: 'care record', id })

/** The record as it has been changed since it was loaded. */
export const latestRecord = (record: CareRecord) => latest(recordThing(record.id!), record)

function readCareRecord(wire: ListedRecord): CareRecord {
  const stored = recordOf(wire, 'id', 'type')
  const kind = careKind(stored.type)
  // Whoever left the cost out has it stored as 0, which would stand before what he types in later.
  const hasCost = kind.fields.cost === 'needed' || Number(wire.costMoney)
  return noteRecord(recordThing(stored.id), {
    id: stored.id,
    kind,
    petId: wire.petId,
    petKind: readPetKind(textOf(wire.petType)),
    date: dayOf(wire.createTime),
    name: textOf(wire.name),
    option: numberOf(wire.typeIndex),
    weight: textOf(wire.weight),
    count: textOf(wire.number),
    cost: hasCost ? textOf(wire.costMoney) : '',
    remark: textOf(wire.remake),
    photos: listOrNone(wire.images),
    reminder: readReminder(wire),
  })
}

const writeCareRecord = (record: Partial<CareRecord>) =>
  givenIn({
    createTime: record.date,
    name: record.name,
    typeIndex: record.option,
    weight: record.weight,
    number: record.count,
    costMoney: record.cost,
    remake: record.remark,
    images: record.photos,
    ...(record.reminder && writeReminder(record.reminder)),
  })

/** Creates a record without an id, replaces it, or deletes it. */
const sendCareRecord = <Answer = unknown>(record: Partial<WireCareRecord>, read?: () => Answer) =>
  ajax.post('/appPet/editAppPetLog', record, read)

const saveWireRecord = (record: Partial<WireCareRecord>, accepted?: () => unknown) =>
  sendCareRecord(
    {
      ...record,
      // A time is nothing without its reminder.
      remindTime: record.remind ? record.remindTime : '',
      // These have no meaning here.
      updateTime: '',
      recordTime: null,
      image: null,
      typeName: '',
      delFlag: 1,
    },
    accepted,
  )

export const addCareRecord = (record: CareRecord) =>
  saveWireRecord({
    id: null,
    type: record.kind.number,
    message: record.kind.label,
    petId: record.petId,
    petType: petKindNumber(record.petKind),
    ...writeCareRecord(record),
  })

export const getStoredRecord = (id: Id) =>
  ajax.post('/appPet/getAppPetLog', { id }, (wire: WireCareRecord) => recordOf(wire, 'id', 'type'))

export const getCareRecord = (id: Id) => readAs(getStoredRecord(id), readCareRecord)

/** Where a new record is found whose answer was lost. Days are written in two ways. */
export const newRecord = (record: CareRecord) => {
  const isAlike = like(record, 'name', 'option', 'weight', 'count', 'cost', 'remark')
  const day = fullDate(record.date)
  return newIn(
    () => getAllRecordsOfKind(record.petId, record.kind),
    (stored) => isAlike(stored) && fullDate(stored.date) === day,
  )
}

/** Everything else stays as it is by now. What was deleted on another phone is kept by whoever still writes in it. */
export const changeCareRecord = (record: CareRecord, changes: Partial<CareRecord>) =>
  askOn(
    getStoredRecord(record.id!),
    (newest) =>
      saveWireRecord({ ...newest, message: record.kind.label, ...writeCareRecord(changes) }, () =>
        noteChange(recordThing(newest.id), changes),
      ),
    ifGone(
      () => findDeletedRecord(record),
      () => addCareRecord({ ...record, ...changes }),
    ),
  )

/** Lists leave it out from now on. */
export const deleteCareRecord = (id: number) =>
  askOn(getStoredRecord(id), (newest) => sendCareRecord({ ...newest, delFlag: 2 }, () => noteDeleted(recordThing(id))))

/** Whether it has been deleted, by whichever phone. */
export const findDeletedRecord = ({ id, petId, kind }: Pick<CareRecord, 'id' | 'petId' | 'kind'>) =>
  findDeleted(recordThing(id!), getAllRecordsOfKind(petId, kind))

export const isRecordDeleted = ({ id }: { id?: number }) => id !== undefined && isDeleted(recordThing(id))

/** A record as the pet's timeline tells it. */
export interface TimelineEntry {
  id: number
  kind: CareKind
  date: string
  /** What was done, as "疫苗 卫佳五". */
  text: string
  reminder: Reminder
}

export interface WireTimelineEntry extends WireReminder {
  id: number
  type: number
  /** The name of its kind. */
  types: string
  name: string | null
  /** The chosen option, or what was measured. */
  tagMessage: string | null
  createTime: string
}

interface WireTimeline {
  petMessage?: Omit<WirePet, 'id' | 'name'> & { petName: string }
  date: WireTimelineEntry[]
}

/** Records of the person's own go by the name that he has given them. */
const isOwn = (type: number) => type >= 9

const inWords = (...words: (string | null)[]) => words.filter(Boolean).join(' ')

function readTimelineEntry(wire: WireTimelineEntry): TimelineEntry {
  const { id, type, createTime } = recordOf(wire, 'id', 'type')
  return {
    id,
    kind: careKind(type),
    date: dayOf(createTime),
    text: inWords(isOwn(type) ? wire.name : wire.types, wire.tagMessage),
    reminder: readReminder(wire),
  }
}

const readTimeline = (id: Id, { petMessage, date }: WireTimeline) => ({
  rows: readRows(listOf(date), readTimelineEntry),
  pet:
    petMessage &&
    notePet({
      id,
      name: textOf(petMessage.petName),
      ...readLooks(petMessage),
      homeDay: dayOf(petMessage.goHomeTime),
    }),
})

export type TimelinePet = NonNullable<ReturnType<typeof readTimeline>['pet']>

/**
 * One page of what was recorded for a pet, the latest first. The service decides how long a page is, and sends the pet with
 * the first one.
 */
export const getTimeline = (id: Id, pageNo: number) =>
  ajax.post('/appPet/getAppPetLogList', { id, pageNo }, (wire: WireTimeline) => {
    if (pageNo === 1) recordOf(wire.petMessage)
    return readTimeline(id, wire)
  })

/** How many of the latest records of a kind its page shows. */
const recordsShown = 10

interface WireRecordsOfKind {
  data: ListedRecord[]
  remindMap?: WireReminder
}

const askForKind = <Value>(
  petId: Id,
  kind: CareKind,
  read: (wire: WireRecordsOfKind) => Value,
  { pageNo = 1, pageSize = recordsShown } = {},
) => ajax.post('/appPet/getAppNewPetLog', { petId, type: kind.number, pageNo, pageSize }, read)

/** The latest records of one kind. */
export const getRecordsOfKind = (petId: Id, kind: CareKind, page?: { pageNo: number; pageSize: number }) =>
  askForKind(petId, kind, ({ data }) => readRows(listOf(data), readCareRecord), page)

/** Every record of one kind: a new one may be about a day long ago. */
export const getAllRecordsOfKind = (petId: Id, kind: CareKind) =>
  allUncountedPages((pageNo) => getRecordsOfKind(petId, kind, { pageNo, pageSize: 100 }))

export const noReminder: Readonly<Reminder> = { isOn: false, time: '', repeat: 0 }

const isSame = (one: Reminder, other: Reminder) =>
  JSON.stringify(writeReminder(one)) === JSON.stringify(writeReminder(other))

/** Of a pet's reminders for a kind the one that is due next. */
interface NextReminder extends Reminder {
  /** The one that has it; where none is on, the latest one. */
  record?: CareRecord
}

const withRecord = (reminder: Reminder, records: CareRecord[]): NextReminder => ({
  ...reminder,
  record: records.find((record) => isSame(record.reminder, reminder)),
})

const findReminder = (petId: Id, kind: CareKind) =>
  askForKind(petId, kind, ({ data, remindMap }): NextReminder => {
    const records = readRows(listOrNone(data), readCareRecord)
    const reminder = remindMap && readReminder(remindMap)
    // One that is off leaves nothing behind.
    return reminder?.isOn ? withRecord(reminder, records) : { ...noReminder, record: records[0] }
  })

export const getReminder = (petId: Id, kind: CareKind) =>
  askOn(findReminder(petId, kind), ({ record, ...reminder }) =>
    // Much may have been recorded since.
    reminder.isOn && !record
      ? readAs(getAllRecordsOfKind(petId, kind), (records) => withRecord(reminder, records))
      : answered<NextReminder>({ ...reminder, record }),
  )

export const saveReminder = (petId: Id, kind: CareKind, reminder: Reminder) =>
  ajax.post('/appPet/setAppRemind', { petId, type: kind.number, ...writeReminder(reminder) }, (stored) => {
    // Without a value the service has kept nothing.
    if (!stored) throw new Refused()
    return true as const
  })

/** Gives nothing where another record's reminder is due next by now, as that of another vaccination. */
export const changeReminder = (petId: Id, kind: CareKind, shown: NextReminder, changes: Partial<Reminder>) =>
  askOn<NextReminder, true | undefined>(
    getReminder(petId, kind),
    (newest) =>
      newest.record?.id === shown.record?.id
        ? saveReminder(petId, kind, { ...newest, ...changes })
        : answered(undefined),
    () => saveReminder(petId, kind, { ...shown, ...changes }),
  )

/** Whether a change whose answer was lost has arrived: one of the kind's records has the reminder as it was to be. */
export const findChangedReminder = (petId: Id, kind: CareKind, shown: Reminder, changes: Partial<Reminder>) => {
  const wanted = { ...shown, ...changes }
  return readAs(getAllRecordsOfKind(petId, kind), (records) => {
    const has = (reminder: Reminder) => records.some((record) => isSame(record.reminder, reminder))
    return (wanted.isOn ? has(wanted) : !has(shown)) || undefined
  })
}

interface WeightPoint {
  label: string
  kilograms: number
}

export interface WireWeightPoint {
  /** On a day, where the weights of a month are asked for. */
  day?: string
  year?: string
  weight: number | string
}

export const getWeights = (petId: Id, by: 'month' | 'year') =>
  ajax.post(
    '/appPet/getAppPetWeightLogList',
    { petId, type: by === 'month' ? 1 : 2 },
    ({ data }: { data: WireWeightPoint[] }) =>
      readRows(listOf(data), ({ day, year, weight }): WeightPoint => ({
        label: String(day || textOf(year)),
        kilograms: Number(weight),
      })),
  )

/** What one care record has cost. */
export interface Expense {
  id: number
  kind: CareKind
  petId: number
  petName: string
  date: string
  /** What it was for, as "疫苗 卫佳五". */
  text: string
  /** The name that its owner has given the record. */
  name: string
  price: Cents
}

interface ExpenseMonth extends MonthGroup<Expense> {
  /** As "2026-03". */
  name: string
  /** Of the whole month. */
  total: Cents
}

interface ExpensePage extends ListPage<ExpenseMonth> {
  /** Of every month that was asked for. */
  sum: Cents
}

export interface WireExpense {
  id: number
  petId: number
  type: number
  types: string
  tagMessage: string | null
  name: string | null
  petName: string
  time: string
  recordPrice: number
}

export interface WireExpenseMonth {
  year: number | string
  month: number | string
  count: number
  timestamp: number | string
  logList: WireExpense[]
}

const readExpense = (wire: WireExpense): Expense => ({
  id: recordOf(wire, 'id', 'type').id,
  kind: careKind(wire.type),
  petId: wire.petId,
  petName: textOf(wire.petName),
  date: textOf(wire.time),
  text: isOwn(wire.type) ? textOf(wire.name) : inWords(wire.types, wire.tagMessage),
  name: textOf(wire.name),
  price: toCents(wire.recordPrice),
})

const readExpenseMonth = (wire: WireExpenseMonth): ExpenseMonth => ({
  key: recordOf(wire, 'timestamp').timestamp,
  name: `${wire.year}-${wire.month}`,
  total: toCents(wire.count),
  rows: readRows(listOf(wire.logList), readExpense),
})

/** One page of what all pets of the signed-in person have cost, the latest month first; of some days or of all. */
export const getExpenses = (pageNo: number, { from = '', to = '' } = {}) =>
  ajax.post(
    '/appTask/getRecordCostLog',
    { pageSize: 10, pageNo, startTime: from, endTime: to },
    ({ date, totalMoney }: { date: WireExpenseMonth[]; totalMoney?: number }): ExpensePage => ({
      rows: readRows(listOf(date), readExpenseMonth),
      sum: toCents(totalMoney),
    }),
  )
