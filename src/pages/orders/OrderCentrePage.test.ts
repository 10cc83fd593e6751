/*
 * Tests the order centre, where tabs list goods and service orders and the buttons on a card
 * change them. Most tests open a tab, change the world or hold back an answer, tap, and then
 * compare the texts on the screen with the questions that the service was sent. `asked` reads the
 * list questions and `tab` builds what one should look like. The order of steps matters
 * throughout: an answer has to be held or refused before the tap that asks for it, and released
 * only after the page has moved on.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { type Order, ordersOf } from '@service/subjects/orders'
import { requestRefund } from '@service/subjects/refunds'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import { isThere } from '@tests/person'
import { askAs } from '@tests/service'

const list = '/user/getMyOrder'

const asked = (app: TestApp) => app.sent(list)
/** The first page of a tab, as it is asked for. */
const tab = (type: 2 | 3, state: number, condition = '') => ({ type, state, pageNo: 1, condition })

test('each tab asks for its own orders, and a late reply stays out of the next one', async () => {
  const app = await openApp(pages.orderCentre('goods', 'toPay'))
  await app.see('取消订单')
  // Catches the reply for 待收货. The services asked for next are answered while it is still out, and
  // it is released only when they are on the screen.
  const release = app.service.hold(list)
  await app.tap('待收货')
  await app.tap('服务订单')
  await app.see('上门服务')
  release()
  await app.tap('待评价')
  const { world } = app.service
  const booking = found(
    ordersOf(world, world.people[0]).find(({ kind, state }) => kind === 'booking' && state === 'toReview'),
  )
  await app.see(found(booking.store).name)
  await app.gone('商品订单')
  // What has changed meanwhile is asked for once more.
  const questions = new Set(asked(app).map((question) => JSON.stringify(question)))
  // A `Set` of the JSON texts drops repeated questions but keeps the order of the first ones. The
  // numbers belong to the list, not to `goodsState`: 待付款 is 2 here and 待收货 is 4.
  expect([...questions].map((question) => JSON.parse(question))).toMatchObject([
    tab(2, 2),
    tab(2, 4),
    tab(3, 1),
    tab(3, 4),
  ])
})

test('without a choice the page waits for one', async () => {
  const app = await openApp(pages.anyOrders)
  await app.see('在上面选择要看的订单')
  await app.gone('待付款')
  expect(asked(app)).toEqual([])
  await app.tap('服务订单')
  await app.see('上门服务')
})

test('a search finds its later pages and goes on in the next tab', async () => {
  const app = await openApp(pages.orderCentre('goods'))
  await app.see('商品订单')
  await app.type('搜索订单', '  ')
  // `requestSubmit` fires the form's submit event as a person would; `submit()` would bypass the
  // page's handler.
  const submit = () => app.screen.querySelector('form')!.requestSubmit()
  submit()
  await app.type('搜索订单', ' 香波 ')
  submit()
  // `slice(1)` leaves out the question from opening the page. One remains, so the blank search
  // asked nothing and the spaces around 香波 were cut off.
  await until(() => expect(asked(app).slice(1)).toMatchObject([tab(2, 1, '香波')]))
  await app.gone('犬粮')
  await app.see('没有更多了')
  await app.tap('待评价')
  await app.see('温和香波')
  expect(asked(app).at(-1)).toMatchObject(tab(2, 5, '香波'))
})

test('later pages hold every order, though one was deleted and another search begun', async () => {
  let goods: Order[] = []
  const app = await openApp(pages.orderCentre('goods'), {
    before({ world }) {
      goods = ordersOf(world, world.people[0]).filter(({ kind }) => kind === 'goods')
      // A finished order without reviews is one that offers 删除订单.
      Object.assign(found(goods[0]), { state: 'done', reviews: [] })
    },
  })
  await app.tap('删除订单')
  await app.tap('确定')
  await app.gone(found(goods[0]).lines[0].name)
  // Typed but not submitted: the later pages must still belong to the list without a search.
  await app.type('搜索订单', '香')
  // The deletion has moved the service's orders up by one, so simply asking for the next page
  // number could skip the order that crossed the border between pages.
  await app.tap(/加载更多/)
  await app.see('没有更多了')
  // Only those near the screen are drawn.
  app.screen.style.height = '5000px'
  // `goods` was filtered into an array of its own before the deletion, so its length is still the
  // old count.
  await until(() => expect(app.screen.querySelectorAll('article')).toHaveLength(goods.length - 1))
})

