/*
 * Walks through booking a home visit, from choosing pet, time and address to paying, and compares
 * what the page says with the orders and the purse in the service's world. openCheckout sets up a
 * buyer with a known balance and returns the steps that the tests share. Requests are dropped,
 * refused, held or answered differently on the way, to show that money is taken once and for what
 * was agreed to. Sums in the world are in cents, so 77_44 is ￥77.44 on the screen.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { pressBack, relaunch } from '@/platform/navigation'
import { addressesOf } from '@service/subjects/addresses'
import { found } from '@service/common/endpoint'
import { findUnit } from '@service/subjects/goods'
import { ordersOf } from '@service/subjects/orders'
import { give, purseOf } from '@service/subjects/purse'
import { petsOf } from '@service/subjects/pets'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import { askAs } from '@tests/service'
// On a slow machine, the clock would go on while the first payment sheet is on its way.
import '@/platform/sheets/PaymentSheet.vue'

const create = '/order/createAppServerOrder'
const bath = 1111111

/**
 * Opens the checkout for one bath. `placed` and `money` are functions because they read the world
 * anew at each call, while `question` gathers the text of each confirmation in order.
 */
async function openCheckout({ as = 0, balance = 0 } = {}) {
  // The clock stands on the last day of the year, so a visit at 11:00 falls on 2027-1-1, the date
  // that the tests look for.
  const app = await openApp(pages.homeCheckout([{ goodsId: bath, num: 1, isServicesGoods: 1, orderType: 1 }]), {
    as,
    clock: '2026-12-31 10:00',
    before: ({ world }) => {
      const buyer = found(world.people[as])
      // Everybody but person 0 loses the membership, and with it the member's price.
      if (as) buyer.memberUntil = 0
      const purse = purseOf(world, buyer)
      // Gives the difference, which may be negative, so that the purse ends at exactly `balance`
      // whatever it held before.
      give(world, buyer, { money: balance - purse.money }, '储值')
      purse.coupons = []
    },
  })
  const { world } = app.service
  const buyer = found(world.people[as])
  // Orders that the buyer already had are remembered as objects, so `placed` returns only those
  // made during the test.
  const known = new Set(ordersOf(world, buyer))
  const placed = () => ordersOf(world, buyer).filter((order) => !known.has(order))
  const question: string[] = []
  // `push` returns the new length, which is at least 1, so each question is noted and answered
  // with yes in one go.
  confirm.answer(async ({ content }) => Boolean(question.push(content)))
  await app.see('选择服务时间')

  const chooseTime = async (time: string) => {
    await app.tap('选择服务时间')
    await app.tap(time)
    await app.tap('确认提交')
  }
  const book = async () => {
    await app.tap(/^豆豆/)
    await chooseTime('11:00')
    await app.tap('我已阅读并同意')
    await app.tap('确认预约')
  }
  // Stops where the way to pay is chosen. The question about the balance has been asked by then,
  // but no order has been sent.
  const toPayment = async () => {
    await book()
    await app.see('选择支付方式')
  }
  return { app, placed, question, chooseTime, book, toPayment, money: () => purseOf(world, buyer).money }
}

// The gaps are filled one at a time, so each tap on "确认预约" meets the next thing that is missing:
// the time, then the pet, then an address within reach.
test('each thing that is missing is asked for, and nobody comes to a far county', async () => {
  const { app, chooseTime } = await openCheckout()
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.see('请选择服务时间')
  await app.tap('选择服务时间')
  await app.tap('确认提交')
  await app.see('请选择详细时间')
  app.back()
  await chooseTime('11:00')
  await app.see('2027-1-1 11:00')
  await app.tap('确认预约')
  await app.see('请选择宠物')

  await app.tap(/^苏禾/)
  await app.tap(/^苏妈妈/)
  await app.see(/确认预约 苏妈妈/)
  await app.tap('确认预约')
  await app.see('该业务还未扩展至您所在地区')
  // Covers the whole test: none of the refused attempts got as far as a request.
  expect(app.sent(create)).toEqual([])
})

