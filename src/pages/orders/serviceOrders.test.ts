/*
 * Follows home services and store bookings through the order centre and their detail pages,
 * against a local service. `openOrder` starts most tests: it picks an order, hides the others and
 * taps its card. The tests then change addresses, pets or answers in the service and check what
 * the page shows, asks and sends. Since detail pages are expected to pick up changes on opening,
 * several tests go back and open the card again.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { fromCents, yuan } from '@/rules/money'
import { slots } from '@/rules/slots'
import { addressesOf } from '@service/subjects/addresses'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { serviceTime } from '@service/subjects/orderAccounts'
import { type Order, ordersOf } from '@service/subjects/orders'
import { formerPets, petsOf } from '@service/subjects/pets'
import { openApp, until } from '@tests/kit'
import { readText } from '@tests/person'
import { askAs } from '@tests/service'

/** Opens the first demo order that fits from its card in the order centre. */
async function openOrder(fits: (order: Order) => boolean, { atHome = false } = {}) {
  let order!: Order
  const app = await openApp(pages.orderCentre('services'), {
    clock: '2026-12-24 10:00',
    before: ({ world }) => {
      const [me] = world.people
      order = ordersOf(world, me).find(fits)!
      const home = addressesOf(world, me)[0]
      // A paid order gets a copy of the address, an unpaid one the address book's own object. A
      // later change in the book therefore reaches only the unpaid order, which the tests below
      // build on.
      if (atHome) Object.assign(order, { atHome, address: order.paidAt ? { ...home } : home })
      // One that stands alone in the list is easily found.
      for (const other of ordersOf(world, me)) other.isHidden = other !== order
    },
  })
  await app.tap(/服务项目/)
  await app.see(order.number)
  return { app, order }
}

async function deletePets(service: LocalService) {
  const { world } = service
  // Walks over a copy of the list, so that deleting pets can't shift those still to come.
  for (const pet of [...petsOf(world, world.people[0])])
    await askAs(service, 0)('/appPet/editMyPet', { ...pet, delFlag: 2 })
}

test('a finished service can be deleted and complained about; it is gone once the service says so', async () => {
  const { app, order } = await openOrder(({ kind, state }) => kind === 'home' && state === 'done')
  await app.see('交易成功')
  await app.gone('支付方式')
  await app.find('申请售后')
  app.service.refuse('/order/cancelOrder')
  await app.tap('删除订单')
  // Anchored, because the button that opened the question also contains this word.
  await app.tap(/^删除$/)
  // Deleting goes through the same endpoint as cancelling. The refused request is the only one so
  // far, and the question must still be open for a second try.
  await until(() => expect(app.sent('/order/cancelOrder')).toEqual([{ id: order.id, orderType: 2 }]))
  await app.see('是否删除此订单？')
  await app.tap(/^删除$/)
  await app.at(pages.orderCentre('services', 'toPay'))
})

// A home service takes place at the customer's address, a booking like this one at the store, so
// each row reads the expected place from a different field.
test.each([
  { of: 'home', is: 'accepted', place: ({ address }: Order) => address?.name ?? undefined },
  { of: 'booking', is: 'waiting', place: ({ store }: Order) => store?.address },
])('a service under way tells who comes when, for which pets, and how it was paid: $of', async ({ of, is, place }) => {
  const { app, order } = await openOrder(({ kind, state }) => kind === of && state === is)
  for (const text of [found(place(order)), '豆豆 DD', '支付宝支付', '订单尚未完成']) await app.see(text)

  const { world } = app.service
  const [me] = world.people
  async function openAgain() {
    app.back()
    // The order number must be gone first, or the tap could still meet the page that is being
    // left.
    await app.gone(order.number)
    await app.tap(/服务项目/)
    await app.see('订单尚未完成')
  }
  await deletePets(app.service)
  await openAgain()
  // The pets are deleted, yet the order still names them, by way of the service's list of former
  // pets.
  await app.see('豆豆 DD')
  // Setting the length empties the service's own array in place. With no name left to find, the
  // whole row of pets has to go.
  formerPets(world, me).length = 0
  await openAgain()
  await app.gone('服务宠物')
})

