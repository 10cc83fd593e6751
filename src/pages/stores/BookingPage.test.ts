/*
 * Takes bookings from the page through the payment sheet to the service and compares what was
 * shown, sent and stored. `openBooking` opens the page at a fixed time and returns the steps that
 * the tests share. The tests then disturb the way in between: lost requests, hasty taps, changed
 * prices and addresses, a missing sign-in or pet.
 */
import { expect, test } from 'vitest'
import type { ServiceMode } from '@/api/stores'
import { enter, leaveSignIn } from '@/common/session'
import { pages } from '@/components/pages'
import { pay } from '@/platform/payment'
import { addressesOf } from '@service/subjects/addresses'
import { signInAs } from '@service/areas/signIn'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { ordersOf } from '@service/subjects/orders'
import { petsOf } from '@service/subjects/pets'
import { findStore, slotState } from '@service/subjects/stores'
import { openApp, settled, until } from '@tests/kit'
import { askAs } from '@tests/service'

type Setup = ((service: LocalService) => void) | undefined

const create = '/order/createAppStoreItemOrder'

/** Item 11 is a bath in store 1, for 128 yuan; item 362 is advice that costs nothing. */
async function openBooking({
  itemId = 11,
  mode = 'store' as ServiceMode,
  before = undefined as Setup,
  as = 0 as 0 | 'guest',
} = {}) {
  const booking = pages.booking({ time: '2026-12-25 11:00', slot: 5, itemId, mode })
  const app = await openApp(booking, { as, clock: '2026-12-24 10:00', before })
  const { world } = app.service
  // Counts only bookings from the last minute, which leaves out older ones that the person may
  // already have.
  const bookings = () =>
    ordersOf(world, world.people[0]).filter(({ kind, created }) => kind === 'booking' && created >= Date.now() - 60_000)
  const ask = async () => {
    await app.tap(/^豆豆/)
    await app.tap('我已阅读并同意')
    await app.tap('确认预约')
  }
  const agree = async () => {
    await ask()
    await app.tap('去支付')
    await app.wait(400)
  }
  return { app, world, bookings, ask, agree }
}

test('a refused and a lost order leave the slot free; one whose answer is lost is paid itself', async () => {
  const { app, world, bookings, agree } = await openBooking()
  const isTaken = () => slotState(world, findStore(world, 1), '2026-12-25', 5)
  await agree()
  // Three failures in turn: the service says no, the request never arrives, and the order is made
  // but its answer is lost. Only the last one leaves a booking behind.
  app.service.refuse(create)
  await app.tap('确认支付')
  await app.see('没有预约成功，请重试或换个时间')
  app.service.drop(create)
  await app.tap('确认支付')
  await until(() => expect(app.sent(create)).toHaveLength(2))
  await app.see('网络出错，请重试')
  expect(bookings()).toEqual([])

  app.service.lose(create)
  await app.tap('确认支付')
  await until(() => expect(app.sent(create)).toHaveLength(3))
  await app.wait(300)
  // Payment goes on with the order that exists already; a second one would show in the list below.
  await app.tap('确认付款')
  await app.see('付款成功，服务已预约 服务时间：2026-12-25 11:00')
  // Amounts are kept in hundredths, so 128 yuan is 128_00, that is 12800.
  expect(bookings()).toMatchObject([{ state: 'waiting', total: 128_00, slot: { date: '2026-12-25', half: 5 } }])
  expect(isTaken()).toBe(1)
  app.back()
  await app.see('确认预约')
  await app.gone('我已阅读并同意')
})

test('a service without a price opens no payment sheet, and is booked once however often the button is tapped', async () => {
  const { app, bookings, ask } = await openBooking({ itemId: 362 })
  await ask()
  await app.see('当前商品需要支付0元')
  await app.tap('确定')
  const button = await app.find('确认支付')
  // Two clicks in direct succession leave no time for an answer in between. The third comes once
  // the booking exists, and must not send another either.
  button.click()
  button.click()
  await until(() => expect(bookings()).toHaveLength(1))
  button.click()
  await app.wait(1000)
  await app.see('服务订单 预约成功 服务时间：2026-12-25 11:00')
  expect(app.sent(create)).toHaveLength(1)
})

