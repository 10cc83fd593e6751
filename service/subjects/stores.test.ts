/*
 * Runs the endpoints for stores, bookings, doctors and searches against a service of its own for
 * each test, and reads the world beside them to see what an answer should be. Bookings go through
 * the same steps: find a free half hour with `slotState` or the list of times, create the order,
 * then settle its bill. Half hours are numbered from 1, which begins at 9:00, to 30, which ends at
 * midnight. Where the hour or a delay matters, a test fakes the date and calls `moveOrders` to let
 * orders catch up with it.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import type { WireStoreSummary } from '@/api/stores'
import { aDay, aMinute, plainDate, toDate } from '@/common/dates'
import { yuan } from '@/rules/money'
import { askAs } from '@tests/service'
import { addressesOf } from './addresses'
import { addClaim, reviewTime } from './claims'
import { itemsOf } from '../demo/stores'
import { trades } from '../demo/trades'
import { found } from '../common/endpoint'
import { createService } from '../index'
import { noticesOf } from './notices'
import { readHours } from './openingHours'
import { moveOrders } from './orderProgress'
import { allOrders, findOrder, statesOf } from './orders'
import { firstPet } from './pets'
import { purseOf } from './purse'
import { changeStore, findStore, findStoreItem, slotState, storeReviewsOf, storesOf } from './stores'
import { dayStart, inDays } from '../common/time'

/**
 * `person` is a place in `world.people`, so a test can act as customer and keeper in turn on the
 * same world.
 */
function openService() {
  const service = createService()
  const ask = (path: string, body: object, person = 0) => askAs(service, person)(path, body)
  return { ask, world: service.world }
}

test('nobody books a half hour that somebody has paid for', async () => {
  const { ask, world } = openService()
  const store = findStore(world, 1)
  const date = plainDate(inDays(1))
  // A falsy `slotState` means that the half hour is free. The first free one is looked up rather
  // than written down, as the world may have some taken already.
  const timeId = Array.from({ length: 30 }, (_, index) => index + 1).find(
    (half) => !slotState(world, store, date, half),
  )
  // Fetches the person's own pet first, so the second booking differs from the first in who books
  // and not in the time wanted.
  const book = async (person: number) => {
    const { data } = await ask('/user/userinfo', {}, person)
    const booking = { payType: 1, itemId: 11, serviceType: 2, serverTime: `${date} 9:00`, timeId, goodsNum: 1 }
    return ask('/order/createAppStoreItemOrder', { ...booking, petId: String(data.pet[0].id) }, person)
  }
  const { data } = await book(1)
  // Payment comes before the second attempt, for it is the paid booking that has to block the
  // time.
  await ask('/pay/settle', { channel: 'alipay', order: data.pay }, 1)
  expect(await book(2)).toMatchObject({ msg: '该时段已被预约' })
  const times = await ask('/appStore/getStoreTimesList', { storeId: 1, day: 1, type: 1 })
  // Steps count from 1 and the list from 0, hence the `- 1`. `isActive: 1` marks a time that is
  // taken.
  expect(times.data[timeId! - 1]).toEqual({ step: timeId, isActive: 1 })
})

/**
 * The numbers of half hours in a row: `halves(2, 18)` runs from 2, at 9:30, to 19, which begins at
 * 18:00 and so ends at 18:30.
 */
const halves = (first: number, count: number) => Array.from({ length: count }, (_, place) => first + place)

