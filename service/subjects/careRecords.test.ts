/*
 * Checks what a pet's care records lead to: the line about what is due next, its weight, the
 * ledger of expenses and the notices to its owner. keep builds a service whose first dog has
 * exactly the records that a test gives. Some tests then read dueFor directly, others go through
 * the service's paths as the owner would. Those about notices fake the clock as well and move it
 * on, since reminders wait on timers.
 */
import { expect, test, vi } from 'vitest'
import type { WireExpenseMonth, WireTimelineEntry } from '@/api/careRecords'
import { aDay, fullDate } from '@/common/dates'
import { askAs } from '@tests/service'
import { dueFor, recordsOf } from './careRecords'
import { found } from '../common/endpoint'
import { createService } from '../index'
import { noticesOf } from './notices'
import { petsOf } from './pets'
import { inDays } from '../common/time'

/** The first person's dog with nothing but these records, and far from its birthday. */
function keep(...records: object[]) {
  // Records have to be given with the latest first, because they are put in as they come and the
  // code under test relies on that order.
  const service = createService()
  const { world } = service
  const [first, ...others] = petsOf(world, world.people[0])
  const dog = found(first)
  // Born 500 days ago, the dog turns two in about 230 days. Any reminder in the table below is
  // nearer, so the birthday shows only where none is left.
  dog.birthTime = day(-500)
  const kept = recordsOf(world, dog)
  // Emptied in place, since recordsOf hands out the array that the service keeps. Otherwise the
  // other pets' expenses and reminders would mix with the dog's.
  for (const pet of others) recordsOf(world, pet).length = 0
  // A demo record supplies the remaining fields, its id included. Tests that need to tell records
  // apart by id give their own.
  const plain = { ...found(kept[0]), remind: 0, typeIndex: 0, name: '' }
  kept.splice(0, kept.length, ...records.map((record) => ({ ...plain, ...record })))
  return { service, dog, due: () => dueFor(world, dog) }
}

const day = (days: number) => fullDate(inDays(days))
/**
 * The two spaces before the hour are those of the wire's format, which the code reduces to one
 * before reading the time.
 */
const reminded = (days: number, repeat = 0) => ({ remind: 1, remindTime: `${day(days)}  09:00`, repearRate: repeat })

// Each row has the case, the records, the expected line and the number of reminders due today or
// earlier. In the weekly case done since, the first time was 8 days ago and the thing was done
// yesterday. Counting starts today, so -8 and -1 are passed over and 6 remains. In the monthly
// case nothing was recorded after the missed day, so it stays 15 days overdue, as the next time is
// still ahead.
test.each([
  ['once, the day after tomorrow', [{ type: 2, createTime: day(-5), ...reminded(2) }], '后天 驱虫', 0],
  ['once, later today', [{ type: 2, createTime: day(0), ...reminded(0) }], '今天 驱虫', 1],
  ['once, and missed', [{ type: 2, createTime: day(-40), ...reminded(-3) }], '驱虫 已过3天', 1],
  [
    'once, and done since',
    [
      { type: 2, createTime: day(-1) },
      { type: 2, createTime: day(-40), ...reminded(-3) },
    ],
    /过2岁生日$/,
    0,
  ],
  ['every month, and missed', [{ type: 3, createTime: day(-45), ...reminded(-15, 30) }], '体重 已过15天', 1],
  [
    'every week, and done since',
    [
      { type: 3, createTime: day(-1) },
      { type: 3, createTime: day(-45), ...reminded(-8, 7) },
    ],
    '6天后 体重',
    0,
  ],
  [
    'every week, from the day on which it was done',
    [{ type: 3, createTime: day(-2), ...reminded(-2, 7) }],
    '5天后 体重',
    0,
  ],
  ['every day', [{ type: 9, name: '吃药', createTime: day(-20), ...reminded(-19, 1) }], '今天 吃药', 1],
  [
    'before that of another thing',
    [
      { type: 9, name: '滴眼药', createTime: day(0), ...reminded(2) },
      { type: 9, name: '剪指甲', createTime: day(0), ...reminded(1) },
    ],
    '明天 剪指甲',
    0,
  ],
  [
    'for another vaccination than the latest',
    [
      { type: 1, typeIndex: 5, createTime: day(0), ...reminded(3) },
      { type: 1, typeIndex: 1, createTime: day(-360), ...reminded(2, 365) },
    ],
    '后天 狂犬疫苗',
    0,
  ],
])('a reminder that is due %s', (_, records, event, notice) => {
  const due = keep(...records).due()
  expect(due.event).toMatch(event)
  expect(due.notice).toBe(notice)
})