test('the address on the page is the one that the order goes to', async () => {
  // The payment is broken off, so the order stays open and its remaining time can be seen at the
  // end.
  pay.answer(async () => 'cancelled')
  let release = () => {}
  const { app, world, agree } = await openBooking({
    mode: 'home',
    before({ world, hold }) {
      // With no default address left, the page has to fall back on the first in the list.
      for (const address of addressesOf(world, world.people[0])) address.isActive = 0
      // Held from before the page opens, so the test can look at it while the addresses are still
      // unknown.
      release = hold('/order/getAddressList')
    },
  })
  // Nobody is asked for one before it is known whether he has any.
  await settled()
  await app.gone('选择服务地址')
  release()
  const first = found(addressesOf(world, world.people[0])[0])
  const pet = found(petsOf(world, world.people[0])[0])
  await app.see(first.detail!)
  await app.see('选择服务地址')
  await agree()
  await app.tap('微信支付')
  // It can have become the default on another phone, too.
  const second = found(addressesOf(world, world.people[0]).find(({ updateBy }) => updateBy?.includes('杭州市')))
  second.isActive = 1
  // This tap finds that the default has changed and sends no order. He has to confirm again with
  // the new address in view, hence the single order at the end.
  await app.tap('确认支付')
  await app.tap('去支付')
  await app.see(second.detail!)
  await app.tap('确认支付')
  await app.see('支付剩余时间30分')
  expect(app.sent(create)).toEqual([
    {
      serverTime: '2026-12-25 11:00',
      itemId: '11',
      timeId: '5',
      serviceType: 1,
      petId: String(pet.id),
      addressId: second.id,
      goodsNum: 1,
      payType: 2,
    },
  ])
})

test('a visit to a store is booked, though nobody tells of any address', async () => {
  const { app, agree, bookings } = await openBooking({
    // Refused for good, not just once: a visit to the store needs no address, so this must not
    // stop the booking.
    before: (service) => service.refuse('/order/getAddressList', { always: true }),
  })
  await agree()
  await app.tap('确认支付')
  await app.tap('确认付款')
  await app.see('付款成功')
  expect(bookings()).toHaveLength(1)
})

test('a guest signs in before he pays, and finds what he has chosen', async () => {
  const { app } = await openBooking({ as: 'guest' })
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.at(pages.signIn)
  // Signs in through the session directly, without the form. `enter` has to come first, so that
  // the page finds a person when `leaveSignIn` returns to it.
  enter(signInAs(app.service.world, app.service.world.people[0]).token, app.service.world.people[0].id)
  leaveSignIn()
  await app.tap(/^豆豆/)
  // The agreement is not tapped again: it must have survived the sign-in, or the button would stay
  // disabled.
  await app.tap('确认预约')
  await app.see('当前商品需要支付128元')
})

test('a price that the store has changed meanwhile is asked about before anything is taken', async () => {
  const { app, agree, bookings } = await openBooking()
  await agree()
  // The page was opened at 128 yuan; the service now says 98.5. The tap must bring up the new sum
  // and create no order.
  app.service.answer('/appStore/getStoreItemById', { name: '精致洗护', price: 98.5, storeId: 1 })
  await app.tap('确认支付')
  await app.see('订单有变化，当前商品需要支付98.5元')
  expect(bookings()).toEqual([])
})

test.each([
  ['that he adds on the way is chosen when he comes back', true],
  ['that another phone adds is not chosen', false],
])('a pet %s', async (_, isHis) => {
  const { app, world } = await openBooking({
    // Empties the person's list itself before the app opens, so that the page starts without a
    // pet.
    before: ({ world }) => void petsOf(world, world.people[0]).splice(0),
  })
  await app.tap(/^添加宠物/)
  if (isHis) {
    await app.type('昵称', '汤包')
    await app.type('体重', '8')
    const choices = [/^品种/, /^狗狗/, '柴犬', /^生日/, '确定', 'MM', '未绝育', '正常', '保存']
    for (const choice of choices) await app.tap(choice)
  } else {
    const pet = { name: '汤包', petType: 1, typeName: '柴犬', birthTime: '2024-01-01', weight: 8 }
    // Goes to the service past the app, as the same person would from elsewhere. The form opened
    // here is then left unsaved.
    await askAs(app.service, 0)('/appPet/editMyPet', pet)
    expect(petsOf(world, world.people[0])).toHaveLength(1)
    app.back()
  }
  // `ariaPressed` is a string, so the expected value is 'true' or 'false' as text.
  await until(async () => expect((await app.find(/^汤包/)).ariaPressed).toBe(String(isHis)))
})

test('without the agreement or a pet nothing can be paid', async () => {
  const { app } = await openBooking()
  await app.see('精致洗护')
  // The agreement governs whether the button works at all; a missing pet is reported only after
  // the tap.
  expect(((await app.find('确认预约')) as HTMLButtonElement).disabled).toBe(true)
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.see('请选择宠物')
  await app.gone('去支付')
})