// A half hour begins at 9:00 plus 30 minutes for each one before it, and the last ends at
// midnight. So 20:00-2:00 gives 23 to 30, eight of them, and what lies after midnight can't be
// booked. 9点到6点 is read as until 18:00, which makes 18, and an opening time without a closing one
// lasts until 21:00. Of the other dates, 2030-1-5 is a Saturday, 2030-1-6 a Sunday and 2030-1-7 a
// Monday.
test.each([
  // The first half hour begins at 9:00. 2030-1-1 is a Tuesday.
  ['每天 9:30-18:30', '2030-1-1', halves(2, 18)],
  ['24小时营业', '2030-1-1', halves(1, 30)],
  ['每天10:00开门', '2030-1-1', halves(3, 22)],
  ['10:00-19:00，周二休息', '2030-1-1', []],
  ['周二、周三休息 10点-19点', '2030-1-3', halves(3, 18)],
  ['周末 10:00-11:00；工作日 9点半至10:30', '2030-1-1', halves(2, 2)],
  ['周三至周一 10:00-19:00', '2030-1-1', []],
  ['周三至周一 10:00-19:00', '2030-1-2', halves(3, 18)],
  ['周一至周五 9:00-12:00；14:00-16:00；周六 10:00-11:00', '2030-1-1', [...halves(1, 6), ...halves(11, 4)]],
  ['周一至周五 9:00-12:00；14:00-16:00；周六 10:00-11:00', '2030-1-5', halves(3, 2)],
  ['周一至周五 9:00-12:00；14:00-16:00；周六 10:00-11:00', '2030-1-6', []],
  ['10:00～16:00（周一闭店）', '2030-1-1', halves(3, 12)],
  ['10:00～16:00（周一闭店）', '2030-1-7', []],
  ['早上10点到晚上10点', '2030-1-1', halves(3, 24)],
  ['周六日 9:00－11:00', '2030-1-5', halves(1, 4)],
  ['周六日 9:00－11:00', '2030-1-1', []],
  ['9:00-11:00 周一至周日', '2030-1-1', halves(1, 4)],
  ['9点到6点', '2030-1-1', halves(1, 18)],
  ['8:30-4:30', '2030-1-1', halves(1, 15)],
  ['10:00-0:00', '2030-1-1', halves(3, 28)],
  ['9点到次日6点', '2030-1-1', halves(1, 30)],
  ['20:00-2:00', '2030-1-1', halves(23, 8)],
  ['晚上8点到凌晨2点', '2030-1-1', halves(23, 8)],
  ['20:00-次日凌晨2:00', '2030-1-1', halves(23, 8)],
  ['上午10点到凌晨12点', '2030-1-1', halves(3, 28)],
  ['早9点晚9点', '2030-1-1', halves(1, 24)],
  ['早上九点半到晚上十一点', '2030-1-1', halves(2, 27)],
  ['10:00 22:00', '2030-1-1', halves(3, 24)],
  ['10-22点', '2030-1-1', halves(3, 24)],
  ['9点30分-21点30分', '2030-1-1', halves(2, 24)],
  ['9点30开门，21.30关门', '2030-1-1', halves(2, 24)],
  ['中午12点-晚上8点', '2030-1-1', halves(7, 16)],
  ['上午9:00-12:00，下午14:00-18:00', '2030-1-1', [...halves(1, 6), ...halves(11, 8)]],
  ['上午9:00-12:00 下午1:30-4:30 晚上6:00-9:00', '2030-1-1', [...halves(1, 6), ...halves(10, 6), ...halves(19, 6)]],
  ['10:00-20:00 周一休', '2030-1-1', halves(3, 20)],
  ['10:00-20:00 周一休', '2030-1-7', []],
  ['10:00-20:00（周一全天休息）', '2030-1-7', []],
  ['9:00-21:00，周一至周五', '2030-1-5', []],
  ['9:00-21:00 周一至周五，周末 10:00-20:00', '2030-1-1', halves(1, 24)],
  ['9:00-21:00 周一至周五，周末 10:00-20:00', '2030-1-5', halves(3, 20)],
  ['周一、三、五：9:00-18:00', '2030-1-1', []],
  ['全天24小时营业，全年无休', '2030-1-1', halves(1, 30)],
  ['全天营业（24小时）', '2030-1-1', halves(1, 30)],
])('a new store that is open "%s" can be booked on %s within its hours', (hours, date, open) => {
  // The hours go on a copy of a store, so the one in the world keeps its own.
  const { world } = openService()
  const store = { ...findStore(world, 1), hours, addedBy: 1001 }
  // Closed is not the same as unknown.
  expect(readHours(hours)).toBeDefined()
  // Compares the whole list of free half hours, so one too many fails as much as one too few; a
  // day of rest leaves none.
  expect(halves(1, 30).filter((half) => !slotState(world, store, date, half))).toEqual(open)
})

