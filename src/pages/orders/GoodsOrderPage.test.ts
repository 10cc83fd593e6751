/*
 * Drives the page of a single goods order through the running app against a demo service. Most
 * tests start in `openOrder`, which picks an order from the service's world, opens its page with
 * lines in the wire format and waits for its number; the others build those lines themselves where
 * the setup differs. The order they hold is the service's own object, so a test can change it as
 * the store or another phone would, and can read from it what a tap has done. Answers are lost or
 * refused before the tap that they should meet.
 */
import { expect, test } from 'vitest'
import type { WireOrderLine } from '@/api/orderLines'
import { pages } from '@/components/pages'
import { copyText } from '@/platform/clipboard'
import { found } from '@service/common/endpoint'
import { sendParcel } from '@service/subjects/orderProgress'
import { type Order, ordersOf, stateOnWire } from '@service/subjects/orders'
import { requestRefund } from '@service/subjects/refunds'
import { openApp, until } from '@tests/kit'

/** The page of the first demo order that fits, as its card opens it. Nothing arrives on the path `lost`. */
async function openOrder(fits: (order: Order) => boolean, line: Partial<WireOrderLine> = {}, lost?: string) {
  // Assigned inside `before`, which has run by the time `openApp` resolves; the `!` tells the
  // compiler so.
  let order!: Order
  const app = await openApp(pages.threePartyAgreement, {
    clock: '2026-12-24 10:00',
    before({ world, drop }) {
      order = ordersOf(world, world.people[0]).find((each) => each.kind === 'goods' && fits(each))!
      // Stays lost until a test calls `heal` for the same path.
      if (lost) drop(lost, { always: true })
    },
  })
  const state = stateOnWire(order)
  const { goodsId } = order.lines[0]
  // Only the first of the order's goods is passed on, with one state for the order and the line.
  // `line` is spread last, so a test can add fields or replace these.
  const lines = [
    { goodsId, num: 1, orderId: order.id, addressId: order.address!.id, orderStatus: state, state, ...line },
  ]
  app.open(pages.goodsOrder(lines))
  await app.see(order.number)
  return { app, order }
}

test('an order says where its parcel is, or that it has none yet', async () => {
  const { app, order } = await openOrder(({ state }) => state === 'toSend')
  await app.see('尚未发货')
  await app.tap('查看物流')
  await app.see('等待平台发货')
  await app.see('用户已下单')
  // The store sends it while its buyer looks at the page.
  await app.tap('关闭')
  sendParcel(order)
  await app.tap('查看物流')
  await app.see(found(order.parcels[0]).number)
  // Both places must drop what they knew: 等待平台发货 stood in the tracking, 尚未发货 on the page behind
  // it.
  await app.gone('等待平台发货')
  await app.gone('尚未发货')
})

test('one parcel is followed on the page, also when the first answers were lost', async () => {
  const tracking = '/wuliu/getLogistics'
  const { app } = await openOrder(({ parcels }) => parcels.length === 1, {}, tracking)
  await app.tap('查看物流')
  // Found before the path is healed, which proves that the failure was shown. A click before
  // `heal` would be lost as well.
  const again = await app.find('重试')
  app.service.heal(tracking)
  again.click()
  await app.see('已发货')
})

test('an order whose times are lost is not called unsent', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const order = ordersOf(app.service.world, app.service.world.people[0]).find(({ state }) => state === 'toReceive')!
  // Set after the app has started and before the page opens, so that the loss meets this page's
  // question. No `heal` follows: the retry gets through by itself.
  app.service.lose('/order/orderTime')
  app.open(pages.goodsOrder([{ goodsId: order.lines[0].goodsId, num: 1, orderId: order.id, orderStatus: 3, state: 3 }]))
  await app.see('没有加载出来')
  await app.gone('尚未发货')
  await app.tap(/重试/)
  await app.see(order.number)
})

test('pet food in an order opens as what it is', async () => {
  const { app, order } = await openOrder(({ lines }) => lines[0].foodStamps > 0)
  const [{ name, goodsId }] = order.lines
  await app.tap(new RegExp(name))
  await app.at(pages.goods(goodsId, 'petFood'))
})

test('several parcels are followed on their own page', async () => {
  const { app } = await openOrder(({ parcels }) => parcels.length > 1)
  await app.tap('查看物流')
  // With one parcel the same button shows the way on the page itself; with more it leads away.
  await until(() => expect(app.route).toMatch(/^\/pages_order\/logistics/))
})