// As many pets can be chosen as visits are paid for. With one visit, a second pet isn't taken;
// with three, all are, for 3 × 77.44 = ￥232.32. When the number falls, the pets chosen last go
// first, and 豆豆 stays to the end.
test('what was chosen stays while other pages are visited; pets follow what is paid for', async () => {
  const { app, chooseTime } = await openCheckout()
  await app.tap(/^豆豆/)
  await app.tap(/^三花/)
  const isChosen = async (name: RegExp) => (await app.find(name)).ariaPressed
  expect(await isChosen(/^三花/)).toBe('false')
  await app.tap(/^增加一只宠物/)
  await app.tap('增加一只宠物：增加')
  await app.tap(/^三花/)
  await app.tap(/^糯米/)
  await chooseTime('11:00')
  await until(async () => expect(await isChosen(/^糯米/)).toBe('true'))
  await app.see('￥232.32')

  await app.tap('增加一只宠物：减少')
  await until(async () => expect(await isChosen(/^糯米/)).toBe('false'))
  await app.tap(/^增加一只宠物增加/)
  await until(async () => expect(await isChosen(/^三花/)).toBe('false'))
  expect(await isChosen(/^豆豆/)).toBe('true')
  await app.see('支付：￥77.44')
})

test('the balance pays its part once, with a lost network, a refusal and a double tap on the way', async () => {
  const { app, placed, question, toPayment, money } = await openCheckout({ balance: 50_00 })
  await toPayment()
  // 77.44 less the 50.00 of the balance leaves 27.44.
  expect(question).toEqual(['您当前的余额为50元，完成订单还需支付27.44元'])
  for (const fail of ['drop', 'refuse'] as const) {
    app.service[fail](create)
    const sent = app.sent(create).length
    await app.tap('确认支付')
    // The request must have gone out and the busy text must be gone before the next try; otherwise
    // the next tap could fall into the attempt before it.
    await until(() => expect(app.sent(create)).toHaveLength(sent + 1))
    await app.gone(/正在支付|正在确认/)
  }
  expect([money(), placed()]).toEqual([50_00, []])

  // The request is held so that the second click comes while the first is still under way.
  const release = app.service.hold(create)
  const button = await app.find('确认支付')
  button.click()
  button.click()
  release()
  await app.see('￥27.44')
  await app.tap('确认付款')
  await app.see('付款成功，服务已预约 服务时间：2027-1-1 11:00')
  // The order keeps the full total, though only 27.44 of it went through the payment sheet.
  expect(placed().map(({ state, total, slot }) => [state, total, slot])).toEqual([
    ['waiting', 77_44, { date: '2027-1-1', half: 5 }],
  ])
  expect(money()).toBe(0)
  // One dropped, one refused, and a single one for the two clicks.
  expect(app.sent(create)).toHaveLength(3)
  expect(app.sent(create)[2]).toMatchObject({
    startTime: '2027-1-1',
    timeId: 5,
    payType: 2,
    isPayment: 1,
    isOneself: 1,
  })
})

test('a balance that covers everything pays it once the channel is confirmed', async () => {
  const { app, placed, question, toPayment, money } = await openCheckout({ balance: 100_00 })
  await toPayment()
  // No payment sheet follows here: 100.00 covers the 77.44 and leaves 22.56.
  expect(question).toEqual(['您当前的余额为100元，将使用余额支付77.44元。'])
  await app.tap('确认支付')
  await until(() => expect(money()).toBe(22_56))
  await app.wait(1000)
  await app.see('服务时间：2027-1-1 11:00')
  expect(placed().map(({ paidWith }) => paidWith)).toEqual(['balance'])

  // What is left counts for another pet's visit.
  app.back()
  await settled()
  // One visit holds one pet, so 豆豆 has to be given up before 三花 can be chosen.
  await app.tap(/^豆豆/)
  await app.tap(/^三花/)
  await app.tap('确认预约')
  // 77.44 less the remaining 22.56 makes 54.88. The first question belongs to the earlier visit
  // and is cut off.
  await until(() => expect(question.slice(1)).toEqual(['您当前的余额为22.56元，完成订单还需支付54.88元']))
})