// 999 nines are a string of digits, but as a number they become Infinity, so a check for digits
// alone wouldn't refuse them.
test.each([{ costMoney: '9'.repeat(999) }, { weight: '-1' }])('no pet has %j', async (told) => {
  const { service, dog } = keep({ type: 8, createTime: day(-1), number: 2, costMoney: 5 })
  const [record] = recordsOf(service.world, dog)
  expect((await askAs(service, 0)('/appPet/editAppPetLog', { ...record, ...told })).code).not.toBe(0)
})

test('each vaccination keeps its reminder, and the one that is due next can be changed', async () => {
  const { service, dog } = keep(
    { id: 2, type: 1, typeIndex: 5, createTime: day(0), ...reminded(365) },
    { id: 1, type: 1, typeIndex: 1, createTime: day(-360), ...reminded(5, 365) },
  )
  // Both records are of type 1 and differ in typeIndex, so neither replaces the other's reminder.
  // The one due in 5 days is shown although its record is the older one.
  const ask = askAs(service, 0)
  const next = async () =>
    (await ask('/appPet/getAppNewPetLog', { petId: dog.id, type: 1, pageNo: 1, pageSize: 10 })).data.remindMap
  expect((await next()).remindTime).toContain(day(5))
  await ask('/appPet/setAppRemind', { petId: dog.id, type: 1, ...(await next()), remind: 0 })
  // With the nearer reminder switched off, that of the other vaccination comes forward unchanged.
  expect((await next()).remindTime).toContain(day(365))
})

test('a pet weighs what was recorded last, or told in its profile since', async () => {
  const { service, dog } = keep({ type: 3, createTime: day(-9), weight: '11.2' })
  const ask = askAs(service, 0)
  // Without an id, each save adds a record instead of changing the one copied here.
  const record = { ...found(recordsOf(service.world, dog)[0]), id: null }
  const save = (told: object) => ask('/appPet/editAppPetLog', { ...record, ...told })
  const weighed = async () => (await ask('/appPet/getPetById', { id: dog.id })).data.weight
  // Set directly on the pet, so no record knows of 11.5. The older record saved next mustn't
  // replace it.
  dog.weight = '11.5'
  await save({ weight: '9.8', createTime: day(-90) })
  expect(await weighed()).toBe('11.5')
  await save({ weight: '12.1', createTime: day(0) })
  expect(await weighed()).toBe('12.1')
  // Deleting the latest record brings back the weight of the one before it, 11.2, and not the 11.5
  // that only the profile had.
  await save({ ...found(recordsOf(service.world, dog)[0]), delFlag: 2 })
  expect(await weighed()).toBe('11.2')

  // A weight told in the profile counts as today's, so the record from 400 days ago that follows
  // can't displace it, and the chart ends with it in the current month.
  await ask('/appPet/editMyPet', { ...dog, goHomeTime: '', weight: '12.4' })
  await save({ weight: '3.5', createTime: day(-400) })
  expect(await weighed()).toBe('12.4')
  const chart = (await ask('/appPet/getAppPetWeightLogList', { petId: dog.id, type: 1 })).data.data
  expect(chart.at(-1)).toEqual({ day: day(0).slice(0, 7), weight: 12.4 })

  // What was deleted stays so, until the profile tells another weight.
  const weights = () => recordsOf(service.world, dog).filter(({ type }) => type === 3)
  for (const each of weights()) await save({ ...each, delFlag: 2 })
  // Saving the profile with its weight unchanged mustn't record that weight again, or a deleted
  // one would return with each change of name.
  await ask('/appPet/editMyPet', { ...dog, name: '豆包' })
  expect(weights()).toEqual([])
  await ask('/appPet/editMyPet', { ...dog, weight: '12.9' })
  expect(weights()).toMatchObject([{ createTime: day(0), weight: '12.9' }])
})

test('the ledger adds up whole months, however they fall on its pages', async () => {
  // 18 expenses in March and 7 in February at 0.1 each make 1.8, 0.7 and 2.5 in all. The
  // comparison is exact, so remainders from adding fractions such as 0.1 mustn't show.
  const expenses = Array.from({ length: 25 }, (_, index) => ({
    id: 1000 + index,
    type: 9,
    createTime: index < 18 ? '2025-03-09' : '2025-02-09',
    costMoney: 0.1,
  }))
  // The weight record cost nothing. If it took a place in the ledger, the pages below would shift
  // by one.
  const { service, dog } = keep({ type: 3, createTime: '2025-03-10', costMoney: '', weight: 9 }, ...expenses)
  const ask = askAs(service, 0)
  const pages = await Promise.all(
    [1, 2, 3, 4].map((pageNo) =>
      ask('/appTask/getRecordCostLog', { pageNo, pageSize: 10, startTime: '2025-01-01', endTime: '2025-12-31' }),
    ),
  )
  // Ten entries fit on a page, so March is split into 10 and 8. Its sum is 1.8 on both pages,
  // since it covers the month and not just the entries shown.
  expect(
    pages.map(({ data }) =>
      data.date.map(({ timestamp, count, logList }: WireExpenseMonth) => [timestamp, count, logList.length]),
    ),
  ).toEqual([
    [['2025-03', 1.8, 10]],
    [
      ['2025-03', 1.8, 8],
      ['2025-02', 0.7, 2],
    ],
    [['2025-02', 0.7, 5]],
    [],
  ])
  for (const { data } of pages) expect(data.totalMoney).toBe(2.5)
  // Another person's pet is refused even to somebody who knows its id.
  const stranger = await askAs(service, 1)('/appPet/getAppPetLogList', { id: dog.id, pageNo: 1 })
  expect(stranger.code).toBe(1)
})