test('an order is gone only when the service says so', async () => {
  const { app, order } = await openOrder(({ state }) => state === 'cancelled')
  await app.see('交易已关闭')
  app.service.refuse('/order/cancelOrder')
  await app.tap('删除订单')
  await app.see('是否删除此订单？')
  await app.tap(/^删除$/)
  // The refused request is the only one so far, and the question still stands, so the same button
  // can be tapped again. Type 1 means goods here.
  await until(() => expect(app.sent('/order/cancelOrder')).toEqual([{ id: order.id, orderType: 1 }]))
  await app.see('是否删除此订单？')
  await app.tap(/^删除$/)
  await app.at(pages.orderCentre('goods', 'toPay'))
  // The page of the deleted order must not stay in the history: one step back from the list is the
  // page that the app began with.
  app.back()
  await app.at(pages.threePartyAgreement)
})

test('what another phone has asked money back for isn’t offered for it again', async () => {
  const { app, order } = await openOrder(({ state, lines }) => state === 'toReceive' && lines.length === 1)
  await app.see('申请售后')
  const [line] = order.lines
  requestRefund(app.service.world, order, { line, reason: '尺寸不对', pictures: [], price: line.price })
  // The request went straight to the service, so the page knows nothing of it. Leaving and coming
  // back makes it look again.
  app.open(pages.bookingNotice)
  app.back()
  await app.gone('申请售后')
  await app.see('退款中')
})

test('an order says one thing whichever of its goods is opened: what has to go back, while the rest can be given back', async () => {
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    before({ world }) {
      order = ordersOf(world, world.people[0]).find(({ state, lines }) => state === 'toReview' && lines.length === 2)!
      const [line] = order.lines
      requestRefund(world, order, { line, reason: '尺寸不对', pictures: [], price: line.price }).time -= 120_000
      // Comes after `requestRefund`, so that this is the state the app meets, whatever the request
      // has done to it.
      order.state = 'done'
    },
  })
  // The first line gets 7, `refunding`, and the second 5, `done`, while the order itself says 5 in
  // both.
  const [first, second] = order.lines.map(({ goodsId, unitId }, place) => ({
    goodsId,
    sukuId: unitId,
    num: 1,
    orderId: order.id,
    orderStatus: 5,
    state: place ? 5 : 7,
  }))
  // The page is opened with either line in front. The pattern wants both messages in one text, so
  // neither line may decide alone what is said.
  for (const lines of [
    [first!, second!],
    [second!, first!],
  ]) {
    app.open(pages.goodsOrder(lines))
    await app.see(/商店已同意退货.*申请售后/)
    await app.gone('删除订单')
  }
  await app.tap('填写快递单号')
  await app.see('填写退货快递信息')
})

test('a refund that nobody tells of hides no other of its order', async () => {
  let order!: Order
  const app = await openApp(pages.bookingNotice, {
    before({ world, refuse }) {
      order = ordersOf(world, world.people[0]).find(({ state, lines }) => state === 'toReceive' && lines.length === 2)!
      // Both goods get a refund, but only one question about them is refused. The answer to the
      // other must still bring 退款中.
      for (const line of order.lines)
        requestRefund(world, order, { line, reason: '尺寸不对', pictures: [], price: line.price })
      refuse('/order/getRefundOrder')
    },
  })
  app.open(pages.goodsOrder([{ goodsId: order.lines[0].goodsId, num: 1, orderId: order.id, orderStatus: 3, state: 3 }]))
  await app.see('退款中')
})

test('a refund is taken back, though the answer was lost', async () => {
  const { app, order } = await openOrder(({ state, refunds }) => state === 'refunding' && Boolean(refunds[0]?.line))
  await app.see('请等待平台处理')
  await app.tap('撤销退款')
  await app.see('确定要撤销退款吗？')
  // The service carries the request out and only its answer goes missing, as the order's state
  // shows below.
  app.service.lose('/order/undoRefundOrder')
  await app.tap('确定')
  await until(() => expect(app.sent('/order/undoRefundOrder')).toHaveLength(1))
  // Leaves time for a needless second request, which the count below would then show.
  await app.wait(300)
  await app.see('已撤销退款')
  expect(order.state).not.toBe('refunding')
  expect(app.sent('/order/undoRefundOrder')).toHaveLength(1)
  app.back()
  await app.at(pages.threePartyAgreement)
})

test('goods on their way back hide how the order ended; its number can be copied', async () => {
  const { app, order } = await openOrder(({ state }) => state === 'refunding', { logisticsCompany: '顺丰速运' })
  const copied: string[] = []
  copyText.answer(async (text) => Boolean(copied.push(text)))
  await app.tap('复制')
  await app.see('已复制到剪切板')
  expect(copied).toEqual([order.number])
  // The test above sees this text on a refunding order whose line names no courier; with one it
  // must be missing.
  await app.gone('请等待平台处理')
})
