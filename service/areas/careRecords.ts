/*
 * Keeps the care diary of pets: weights, costs and other records, with their reminders. Requests
 * first find the pet or record among those of the signed-in person, then work on that pet's record
 * list, which is changed in place. Saving a record also schedules its reminder and may update the
 * weight in the pet's profile. The weight chart and the expense log rely on records that run from
 * the latest to the oldest and on dates of one text form, which can be cut and compared as text.
 */
import type {
  getExpenses,
  getRecordsOfKind,
  getStoredRecord,
  getTimeline,
  getWeights,
  saveReminder,
  WireCareRecord,
  WireExpense,
  WireExpenseMonth,
  WireTimelineEntry,
  WireWeightPoint,
} from '@/api/careRecords'
import type { SentBy } from '@/common/ajax'
import { fullDate, toDate } from '@/common/dates'
import { keysOf } from '@/common/keysOf'
import { fromCents, toCents } from '@/rules/money'
import { careKind, careKinds, careOption, longestAmount } from '@/rules/careKinds'
import { readPetKind } from '@/rules/pets'
import {
  forgetEarlier,
  type KeptRecord,
  latestWeight,
  putRecord,
  recordsOf,
  reminderOf,
  reminds,
  scheduleReminder,
} from '../subjects/careRecords.ts'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import { hasPassedAway, ownPet, petsOf } from '../subjects/pets.ts'
import { daysUntil, isBetween } from '../common/time.ts'
import type { Person } from '../common/world.ts'

/** What names a record in a list: its kind, and what was chosen or measured. */
function tell({ type, petType, typeIndex, weight, number }: KeptRecord) {
  // A kind with a weight shows that, such as '4.2kg'; otherwise one with a count shows that, and
  // the rest show the chosen option.
  const kind = careKind(type)
  const measured = { weight: `${weight}kg`, count: `${number}只` }
  const option = careOption(kind, readPetKind(petType), Number(typeIndex))
  return {
    types: kind.label ?? '',
    tagMessage: kind.fields.weight ? measured.weight : kind.fields.count ? measured.count : option,
  }
}

/**
 * Leads from the field names of the care kinds to those that the wire uses for them.
 */
const wireNames = { name: 'name', option: 'typeIndex', weight: 'weight', count: 'number', cost: 'costMoney' } as const

function check(record: WireCareRecord) {
  const kind = careKinds.find(({ number }) => number === Number(record.type)) ?? refuse('没有这种记录')
  // A 0 counts as filled in, unlike an empty text or null.
  const isMissing = (field: keyof typeof wireNames) =>
    kind.fields[field] === 'needed' && !record[wireNames[field]] && record[wireNames[field]] !== 0
  if (keysOf(wireNames).some(isMissing)) refuse('请填写完整信息')
  if (Number.isNaN(toDate(record.createTime).getTime())) refuse('日期有误')
  for (const field of ['weight', 'count', 'cost'] as const) {
    const amount = record[wireNames[field]] ?? 0
    // Written as 'not at least 0' to catch NaN as well, so 'abc' is refused along with -1. The
    // length is that of the text: '12.50' counts as 5.
    if (!(Number(amount) >= 0) || String(amount).length > longestAmount) refuse('数值有误')
  }
  if (record.remind && !record.remindTime) refuse('请选择提醒时间')
  return record
}

const timelinePage = 20