// Hours that can be read in more than one way, or just in part, must give undefined as a whole and
// not a guess. 10:00-2:00 could end in the afternoon or at night, whereas 20:00-2:00 above is
// clear; a break at noon isn't left out silently either.
test.each([
  '晚上六点以后',
  '周一至周五',
  '看心情 10:00-18:00',
  '9:00-18:00 周一',
  '关门',
  '8:30-11:30 2:30-5:30',
  '9:00-12:00 6:00-9:00',
  '2:30-5:30',
  '10:00-2:00',
  '9:00-12:00 周一至周五；14:00-18:00 周六；周日休息',
  '9:00-12:00，14:00开门',
  '9:00-18:00（12:00-13:00休息）',
  '9:00-12:00，周末 14:00-18:00',
])('nobody can tell when "%s" is', (hours) => expect(readHours(hours)).toBeUndefined())

test('whoever has booked a store hears when it has moved, and his order leads there', async () => {
  const { ask, world } = openService()
  const store = findStore(world, 1)
  const times = await ask('/appStore/getStoreTimesList', { storeId: 1, day: 1, type: 1 })
  // The `step` of a free time serves as the `timeId` of the booking.
  const timeId = times.data.find(({ isActive }: { isActive: number }) => !isActive).step
  const { data } = await ask('/user/userinfo', {}, 1)
  const booking = {
    payType: 1,
    itemId: 11,
    serviceType: 2,
    serverTime: `${plainDate(inDays(1))} 9:00`,
    timeId,
    goodsNum: 1,
  }
  const { data: bill } = await ask('/order/createAppStoreItemOrder', { ...booking, petId: String(data.pet[0].id) }, 1)
  await ask('/pay/settle', { channel: 'alipay', order: bill.pay }, 1)
  // The address has to be changed through `changeStore`, which tells those who have booked and
  // takes their orders along.
  changeStore(world, store, { address: '新开路1号' })
  expect(noticesOf(world, found(world.people[1]))[0]?.title).toContain('搬到了')
  const order = found(allOrders(world).find(({ id }) => id === bill.orderId))
  expect(order.store?.address).toContain('新开路1号')

  // Whom the store comes to needn't know.
  order.atHome = true
  changeStore(world, store, { address: '新开路2号' })
  // The newest notice still names the first new address, which shows that the second move sent
  // none.
  expect(noticesOf(world, found(world.people[1]))[0]?.title).toContain('新开路1号')
})

// Tries the words that the app itself suggests, the names of the trades and a few phrases. A word
// that finds nothing fails as well, because the first distance is then undefined.
test('a search finds what a store is and does, in the words that people use, the nearest first', async () => {
  const { ask } = openService()
  const here = { state: 1, type: 0, lat: 30.2741, lng: 120.1551, pageSize: 100 }
  const find = async (condition: string) => (await ask('/appStore/getStoreList', { ...here, condition })).data.date
  const { data: popular } = await ask('/appCircle/getSearchList', { type: 1 })
  const words = [
    ...popular.date.map(({ name }: { name: string }) => name),
    ...Object.values(trades).map(({ name }) => name),
    '狗狗剪毛',
    '附近的兽医',
    '24小时宠物医院',
  ]
  for (const word of words) {
    const distances = (await find(word)).map(({ distance }: { distance: number }) => distance)
    // Distances are in kilometres. For 其他服务 the nearest may be far off, so it gets a much wider
    // limit.
    expect(distances[0], word).toBeLessThan(word === '其他服务' ? 2000 : 30)
    expect(distances, word).toEqual(distances.toSorted((one: number, other: number) => one - other))
  }
  // The full name of a hospital finds that one and not its whole trade.
  expect(await find('安心宠物医院')).toHaveLength(1)
})