test('owners hear of what was due before they opened the app, and of their orders, without asking', async () => {
  vi.useFakeTimers({
    now: new Date('2030-01-31T08:00+08:00'),
    toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  })
  // The reminder is put straight into the records for 09:00, an hour from now, and no request
  // announces it. Running the service has to be enough to set its timer.
  const { service, dog } = keep({ type: 2, createTime: '2030-01-01', ...reminded(0) })
  const end = service.run()
  try {
    // An eighth of a day is three hours, which takes the clock from 08:00 to 11:00.
    vi.advanceTimersByTime(aDay / 8)
    const titles = noticesOf(service.world, service.world.people[0]).map(({ title }) => title)
    expect(titles.filter((title) => title === `${dog.name}的驱虫提醒`)).toHaveLength(1)
    expect(titles.join()).toContain('包裹已发出：小岛 折叠随行水杯')
  } finally {
    // The service is stopped while the timers are still faked, and also when an expectation fails.
    end()
    vi.useRealTimers()
  }
})

test.each(['/appPet/setAppRemind', '/appPet/editAppPetLog'])('no earlier reminder comes back by %s', async (path) => {
  const { service, dog } = keep(
    { id: 2, type: 2, createTime: day(-1), ...reminded(30, 30) },
    { id: 1, type: 2, createTime: day(-40), ...reminded(-3, 30) },
  )
  const ask = askAs(service, 0)
  const told = async () =>
    (await ask('/appPet/getAppPetLogList', { id: dog.id, pageNo: 1 })).data.date.map(
      ({ remind }: WireTimelineEntry) => remind,
    )
  // Both records have their reminder switched on, but only the later one of the same thing counts.
  expect(await told()).toEqual([1, 0])
  await ask(path, { ...found(recordsOf(service.world, dog)[0]), remind: 0 })
  // Switching off the later reminder has to clear the earlier one too, or that would count again
  // and show as overdue.
  expect(await told()).toEqual([0, 0])
})

test('a reminder reaches its owner once whenever it comes back, unless the pet is gone or it is switched off', async () => {
  vi.useFakeTimers({ now: new Date('2030-01-31T08:00+08:00'), toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  try {
    const { service, dog, due } = keep({ type: 2, createTime: '2030-01-01' })
    const ask = askAs(service, 0)
    const news = () =>
      noticesOf(service.world, service.world.people[0]).filter(({ title }) => title === '豆豆的驱虫提醒').length
    const set = { petId: dog.id, type: 2, remindTime: '2030-01-31  09:00', repearRate: 30 }
    // The second time after a lost answer.
    for (let time = 0; time < 2; time++) await ask('/appPet/setAppRemind', { ...set, remind: 1 })
    // On the last day of the month, February's included.
    for (const [days, told, event] of [
      [0.5, 1, '今天 驱虫'],
      [27, 1, '驱虫 已过27天'],
      [1, 2, '今天 驱虫'],
      [30, 2, '驱虫 已过30天'],
      [1, 3, '今天 驱虫'],
    ] as const) {
      // From 31 January the monthly reminder falls on 28 February and then on 31 March, counted
      // from the first date and not from the shortened one. A timer can wait for about 24.8 days
      // at most, so the 28 days to February take two waits, and the first of them mustn't leave a
      // notice.
      vi.advanceTimersByTime(days * aDay)
      expect([news(), due().event]).toEqual([told, event])
    }
    // No notice is left while the pet has this status, though two more monthly dates pass.
    dog.status = 2
    vi.advanceTimersByTime(60 * aDay)
    expect(news()).toBe(3)
    // The status is put back first, so that the silence afterwards can only come from switching
    // the reminder off.
    dog.status = 1
    await ask('/appPet/setAppRemind', { ...set, remind: 0 })
    vi.advanceTimersByTime(60 * aDay)
    expect(news()).toBe(3)
  } finally {
    vi.useRealTimers()
  }
})
