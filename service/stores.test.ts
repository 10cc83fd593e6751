/*
 * Checks bookings, opening hours and the store list, partly by requests and partly by calling
 * `slotState` on the world. Each test opens a service of its own and asks as a demo person, chosen
 * by index.
 */
import { expect, test } from 'vitest'
import { plainDate } from '@/common/dates'
import { askAs } from '@tests/service'
import { createService } from './index'
import { findStore, slotState } from './stores'
import { inDays } from './time'

function openService() {
  const service = createService()
  const ask = (path: string, body: object, person = 0) => askAs(service, person)(path, body)
  return { ask, world: service.world }
}

test('nobody books a half hour that somebody has paid for', async () => {
  const { ask, world } = openService()
  const store = findStore(world, 1)
  // Tomorrow, which is the `day: 1` asked for below.
  const date = plainDate(inDays(1))
  // The first half hour, from 1 to 30, whose state is 0, that is free.
  const timeId = Array.from({ length: 30 }, (_, index) => index + 1).find(
    (half) => !slotState(world, store, date, half),
  )
  const book = async (person: number) => {
    const { data } = await ask('/user/userinfo', {}, person)
    const booking = { payType: 1, itemId: 11, serviceType: 2, serverTime: `${date} 9:00`, timeId, goodsNum: 1 }
    return ask('/order/createAppStoreItemOrder', { ...booking, petId: String(data.pet[0].id) }, person)
  }
  const { data } = await book(1)
  // Payment is what takes the half hour, so it must come before the second booking.
  await ask('/pay/settle', { channel: 'alipay', order: data.pay }, 1)
  expect(await book(2)).toMatchObject({ msg: '该时段已被预约' })
  const times = await ask('/appStore/getStoreTimesList', { storeId: 1, day: 1, type: 1 })
  // Numbers start at 1 and the list at 0: half hour 5 stands at index 4.
  expect(times.data[timeId! - 1]).toEqual({ step: timeId, isActive: 1 })
})

test('a store is closed on the days that its hours leave out', () => {
  const { world } = openService()
  // Wednesday to Monday runs over the week's end and leaves out only Tuesday, which 2030-1-1 is.
  const store = { ...findStore(world, 1), hours: '周三至周一 10:00-19:00' }
  const [tuesday, wednesday] = ['2030-1-1', '2030-1-2'].map((date) => slotState(world, store, date, 10))
  expect(tuesday).toBe(2)
  expect(wednesday).toBeLessThan(2)
})

test('distance and district count only in a list near a place', async () => {
  const { ask } = openService()
  const near = { pageNo: 1, pageSize: 50, type: 0, condition: null, cityCode: '3301', lat: 30.2741, lng: 120.1551 }
  const list = async (more: object) => (await ask('/appStore/getStoreList', { ...near, ...more })).data.date
  const all = await list({ state: 1, juli: '2000', areaCode: '330106' })
  const close = await list({ state: 2, juli: '2000', areaCode: null })
  const district = await list({ state: 2, juli: null, areaCode: '330106' })
  expect(all.length).toBeGreaterThan(close.length)
  // `juli` is in metres and `distance` in kilometres, so 2000 allows up to 2.
  expect(close.every(({ distance }: { distance: number }) => distance <= 2)).toBe(true)
  expect(
    district.every(({ address }: { address: { detailed: string } }) => address.detailed.startsWith('西湖区')),
  ).toBe(true)
})