test.each(['home', 'booking'])(
  'what is paid goes where it says, whatever the address book says by now: %s',
  async (of) => {
    const { app, order } = await openOrder(({ kind, paidAt }) => kind === of && Boolean(paidAt), { atHome: true })
    const { world } = app.service
    const home = found(addressesOf(world, world.people[0])[0])
    // Read before the loop, because the first change overwrites it in the book. The page must go
    // on showing this earlier text.
    const { detail } = home
    // The changes add up: in the second round the address is both rewritten and deleted.
    for (const change of [{ detail: '9栋' }, { deleted: true }]) {
      Object.assign(home, change)
      app.back()
      await app.gone(order.number)
      await app.tap(/服务项目/)
      await app.see(detail!)
    }
  },
)

test('a booking is paid from its page, and offers no second payment', async () => {
  const { app, order } = await openOrder(({ kind, state }) => kind === 'booking' && state === 'toPay')
  const asked: string[] = []
  // `push` returns the new length, which is at least 1, so every question is noted and answered
  // with yes.
  confirm.answer(async ({ content }) => Boolean(asked.push(content)))
  await app.tap('付款')
  await app.tap('微信支付')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await app.see(`服务时间：${serviceTime(order)}`)
  expect(asked).toEqual([`当前商品需要支付${fromCents(order.total)}元`])
  expect(order.state).toBe('waiting')
  expect(app.sent('/order/createAppStoreItemOrder')).toEqual([
    expect.objectContaining({ payType: 2, orderId: order.id, itemId: order.lines[0].goodsId, goodsNum: 1 }),
  ])
  app.back()
  await app.gone(/付款$/)
  await app.see(`实付： ${yuan(order.total)}`)
  await app.see('支付方式： 支付宝支付')
})

test('an unpaid booking isn’t paid before it is known where somebody comes', async () => {
  const { app } = await openOrder(({ kind, state }) => kind === 'booking' && state === 'toPay', { atHome: true })
  app.back()
  // Held only now, after the first visit has loaded, so that the next opening is the one left
  // waiting for its address.
  const release = app.service.hold('/order/getAddressById')
  await app.tap(/服务项目/)
  // Looks the button up anew on each call, so it reads the present state and not that of a
  // replaced element.
  const isWaiting = async () => ((await app.find('付款')) as HTMLButtonElement).disabled
  expect(await isWaiting()).toBe(true)
  release()
  await until(async () => expect(await isWaiting()).toBe(false))
})

test.each<[string, string, (order: Order, service: LocalService) => unknown]>([
  [
    'whose place was rewritten on another phone asks anew, and tells the place',
    '地址改为',
    ({ address }) => void (address!.detail = '9栋'),
  ],
  [
    'whose address was deleted on another phone is paid as it stands',
    '确认付款',
    ({ address }) => void Object.assign(address!, { deleted: true }),
  ],
  ['whose pet was deleted on another phone is paid as it stands', '确认付款', (_, service) => deletePets(service)],
])('an unpaid booking %s', async (_, next, change) => {
  const { app, order } = await openOrder(({ kind, state }) => kind === 'booking' && state === 'toPay', { atHome: true })
  const asked: string[] = []
  // The first question makes the length 1 and gets a yes, the second makes it 2 and gets a no. A
  // booking that asks anew therefore stops at its second question, unpaid.
  confirm.answer(async ({ content = '' }) => asked.push(content) < 2)
  await app.tap('付款')
  // The change falls between opening the payment and confirming it, when the page already holds
  // the earlier address and pets.
  await change(order, app.service)
  await app.tap('确认支付')
  // The awaited words may stand in a question or on the page, so both are searched as one text.
  await until(() => expect([...asked, readText(app.screen)].join()).toContain(next))
  expect(asked).toHaveLength(next === '地址改为' ? 2 : 1)
})

test('whoever takes back a booking late reads before that how much comes back', async () => {
  const app = await openApp(pages.orderCentre('services'), {
    clock: '2026-12-24 10:00',
    before({ world }) {
      const order = found(
        ordersOf(world, world.people[0]).find(({ kind, state }) => kind === 'booking' && state === 'waiting'),
      )
      // `half` counts from 1 while `findIndex` counts from 0: a slot at index 4 is half 5. The
      // visit starts at the very minute the clock shows, so only 85% comes back.
      order.slot = { date: '2026-12-24', half: slots.findIndex(({ startTime }) => startTime === '10:00') + 1 }
      for (const other of ordersOf(world, world.people[0])) other.isHidden = other !== order
    },
  })
  await app.tap('退款')
  await app.see('现在退款，返还85%费用。 确定要退款吗？')
})