test('who comes back to a visit that is paid reads no sum, until another is chosen', async () => {
  const { app, toPayment } = await openCheckout({ balance: 100_00 })
  await toPayment()
  await app.tap('确认支付')
  await app.see('服务时间：2027-1-1 11:00')
  app.back()
  await app.see('订单已提交成功')
  await app.gone(/共计/)
  // Another hour doesn't make another visit: the paid one stays as it is, and the page says so.
  // Only another pet brings a sum back.
  await app.tap(/ 11:00$/)
  await app.tap('12:00')
  await app.tap('确认提交')
  await app.see('预约已付款，时间和地址不会再变')
  await app.tap(/^豆豆/)
  await app.tap(/^三花/)
  await app.see('共计 ： ￥77.44')
})

test('a price that has changed meanwhile is asked about before anything is taken', async () => {
  const { app, placed, question, toPayment, money } = await openCheckout({ balance: 50_00 })
  await toPayment()
  // Changed behind the page's back, after the buyer has agreed to the old sum. The member's price
  // for 100.00 is 88.00, of which the balance leaves 38.00 to pay.
  findUnit(app.service.world, { goodsId: bath }).unit.price = 100_00
  await app.tap('确认支付')
  await until(() =>
    expect(question).toEqual([
      '您当前的余额为50元，完成订单还需支付27.44元',
      '订单有变化，请重新确认。您当前的余额为50元，完成订单还需支付38.00元',
    ]),
  )
  // The yes to the new question only renews the agreement; it takes a further tap on "确认支付" to
  // order.
  expect([placed(), money()]).toEqual([[], 50_00])
  await app.see('支付：￥88.00')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await until(() => expect(money()).toBe(0))
})

// Each row holds a change to the world, the text that a further question must contain, and what
// the page shows afterwards.
test.each([
  [
    'the place',
    ({ service: { world } }: TestApp) => (addressesOf(world, world.people[0])[0]!.detail = '滨江路 1 号'),
    '滨江路 1 号，苏禾 13800000001。\n',
    '滨江路 1 号',
  ],
  [
    'a pet',
    ({ service: { world } }: TestApp) => petsOf(world, world.people[0]).shift(),
    '',
    '宠物已经删除，请选择宠物',
  ],
])('nothing is ordered for %s that isn’t what it was when it was agreed to', async (_, change, asked, seen) => {
  const { app, placed, question, toPayment } = await openCheckout()
  await toPayment()
  // The page still holds what was agreed to, so the difference can only come to light when the
  // order is about to be sent.
  change(app)
  await app.tap('确认支付')
  await app.see(seen)
  await until(() => expect(question.slice(1).join()).toContain(asked))
  expect(placed()).toEqual([])
})

test('somebody comes to the address that was tapped, though its buyer went back before it was saved', async () => {
  const { app, placed, chooseTime } = await openCheckout()
  const [home, office] = addressesOf(app.service.world, app.service.world.people[0])
  // The office takes over the region fields of the home, so that the two differ in their place but
  // not in whether somebody comes there.
  Object.assign(office!, { reginCode: home!.reginCode, updateBy: home!.updateBy })
  await app.tap(/^豆豆/)
  await chooseTime('11:00')
  await app.tap('我已阅读并同意')
  await app.tap(/^苏禾/)
  await app.see('苏妈妈')
  // Held, so that the buyer can go back while the choice of the address is not yet stored.
  const save = app.service.hold('/order/addUserAddress')
  await app.tap(/^苏禾（公司）/)
  await until(() => expect(app.service.held).toBe(1))
  // With the list refused from here on, the page can't learn of the choice by loading the
  // addresses again.
  app.service.refuse('/order/getAddressList', { always: true })
  app.back()
  // The tapped address is already shown while its request is still held; only then is it let
  // through.
  await app.see('科华北路')
  save()
  await app.tap('确认预约')
  await app.tap('确认支付')
  await until(() => expect(placed().map(({ address }) => address?.name)).toEqual(['苏禾（公司）']))
})

