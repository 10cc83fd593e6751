/*
 * Drives the refund pages in a test app against a local service whose orders live in `world`, from
 * the request form to the withdrawal. Beyond the first test, which only calls functions, each one
 * opens the app, prepares or picks an order of the first demo person, and acts on what the screen
 * shows. The results are read in three places: the screen, the requests recorded by `app.sent`,
 * and the order object itself. That object is shared with the service, so changing it in mid-test
 * acts like a change made elsewhere. The order of steps matters: refusals and lost answers are set
 * just before the press they are meant for.
 */
import { expect, test } from 'vitest'
import { readOrderLine, readShopArray } from '@/api/orderLines'
import { pages } from '@/components/pages'
import { topPage } from '@/platform/navigation/pages'
import { fromCents, yuan } from '@/rules/money'
import { partOf } from '@/rules/prices'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { moveOrders, sendParcel } from '@service/subjects/orderProgress'
import { type Order, type OrderLine, ordersOf } from '@service/subjects/orders'
import { refundStep, requestRefund, revokeRefund } from '@service/subjects/refunds'
import { purseOf } from '@service/subjects/purse'
import { openApp, settled, until } from '@tests/kit'
import { refundNotice } from './refunds'

// Both parcel fields present but empty mean that the parcel is awaited. A filled pair and a line
// without the fields both count as sent, and a half-filled pair tells nothing. Only 'awaited'
// changes the notice, and only in the step 'awaitsReturn'.
test.each([
  [{ logisticsCompany: '', logisticsNumber: '' }, 'awaited', '商店已同意退货'],
  [{ logisticsCompany: '顺丰', logisticsNumber: '1' }, 'sent', '退款中'],
  [{}, 'sent', '退款中'],
  [{ logisticsCompany: '顺丰', logisticsNumber: '' }, undefined, '退款中'],
])('a parcel on its way back is known from the line: %o', (parcel, expected, title) => {
  // Spreading `{}` leaves the parcel fields out altogether, which reads differently from handing
  // them over empty.
  const { returnParcel } = readOrderLine({ goodsId: 1, num: 1, ...parcel })
  expect(returnParcel).toBe(expected)
  expect(refundNotice('awaitsReturn', returnParcel).title).toBe(title)
  expect(refundNotice('examining', returnParcel).title).toBe('您的退货申请正在处理中')
})

/**
 * The tests write to the order this returns and later read from it what the service has made of
 * it, so it has to be the service's own object and not a copy.
 */
const mine = ({ world }: LocalService, fits: (order: Order) => boolean) =>
  found(ordersOf(world, world.people[0]).find(fits))

test('a refund request survives a refusal with everything typed, and is sent once', async () => {
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    before: (service) => (order = mine(service, ({ kind, state }) => kind === 'goods' && state === 'toReceive')),
  })
  const [line] = order.lines
  app.open(pages.goodsRefund(order.id, line.unitId))
  await app.see(line.name)
  await app.type('退货原因', '尺寸不对')
  // The refusal holds for one request: the later presses get through without anything being
  // lifted.
  app.service.refuse('/order/addRefundOrder')
  const button = await app.find('提交申请')
  button.click()
  await until(() => expect(app.sent('/order/addRefundOrder')).toHaveLength(1))
  // The button is disabled while the request runs. Without this wait, the next clicks could fall
  // on a disabled button and send nothing.
  await until(() => expect(button).toHaveProperty('disabled', false))
  expect(app.screen.querySelector('textarea')).toHaveProperty('value', '尺寸不对')

  // Two clicks with nothing awaited between them, as in a hasty double tap. Only one request may
  // come of them.
  button.click()
  button.click()
  await app.see('退款/售后')
  // `slice(1)` drops the refused request. The price is that of the line alone, because for an
  // order in 'toReceive' the goods have left and the postage stays paid.
  expect(app.sent('/order/addRefundOrder').slice(1)).toEqual([
    {
      orderId: String(order.id),
      orderType: '1',
      sukuId: String(line.unitId),
      message: '尺寸不对',
      imageList: [],
      logisticsCompany: '',
      logisticsNumber: '',
      price: fromCents(line.price),
    },
  ])
  // One step back from here must reach the page below the form, so the sent form may not be left
  // in the history.
  await app.see(line.name)
  app.back()
  await app.at(pages.bookingNotice)
})