test('whoever needs help finds the hospitals, the nearest that is open first', async () => {
  const { ask, world } = openService()
  const [nearest] = storesOf(world).filter(({ name }) => name === '安心宠物医院')
  // Searches from the very spot of the hospital, so nothing can be nearer and it has to lead the
  // list whenever distance decides.
  const here = { state: 1, type: 0, lat: nearest!.latitude, lng: nearest!.longitude, pageSize: 100 }
  const find = async (condition: string, state = 1) =>
    (await ask('/appStore/getStoreList', { ...here, state, condition })).data.date as WireStoreSummary[]
  // Most of these are complaints, not names or trades, and they must lead to stores of category 3
  // and to no others.
  for (const words of [
    '急救',
    '中毒',
    '抽搐',
    '难产',
    '呕吐',
    '生病',
    '病',
    '狗狗突然不吃东西怎么办',
    '猫躲着不动',
    '宠物医院',
  ]) {
    // Hides the imported `found` within this loop.
    const found = await find(words)
    expect(found[0]?.name, words).toBe(nearest!.name)
    for (const { name, typeId } of found) expect(typeId, `${words}: ${name}`).toContain(3)
  }
  // Both names contain 不, as do two of the complaints above, but are names and must not bring up
  // hospitals.
  for (const name of ['不二猫舍', '大不同宠物生活馆']) expect(await find(name), name).toEqual([])
  // For a rabbit another hospital comes first, although the nearest is at no distance at all.
  expect((await find('兔子拉稀'))[0]?.name).toBe('钱江宠物急诊中心')

  const hospitals = storesOf(world).filter(({ categories }) => categories.includes(3))
  expect(await find('疫苗', 3)).toHaveLength(hospitals.length)

  // Registered before the clock is faked, so the real one comes back even when an expectation
  // fails.
  onTestFinished(() => void vi.useRealTimers())
  // Open across midnight: at 3:00 and 21:00 the hospital leads, at 12:00 it is closed and has to
  // give way to one farther off.
  nearest!.hours = '周一至周日 20:00-6:00'
  for (const [time, isFirst] of [
    ['3:00', true],
    ['12:00', false],
    ['21:00', true],
  ] as const) {
    // Fakes the date alone; timers stay real, so whatever waits for one while a request is
    // answered goes on.
    vi.useFakeTimers({ toFake: ['Date'], now: toDate(`${plainDate(inDays(0))} ${time}`) })
    expect((await find('急救'))[0]?.name === nearest!.name, time).toBe(isFirst)
  }
})

test('a store is of its trade: its goods, its people and what is said about them', async () => {
  const { ask, world } = openService()
  const stores = storesOf(world)
  const said = storeReviewsOf(world)
  // No two reviews may share a text, else the set is smaller than the list.
  expect(new Set(said.map(({ text }) => text)).size).toBe(said.length)
  // Compares names with an empty list instead of counting, so a failure tells which stores have no
  // review.
  expect(stores.filter(({ id }) => !said.some(({ store }) => store === id)).map(({ name }) => name)).toEqual([])
  const hospitals = stores.filter(({ categories }) => categories[0] === 3)
  for (const { id, name } of hospitals) {
    const { data: team } = await ask('/appStore/getAppStoreMembers', { storeId: id })
    const { data: doctors } = await ask('/appStore/getDoctorList', {
      state: 1,
      condition: name,
      pageSize: 100,
      sort: 1,
    })
    // Sorted, because the two endpoints needn't list the same people in the same order.
    const names = (rows: { name: string }[]) => rows.map((row) => row.name).toSorted()
    expect(names(team.data), name).toEqual(names(doctors.date))
    // Two empty lists would be equal, so a hospital without anybody is ruled out separately.
    expect(team.data.length, name).toBeGreaterThan(0)
  }
  // Whoever keeps cats alone offers nothing for dogs.
  const cats = stores.filter(({ animal }) => animal === '猫')
  // Turning items, pictures and labels into one string searches them at any depth, the paths of
  // pictures included.
  for (const store of cats) expect(JSON.stringify([itemsOf(store), store.pictures, store.labels])).not.toMatch(/狗|dog/)
})