test('a cancelled order leaves the list once the service has accepted it', async () => {
  const app = await openApp(pages.orderCentre('goods', 'toPay'))
  await app.tap('取消订单')
  // Has to be in place before 确定 is tapped. The question must then stay open for another try.
  app.service.refuse('/order/cancelOrder')
  await app.tap('确定')
  await until(() => expect(app.sent('/order/cancelOrder')).toHaveLength(1))
  await app.see('没有成功，请重试')
  await app.see('确定要取消这个订单吗？')

  const release = app.service.hold('/order/cancelOrder')
  const button = await app.find('确定')
  // The button is disabled while a request is under way, and a click on it would do nothing.
  // Waiting keeps the next clicks from being swallowed.
  await until(() => expect(button).toHaveProperty('disabled', false))
  button.click()
  button.click()
  release()
  await app.see('这里还没有订单')
  // One refused request and one accepted: the second of the two quick clicks sent nothing.
  expect(app.sent('/order/cancelOrder')).toHaveLength(2)
})

test('whoever comes back from a visit that he has cancelled can’t pay it, however slow the list is', async () => {
  const app = await openApp(pages.orderCentre('services', 'toPay'))
  await app.tap('取消订单')
  // From here the list can't be renewed, so 已取消 has to come from what the page itself knows of the
  // cancellation.
  const release = app.service.hold(list)
  await app.tap('确定')
  await app.see('为您推荐')
  app.back()
  await app.see('已取消')
  // Checked on the spot, while the old list is still all that the page has. Once the new one
  // arrives, the card goes altogether.
  expect(isThere(app.screen, '取消订单')).toBe(false)
  release()
  await app.gone('已取消')
})

/** The reader's order of goods that waits for its money. */
const unpaidGoods = ({ world }: TestApp['service']) =>
  found(ordersOf(world, world.people[0]).find(({ kind, state }) => kind === 'goods' && state === 'toPay'))

test('an order that another phone has paid shows as paid, when it can’t be cancelled and when one comes back', async () => {
  let order!: Order
  const app = await openApp(pages.orderCentre('goods', 'toPay'), {
    before(service) {
      order = unpaidGoods(service)
      // Keeps the order out of 待付款 when the page first loads. It is put back below, and only
      // coming back to the page can bring it in.
      order.state = 'done'
    },
  })
  await app.see('这里还没有订单')
  order.state = 'toPay'
  app.open(pages.bookingNotice)
  app.back()
  await app.see(order.lines[0].name)
  await app.tap('全部')
  // Both lists have the order.
  await settled()
  await app.tap('取消订单')
  // Paid elsewhere after the question was opened. The cancellation can't go through, so the
  // question must close and the card must show the new state on 全部.
  order.state = 'toSend'
  await app.tap('确定')
  await app.gone('待付款 :')
  await app.gone('确定要取消这个订单吗？')
  await app.see(order.lines[0].name)
})

test('after a confirmed receipt the order stands among those to review', async () => {
  const app = await openApp(pages.orderCentre('goods', 'toReceive'))
  await app.tap('确认收货')
  await app.tap('确定')
  // State 5 of goods is the tab 待评价: the page has moved there by itself.
  await until(() => expect(asked(app).at(-1)).toMatchObject(tab(2, 5)))
  await app.find(/^评价/)
})

test('the list without tabs shows where an order is after its receipt', async () => {
  const app = await openApp(pages.bookingNotice)
  const toReceive = { type: 2, state: 4, pageNo: 1, pageSize: 1, condition: '' }
  // Takes a real reply with a single order waiting for its receipt and plants it as the page's
  // answer, so that there is just one card to confirm.
  app.service.answer(list, (await askAs(app.service, 0)(list, toReceive)).data)
  app.open('/pages_order/evaluation_act/evaluation_act')
  await app.tap('确认收货')
  await app.tap('确定')
  await until(() => expect(asked(app).at(-1)).toMatchObject({ type: 1, state: 5, pageSize: 100 }))
})