test('what the form shows is what comes back, each in its currency, and after a lost answer nothing is asked twice', async () => {
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    clock: '2026-12-24 10:00',
    // In 'toSend' the goods haven't left, so the postage still comes back with the line.
    before: (service) => (order = mine(service, ({ kind, state }) => kind === 'goods' && state === 'toSend')),
  })
  const [buyer] = app.service.world.people
  const [line] = order.lines
  const cans = fromCents(line.price)
  app.open(pages.goodsRefund(order.id, line.unitId))
  await app.see(`运费 ￥8.00 退款金额 ${cans} + ￥8.00`)
  await app.type('退货原因', '拍错了')
  // The service carries out the request and only its answer is lost, so the page has to find out
  // by itself that the refund exists.
  app.service.lose('/order/addRefundOrder')
  await app.tap('提交申请')
  await until(() => expect(app.sent('/order/addRefundOrder')).toHaveLength(1))
  // Leaves time for a mistaken second request to turn up before the requests are compared.
  await app.wait(300)
  await app.see(`实付: ${cans} + ￥8.00`)
  // The screen keeps the two currencies apart, but the request carries one sum: a line of 30 cans
  // with 8 yuan postage would be sent as 38. The array also has to match in length, so a repeated
  // request would fail here.
  expect(app.sent('/order/addRefundOrder')).toMatchObject([{ price: cans + 8 }])
  await app.tap('退款详情')
  await app.see(`退款金额 : ${cans} + ￥8.00`)

  await app.wait(4 * 60_000)
  // Four minutes on, the orders are moved by hand, so the check doesn't depend on a page asking
  // for them.
  moveOrders(app.service.world)
  // The refund is split by how it was paid: the cans go to the purse, and the postage goes to the
  // payer as 800 cents.
  expect(order.refunds).toMatchObject([{ ended: 'refunded', toPurse: { cans }, toPayer: 8_00 }])
  expect(purseOf(app.service.world, buyer).movements).toContainEqual(
    expect.objectContaining({ holding: 'cans', amount: cans, name: '商品退款' }),
  )
})

/** An order of two goods that is paid, and not on its way yet. */
function paidTogether(service: LocalService) {
  // Two lines are needed so that the other one can take the postage along.
  const order = mine(service, ({ state, lines }) => state === 'toPay' && lines.length === 2)
  order.state = 'toSend'
  return order
}

/**
 * Without a `postage` of its own, such a request takes the order's postage along. A request that
 * should leave it has to say `postage: 0`.
 */
const givenBack = (line: OrderLine) => ({ line, reason: '拍错了', pictures: [], price: line.price })

// Both cases end the claim to the postage while the form is already open: the first by sending the
// goods, the second by a refund for the other line.
test.each<[string, (service: LocalService, order: Order) => unknown]>([
  ['the goods have left', (_, order) => sendParcel(order)],
  ['other goods take it along', ({ world }, order) => requestRefund(world, order, givenBack(found(order.lines[1])))],
])('whoever takes his time until %s hears that their way isn’t paid back any more', async (_, happen) => {
  let order!: Order
  const app = await openApp(pages.bookingNotice, { before: (service) => (order = paidTogether(service)) })
  const [line] = order.lines
  const cans = fromCents(line.price)
  app.open(pages.goodsRefund(order.id, line.unitId))
  await app.see(`退款金额 ${cans} + ￥8.00`)
  await app.type('退货原因', '拍错了')
  // Changes the order behind the page's back, so the form still shows the postage when the button
  // is pressed.
  happen(app.service, order)
  await app.tap('提交申请')
  await app.see('退款金额有变化，请重新确认')
  // The next label follows right after the cans, which shows that the postage is gone from the
  // amount. Only the second press then asks for the new sum.
  await app.see(`退款金额 ${cans} 退货原因`)
  await app.tap('提交申请')
  await app.see(`实付: ${cans} 退款详情`)
})

test('the way is paid back with the next request, once the first was taken back, whatever else goes back', async () => {
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    before(service) {
      order = paidTogether(service)
      const [one, other] = order.lines
      const first = requestRefund(service.world, order, givenBack(one))
      // The first request holds the postage at this point, so this one goes without it. Revoking
      // the first afterwards frees the postage again, though the other line is still going back.
      requestRefund(service.world, order, { ...givenBack(found(other)), postage: 0 })
      revokeRefund(service.world, first)
    },
  })
  app.open(pages.goodsRefund(order.id, order.lines[0].unitId))
  await app.see(`退款金额 ${fromCents(order.lines[0].price)} + ￥8.00`)
})