test('a new store is one that has just opened', async () => {
  const { ask } = openService()
  const { data } = await ask('/appStore/getStoreList', { state: 1, pageSize: 1000 })
  // Without one new store, the loop below could agree on nothing being new.
  expect(data.date.some(({ isNew }: { isNew: boolean }) => isNew)).toBe(true)
  for (const { id, isNew } of data.date) {
    const { data: record } = await ask('/appStore/getStoreListById', { id })
    // New means opened within the last 220 days; a store without an opening date doesn't count as
    // new.
    const isYoung = Boolean(record.openTime) && Date.parse(record.openTime) > inDays(-220)
    expect(Boolean(isNew), record.name).toBe(isYoung)
  }
})

// `part` is the share of the item's price that reaches the keeper: the whole after a visit, a
// tenth after a late cancellation.
test.each([
  { ends: 'toReview', part: 1 },
  // Called off when it is about to begin: the platform has its part, too.
  { ends: 'refunding', part: 0.1 },
] as const)('a store hears who comes, and earns what can’t go back: $ends', async ({ ends, part }) => {
  const { ask, world } = openService()
  const [customer, keeper] = world.people
  addClaim(world, { owner: keeper.id, store: 1, licence: '' })
  // By this time the claim has been decided, so the keeper is the one to hear of the booking that
  // follows.
  vi.useFakeTimers({ toFake: ['Date'], now: inDays(0) + reviewTime })
  onTestFinished(() => void vi.useRealTimers())
  const date = plainDate(inDays(2))
  // `indexOf(0)` finds the first free half hour and the 1 added turns its place into a number:
  // place 0 is `timeId` 1.
  const timeId =
    1 + Array.from({ length: 30 }, (_, half) => slotState(world, findStore(world, 1), date, half + 1)).indexOf(0)
  const pet = firstPet(world, customer)
  const booking = { payType: 1, itemId: 11, serviceType: 2, serverTime: `${date} 9:00`, timeId, goodsNum: 1 }
  const { data } = await ask('/order/createAppStoreItemOrder', { ...booking, petId: String(pet.id) })
  await ask('/pay/settle', { channel: 'alipay', order: data.pay })
  const { data: notices } = await ask('/appUser/getAppMessageByType', { type: 1 }, 1)
  // The newest notice comes first: the booking, then the decision on the claim from before it.
  const [news, decided] = notices.data
  expect(decided.title).toBe('店铺认领已通过')
  for (const known of [customer.name, customer.phone, pet.name, '到店']) expect(news.content).toContain(known)
  // Read before anything is earned, so the checks below measure what is added and not what the
  // purse held already.
  const { commission } = purseOf(world, keeper)
  // The start as a time: `timeId` 3 is two half hours after 9:00, so 10:00. It is worked out from
  // the day of the booking, since `serverTime` says 9:00 whatever the half hour.
  const start = dayStart(date) + (9 * 60 + (timeId - 1) * 30) * aMinute
  vi.setSystemTime(start - 5 * aMinute)
  // The status is sent as the place of the state among those of a booking, counted from 1.
  await ask('/appStore/editStoreOrderStatus', {
    orderId: data.orderId,
    status: statesOf('booking').indexOf(ends) + 1,
  })
  // A visit that still waits for its review earns nothing, even after 30 days. The state is set to
  // done by hand, and the move that comes next pays out.
  if (ends === 'toReview') {
    vi.setSystemTime(start + 30 * aDay)
    moveOrders(world)
    expect(purseOf(world, keeper).commission).toBe(commission)
    findOrder(world, customer, data.orderId).state = 'done'
  }
  vi.setSystemTime(start + 30 * aDay)
  moveOrders(world)
  const earned = findStoreItem(world, 11).price * part
  expect(purseOf(world, keeper).commission).toBe(commission + earned)
  const { data: later } = await ask('/appUser/getAppMessageByType', { type: 1 }, 1)
  // The notice has to name the same amount that was added to the purse.
  expect(later.data[0].content).toContain(`${yuan(earned, { short: true })}已记入佣金`)
})