test('a count from before keeps nobody from what he has paid since', async () => {
  const counts = '/user/userServiceNum'
  let visits: Order[] = []
  const app = await openApp(pages.mineTab, {
    clock: '2026-12-24 10:00',
    stored: { mineBoot: true },
    before({ world }) {
      visits = ordersOf(world, world.people[0]).filter(({ state }) =>
        ['waiting', 'accepted', 'serving'].includes(state),
      )
      // With every visit unpaid, the first count that the Mine tab loads has none to serve.
      for (const visit of visits) visit.state = 'toPay'
    },
  })
  await app.tap('商店')
  await settled()
  await app.tap('待服务')
  await app.see('这里还没有订单')
  app.back()
  await settled()
  // Changed after the tab has settled, so its count is out of date when 待服务 is tapped. The list
  // must be asked all the same.
  for (const visit of visits) visit.state = 'accepted'
  await app.tap('待服务')
  await app.see(found(visits[0]).lines[0].name)

  // The release isn't kept: the count stays out for the rest of the test, and the tap has to work
  // without it.
  app.service.hold(counts)
  app.back()
  await app.see('我的订单')
  await app.tap('待服务')
  await app.see(found(visits[0]).lines[0].name)
})

test('each of the goods that go back opens its own refund, unless somebody has gone on to another tab', async () => {
  let order!: Order
  const app = await openApp(pages.orderCentre('goods', 'toReceive'), {
    before({ world }) {
      order = found(
        ordersOf(world, world.people[0]).find(({ state, lines }) => state === 'toPay' && lines.length === 2),
      )
      order.state = 'toSend'
      for (const line of order.lines)
        requestRefund(world, order, { line, reason: '拍错了', pictures: [], price: 10_00 })
    },
  })
  await app.tap('全部')
  for (const { id, line } of order.refunds) {
    await app.tap(new RegExp(found(line).name))
    await app.see('退款编号')
    // Both refunds belong to one order, so only the id in the route tells whether the tapped line
    // opened its own.
    expect(app.route).toContain(`refundId=${id}`)
    app.back()
    await app.gone('退款编号')
  }
  const answer = app.service.hold('/order/getGoodsOrder')
  await app.tap(new RegExp(order.lines[0].name))
  // Makes sure that the tap is waiting for its answer before the tab changes; otherwise there
  // would be nothing late to ignore.
  await until(() => expect(app.service.held).toBe(1))
  await app.tap('待收货')
  answer()
  // Gives a wrong jump to the refund time to happen before the route is checked.
  await settled(50)
  expect(app.route).toContain('myOrder')
})

test('whoever has closed the question stays on the tab that he has chosen since', async () => {
  const app = await openApp(pages.orderCentre('goods', 'toReceive'))
  const release = app.service.hold('/order/updateOrderStatus')
  await app.tap('确认收货')
  await app.tap('确定')
  // It is too late for 暂不; closing the question doesn't call back what was agreed to.
  expect(await app.find('暂不')).toHaveProperty('disabled', true)
  await until(() => expect(app.sent('/order/updateOrderStatus')).toHaveLength(1))
  dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }))
  await app.see('已经提交，正在等待结果')
  await app.tap('待付款')
  await app.see('取消订单')
  release()
  // Three questions: 待收货 at the start, 待付款 after the tap, and one renewal once the receipt is
  // confirmed. The last is for the tab in view, not for 待评价.
  await until(() => expect(asked(app)).toHaveLength(3))
  expect(asked(app).at(-1)).toMatchObject(tab(2, 2))
})

test('a home service is cancelled with its own page; a refused one stays in question', async () => {
  const app = await openApp(pages.orderCentre('services', 'toPay'), { clock: '2030-01-05 10:00' })
  app.service.refuse('/order/updateOrderStatus')
  await app.tap('取消订单')
  await app.tap('确定')
  // For this path type 1 means services, and 7 is `cancelled` in `serviceState`.
  await until(() => expect(app.sent('/order/updateOrderStatus')).toMatchObject([{ orderType: 1, status: 7 }]))
  expect(app.route).toContain('myOrder')
  const button = await app.find('确定')
  await until(() => expect(button).toHaveProperty('disabled', false))
  // Why it was refused doesn't hide what was asked.
  const place = (of: string) => app.screen.querySelector(of)!.getBoundingClientRect()
  // Compares positions on the screen: the lower edge of the notice has to lie above the upper edge
  // of the question.
  expect(place('.notice').bottom).toBeLessThan(place('[role=alertdialog]').top)
  button.click()
  await app.at(pages.cancelled)
  const { world } = app.service
  expect(ordersOf(world, world.people[0]).some(({ kind, state }) => kind === 'home' && state === 'toPay')).toBe(false)
  app.back()
  await app.see('店铺预约')
  await app.gone('上门服务')
})
