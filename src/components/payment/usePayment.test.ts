/*
 * Runs the whole payment flow through a mounted page, from the tap on the button to the page the
 * buyer ends on. `openHost` builds that page around `usePayment` and `PaymentSheets`, opens the
 * payment choice, and returns helpers that share one fake service and one list of opened payment
 * sheets. A test queues the service's answers first, then taps, then ends the payment sheet by
 * hand, so it decides which reply comes before which. What counts is how often an order was sent,
 * how often its standing was asked, and what the buyer reads.
 */
import { expect, test } from 'vitest'
import { defineComponent, h } from 'vue'
import { purchaseKind, type PurchaseName } from '@/api/payments'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'
import { pay, type PaymentResult } from '@/platform/payment'
import { found } from '@service/common/endpoint'
import { openComponent, settled, until } from '@tests/kit'
import { type Payment, usePayment } from './usePayment'
import PaymentSheets from './PaymentSheets.vue'

/**
 * Asked for the standing of an order. In these tests the number 2 leads to the success page and 1
 * leaves the order unpaid.
 */
const check = '/order/checkOrderStatus'
const list = '/user/getMyOrder'
const goodsPaid = pages.success({ of: 'goods' })
const servicePaid = pages.success({ of: 'service' })

const order = { goods: [{ goodsId: 1, sukuId: 2, num: 1, price: 9, RealPrice: 9 }], addressId: 1, couponId: null }
const goods = { ...order, foodDikou: 0, remark: '备注', getPoint: 9, getPetFoodNum: 9, foodMoney: 0, postage: 0 }
const hour = { serverTime: '2026-12-25 11:00', itemId: 7, timeId: 5 }
const booking = { ...hour, petId: '1', serviceType: 2, addressId: 1, goodsNum: 1 }

async function openHost(kind: PurchaseName = 'booking') {
  const create = purchaseKind(kind).path
  const results: string[] = []
  const Host = defineComponent(() => {
    // Goods name their unpaid order once there is one, so a second try pays that order. A booking
    // is sent without one. `payment` is declared below, which works because this runs only on a
    // confirmation.
    const order = () => (kind === 'goods' ? { ...goods, orderId: payment.latestOrder.value ?? null } : booking)
    const payment: Payment = usePayment({ kind, order, paid: () => results.push('paid') })
    return () => [
      h('button', { onClick: () => (payment.sheetShown.value = true) }, '预约'),
      h(PaymentSheets, { payment, price: 8800 }),
    ]
  })
  // The phone's clock is fixed, since the minutes left to pay are worked out against the times in
  // `bookedAt`.
  const app = await openComponent(Host, undefined, { clock: '2026-12-24 10:00' })
  const host = app.route
  await app.tap('预约')
  await app.wait(400)
  /** What the payment sheets were given, and how each ends. */
  const asked: { channel: string; order: unknown; end: (result: PaymentResult) => void }[] = []
  // Each payment stays open until the test ends it, so things can happen while the sheet is up.
  // `endPayment` ends the latest one.
  pay.answer((channel, order) => new Promise((end) => asked.push({ channel, order, end })))
  const endPayment = (result: PaymentResult) => found(asked.at(-1)).end(result)
  const confirm = async (orderId: number, reply: object = { pay: { data: 'text', sign: 's' } }) => {
    // The answer has to be there before the tap, which sends the order.
    app.service.answer(create, { orderId, ...reply })
    await app.tap('确认支付')
  }
  const sheetOpened = (count = 1) => until(() => expect(asked).toHaveLength(count))
  /** Leaves the page and comes back, as from the payment app. */
  const comeBack = async (status: unknown) => {
    app.service.answer(check, { status })
    // Counted before leaving, so the result is only what this one return has asked: 0 where
    // nothing is waiting to be paid.
    const before = app.sent(check).length
    open({ path: pages.threePartyAgreement, handed: { other: 1 } })
    app.back()
    await app.wait(0)
    return app.sent(check).length - before
  }
  /** How often the order was sent, once that has come to rest. */
  const sent = (count: number) => until(() => expect(app.sent(create)).toHaveLength(count))
  const bookedAt = (time: string) => {
    // The id matches the order 1 that the tests place; the time decides how many minutes are left.
    const serviceOrder = [{ id: 1, serviceOrderType: 2, state: 1, totalPrice: 88, time }]
    app.service.answer(list, { serviceOrder, page: { totalPage: 1 } }, { always: true })
  }
  return { app, host, asked, endPayment, create, confirm, sheetOpened, comeBack, sent, results, bookedAt }
}

