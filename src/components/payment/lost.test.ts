/*
 * Drives the whole app against a demo service and breaks the network at chosen requests, to check
 * that a buyer pays once and hears the truth about it. The first half feeds a table of purchases
 * to `outliveLosses`: an entry opens a page, taps on until it is paid or the network error shows,
 * and counts at the service what was really bought. The tests after it play single stories:
 * leaving the page, paying late, refusals, a sheet that ends late, a restart. Toasts and confirm
 * dialogs are stubs shared by the module, so a test sets its answers before the tap that needs
 * them.
 */
import { expect, test } from 'vitest'
import { watch } from 'vue'
import type { WireCansMonth } from '@/api/cans'
import { plainDate } from '@/common/dates'
import { thousands } from '@/common/thousands'
import { pages } from '@/components/pages'
import { systemInfo } from '@/platform/device'
import { confirm, notices } from '@/platform/dialogs'
import type { Destination } from '@/platform/navigation/route'
import { pay, type PaymentResult } from '@/platform/payment'
import { toCents } from '@/rules/money'
import { slots } from '@/rules/slots'
import { cansOffers } from '@service/demo/cans'
import { found } from '@service/common/endpoint'
import { billsOf } from '@service/subjects/payments'
import { purseOf } from '@service/subjects/purse'
import { findStore, slotState } from '@service/subjects/stores'
import { inDays } from '@service/common/time'
import { beginAt } from '@tests/clock'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import { lose, outliveLosses } from '@tests/lost'
import { type Name, readText, tap } from '@tests/person'
import { askAs } from '@tests/service'

beginAt('2026-12-24 10:00')

/**
 * Compares only the beginning, because a route may carry a query behind its path.
 */
const success = ({ route }: TestApp) => route.startsWith('/pages_mine/successPage/successPage')
const saysPaid = () => notices.toast?.text === '支付成功'

/** Taps whatever asks for money, and looks at what that leads to, until it is paid or the network is lost. */
const insistOnPaying =
  (isPaid: (app: TestApp) => boolean, first: Name[]) =>
  (app: TestApp): Promise<void> =>
    until(async () => {
      // A network error ends the tapping as well, since the buyer has then been told something and
      // the next step is the caller's. Without a toast the second half is undefined, which counts
      // as not over.
      const isOver = () => isPaid(app) || notices.toast?.text.includes('网络出错')
      if (isOver()) return
      // The order matters: dialogs and payment buttons come before the page's own buttons in
      // `first`, so a purchase that is already under way is carried on before a new one is begun.
      // One successful tap ends the round.
      for (const name of ['知道了', '确认付款', '继续支付', '重新付款', '重新提交', '确认支付', ...first]) {
        try {
          tap(app.screen, name)
          break
        } catch {
          // It isn't there, or not yet.
        }
      }
      // Gives the tap time to take effect before looking. If nothing is decided yet, the error
      // below makes `until` start another round, and its text shows what was on the screen.
      await settled(250)
      if (!isOver()) throw new Error(`not paid: ${readText(app.screen)}`)
    })

/**
 * Both halves share one predicate, but they differ in strictness: `send` also stops at a network
 * error, while `done` accepts nothing but the paid state.
 */
const paying = (done: (app: TestApp) => boolean, ...first: Name[]) => ({ send: insistOnPaying(done, first), done })

function rich({ service: { world } }: TestApp) {
  world.people[0].cans = 5000
  purseOf(world, world.people[0]).money = 5000_00
}

type Ask = ReturnType<typeof askAs>

/** Orders that are neither unpaid nor cancelled. */
const paidOrders = (type: 2 | 3) => async (ask: Ask) => {
  // Only the first page is read, so the count holds as long as there are no more than 100 orders.
  const { data } = await ask('/user/getMyOrder', { state: 1, type, pageNo: 1, pageSize: 100, condition: '' })
  // Goods and services come in separate lists that name their state differently; both are brought
  // down to plain numbers here.
  const states: number[] = [
    ...data.goodOrder.map(({ orderState }: { orderState: number }) => orderState),
    ...data.serviceOrder.map(({ state }: { state: number }) => state),
  ]
  // State 1 is left out for both types, and the other excluded number depends on the type. With
  // states 1, 2 and 6, type 2 counts one order, but type 3 counts two, because it leaves out 7 and
  // not 6.
  return states.filter((state) => state !== 1 && state !== (type === 2 ? 6 : 7)).length
}