const careRecords: Area = (world) => {
  const ownRecords = (me: Person, petId: unknown) => recordsOf(world, ownPet(world, me, petId))

  // Looks through one's own pets alone, so the ID of somebody else's record isn't found.
  const ownRecord = (me: Person, id: unknown) =>
    found(
      petsOf(world, me)
        .flatMap((pet) => recordsOf(world, pet))
        .find((record) => record.id === Number(id)),
    )

  function put(records: KeptRecord[], sent: WireCareRecord) {
    // Brings what was sent into one form. Later code compares `type` strictly with numbers and
    // cuts `createTime` as text, so neither may be stored as it came. A missing ID takes the next
    // one of the world.
    const record = {
      ...sent,
      id: sent.id ?? ++world.lastId,
      type: Number(sent.type),
      createTime: fullDate(sent.createTime),
      costMoney: Number(sent.costMoney),
      images: sent.images ?? [],
    }
    putRecord(records, record)
    return record
  }

  /** What the pets of a person have cost, the latest first. */
  function expensesOf(me: Person, days: SentBy<typeof getExpenses>) {
    // Pairs each record with its pet's name, since the expenses of several pets are mixed before
    // sorting.
    return petsOf(world, me)
      .flatMap((pet) => recordsOf(world, pet).map((record) => ({ record, petName: pet.name })))
      .filter(({ record }) => Number(record.costMoney) > 0 && isBetween(record.createTime, days))
      .sort((one, other) => other.record.createTime.localeCompare(one.record.createTime))
  }

  // Adds whole cents, because fractions drift: 0.1 + 0.2 would not be exactly 0.3.
  const sumOf = (expenses: ReturnType<typeof expensesOf>) =>
    fromCents(expenses.reduce((sum, { record }) => sum + toCents(Number(record.costMoney)), 0))

  return {
    '/appPet/getAppPetLogList': forSignedIn(({ id, pageNo }: SentBy<typeof getTimeline>, me) => {
      const { name, ...pet } = ownPet(world, me, id)
      const { rows } = paged(ownRecords(me, id), { pageNo, pageSize: timelinePage })
      // The reminder goes out as 0 or 1, worked out anew over what the record holds. For a pet
      // that has passed away it is 0.
      return {
        petMessage: { ...pet, petName: name },
        date: rows.map((record): WireTimelineEntry => ({
          ...record,
          ...tell(record),
          remind: Number(!hasPassedAway(ownPet(world, me, id)) && reminds(ownRecords(me, id), record)),
        })),
      }
    }),

    '/appPet/getAppPetLog': forSignedIn(({ id }: SentBy<typeof getStoredRecord>, me) => ownRecord(me, id)),

    '/appPet/editAppPetLog': forSignedIn((sent: WireCareRecord, me) => {
      const before = sent.id ? ownRecord(me, sent.id) : undefined
      // A `delFlag` of 2 deletes, which needs no filled-in fields. The check runs before anything
      // is removed, so a refused edit leaves the old record in place.
      if (sent.delFlag !== 2) check(sent)
      // An existing record stays with its pet, whatever petId is sent.
      const pet = ownPet(world, me, before?.petId ?? sent.petId)
      const records = recordsOf(world, pet)
      // Must be read before the list changes, to see below whether the latest weight is another
      // one.
      const weighed = latestWeight(records)
      // An edit takes the record out and puts it in again, since a new date can change its place.
      if (before) records.splice(records.indexOf(before), 1)
      if (sent.delFlag !== 2) {
        const record = put(records, { ...sent, id: before?.id ?? null, petId: pet.id })
        if (before?.remind && !record.remind) forgetEarlier(records, record)
        scheduleReminder(world, me, pet, record)
      }
      // The pet weighs what was recorded last. A weight that only its profile tells stands until one of today is recorded.
      const latest = latestWeight(records)
      // Say the profile tells 5 kg and no weight was recorded yet: a record dated last month
      // leaves the 5, one of today replaces it. Once there was a recorded weight, a new latest one
      // counts whatever its date.
      const isNewest = weighed || !Number(pet.weight) || daysUntil(latest?.createTime ?? '') === 0
      // Compares objects, and an edited record is a new object, so a corrected weight gets
      // through. If the last weight is deleted, the profile keeps its value.
      if (latest && latest !== weighed && isNewest) pet.weight = latest.weight
    }),

    '/appPet/getAppNewPetLog': forSignedIn(({ petId, type, pageNo, pageSize }: SentBy<typeof getRecordsOfKind>, me) => {
      const records = ownRecords(me, petId)
      // A kind without a reminder answers with 0, null and 0.
      const { remind = 0, remindTime = null, repearRate = 0 } = reminderOf(records, Number(type)) ?? {}
      const ofKind = records.filter((record) => record.type === Number(type))
      return { data: paged(ofKind, { pageNo, pageSize }).rows, remindMap: { remind, remindTime, repearRate } }
    }),

    '/appPet/setAppRemind': forSignedIn((sent: SentBy<typeof saveReminder>, me) => {
      const { petId, type, remind, remindTime, repearRate } = sent
      if (remind && !remindTime) refuse('请选择提醒时间')
      const records = ownRecords(me, petId)
      // A reminder is set on a record that exists; without a fitting one the request fails.
      const record = found(reminderOf(records, Number(type)))
      Object.assign(record, { remind, remindTime, repearRate })
      if (!remind) forgetEarlier(records, record)
      scheduleReminder(world, me, ownPet(world, me, petId), record)
      return 1
    }),

    /** The latest weight of each of the last twelve months, or of each year; the oldest first. */
    '/appPet/getAppPetWeightLogList': forSignedIn(({ petId, type }: SentBy<typeof getWeights>, me) => {
      const isByMonth = Number(type) === 1
      const points = new Map<string, WireWeightPoint>()
      for (const { type, createTime, weight } of ownRecords(me, petId)) {
        if (!careKind(type).fields.weight) continue
        // Cuts '2024-05-17' to '2024-05' for months, or to '2024' for years.
        const label = createTime.slice(0, isByMonth ? 7 : 4)
        // The latest record of a month comes first, so later hits of the same label are older and
        // skipped. This must precede the limit of twelve, which ends the loop at the thirteenth
        // month.
        if (points.has(label)) continue
        if (points.size === 12 && isByMonth) break
        points.set(label, { [isByMonth ? 'day' : 'year']: label, weight: Number(weight) })
      }
      return { data: [...points.values()].reverse() }
    }),

    '/appTask/getRecordCostLog': forSignedIn((body: SentBy<typeof getExpenses>, me) => {
      const expenses = expensesOf(me, body)
      const months: WireExpenseMonth[] = []
      for (const { record, petName } of paged(expenses, body).rows) {
        const timestamp = record.createTime.slice(0, 7)
        let month = months.at(-1)
        // Sorting keeps a month's expenses together, so comparing with the last group is enough to
        // know when a new one begins.
        if (month?.timestamp !== timestamp) {
          // Sums the month over all expenses and not just this page, so a month that runs over two
          // pages shows its full sum on both.
          const count = sumOf(expenses.filter(({ record }) => record.createTime.startsWith(timestamp)))
          month = { year: timestamp.slice(0, 4), month: timestamp.slice(5), count, timestamp, logList: [] }
          months.push(month)
        }
        const { id, petId, type, name } = record
        month.logList.push({
          id,
          petId,
          type,
          name,
          petName,
          ...tell(record),
          time: record.createTime,
          recordPrice: Number(record.costMoney),
        } satisfies WireExpense)
      }
      return { date: months, totalMoney: sumOf(expenses) }
    }),
  }
}

export default careRecords