// 'toReceive' is the telling case: the goods have left the store but haven't arrived, so there is
// no parcel to send back yet.
test.each([
  ['toSend', false],
  ['toReceive', false],
  ['toReview', true],
])('only goods that have arrived go back: of an order that is %s, the form asks for a parcel: %s', async (is, asks) => {
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    before: (service) => (order = mine(service, ({ kind, state }) => kind === 'goods' && state === is)),
  })
  app.open(pages.goodsRefund(order.id, order.lines[0].unitId))
  // Waits for the loaded form first. On a page that is still empty, the check that the parcel
  // fields are gone would pass for nothing.
  await app.see('退款金额')
  await (asks ? app.see('填写退货快递信息') : app.gone('填写退货快递信息'))
})

test('whoever writes until a visit is near sees that less comes back, and asks for that', async () => {
  const path = '/order/addRefundOrder'
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    clock: '2026-12-31 02:55',
    before(service) {
      // An order that cost nothing would show the same amount before and after the deadline.
      order = mine(service, ({ kind, state, total }) => kind === 'home' && state === 'accepted' && total > 0)
      order.slot = { date: '2026-12-31', half: 5 }
    },
  })
  // Of a total of 100_00 cents, 80_00 would come back.
  const back = partOf(order.total, 0.8)
  app.open(pages.serviceRefund(order.id))
  await app.see(`退款金额 ${yuan(order.total)}`)
  await app.type('退款原因', '临时有事')
  // Ten minutes of writing carry the clock past the point from which only a part is given back.
  // The form still shows the full amount until the button is pressed.
  await app.wait(10 * 60_000)
  await app.tap('提交申请')
  await app.see('退款金额有变化，请重新确认')
  await app.see(`退款金额 ${yuan(back)}`)
  // The first press only renews the amount. Nothing may be sent before the lower sum has been seen
  // and confirmed.
  expect(app.sent(path)).toEqual([])
  await app.tap('提交申请')
  await app.see(`实付: ${yuan(back)}`)
  expect(order.refunds).toMatchObject([{ price: back, reason: '临时有事' }])
})

test('the money for a service is asked back only when its price is known', async () => {
  const path = '/order/addRefundOrder'
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    before(service) {
      order = mine(service, ({ kind, state }) => kind === 'home' && state === 'accepted')
      // The form opens without its order and so has no price to ask for. Pressing retry gets
      // through, as only one request is refused.
      service.refuse('/order/getServerOrder')
    },
  })
  app.open(pages.serviceRefund(order.id))
  await app.see('没有加载出来')
  const button = await app.find('提交申请')
  expect(button).toHaveProperty('disabled', true)
  await app.tap('重试')
  await app.see(order.lines[0].name)
  await app.tap('提交申请')
  await app.see('请填写退款原因')
  await app.type('退款原因', '临时有事')
  // Covers the press without a reason: it must be stopped on the page, before any request.
  expect(app.sent(path)).toEqual([])
  await app.tap('提交申请')
  await until(() => expect(app.sent(path)).toMatchObject([{ price: fromCents(order.total), orderType: '2' }]))
  // A service has no unit to name, unlike the goods above, whose request carries `sukuId` and
  // order type '1'.
  expect(app.sent(path)[0]).not.toHaveProperty('sukuId')
})

test('a refund is taken back once the service agrees', async () => {
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    before(service) {
      order = mine(service, ({ kind, state }) => kind === 'home' && state === 'accepted')
      requestRefund(service.world, order, { reason: '临时有事', pictures: [], price: order.total })
    },
  })
  const refundId = found(order.refunds[0]).id
  app.open(pages.refundDetails(refundId, [{ goodsId: 1, num: 1, orderId: order.id }]))
  await app.tap('撤销退款')
  app.service.refuse('/order/undoRefundOrder')
  // The same button is pressed twice, so the question has to stay open after the refusal for a
  // second try.
  const button = await app.find('确定')
  button.click()
  await until(() => expect(app.sent('/order/undoRefundOrder')).toHaveLength(1))
  await until(() => expect(button).toHaveProperty('disabled', false))
  expect(app.route).toContain('refundDetails')

  button.click()
  await app.see('已撤销退款')
  await app.at(pages.orderCentre('services'))
  // Taking the refund back returns the order to the state it had before the request.
  expect(order.state).toBe('accepted')
})