/** Lines of the cans' log with these words. */
const cansLines = (text: string) => async (ask: Ask) => {
  const { data } = await ask('/appTask/getPetFoodLog', { time: '', state: 2, pageNo: 1, pageSize: 100 })
  const months: WireCansMonth[] = data.date
  // The log is grouped by month, so it is flattened before its lines are counted. The words may
  // stand anywhere in a line.
  return months.flatMap(({ logList }) => logList).filter(({ remake }) => remake.includes(text)).length
}

function openGoods(app: TestApp) {
  // Filled before the page opens, so that its first requests already find enough cans and money.
  rich(app)
  confirm.answer(async () => true)
  app.open(pages.checkout([{ goodsId: 601, num: 1, isServicesGoods: 2, orderType: 1 }]))
}

/**
 * Leaves the purse alone: the caller decides beforehand whether the balance can pay or a payment
 * sheet is needed.
 */
async function openHomeService(app: TestApp) {
  confirm.answer(async () => true)
  const line = { goodsId: 1111111, num: 1, isServicesGoods: 1, orderType: 1 } as const
  app.open(pages.homeCheckout([line]))
  await app.tap(/^豆豆/)
  await app.tap('选择服务时间')
  await app.tap('11:00')
  await app.tap('确认提交')
  await app.tap('我已阅读并同意')
}

const { cans: soldCans } = found(cansOffers[1])
/**
 * Anchored at the start, because a bigger offer may end in the same digits: for 50 cans, "150个罐头"
 * would match too.
 */
const cansButton = new RegExp(`^${soldCans}个罐头`)
/**
 * Written by `openCans` and read by `hasMoreCans`, so the page must be opened through `openCans`
 * for that check to mean anything.
 */
let cansBefore = 0
/**
 * Either sign will do, as the toast may be gone by the time anybody looks. With 200 cans before
 * and 50 bought, the page has to show 250.
 */
const hasMoreCans = ({ screen }: TestApp) =>
  notices.toast?.text === '购买的罐头已到账' ||
  readText(screen).includes(`我的罐头 ${thousands(cansBefore + soldCans)}`)

const openCans = (platform: 'ios' | 'android') => (app: TestApp) => {
  cansBefore = app.service.world.people[0].cans
  // Read before the stub is replaced, so that everything but the platform stays as it was.
  const system = systemInfo()
  systemInfo.answer(() => ({ ...system, platform }))
  app.open(pages.cans)
}

// The two entries for goods make the same purchase and differ only in the request that gets lost:
// once the order itself, once its payment. `count` asks the service and not the screen, so a
// second purchase would show even where the app says nothing of it.
outliveLosses([
  {
    name: 'an order of goods',
    open: openGoods,
    ...paying(success, '确认兑换'),
    path: '/order/createAppOrder',
    count: paidOrders(2),
  },
  {
    name: 'the payment of goods',
    open: openGoods,
    ...paying(success, '确认兑换'),
    path: '/pay/settle',
    count: paidOrders(2),
  },
  {
    name: 'a service at home that the balance pays',
    async open(app) {
      rich(app)
      await openHomeService(app)
    },
    ...paying(success, '确认预约'),
    once: true,
    path: '/order/createAppServerOrder',
    count: paidOrders(3),
  },
  {
    name: 'the payment of a service at home',
    async open(app) {
      // The balance can't pay with an empty purse, so the purchase has to go through the payment
      // sheet and reach `/pay/settle`.
      purseOf(app.service.world, app.service.world.people[0]).money = 0
      await openHomeService(app)
    },
    ...paying(success, '确认预约'),
    once: true,
    path: '/pay/settle',
    count: paidOrders(3),
  },
  {
    name: 'a booking',
    async open(app) {
      const { world } = app.service
      const day = plainDate(inDays(3))
      // Takes the first slot for which the store has no state on that day, so the booking doesn't
      // depend on which ones the demo data has filled.
      const { step, startTime } = found(slots.find(({ step }) => !slotState(world, findStore(world, 1), day, step)))
      app.open(pages.booking({ time: `${day} ${startTime}`, slot: step, itemId: 11, mode: 'store' }))
      confirm.answer(async () => true)
      await app.tap(/^豆豆/)
      await app.tap('我已阅读并同意')
    },
    ...paying(success, '确认预约'),
    path: '/order/createAppStoreItemOrder',
    count: paidOrders(3),
    once: true,
  },
  {
    name: 'stored value',
    async open(app) {
      app.open(pages.topUp)
      await app.tap('我已阅读并同意')
    },
    ...paying(({ route }) => route === pages.mineTab, '立即储值'),
    path: '/pay/settle',
    // Turns the balance into a number of purchases: 1000 gives 2. It relies on the purchase adding
    // 500 and on nothing else changing the balance.
    count: async (ask) => (await ask('/user/getUserBalance')).data.money / 500,
  },
  {
    name: 'cans',
    open: openCans('android'),
    ...paying(saysPaid, cansButton),
    path: '/pay/settle',
    count: cansLines('罐头充值'),
  },
  {
    name: 'cans from Apple',
    open: openCans('ios'),
    ...paying(hasMoreCans, cansButton),
    path: '/vip/appChongZhiIos',
    count: cansLines('罐头充值'),
  },
  {
    name: 'a membership',
    open: (app) => app.open(pages.membership),
    ...paying(saysPaid, /^立即(续费|开通)/),
    path: '/pay/settle',
    count: cansLines('卡赠送'),
  },
  {
    name: 'a membership that the balance pays',
    open(app) {
      rich(app)
      app.open(pages.plans)
    },
    ...paying(saysPaid, '确认购买', '立即开通'),
    path: '/vip/buyVip',
    count: cansLines('卡赠送'),
  },
  {
    name: 'a card with visits',
    async open(app) {
      rich(app)
      app.open(pages.cardShop)
      await app.tap('我已阅读并同意')
    },
    ...paying(({ route }) => route === pages.onceCards, '确认购买', '立即购买'),
    path: '/vip/buyVip',
    count: async (ask) => (await ask('/user/getMyCoupon', { type: 2, state: 2, isDel: 1 })).data.length,
  },
])