test('each channel gets its own part of the reply, and a payment opens the success page once', async () => {
  const { app, host, asked, endPayment, create, confirm, sheetOpened, comeBack, bookedAt } = await openHost()
  // Its answer waits for the check before the second try.
  expect(await comeBack(1)).toBe(0)
  // Services write their times for people.
  bookedAt('今天 10:00')
  await confirm(1)
  await sheetOpened()
  endPayment('cancelled')
  await settled()
  await app.see('支付剩余时间30分')
  await app.tap('继续支付')
  await app.wait(400)

  await app.tap('微信支付')
  // Holds the second order's reply so that the channel can be switched while it is out. The bill
  // must still go to the channel that was chosen at the confirmation, here `wxpay`.
  const release = app.service.hold(create)
  await confirm(2)
  await until(() => expect(app.sent(create)).toHaveLength(2))
  await app.tap('支付宝支付')
  release()
  await sheetOpened(2)
  endPayment('paid')
  await app.at(servicePaid)
  expect(asked).toMatchObject([
    { channel: 'alipay', order: 'text' },
    { channel: 'wxpay', order: { data: 'text', sign: 's' } },
  ])
  expect(app.sent(create)).toEqual([
    { ...booking, payType: 1 },
    { ...booking, payType: 2 },
  ])

  // Once paid, nothing is left to pay, so coming back to the page asks nothing more.
  const checks = app.sent(check).length
  app.back()
  await app.wait(400)
  await app.at(host)
  expect(app.sent(check)).toHaveLength(checks)
})

test('an order is created once however often the button is tapped, and again after a refusal', async () => {
  const { app, create, confirm, sent } = await openHost()
  app.service.refuse(create)
  await app.tap('确认支付')
  await sent(1)
  await app.see('确认支付')

  // This reply leaves nothing to pay: no payment sheet opens, and the success page follows after a
  // pause of 1000 ms. The second click falls at about 900 ms, still within it, and the count stays
  // at 2: the refused order and this one.
  await confirm(1, { code: 20 })
  const button = await app.find('正在支付…')
  button.click()
  await sent(2)
  await app.wait(900)
  button.click()
  await app.wait(200)
  await sent(2)
  await app.at(servicePaid)
})

test('whoever leaves before his order is placed hears where it stands, and isn’t asked to pay', async () => {
  const { app, asked, create, confirm, sent } = await openHost()
  const release = app.service.hold(create)
  await confirm(1)
  await sent(1)
  open({ path: pages.threePartyAgreement, handed: { other: 1 } })
  // The reply arrives while another page is in front, so the order is noted as unpaid and no
  // payment sheet opens over that page.
  release()
  await app.see('还没付款，可以到订单中心查看')
  expect(asked).toEqual([])
})

test('an unpaid order is told once for each try, and found paid at a later show', async () => {
  const { app, host, endPayment, confirm, sheetOpened, comeBack, bookedAt } = await openHost()
  // The phone's clock is behind.
  bookedAt('2026-12-24 10:05:00')
  await confirm(1)
  await sheetOpened()
  // The text '2' isn't taken for paid: the unpaid notice follows. The order's time is five minutes
  // ahead of the phone, yet no more than the full 30 minutes are shown.
  expect(await comeBack('2')).toBe(1)
  await settled()
  await app.see('支付剩余时间30分')
  await app.tap('继续支付')
  await app.wait(400)
  endPayment('cancelled')
  await until(() => expect(app.sent(check)).toHaveLength(2))
  // The notice has closed the payment sheet, so this return still asks for the standing but says
  // nothing.
  expect(await comeBack(1)).toBe(1)
  await app.gone('支付剩余时间')
  await app.at(host)

  expect(await comeBack(2)).toBe(1)
  await app.at(servicePaid)
  app.back()
  await app.wait(0)
  await app.at(host)
})

test('goods are paid with the same order again; a check that comes too early takes no payment back', async () => {
  const { app, endPayment, create, confirm, sheetOpened } = await openHost('goods')
  await confirm(5)
  await sheetOpened()
  endPayment('cancelled')
  await app.tap('继续支付')
  await app.wait(400)
  app.service.answer(check, { status: 1 })
  await confirm(5)
  await sheetOpened(2)
  expect(app.sent(create)[1]).toEqual({ ...goods, isPayment: 1, orderId: 5 })

  app.service.answer(check, { status: 1 })
  // The check is answered "unpaid" but arrives only after the payment has ended as paid. The late
  // answer must neither move the buyer off the success page nor show the unpaid notice.
  const release = app.service.hold(check)
  open({ path: pages.threePartyAgreement, handed: { other: 1 } })
  app.back()
  endPayment('paid')
  await app.wait(0)
  release()
  await app.wait(1000)
  await app.at(goodsPaid)
  await app.gone('支付剩余时间')
})