test('who takes a refund back too late sees that it has come', async () => {
  const app = await openApp(pages.bookingNotice)
  const order = mine(app.service, ({ state }) => state === 'toReceive')
  const [line] = order.lines
  const refund = requestRefund(app.service.world, order, { line, reason: '尺寸不对', pictures: [], price: line.price })
  app.open(pages.refundDetails(refund.id, [{ goodsId: 1, num: 1, orderId: order.id }]))
  await app.tap('撤销退款')
  // The refund ends while the question is still open, so the confirmation comes too late. The page
  // then has to load the refund anew instead of claiming a withdrawal.
  refund.ended = 'refunded'
  await app.tap('确定')
  await app.see('已完成退款')
  await app.gone('撤销退款')
})

test('from the list and from the order, the details know whether goods are to be sent back', async () => {
  const app = await openApp(pages.afterSale)
  const { world } = app.service
  const refunds = ordersOf(world, world.people[0]).flatMap((order) => order.refunds)
  const waiting = refunds.find((refund) => refundStep(refund) === 'awaitsReturn')!
  // A function, because the page on top changes during the test; each call reads the first line
  // handed to the page that is open now.
  const opened = () => found(readShopArray(found(topPage()).query)[0]).wire
  // The parcel fields must be present and empty, since leaving them out would read as a parcel
  // already sent.
  const toSendBack = { orderId: waiting.order.id, logisticsCompany: '', logisticsNumber: '' }

  await app.tap(new RegExp(waiting.line!.name))
  await app.see('请退回货品并填写快递单号')
  expect(opened()).toMatchObject(toSendBack)

  app.open(pages.orderCentre('goods'))
  await app.type('搜索订单', waiting.order.number)
  const field = await app.find('搜索订单')
  // `requestSubmit` fires the form's submit event, which a plain `submit()` would skip.
  field.closest('form')!.requestSubmit()
  // Waits until the unpaid orders have left the list, so that the tap meets the search result and
  // not the earlier list.
  await app.gone('待付款 :')
  await app.tap(new RegExp(waiting.line!.name))
  await app.see('请退回货品并填写快递单号')
  expect(opened()).toMatchObject(toSendBack)

  // Refunds without a line are passed over, since the tap below needs the name of the goods.
  const examined = refunds.find((refund) => refund.line && refundStep(refund) === 'examining')!
  app.open(pages.afterSale)
  await app.tap(new RegExp(examined.line!.name))
  await app.see('您的退货申请正在处理中')
  expect(opened()).toMatchObject({ addressId: examined.order.address!.id })
})

test('what comes back is only asked for where somebody sees it', async () => {
  const app = await openApp(pages.afterSale, {
    before(service) {
      const { refunds } = mine(service, ({ kind, refunds }) => kind === 'goods' && refunds.length > 0)
      // Adds 50 copies with ids of their own, 9001 to 9050, which makes the list far longer than a
      // screen.
      for (let id = 9001; id <= 9050; id++) refunds.push({ ...found(refunds[0]), id })
    },
  })
  await app.see(/实付: \d/)
  // Requests still under way are let through first, or the count would be taken too early.
  await settled()
  expect(app.sent('/order/getGoodsOrder').length).toBeLessThan(20)
})

test('while one line goes back, the other is received and reviewed', async () => {
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    before(service) {
      order = mine(service, ({ state, lines }) => state === 'toReceive' && lines.length === 2)
      requestRefund(service.world, order, { line: order.lines[0], reason: '尺寸不对', pictures: [], price: 10_00 })
    },
  })
  const [back, kept] = order.lines
  app.open(pages.orderCentre('goods', 'toReceive'))
  await app.tap(new RegExp(`${back.name}.*退款中`))
  await app.see(/您的退货申请正在处理中.*撤销退款/)
  app.back()
  await app.tap(new RegExp(found(kept).name))
  await app.tap('申请售后')
  await app.see('请选择申请售后的商品')
  // Only the kept line may be chosen; the one already going back is no longer on offer.
  expect(app.screen.querySelectorAll('[role=dialog] img')).toHaveLength(1)
  app.back()
  // The first step back closes the dialog. It has to be gone before the next one, which leaves the
  // page.
  await app.gone('请选择申请售后的商品')
  app.back()
  await app.tap('确认收货')
  await app.tap('确定')
  await until(() => expect(order.state).toBe('toReview'))
  await app.tap(/^评价/)
  await app.type(`${found(kept).name}的评价`, '很合身')
  await app.tap('发表评价')
  await app.see('评价完成')
  // The order is done with a single review, for the kept line; the line going back needs none.
  expect(order).toMatchObject({ state: 'done', reviews: [{ line: kept }] })
})