test('whoever leaves while his payment is in doubt hears wherever he is how it has ended', async () => {
  const app = await openApp(pages.bookingNotice)
  app.open(pages.topUp)
  await app.tap('我已阅读并同意')
  await app.tap('立即储值')
  // The payment reaches the service, but its answer is lost, and so is every later one until
  // `heal`. It is set up before the tap that sends the request.
  const network = lose(app, '/pay/settle', { arrives: true, lasts: true })
  await app.tap('确认付款')
  await app.tap('知道了')
  // Goes back one page at a time; the failing expectation makes `until` repeat it until the first
  // page is reached.
  await until(() => {
    app.back()
    expect(app.route).toBe(pages.bookingNotice)
  })
  network.heal()
  // The page may have asked before it was closed.
  await app.see(/刚才的付款已经成功|储值成功/)
})

test('whoever leaves while the answer to his order is lost has one that waits, not two', async () => {
  const app = await openApp(pages.bookingNotice)
  purseOf(app.service.world, app.service.world.people[0]).money = 0
  await openHomeService(app)
  await app.tap('确认预约')
  const create = '/order/createAppServerOrder'
  app.service.lose(create)
  // Holds the request, so that the buyer has left before any answer, or its loss, can reach the
  // page.
  const release = app.service.hold(create)
  await app.tap('确认支付')
  await until(() => expect(app.sent(create)).toHaveLength(1))
  await until(() => {
    app.back()
    expect(app.route).toBe(pages.bookingNotice)
  })
  release()
  await app.see('订单还没付款')
  // Leaves time for a second request that shouldn't come; without the wait the next line would
  // pass too early.
  await settled(500)
  expect(app.sent(create)).toHaveLength(1)
})

test('an order that has never arrived is cleared up as an order, and doesn’t wait for a payment', async () => {
  const app = await openApp(pages.bookingNotice)
  openGoods(app)
  await app.tap('确认兑换')
  // Here the order doesn't reach the service at all, so once the network is back the lists show
  // none and the app can say that it failed.
  const network = lose(app, '/order/createAppOrder', { arrives: false, lasts: true })
  await app.tap('确认支付')
  await app.see('正在确认订单')
  await app.see('网络出错，还没有收到结果')
  network.heal()
  await app.see('上次的订单没有成功')
  await app.gone(/支付剩余时间|正在确认/)
})

/** What a buyer taps first, and for each try. */
const notOrders: [string, Destination, Name[], Name[]][] = [
  ['stored value', pages.topUp, ['我已阅读并同意'], ['立即储值']],
  ['cans', pages.cans, [cansButton], ['确认支付']],
  ['a membership', pages.membership, ['立即续费'], ['确认支付']],
  ['a card', pages.cardShop, ['我已阅读并同意'], ['立即购买', '确认购买']],
]