test('a payment that the phone takes for failed isn’t made a second time', async () => {
  const { app, endPayment, confirm, sheetOpened, sent } = await openHost()
  await confirm(1)
  await sheetOpened()
  endPayment('failed')
  await app.tap('继续支付')
  await app.wait(400)
  // With the check unanswered, a tap must not send another order. Once it answers 2, the same tap
  // leads to the success page, still with one order sent.
  app.service.drop(check, { always: true })
  await app.tap('确认支付')
  await app.see('网络出错，请重试')
  app.service.heal(check)
  app.service.answer(check, { status: 2 })
  await app.tap('确认支付')
  await app.at(servicePaid)
  await sent(1)
})

test('after a lost answer the page goes on with the order that is there', async () => {
  const { app, asked, endPayment, create, sent, sheetOpened } = await openHost('goods')
  const orders = (...goodOrder: object[]) => app.service.answer(list, { goodOrder, page: { totalPage: 1 } })
  // The lists are answered in turn: empty before the order goes out, then with two orders after
  // its answer is lost. Only 31 has the `sukuId` 2 that was sent, so the same tap goes on to pay
  // 31 and leaves 32 alone.
  orders()
  app.service.drop(create)
  // Something else was bought meanwhile, on another phone.
  orders(
    { orderId: 32, addressId: 1, orderState: 2, good: [{ id: 1, sukuId: 3, num: 1 }] },
    { orderId: 31, addressId: 1, orderState: 1, good: [{ id: 1, sukuId: 2, num: 1 }] },
  )
  app.service.answer(create, { orderId: 31, pay: { data: 'text' } })
  await app.tap('确认支付')
  await sheetOpened()
  expect(app.sent(create)[1]).toEqual({ ...goods, isPayment: 1, orderId: 31 })
  endPayment('cancelled')
  await app.tap('继续支付')

  // This time the service has settled it before the answer was lost.
  app.service.answer(check, { status: 1 })
  // The first check, before sending, says unpaid; the second, after the lost answer, says paid.
  // That makes three sends in all but a single payment sheet.
  app.service.drop(create)
  app.service.answer(check, { status: 2 })
  await app.wait(400)
  await app.tap('确认支付')
  await app.at(goodsPaid)
  await sent(3)
  expect(asked).toHaveLength(1)
})

test('while nobody knows whether he has paid, no page takes a second payment', async () => {
  const { app, endPayment, confirm, sheetOpened, sent } = await openHost()
  const doubt = '正在确认支付结果'
  app.service.drop(check, { always: true })
  await confirm(1)
  await sheetOpened()
  endPayment('unknown')
  await app.see(doubt)
  await app.see('还没有收到结果')
  await app.tap('知道了')
  await app.tap('确认支付')
  await app.see(doubt)

  // Another page that sells the same asks first, too.
  app.open('/pages_mine/aaaa/aaaa', { other: 1 })
  // The purchase is kept on the phone, not in the page, so a freshly opened page meets the same
  // doubt and sends nothing.
  await app.tap('预约')
  await app.wait(400)
  await app.tap('确认支付')
  await app.see(doubt)
  await sent(1)
  app.service.heal(check)
  app.service.answer(check, { status: 2 })
  // The buyer hears of it, and decides.
  await app.see('刚才的付款已经成功')
  await app.tap('取消')
  await sent(1)
  // Having read the question and declined it, the buyer taps again; this counts as a decision and
  // places the second order.
  await app.tap('确认支付')
  await sent(2)
})

test('what may still be paid at an open sheet isn’t ordered on another page without a question', async () => {
  const { app, confirm, sheetOpened, sent } = await openHost('goods')
  await confirm(1)
  // This payment is left open on purpose: its outcome is unknown, so the other page has to ask
  // before it orders.
  await sheetOpened()
  app.open('/pages_mine/aaaa/aaaa', { other: 1 })
  await app.tap('预约')
  await app.wait(400)
  await app.tap('确认支付')
  await app.see('还不知道上次付款有没有成功')
  await app.tap('取消')
  await sent(1)
})

test('what is no order tells its page how it went, and may refuse within an accepted reply', async () => {
  const { app, endPayment, create, results, sheetOpened, confirm } = await openHost('membership')
  await confirm(0, { code: 201 })
  await app.see('支付异常')
  app.service.answer(create, { data: 'text' })
  await app.tap('确认支付')
  await sheetOpened()
  // Without an order there is no standing to ask for, so the end of the payment sheet decides
  // alone: a failure is told in a short message, and success calls the page's `paid` once.
  endPayment('failed')
  await app.see('支付失败')
  await confirm(0, { data: 'text' })
  await sheetOpened(2)
  endPayment('paid')
  await until(() => expect(results).toEqual(['paid']))
  await app.gone('确认支付')
  expect(app.sent(check)).toEqual([])
})