// 88.00 less 10.56 is 77.44. Whichever detail is left out, that total must stay and the payment
// must go through.
test.each([
  ['the full price', { totalOriginalPrice: 0 }, '小计： 共计 ： ￥77.44'],
  ['whose discount it is', { totalDiscountPrice: undefined }, '服务预约 x 1 ￥88.00 优惠 -￥10.56 共计 ： ￥77.44'],
])('where the service doesn’t tell %s, the total stands and is paid', async (_, told, sum) => {
  const { app, toPayment } = await openCheckout()
  const line = { goodsId: bath, num: 1, isServicesGoods: 1, orderType: 1 } as const
  // A real answer is taken and a single field replaced, so the rest still fits the goods. The
  // checkout is then opened again, as the first one was loaded before the change.
  const { data } = await askAs(app.service, 0)('/order/gotoAppOrder', { shopArray: [line] })
  app.service.answer('/order/gotoAppOrder', { ...data, ...told }, { always: true })
  app.open(pages.homeCheckout([line]))
  await app.see(sum)
  await toPayment()
  await app.tap('确认支付')
  await app.tap('确认付款')
})

test('the sheet of coupons knows those that its row counts', async () => {
  const line = { goodsId: bath, num: 1, isServicesGoods: 1, orderType: 1 } as const
  const { app } = await openCheckout()
  const { data } = await askAs(app.service, 0)('/order/gotoAppOrder', { shopArray: [line] })
  // The purse was emptied of coupons at the start, so the two on the row and in the sheet can come
  // only from this answer.
  app.service.answer('/order/gotoAppOrder', { ...data, serviceCoupon: [{ id: 1 }, { id: 2 }] }, { always: true })
  app.open(pages.homeCheckout([line]))
  await app.tap(/可用2张优惠券/)
  await app.see('有2张优惠券可用')
})

test('who is no member pays the full price, and for the way', async () => {
  const { app } = await openCheckout({ as: 3 })
  // 88.00 without the member's discount, and 8.00 for the way.
  await app.see('支付：￥96.00')
  await app.tap(/^橘子/)
  await app.tap('选择服务时间')
  await app.tap('11:00')
  await app.tap('确认提交')
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.tap('确认支付')
  await app.see('￥96.00')
})

test('who chooses another hour after a cancelled payment is left with one visit', async () => {
  const { app, placed, toPayment } = await openCheckout()
  await toPayment()
  await app.tap('确认支付')
  await app.see('确认付款')
  // Going back from the payment sheet leaves the order in place, unpaid.
  pressBack()
  await app.tap('继续支付')
  await app.tap('关闭')
  await app.tap('2027-1-1 11:00')
  await app.tap('13:00')
  await app.tap('确认提交')
  await app.tap('确认预约')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await app.see('服务时间：2027-1-1 13:00')
  // The order with the old hour is cancelled, not left beside the new one. The states are sorted
  // because only their number and kind matter here.
  await until(() =>
    expect(
      placed()
        .map(({ state }) => state)
        .toSorted(),
    ).toEqual(['cancelled', 'waiting']),
  )
})

test('an order left unpaid is found again after a restart, with its time; another takes its place and is paid', async () => {
  const { app, placed, toPayment, money } = await openCheckout({ balance: 50_00 })
  await toPayment()
  await app.tap('确认支付')
  await app.see('确认付款')
  pressBack()
  await app.see('支付剩余时间30分')
  // An unpaid order has taken nothing from the balance yet, though its part was agreed to.
  expect([money(), placed().map(({ state }) => state)]).toEqual([50_00, ['toPay']])

  await app.wait(5 * 60_000)
  relaunch(pages.orderCentre('services', 'toPay'))
  await app.see('待付款: ￥77.44')
  await app.tap('付款')
  // Thirty minutes to pay, less the five that went by: the countdown goes on from when the order
  // was made, not from the restart.
  await app.see('25 : 00 付款倒计时')
  await app.see('2027-1-1 11:00')
  // The time comes back with the order, but the pet and the agreement have to be given again.
  await app.tap(/^豆豆/)
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.tap('确认支付')
  await app.tap('确认付款')
  // The new order stands before the one it replaces, which the next line relies on to tell them
  // apart.
  await until(() => expect(placed().map(({ state }) => state)).toEqual(['waiting', 'cancelled']))
  const [paid, replaced] = placed()
  expect(paid?.slot).toEqual(replaced?.slot)
  // The 50.00 were taken once, for the order that was paid.
  expect(money()).toBe(0)
})