// `serviceType: 1` brings the store to the customer, so the address decides whether the booking is
// accepted.
test('a store comes to homes in its own city', async () => {
  const { ask, world } = openService()
  const [customer] = world.people
  const store = findStore(world, 1)
  const date = plainDate(inDays(1))
  const timeId = found(halves(1, 30).find((half) => !slotState(world, store, date, half)))
  const petId = String(firstPet(world, customer).id)
  const booking = { payType: 1, itemId: 11, serviceType: 1, serverTime: `${date} 9:00`, timeId, goodsNum: 1, petId }
  // Goes through the customer's addresses: those whose region names the store's city are accepted,
  // the others refused with a message that names the city.
  for (const { id: addressId, updateBy } of addressesOf(world, customer)) {
    const { code, msg } = await ask('/order/createAppStoreItemOrder', { ...booking, addressId })
    if (updateBy?.includes(store.city)) expect(code).toBe(0)
    else expect(msg).toBe('这家店只在杭州市上门，请换个地址')
  }

  // Whoever pays later may have moved.
  const near = found(addressesOf(world, customer).find(({ updateBy }) => updateBy?.includes(store.city)))
  const { data } = await ask('/order/createAppStoreItemOrder', { ...booking, addressId: near.id })
  // Changes the address itself after the order was made with it, keeping its id, so the order now
  // leads to another city.
  Object.assign(near, { updateBy: '四川省成都市锦江区', reginCode: '510104' })
  const later = { ...booking, addressId: near.id, orderId: data.orderId }
  // The city is checked again both when the order is sent once more with its id and when its bill
  // is settled.
  for (const { msg } of [
    await ask('/order/createAppStoreItemOrder', later),
    await ask('/pay/settle', { channel: 'alipay', order: data.pay }),
  ])
    expect(msg).toBe('这家店只在杭州市上门，请换个地址')
})

test('doctors are found by what they treat', async () => {
  const { ask } = openService()
  // Hides the imported `found` and returns the skills of the doctors in one flat list.
  const found = async (condition: string) =>
    (await ask('/appStore/getDoctorList', { state: 1, condition, pageSize: 100, sort: 1 })).data.date.flatMap(
      ({ skill_direction: skills }: { skill_direction: string[] }) => skills,
    )
  // What an owner would type, with the skill that at least one of the doctors found must have.
  // Some are complaints, some animals: 仓鼠 and 兔子蔫了 both lead to 异宠.
  const wanted = {
    狗狗拉稀: '消化内科',
    猫癣: '皮肤科',
    皮肤病: '皮肤科',
    眼病: '眼科',
    腿瘸了: '骨科',
    仓鼠: '异宠',
    急救: '普通全科',
    兔子蔫了: '异宠',
  }
  for (const [words, skill] of Object.entries(wanted)) expect(await found(words), words).toContain(skill)
  // The name of a doctor who isn't there finds nobody, though it contains the word 医生.
  expect(await found('张不三医生')).toEqual([])
})

test('distance and district count only in a list near a place', async () => {
  const { ask } = openService()
  const near = { pageNo: 1, pageSize: 50, type: 0, condition: null, cityCode: '3301', lat: 30.2741, lng: 120.1551 }
  // What a call passes goes over the defaults in `near`, so the three lists differ in state,
  // distance and district alone.
  const list = async (more: object) => (await ask('/appStore/getStoreList', { ...near, ...more })).data.date
  // With state 1 both limits are sent and must have no effect, which shows in more stores than the
  // list limited to 5000.
  const all = await list({ state: 1, juli: '5000', areaCode: '330106' })
  const close = await list({ state: 2, juli: '5000', areaCode: null })
  const district = await list({ state: 2, juli: null, areaCode: '330106' })
  expect(all.length).toBeGreaterThan(close.length)
  // `every` is true for an empty list, so both lists must have something in them for the checks
  // below to mean anything.
  expect([close, district]).not.toContainEqual([])
  // The limit is sent in metres and the distance comes back in kilometres: 5000 against 5.
  expect(close.every(({ distance }: { distance: number }) => distance <= 5)).toBe(true)
  expect(
    district.every(({ address }: { address: { detailed: string } }) => address.detailed.startsWith('西湖区')),
  ).toBe(true)
})