/**
 * The request that starts each purchase, under the names used in `notOrders`. A new row there
 * needs an entry here, or the lookups give undefined.
 */
const paths: Record<string, string> = {
  'stored value': '/vip/chongZhi',
  cans: '/vip/appChongZhi',
  'a membership': '/vip/buyAppVip',
  'a card': '/vip/buyVip',
}

/** The page with its payment sheet on the way, and nothing in the purse. */
async function startPaying(page: Destination, taps: Name[], prepare?: (app: TestApp) => void) {
  // Emptied before the app starts, so the balance can't pay. `prepare` runs later, with the page
  // open but nothing tapped.
  const app = await openApp(page, { before: ({ world }) => void (purseOf(world, world.people[0]).money = 0) })
  prepare?.(app)
  for (const name of taps) await app.tap(name)
  return app
}

test.each(notOrders)(
  '%s that is paid later than anybody waits isn’t called unpaid, nor bought again without a question',
  async (_, page, first, buy) => {
    const app = await startPaying(page, [...first, ...buy])
    await app.find('确认付款')
    const bills = billsOf(app.service.world)
    const [order] = bills.keys()
    const asked: string[] = []
    // Notes the question and answers no: `push` returns the new length, 1 at least, which is never
    // below 0.
    confirm.answer(async ({ content = '' }) => asked.push(content) < 0)
    lose(app, '/pay/settle', { arrives: false, lasts: false })
    await app.tap('确认付款')
    await app.see('还没有收到结果')
    await app.tap('知道了')
    for (const name of buy) await app.tap(name)
    await until(() => expect(asked).toEqual(['还不知道上次付款有没有成功。付过了就请再等等结果。']))
    expect(bills.size).toBe(1)
    // Settles the same order behind the app's back, which makes it a payment that arrives late.
    // Only this makes success true.
    await askAs(app.service, 0)('/pay/settle', { channel: 'alipay', order })
    await app.see(/(支付|储值)成功/)
  },
)

test.each(notOrders)(
  '%s isn’t bought again without a question while nobody tells whether it is paid',
  async (...sold) => {
    const [, page, first, buy] = sold
    const app = await startPaying(page, [...first, ...buy])
    await app.find('确认付款')
    const asked: string[] = []
    confirm.answer(async ({ content = '' }) => asked.push(content) < 0)
    // With these four refused for good, nothing can show whether the purchase has arrived, so the
    // doubt has to remain.
    for (const path of [
      '/user/myMoneyDetail',
      '/appTask/getPetFoodLog',
      '/appUser/getUserMessage',
      '/user/getMyCoupon',
    ])
      app.service.refuse(path, { always: true })
    app.back()
    await app.gone('确认付款')
    for (const name of buy) await app.tap(name)
    await until(() => expect(asked.join()).toContain('还不知道上次付款有没有成功'))
  },
)

test.each(notOrders)(
  'where the request for %s is lost, nobody has paid, and its buyer goes on unasked',
  async (...sold) => {
    const [, page, first, buy] = sold
    // Only the first taps are made here, because the loss must be in place before the button that
    // sends the request.
    const app = await startPaying(page, first)
    const asked: string[] = []
    confirm.answer(async ({ content = '' }) => asked.push(content) < 0)
    lose(app, paths[sold[0]]!, { arrives: false, lasts: false })
    for (const name of buy) await app.tap(name)
    await until(() => expect(notices.toast?.text).toBe('网络出错，请重试'))
    for (const name of buy) await app.tap(name)
    await app.find('确认付款')
    // The payment never came to its sheet, so `findOut` takes the first "not paid" for final and
    // no question is needed.
    expect(asked).toEqual([])
  },
)

test.each(notOrders)('%s that was refused isn’t in doubt after a try that never went out', async (...sold) => {
  const [what, page, first, buy] = sold
  const app = await startPaying(page, first)
  const asked: string[] = []
  confirm.answer(async ({ content = '' }) => asked.push(content) < 0)
  const tryToBuy = async () => {
    for (const name of buy) await app.tap(name)
  }
  // Refuses a single request, without `always`: the third try below has to get through to the
  // payment sheet.
  app.service.refuse(paths[what]!, { msg: '暂时不能购买' })
  await tryToBuy()
  await app.see('暂时不能购买')
  const logs = ['/user/myMoneyDetail', '/appTask/getPetFoodLog', '/appUser/getUserMessage', '/user/getMyCoupon']
  // The second try fails while looking at what is there already. It mustn't leave a doubt behind,
  // or the third would bring up a question.
  for (const path of logs) app.service.drop(path, { always: true })
  await tryToBuy()
  await app.see('网络出错，请重试')
  for (const path of logs) app.service.heal(path)
  await tryToBuy()
  await app.find('确认付款')
  expect(asked).toEqual([])
})

test.each<(typeof notOrders)[number]>([
  ...notOrders,
  ['goods', pages.checkout([{ goodsId: 601, num: 1, isServicesGoods: 2, orderType: 1 }]), ['确认兑换'], ['确认支付']],
])('where no payment sheet can open for %s, nobody is told to wait for a result', async (_, page, first, buy) => {
  confirm.answer(async () => true)
  const told: string[] = []
  // Runs synchronously and starts before the app does, so it also catches a toast that another
  // replaces at once.
  const stop = watch(
    () => notices.toast?.text,
    (text = '') => told.push(text),
    { flush: 'sync' },
  )
  const app = await startPaying(page, [...first, ...buy], ({ service: { world, drop } }) => {
    // Cans are there for the goods, but the purse stays empty, so each row needs the sheet that
    // `/pay/order` can no longer open.
    world.people[0].cans = 5000
    drop('/pay/order')
  })
  await until(() => expect(told).toEqual(['网络出错，请重试']))
  await settled(500)
  stop()
  expect(told.join()).not.toContain('结果')
  expect(readText(app.screen)).not.toContain('正在确认')
})

test('a member whose half year is paid, and the answer lost, isn’t told to try again', async () => {
  const app = await openApp(pages.plans, {
    before({ world, answer, lose }) {
      purseOf(world, world.people[0]).money = 5000_00
      answer('/vip/getVipList', [{ id: 23, name: '会员半年卡', price: 45 }])
      lose('/vip/buyVip')
    },
  })
  await app.tap(/^会员半年卡/)
  await app.tap('立即开通')
  await app.tap('确认购买')
  // Waits for either toast, so that a wrong one fails at the next line with its text instead of
  // running out of time.
  await until(() => expect(notices.toast?.text).toMatch(/支付成功|网络出错/))
  expect(notices.toast?.text).toBe('支付成功')
})

test.each<PaymentResult>(['paid', 'cancelled', 'unknown'])(
  'a payment is told once, though its sheet ends later than the service knows (%s)',
  async (result) => {
    let end: ((result: PaymentResult) => void) | undefined
    const app = await startPaying(pages.membership, ['立即续费', '确认支付'], ({ service }) =>
      pay.answer(async (channel, order) => {
        // The service has the money before the sheet returns. The promise then stays open until
        // the test calls `end`, with the result of this round.
        await askAs(service, 0)('/pay/settle', { channel, order })
        return new Promise((resolve) => (end = resolve))
      }),
    )
    const told: string[] = []
    const stop = watch(
      () => notices.toast?.text,
      (text = '') => told.push(text),
      { flush: 'sync' },
    )
    await until(() => expect(end).toBeDefined())
    // Coming back online lets the app learn of the payment while the sheet is still open.
    dispatchEvent(new Event('online'))
    await app.see('支付成功')
    end!(result)
    await settled(500)
    stop()
    // Whatever the sheet reports afterwards, even "cancelled", must add no second verdict.
    expect(told.filter((text) => /成功|失败/.test(text))).toEqual(['支付成功'])
    expect(readText(app.screen)).not.toContain('正在确认')
  },
)

test('what Apple was paid for reaches the service after a restart, wherever its buyer is', async () => {
  const purchase = { userId: 1001, kind: 'cans' as const, id: 201, amount: toCents(soldCans) }
  // The purchase lies in storage from the start, as if the app had been closed before reporting
  // it. The service's answer is prepared in `before`, since the report may go out at once.
  const app = await openApp(pages.bookingNotice, {
    on: 'ios',
    stored: { unreportedPurchases: [purchase] },
    before: (service) => service.answer('/vip/appChongZhiIos', null),
  })
  await app.see('购买的罐头已到账')
  // Compares the whole list, so a report sent twice would fail as well as a missing one.
  expect(app.sent('/vip/appChongZhiIos')).toEqual([{ id: 201 }])
})
