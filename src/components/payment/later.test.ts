/*
 * Plays the buyer against a local service and checks what becomes of a purchase whose payment is
 * put off, lost, cancelled or made on another phone. Most cases start from `startPaying` or
 * `leaveUnpaid`, which place an order through one of the `orders` routes and hand on the app, the
 * world and live views of what was placed and paid. A test then changes the world behind the app's
 * back, goes on tapping, and compares what the buyer is told with how many orders exist and are
 * paid. Requests are held, refused or lost before the tap that sends them, so that the change
 * falls in the middle of a step. The tests near the end leave the screen out and put stored
 * purchases or their traces straight to `askStanding` and `askFate`.
 */
import { expect, test } from 'vitest'
import { watch } from 'vue'
import type { WireOrderLists } from '@/api/orders'
import { purchaseKind, type PurchaseName } from '@/api/payments'
import { anHour, plainDate } from '@/common/dates'
import { keysOf } from '@/common/keysOf'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { confirm, notices } from '@/platform/dialogs'
import { relaunch } from '@/platform/navigation'
import { topPage } from '@/platform/navigation/pages'
import { slots } from '@/rules/slots'
import { addressesOf } from '@service/subjects/addresses'
import { found } from '@service/common/endpoint'
import { goodsOf } from '@service/subjects/goods'
import { cancelOrder, createOrder, deleteOrder, type Order, ordersOf } from '@service/subjects/orders'
import { billsOf } from '@service/subjects/payments'
import { findPlan, joinMembers } from '@service/subjects/membership'
import { give, purseOf, spend } from '@service/subjects/purse'
import { cartOf } from '@service/subjects/sales'
import { findStore, slotState } from '@service/subjects/stores'
import { inDays } from '@service/common/time'
import type { Person, World } from '@service/common/world'
import type { LocalService } from '@service/index'
import { beginAt } from '@tests/clock'
import { openApp as open, settled, type TestApp, until } from '@tests/kit'
import { lose } from '@tests/lost'
import { type Name, readText } from '@tests/person'
import { askAs } from '@tests/service'
import { beingOrdered, followAll } from './endings'
import type { Purchase } from './purchases'
import type { Stage } from './stages'
import { askFate, askStanding, type Known, listBought } from './traces'

// The choices below count from this moment: 12月25日 and 12月26日 are the next two days, and the first
// visit's 11:00 is still an hour ahead.
beginAt('2026-12-24 10:00')

/** Lists everybody's orders three a page, and the oldest first: no service promises anything else. */
function listOldestFirst(service: LocalService) {
  // The original is taken out before it is replaced. Calling `service.fetch` from inside the
  // wrapper would call the wrapper again without end.
  const { fetch } = service
  service.fetch = async (request, sender) => {
    // A body can be read once, so a clone is read and the request itself stays whole for the call
    // below. For other addresses `asked` is false, and `asked?.state` is then undefined.
    const asked = request.url.endsWith('/user/getMyOrder') && (await request.clone().json())
    // Whatever isn't this one list goes through untouched, lists with another `state` included.
    if (asked?.state !== 1) return fetch(request, sender)
    // Asks for everything on one page, as the order can't be turned round from a single page of
    // three. More than 999 orders would be cut off here.
    const whole = new Request(request, { body: JSON.stringify({ ...asked, pageNo: 1, pageSize: 999 }) })
    // `data` is split off so that the rest of the envelope can go back unchanged. An answer
    // without `data` is handed on as it came, with nothing to cut up.
    const { data, ...envelope }: { data?: WireOrderLists } = await (await fetch(whole, 'anybody')).json()
    if (!data) return Response.json(envelope)
    // Pages count from 1: page 1 starts at place 0, page 2 at place 3.
    const from = 3 * (asked.pageNo - 1)
    // Both lists are turned round as copies and cut at the same place. Of seven orders, page 1 has
    // the three oldest and page 3 the newest alone.
    const [goodOrder, serviceOrder] = [data.goodOrder, data.serviceOrder].map((all) =>
      all.toReversed().slice(from, from + 3),
    )
    // The two lists share one page number, so the longer one decides: seven orders of goods and
    // two of services make three pages, and the services are empty from page 2 on.
    const totalPage = Math.ceil(Math.max(data.goodOrder.length, data.serviceOrder.length) / 3)
    return Response.json({ ...envelope, data: { goodOrder, serviceOrder, page: { totalPage } } })
  }
}

/**
 * Stands in for the kit's `openApp` in all tests here, so none of them can lean on the newest
 * order being on the first page.
 */
const openApp: typeof open = (page, setting) =>
  open(page, {
    ...setting,
    // Comes after `...setting`, which would otherwise replace it. The lists are turned round first
    // and the test's own `before` runs second, on a service that already answers this way.
    before(service) {
      listOldestFirst(service)
      setting?.before?.(service)
    },
  })

/**
 * Compared with `toContain`, since the route can carry a query behind it, as a package's does.
 */
const success = '/pages_mine/successPage/successPage'

/**
 * `as const` keeps the numbers as literal types. Callers spread the line and override what
 * differs, such as `num: 2` or an `orderId`.
 */
const lineOf = (goodsId: number) => ({ goodsId, num: 1, isServicesGoods: 2, orderType: 1 }) as const

/** What is ordered and paid later: how a person comes to the choice of the channel, and its list in the order centre. */
const orders = {
  // Each of these stops where the channel is chosen. The tap on 确认支付 that orders and pays is left
  // to the caller, who may first hold or lose its request.
  async goods(app: TestApp) {
    app.open(pages.checkout([lineOf(601)]))
    await app.tap('确认兑换')
  },
  async 'a package'(app: TestApp) {
    // Looked up by its shelf, not by a number, so the line below takes its unit and store from
    // whatever package the world has.
    const pack = found(goodsOf(app.service.world).find(({ shelf }) => shelf === 'package'))
    const line = { ...lineOf(pack.id), sukuId: pack.variants[0]?.units[0]?.id, goodsType: 4, storeId: pack.store }
    app.open(pages.checkout([line]))
    await app.tap('立即支付')
  },
  // The hour is open to choice because some tests need a second visit that differs from the first
  // in nothing else.
  async 'a visit'(app: TestApp, hour = '11:00') {
    const line = { goodsId: 1111111, num: 1, isServicesGoods: 1, orderType: 1 } as const
    app.open(pages.homeCheckout([line]))
    await app.tap(/^豆豆/)
    await app.tap('选择服务时间')
    await app.tap(hour)
    await app.tap('确认提交')
    await app.tap('我已阅读并同意')
    await app.tap('确认预约')
  },
  // Looks for a free hour at each call, so two calls can get the same one. While the first booking
  // is unpaid that is what happens, and the test of two bookings for one hour builds on it.
  async 'a booking'(app: TestApp) {
    const { world } = app.service
    const day = plainDate(inDays(3))
    // Takes the first slot for which `slotState` has nothing to say on that day in store 1.
    const { step, startTime } = found(slots.find(({ step }) => !slotState(world, findStore(world, 1), day, step)))
    // `time` and `slot` have to come from the same entry, as both describe the one hour.
    app.open(pages.booking({ time: `${day} ${startTime}`, slot: step, itemId: 11, mode: 'store' }))
    await app.tap(/^豆豆/)
    await app.tap('我已阅读并同意')
    await app.tap('确认预约')
  },
  // Starts from a visit that is already in the list to review, so the world must have one. The
  // last tap on 确认支付 opens the choice of the channel, and the caller's tap on the same words then
  // pays.
  async 'an addition to a visit'(app: TestApp) {
    app.open(pages.orderCentre('services', 'toReview'))
    await app.tap('补差')
    await app.tap('修改补差项目')
    await app.tap('日常除菌')
    await app.tap(/^100m²以内/)
    await app.tap('确认支付')
  },
}
/**
 * Taken from the keys, so that a new way to order doesn't compile until `kindsSold` names its
 * purchase too.
 */
type Kind = keyof typeof orders

/**
 * Several ways to order share one purchase: a package goes out as goods, an addition as a home
 * visit. Tests look up the path to hold or lose through this.
 */
const kindsSold: Record<Kind, PurchaseName> = {
  goods: 'goods',
  'a package': 'goods',
  'a visit': 'homeService',
  'a booking': 'booking',
  'an addition to a visit': 'homeService',
}

/** Somebody has ordered it, and its payment sheet is open. */
async function startPaying(kind: Kind) {
  // Begins on a page that sells nothing, so the purse can be set before a checkout reads it.
  const app = await openApp(pages.threePartyAgreement)
  const { world } = app.service
  const [buyer] = world.people
  buyer.cans = 5000
  // Sets a known purse whatever the world began with. Without money or coupons, the order is left
  // for the payment sheet to settle.
  Object.assign(purseOf(world, buyer), { money: 0, coupons: [] })
  // The ids are noted before anything is ordered. `placed` reads the world anew at each call, so
  // it shows later changes of state and later orders too.
  const before = ordersOf(world, buyer).map(({ id }) => id)
  /** What has been ordered since, newest first. */
  const placed = () => ordersOf(world, buyer).filter(({ id }) => !before.includes(id))
  // Goes by `paidAt` and not by the state, so it counts a payment whatever has become of the order
  // since.
  const paid = () => placed().filter(({ paidAt }) => paidAt)
  // Every question is noted and answered with yes. A test that sets its own answer replaces this
  // one, and `asked` then stays as it is unless that answer adds to it.
  const asked: string[] = []
  confirm.answer(async ({ content = '' }) => (asked.push(content), true))

  await orders[kind](app)
  await app.tap('确认支付')
  await app.find('确认付款')
  // `checkout` is the page beneath the sheet. One test goes back until exactly this page is on top
  // again.
  return { app, world, buyer, placed, paid, asked, checkout: topPage()! }
}

/** The same, and he has closed the sheet. */
async function leaveUnpaid(kind: Kind) {
  // Waiting for the countdown matters: once it shows, the checkout has taken in that its order
  // exists and is unpaid. Changes made in the world before that could be met as part of the first
  // attempt.
  const left = await startPaying(kind)
  left.app.back()
  await left.app.see('支付剩余时间30分')
  return left
}

/**
 * `Object.keys` gives plain strings, hence the cast.
 */
const kinds = Object.keys(orders) as Kind[]

// Holds the request that places the order and looks for cards that still react. Then it lets the
// request go and pays, so a block that stayed would be noticed as well.
test.each(kinds)('nothing of %s can be chosen anew while it is placed', async (kind) => {
  const app = await openApp(pages.threePartyAgreement)
  const [buyer] = app.service.world.people
  buyer.cans = 5000
  purseOf(app.service.world, buyer).money = 0
  confirm.answer(async () => true)
  await orders[kind](app)
  const { path } = purchaseKind(kindsSold[kind])
  // Has to come before the tap, or the order could be placed before anything is looked at.
  const release = app.service.hold(path)
  await app.tap('确认支付')
  await until(() => expect(app.sent(path)).toHaveLength(1))
  // Some kinds still show the choice of the channel here and others don't. Where it is open it is
  // closed, so that the cards of the page beneath are what is looked at.
  if (readText(app.screen).includes('选择支付方式')) await app.tap('关闭')
  // Pages that are inert as a whole are left out. Of the cards that remain, each must have an
  // inert element around it or be inert itself.
  const cards = [...app.screen.querySelectorAll('.page:not([inert]) .card')]
  expect(cards.filter((card) => !card.closest('[inert]'))).toEqual([])
  release()
  // Nor is he led to pay: he has closed the sheet.
  await app.tap('继续支付')
  await app.tap('确认支付')
  await app.find('确认付款')
})

// The last column is the number of orders that exist afterwards. Closing while the price is asked
// for leaves none; closing while the order is under way leaves one, though its answer is lost.
test.each([
  ['nothing has gone out yet', '/order/gotoAppOrder', 0],
  ['his order has lost its answer', purchaseKind('goods').path, 1],
])(
  'whoever closes the choice of the channel while %s isn’t led to pay, and hears what waits',
  async (_, path, waiting) => {
    const app = await openApp(pages.threePartyAgreement)
    const { world } = app.service
    const [buyer] = world.people
    buyer.cans = 5000
    const { length } = ordersOf(world, buyer)
    confirm.answer(async () => true)
    await orders.goods(app)
    await app.see('选择支付方式')
    const release = app.service.hold(path)
    // Set on the same path as the hold: the request first waits, and once released it is carried
    // out but its answer doesn't arrive.
    if (waiting) app.service.lose(path)
    await app.tap('确认支付')
    // Without this wait the choice could be closed before the request is out, which is another
    // case.
    await until(() => expect(app.service.held).toBe(1))
    await app.tap('关闭')
    release()
    // The button shows what the page believes: 继续支付 where an order waits, 确认兑换 where he starts
    // afresh.
    await app.tap(waiting ? '继续支付' : '确认兑换')
    // Counted before paying. With the first row that is the old number, with the second one more.
    expect(ordersOf(world, buyer)).toHaveLength(length + waiting)
    await app.tap('确认支付')
    await app.find('确认付款')
  },
)

// Two pages know the same order here: the checkout that placed it and the page opened from the
// order centre. Payment is made at the second, and the first must then have nothing left to offer.
test.each(kinds)('%s that is paid from the order centre isn’t asked for again by its checkout', async (kind) => {
  const { app, placed, paid, checkout } = await leaveUnpaid(kind)
  const { total } = found(placed()[0])
  await app.tap('稍后再付')
  await until(() => expect(app.route).toContain(pages.anyOrders))
  await app.tap(/^付款$/)
  // What each page calls its way to the channel. An addition isn't listed and falls back to 确认支付.
  const choice = { goods: '确认兑换', 'a package': '立即支付', 'a booking': '付款', 'a visit': '确认预约' }
  // The page of a visit doesn't keep the pet or the consent, so both are given again.
  if (kind === 'a visit') {
    await app.tap(/^豆豆/)
    await app.tap('我已阅读并同意')
  }
  await app.tap(kind in choice ? choice[kind as keyof typeof choice] : '确认支付')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await until(() => expect(app.route).toContain(success))
  // An array of one matches one payment alone, and the total must be that of the order first
  // placed.
  expect(paid()).toMatchObject([{ total }])
  // A visit may have been ordered anew from its own page. The order it replaces must not go on
  // waiting.
  await until(() => expect(placed().filter(({ state }) => state === 'toPay')).toEqual([]))

  // Goes down through the pages until the first checkout is on top. It settles after each step,
  // because a page that comes into view could still lead on to the success page a second time.
  while (topPage() !== checkout) {
    app.back()
    await settled()
    expect(app.route).not.toContain(success)
  }
  await app.gone(/支付剩余时间|选择支付方式|我已阅读并同意|合计：|付款倒计时/)
  expect(paid()).toHaveLength(1)
})

test.each(['goods', 'a visit'] as const)(
  '%s that waits goes where it went, until its buyer chooses another address from its page',
  async (kind) => {
    const { app, world, buyer, placed } = await leaveUnpaid(kind)
    const { address } = found(placed()[0])
    const book = addressesOf(world, buyer)
    const other = found(book.find(({ id }) => id !== address?.id))
    // Makes the other address the default and takes that from the rest. If the page used the
    // default, it would show this one at once.
    for (const one of book) one.isActive = Number(one === other)
    await app.tap('稍后再付')
    await app.tap(/^付款$/)
    // Finding the order's own address proves that the default was not used. The tap then opens the
    // addresses to choose from.
    await app.tap(new RegExp(found(address).detail!))
    // It is the default one already.
    await app.tap(new RegExp(`^${other.name}`))
    // A choice made by hand counts even though it is the default, so the page must change from the
    // order's address to this one.
    await app.find(new RegExp(other.detail!))
    await app.gone(found(address).detail!)
  },
)

/** Pays the last bill, whatever this phone knows of it. */
function settleLast({ app }: Pick<Left, 'app'>) {
  // Keys come in the order in which the bills were entered, so the last is the newest. Where an
  // older one is meant, tests take the first key instead.
  const order = [...billsOf(app.service.world).keys()].at(-1)
  return askAs(app.service, 0)('/pay/settle', { channel: 'alipay', order })
}

// The counterpart to the test of closing the choice above: there he is not led to pay. Here his
// order is gone and the question whether to order anew is answered with yes after he has closed
// the choice, and that yes leads on to the sheet.
test('whoever closes the choice of the channel, and then says that he orders anew, is led to pay', async () => {
  const left = await leaveUnpaid('goods')
  const { app } = left
  deleteLast(left)
  await app.tap('继续支付')
  const release = app.service.hold('/order/checkOrderStatus')
  await app.tap('确认支付')
  // The choice is closed while the order's state is still being asked for, so the question can't
  // come before it.
  await until(() => expect(app.service.held).toBeGreaterThan(0))
  await app.tap('关闭')
  release()
  await app.find('确认付款')
})

/** Only what is cancelled can be deleted. */
function deleteLast({ world, placed }: Pick<Left, 'world' | 'placed'>) {
  // The newest order is meant. It is kept in a variable, as `placed` would be read again after the
  // change.
  const order = found(placed()[0])
  cancelOrder(world, order)
  deleteOrder(order)
}

/**
 * What can happen to an unpaid order without this phone. `meet` brings it about, `says` is what
 * the buyer must come upon, and `payments` is how many payments exist at the end.
 */
const fates = {
  'was paid on another phone': {
    meet: settleLast,
    says: /付款成功/,
    payments: 1,
  },
  'was cancelled elsewhere': {
    // Two outcomes fit: the news itself, or the sheet of a fresh order, since the answer to every
    // question here is yes.
    meet: ({ world, placed }: Left) => cancelOrder(world, found(placed()[0])),
    says: /订单已取消，请重新下单|确认付款/,
    payments: 0,
  },
  'was cancelled elsewhere, and deleted': {
    meet: deleteLast,
    says: /订单已取消，请重新下单/,
    payments: 0,
  },
  'has run out': {
    // One millisecond in the past is enough for the time to be over. `void` drops the number that
    // the assignment would give back.
    meet: ({ placed }: Left) => void (found(placed()[0]).payBefore = Date.now() - 1),
    says: /已自动取消，请重新下单|确认付款/,
    payments: 0,
  },
  'has lost its hour': {
    // Another person gets a paid order with the same slot and store, so the hour is taken while
    // the buyer's own order still waits.
    meet({ world, placed }: Left) {
      const { kind, lines, total, slot, store } = found(placed()[0])
      createOrder(world, found(world.people[1]), {
        kind,
        lines,
        total,
        slot,
        store,
        state: 'waiting',
        paidAt: Date.now(),
      })
    },
    says: /该时段已被预约/,
    payments: 0,
  },
}
/**
 * Taken from the function itself, so whatever `leaveUnpaid` hands on is known to the helpers that
 * take it.
 */
type Left = Awaited<ReturnType<typeof leaveUnpaid>>

/**
 * The kinds that take up an hour, and can therefore lose it.
 */
const withHour: Kind[] = ['a visit', 'a booking']
/**
 * Four fates for each of the five kinds, and the lost hour for two of them, make 22 cases.
 */
const cases = keysOf(fates).flatMap((fate) =>
  (fate === 'has lost its hour' ? withHour : kinds).map((kind) => [kind, fate] as const),
)

// Goods pay the same order again. Everything else is ordered anew.
test.each(cases)('%s that %s is never paid twice, and its buyer hears why, or can pay another', async (kind, fate) => {
  const left = await leaveUnpaid(kind)
  const { app, paid, asked } = left
  const { meet, says, payments } = fates[fate]
  // Awaited because some fates are met by a request and others by a plain change in the world.
  await meet(left)
  await app.tap('继续支付')
  // Anchored at both ends, so that a longer text that contains these words isn't tapped.
  await app.tap(/^确认支付$/)
  // The news may stand in a question, a toast or the page, depending on kind and fate. All three
  // are joined and searched together.
  await until(() => expect([...asked, notices.toast?.text, readText(app.screen)].join()).toMatch(says))
  expect(paid()).toHaveLength(payments)
})

// Two sources can tell of a payment: the check of the order and the list of orders. In the first
// case the check alone is refused, in the second both, and then the doubt has to be told.
test.each(
  withHour.flatMap((kind) => [
    [kind, 'its list tells', []],
    [kind, 'nobody tells', ['/user/getMyOrder']],
  ]) as [Kind, string, string[]][],
)('%s whose check is refused isn’t paid again where %s', async (kind, who, refused) => {
  const left = await leaveUnpaid(kind)
  const { app, placed, asked } = left
  await settleLast(left)
  const { length } = placed()
  for (const path of ['/order/checkOrderStatus', ...refused]) app.service.refuse(path, { always: true })
  // `push` gives the new length, which is at least 1, so `< 0` notes the question and answers no.
  // With `> 0`, as in other tests, it notes and answers yes.
  confirm.answer(async ({ content = '' }) => asked.push(content) < 0)
  await app.tap('继续支付')
  await app.tap(/^确认支付$/)
  if (refused.length) await until(() => expect(asked.join()).toContain('还不知道上次付款有没有成功'))
  else await until(() => expect(app.route).toContain(success))
  // Whether he is led to the success or asked, nothing more has been ordered.
  expect(placed()).toHaveLength(length)
})

test.each([
  ['goods', 'paid'],
  ['a visit', 'paid'],
  ['a visit', 'closed'],
] as const)('%s cancelled beside the open sheet isn’t said to wait once that is %s', async (kind, end) => {
  const { app, world, placed, paid } = await startPaying(kind)
  // The order is cancelled while the sheet is open, so the app learns of it from the attempt to
  // pay or from what it asks after the sheet is closed.
  cancelOrder(world, found(placed()[0]))
  if (end === 'paid') await app.tap('确认付款')
  else app.back()
  await app.see('订单已取消')
  await app.find(/^确认支付$/)
  await app.gone('支付剩余时间')
  // Paying on the sheet doesn't count for an order that was cancelled before.
  expect(paid()).toEqual([])
})

/** As another phone does it from the order's own page: a visit is paid by another order. */
function payAnew({ world, buyer }: Left, unpaid: Order, other?: Partial<Order>) {
  const { lines, total, address, pets, extra } = unpaid
  // The slot is copied so that the two orders don't share one object. A test below moves the hour
  // of the paid order by writing to it.
  const slot = { ...found(unpaid.slot) }
  createOrder(world, buyer, {
    ...{ lines, total, address, pets, extra, slot },
    ...{ kind: 'home', state: 'waiting', paidAt: Date.now() },
    ...other,
  })
  // Comes after the new order was made, and leaves that one as the newest: `placed()[0]` is the
  // paid one from here on.
  cancelOrder(world, unpaid)
}

// The middle column is what the page has to show. In the last row the other order is for another
// pet and day, so it doesn't replace this visit, and he hears of a cancellation alone.
test.each([
  ['cancelled', '订单已取消', ({ world }: Left, order: Order) => cancelOrder(world, order)],
  ['paid by another order', '同样的服务已经另外下单付款了', payAnew],
  [
    'cancelled, paying another pet’s on another day,',
    '订单已取消',
    (left: Left, order: Order) =>
      payAnew(left, order, { pets: [order.pets[0]! + 1], slot: { date: plainDate(inDays(6)), half: 20 } }),
  ],
])('a visit that another phone has %s isn’t ordered anew from its own page without a word', async (_, news, meet) => {
  const left = await leaveUnpaid('a visit')
  const { app, placed } = left
  await app.tap('稍后再付')
  await until(() => expect(app.route).toContain(pages.anyOrders))
  await app.tap(/^付款$/)
  await app.tap(/^豆豆/)
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.see('选择支付方式')
  // Happens after the choice of the channel is open, so the page still takes its order for one
  // that waits.
  meet(left, found(placed()[0]))
  const { length } = placed()
  const questions: string[] = []
  // Answers no to whatever is asked, so the number of orders must stay as it is.
  confirm.answer(async ({ content = '' }) => questions.push(content) < 0)
  await app.tap('确认支付')
  // The first pattern is anchored at both ends of all questions joined, so it fits when that one
  // question was asked and no other.
  await until(() => expect(questions.join()).toMatch(/^订单已取消，请重新下单$|另外下单付款了。还要再下一单吗？$/))
  await app.see(news)
  expect(placed()).toHaveLength(length)

  // Whoever wants another one all the same isn't asked twice, where its hour is free.
  for (const { slot, paidAt } of placed()) if (slot && paidAt) slot.half = 20
  confirm.answer(async ({ content = '' }) => questions.push(content) > 0)
  // Emptied in place, as the answer set above writes to this same array.
  questions.length = 0
  await app.tap('确认预约')
  await app.tap('确认支付')
  await app.find('确认付款')
  // Other questions may come between, so those that speak of ordering again or anew are counted.
  // One is enough, and a second would repeat it.
  expect(questions.filter((content) => /[再新]/.test(content))).toHaveLength(1)
})

// The two bookings are alike in everything, so the payment of the first is news for whoever goes
// on to pay the second.
test('who has put off two bookings for one hour reads at the second that the first is paid', async () => {
  const { app, asked } = await leaveUnpaid('a booking')
  // Read while there is one bill, so it is surely that of the first booking.
  const [first] = billsOf(app.service.world).keys()
  await orders['a booking'](app)
  await app.tap('确认支付')
  await app.find('确认付款')
  app.back()
  await app.see('支付剩余时间30分')
  await askAs(app.service, 0)('/pay/settle', { channel: 'alipay', order: first })
  // Emptied before he goes on, so that the first entry below is the first thing he is asked from
  // here.
  asked.length = 0
  await app.tap('继续支付')
  await app.tap('确认支付')
  await until(() => expect(asked[0]).toContain('同样的服务已经另外下单付款了'))
})

// The page can learn of the payment as it opens or when he goes to pay. Either way the success
// page needs the two parameters that a package has, so it must still be known as one.
test.each(['before', 'after'])(
  'a package that another phone pays %s its own page knows it is told as one',
  async (when) => {
    const left = await leaveUnpaid('a package')
    const { app } = left
    await app.tap('稍后再付')
    await until(() => expect(app.route).toContain(pages.anyOrders))
    if (when === 'before') {
      await app.find(/^付款$/)
      await settled()
      // Never released: the page has no price to show and must reach the success from the state of
      // the order alone.
      app.service.hold('/order/gotoAppOrder')
      await settleLast(left)
    }
    await app.tap(/^付款$/)
    if (when === 'after') {
      await app.tap('立即支付')
      await app.see('选择支付方式')
      await settleLast(left)
      await app.tap('确认支付')
    }
    await until(() => expect(app.route).toContain(`${success}?type=1&isHospital=true`))
  },
)

// Changing the hour makes this a different visit, so a second order is placed while the first
// still waits. Once both are paid, neither payment is undone, and he has to be told.
test('who pays for a visit that another phone has paid at another hour hears of both', async () => {
  const { app, world, paid } = await leaveUnpaid('a visit')
  const [first] = billsOf(world).keys()
  await app.tap('稍后再付')
  await until(() => expect(app.route).toContain(pages.anyOrders))
  await app.tap(/^付款$/)
  await app.tap(/11:00/)
  await app.tap('16:00')
  await app.tap('确认提交')
  await app.tap(/^豆豆/)
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.tap('确认支付')
  await app.find('确认付款')
  const asked: string[] = []
  confirm.answer(async ({ content }) => asked.push(content) > 0)
  // The first order is paid while the sheet of the second is open, too late for any question
  // before paying.
  await askAs(app.service, 0)('/pay/settle', { channel: 'alipay', order: first })
  await app.tap('确认付款')
  await until(() => expect(asked.join()).toContain('还有另一个订单也付了款'))
  expect(paid()).toHaveLength(2)
})

// In the run with a visit an order for the same hour is paid elsewhere as well; in the run with a
// booking there is just the one at another hour, and nothing may be said.
test.each(['a visit', 'a booking'] as const)(
  'who pays for %s hears that another phone has paid for the same hour, and nothing of other hours',
  async (what) => {
    const { app, world, buyer, placed, paid, asked } = await startPaying(what)
    const { kind, lines, total, pets, store, slot } = found(placed()[0])
    const payElsewhere = (half: number) =>
      createOrder(world, buyer, {
        ...{ kind, lines, total, pets, store },
        ...{ slot: { ...found(slot), half }, state: 'waiting', paidAt: Date.now() },
      })
    // Six steps away from his own hour, in both runs. It has to stay unmentioned.
    payElsewhere(found(slot).half + 6)
    // The list is held so that the order made below is in it when the app looks, though his own
    // payment is already through by then.
    const release = app.service.hold('/user/getMyOrder')
    await app.tap('确认付款')
    await until(() => expect(paid()).toHaveLength(2))
    asked.length = 0
    if (what === 'a visit') payElsewhere(found(slot).half)
    release()
    await settled()
    // `Number` turns the comparison into the expected count: 1 for the visit, 0 for the booking.
    expect(asked.filter((text) => text.includes('还有另一个订单也付了款'))).toHaveLength(Number(what === 'a visit'))
  },
)

// The first payment gets lost on its way, so the first order may still be paid and has to stay.
// Later orders were surely not paid, and each is cancelled once another takes its place.
test.each(['a visit', 'an addition to a visit'] as const)(
  '%s stands once however often it is put off, and none is cancelled that may still be paid',
  async (kind) => {
    const { app, placed } = await startPaying(kind)
    const states = () => placed().map(({ state }) => state)
    // The key of the first bill, kept because later rounds add more.
    const [doubtful] = billsOf(app.service.world).keys()
    lose(app, '/pay/settle', { arrives: false, lasts: false })
    await app.tap('确认付款')
    // States are newest first. After the second round both orders wait, as the doubtful one can't
    // be cancelled. After the third the middle one is cancelled and the doubtful one still stands.
    for (const expected of [['toPay'], ['toPay', 'toPay'], ['toPay', 'cancelled', 'toPay']]) {
      await app.see('支付剩余时间30分')
      await until(() => expect(states()).toEqual(expected))
      await app.tap('继续支付')
      await app.tap('确认支付')
      await app.find('确认付款')
      app.back()
    }
    // The doubtful payment goes through after all, and the oldest order, the last in the list, can
    // still take it.
    await askAs(app.service, 0)('/pay/settle', { channel: 'alipay', order: doubtful })
    await until(() => expect(states().at(-1)).toBe('waiting'))
  },
)

/**
 * Each row holds the taps that turn the page to the other purchase, and then those that turn it
 * back to the first. They depend on what was chosen before, so the two can't be swapped.
 */
const another: [string, Kind, other: Name[], first: Name[]][] = [
  [
    'on another day',
    'a visit',
    [/ 11:00$/, /^12月26日/, '11:00', '确认提交', '确认预约'],
    [/ 11:00$/, /^12月25日/, '11:00', '确认提交', '确认预约'],
  ],
  ['for another pet', 'a visit', [/^豆豆/, /^三花/, '确认预约'], [/^三花/, /^豆豆/, '确认预约']],
  [
    'for another service',
    'an addition to a visit',
    ['修改补差项目', '除毛除螨', /^3小时/, '确认支付'],
    ['修改补差项目', '日常除菌', /^100m²以内/, '确认支付'],
  ],
]

test.each(another)('who orders one %s and pays later keeps %s that he has put off', async (_, kind, other, first) => {
  const { app, world, placed, asked } = await leaveUnpaid(kind)
  const states = () => placed().map(({ state }) => state)
  // Puts off what is open, goes back from the order centre to the checkout and orders the given
  // choice there, up to the open sheet.
  const orderInstead = async (choice: Name[]) => {
    await app.tap('稍后再付')
    await until(() => expect(app.route).toContain(pages.anyOrders))
    app.back()
    for (const name of choice) await app.tap(name)
    await app.tap('确认支付')
    await app.find('确认付款')
  }
  await orderInstead(other)
  app.back()
  await app.see('支付剩余时间30分')
  expect(states()).toEqual(['toPay', 'toPay'])

  // What becomes of one doesn't hold up the other.
  cancelOrder(world, found(placed()[0]))
  await orderInstead(first)
  app.back()
  // Newest first: the first visit ordered again, the other one cancelled above, and the first
  // order, which the new one has replaced.
  await until(() => expect(states()).toEqual(['toPay', 'cancelled', 'cancelled']))
  // No question about earlier attempts may have come up, since none of these orders was in doubt.
  expect(asked.join()).not.toMatch(/刚才|上次|订单已取消/)
  await orderInstead(other)
  await app.tap('确认付款')
  await until(() => expect(app.route).toContain(success))
  // The payment belongs to the newest. The first visit, put off once more, still waits beside it.
  expect(states()).toEqual(['waiting', 'toPay', 'cancelled', 'cancelled'])

  // Its page goes on selling the first.
  app.back()
  await app.see('订单已提交成功')
  for (const name of first) await app.tap(name)
  await app.see('选择支付方式')
})

test('what has become of one visit isn’t said of another', async () => {
  const { app, world, placed } = await leaveUnpaid('a visit')
  cancelOrder(world, found(placed()[0]))
  // Answering no keeps him on the page with the news, which would go away if he ordered anew.
  confirm.answer(async () => false)
  await app.tap('继续支付')
  await app.tap('确认支付')
  await app.see('订单已取消')
  await app.tap(/^豆豆/)
  // With another pet it is another visit, so the news about the cancelled one no longer belongs
  // here.
  await app.tap(/^三花/)
  await app.gone('订单已取消')
})

// The other service is tried in between, so the page no longer has the first as its latest
// attempt. Ordering the first again must still find and replace the old order.
test('a service that is put off stands once, whatever else was tried to be added to the visit', async () => {
  const { app, placed } = await leaveUnpaid('an addition to a visit')
  const [first, other] = ['日常除菌', '除毛除螨']
  const order = async (name: string, unit: RegExp) => {
    // The two taps on 确认支付 are different buttons: one opens the choice of the channel, the other
    // pays.
    for (const each of ['修改补差项目', name, unit, '确认支付', '确认支付']) await app.tap(each)
    await app.find('确认付款')
    app.back()
    await app.see('支付剩余时间30分')
  }
  await app.tap('稍后再付')
  await until(() => expect(app.route).toContain(pages.anyOrders))
  app.back()
  await order(other, /^3小时/)
  await app.tap('继续支付')
  await app.tap('关闭')
  await order(first, /^100m²以内/)
  const waiting = placed().filter(({ state }) => state === 'toPay')
  // The other service may wait as well, so the count is narrowed to orders of the first.
  expect(waiting.filter(({ lines }) => lines[0].name === first)).toHaveLength(1)
})

// The second checkout is a page of its own and must recognise by its content that the same visit
// already waits.
test('a visit that is put off at one checkout after the other stands once', async () => {
  const { app, placed } = await leaveUnpaid('a visit')
  await orders['a visit'](app)
  await app.tap('确认支付')
  await app.find('确认付款')
  app.back()
  await until(() => expect(placed().map(({ state }) => state)).toEqual(['toPay', 'cancelled']))
  // Another hour may be another visit.
  await orders['a visit'](app, '16:00')
  await app.tap('确认支付')
  await app.find('确认付款')
  app.back()
  await app.see('支付剩余时间30分')
  // The visit at 16:00 stands beside the one at 11:00 and replaces nothing.
  expect(placed().map(({ state }) => state)).toEqual(['toPay', 'toPay', 'cancelled'])
})

test('of two pages for one order the lower one tells its end once the upper is closed', async () => {
  const { app, placed } = await startPaying('goods')
  // The payment reaches the service, but its answer is lost and the network stays away until
  // `heal`.
  const network = lose(app, '/pay/settle', { arrives: true, lasts: true })
  await app.tap('确认付款')
  await app.see('正在确认支付结果')
  // A second page for the same order opens above the first while the result is unknown, and is
  // closed again before the network is back.
  app.open(pages.checkout([{ ...lineOf(601), orderId: placed()[0]?.id }]))
  await settled()
  app.back()
  network.heal()
  await until(() => expect(app.route).toContain(success))
})

// The same amount comes in from another phone while this sheet is open. The balance has grown as
// expected, yet it wasn't this payment, so he is told of it and stays on the page.
test('what another phone has stored isn’t the success of a sheet that was closed', async () => {
  const app = await openApp(pages.topUp)
  await app.tap('我已阅读并同意')
  await app.tap('立即储值')
  await app.find('确认付款')
  const ask = askAs(app.service, 0)
  const { data: order } = await ask('/vip/chongZhi', { price: 500 })
  await ask('/pay/settle', { channel: 'wxpay', order })
  app.back()
  await app.see('刚刚有同样的一笔到账')
  // Leaves time for a late jump to the success page, which the next line would then show.
  await settled(500)
  expect(app.route).toBe(pages.topUp)
})

// The commission moved is as large as the top-up, 500_00 in the purse being the 500 asked for
// below. The growth alone would look like the payment.
test('commission that moves into the balance isn’t the success of a top-up that was cancelled', async () => {
  const app = await openApp(pages.topUp, {
    before: ({ world }) => void (purseOf(world, world.people[0]).commission = 500_00),
  })
  await app.tap('我已阅读并同意')
  await app.tap('立即储值')
  await app.find('确认付款')
  app.back()
  await app.see('支付失败')
  await askAs(app.service, 0)('/order/commitRebate', { type: 1, money: 500 })
  app.open(pages.bookingNotice)
  app.back()
  await settled(500)
  // The purchase must still be one that waits, and not have been ended by the other money.
  expect(storage.get('purchases')).toMatchObject([{ stage: { name: 'waiting' } }])
})

/** This phone knows nothing of it. */
async function payElsewhere(left: Left) {
  left.app.back()
  await left.app.see('支付剩余时间30分')
  relaunch(pages.threePartyAgreement)
  await settleLast(left)
  storage.set('purchases', [])
}

/**
 * What became of the first payment, and the doubts he must hear before the second. An empty list
 * means that asking would help nobody: nothing was paid, or he knows of it, or it is too long ago.
 */
const firstPayments = {
  'was cancelled': { meet: ({ app }: Left) => app.back(), asks: [] },
  'was cancelled, and deleted': {
    async meet(left: Left) {
      left.app.back()
      await left.app.see('支付剩余时间30分')
      deleteLast(left)
    },
    asks: [],
  },
  'was cancelled, and paid all the same': {
    // He has seen the sheet close without success, so a payment that went through all the same is
    // news to him and is asked about.
    async meet(left: Left) {
      left.app.back()
      await left.app.see('支付剩余时间30分')
      await settleLast(left)
    },
    asks: ['刚才的付款已经成功。还要再买一份吗？'],
  },
  'waits on another phone': {
    async meet({ app }: Left) {
      app.back()
      await app.see('支付剩余时间30分')
      relaunch(pages.threePartyAgreement)
      storage.set('purchases', [])
    },
    asks: [],
  },
  'was paid on another phone': {
    meet: payElsewhere,
    asks: ['刚才的付款已经成功。还要再买一份吗？'],
  },
  'was paid on another phone an hour ago': {
    async meet(left: Left) {
      await payElsewhere(left)
      // Moves the orders an hour back. The same payment that is asked about when fresh is then
      // left alone.
      for (const order of left.placed()) order.created -= anHour
    },
    asks: [],
  },
  'is paid, as he has read': {
    async meet({ app }: Left) {
      await app.tap('确认付款')
      await until(() => expect(app.route).toContain(success))
    },
    asks: [],
  },
}

/**
 * The second purchase differs from the first in number or hour, so the question can't rest on both
 * being equal.
 */
const boughtAgain: Record<string, [Kind, (app: TestApp) => unknown]> = {
  'goods, then more of them from the cart': [
    'goods',
    async (app) => {
      app.open(pages.checkout([{ ...lineOf(601), num: 2 }]))
      await app.tap('确认兑换')
    },
  ],
  'a visit, then one at another hour': ['a visit', (app) => orders['a visit'](app, '16:00')],
  'a booking, then one at another hour': ['a booking', orders['a booking']],
}

/**
 * Each of the three purchases meets each of the seven beginnings, 21 cases in all.
 */
const purchasesAgain = keysOf(boughtAgain).flatMap((what) =>
  keysOf(firstPayments).map((first) => [what, first] as const),
)
test.each(purchasesAgain)('%s: he is only asked where that helps, as the first %s', async (what, first) => {
  const [kind, buyAgain] = found(boughtAgain[what])
  const { meet, asks } = firstPayments[first]
  const left = await startPaying(kind)
  const { app, paid } = left
  // Nobody promises that it tells of bookings.
  if (kind === 'a booking') app.service.refuse('/order/orderTime', { always: true })
  await meet(left)
  const payments = paid().length
  const asked: string[] = []
  // Notes and declines just the questions about an earlier payment. The others are answered with
  // yes, or the purchase would end for another reason.
  confirm.answer(async ({ content = '' }) => {
    const isDoubt = /刚才|上次/.test(content)
    if (isDoubt) asked.push(content)
    return !isDoubt
  })
  await buyAgain(app)
  await app.tap('确认支付')
  // With a doubt he has declined, so no sheet follows and the question is what to wait for.
  // Without one the sheet must open.
  if (asks.length) await until(() => expect(asked).toEqual(asks))
  else await app.find('确认付款')
  // Settles once more and compares again, since a second question or a payment could come late.
  await settled()
  expect(asked).toEqual(asks)
  expect(paid()).toHaveLength(payments)
})

test('goods that another phone has bought don’t stand in the cart any more, once their buyer has heard of it', async () => {
  const left = await startPaying('goods')
  const { app, world } = left
  await payElsewhere(left)
  app.open(pages.cart)
  await app.see('去结算')
  // Empties the cart on the service in place, behind the app, which has just shown goods in it.
  cartOf(world, world.people[0]).length = 0
  // Settles when the question is put, so the test goes on at the moment the buyer has heard of the
  // payment, and not by a guess at the time.
  const heard = new Promise((resolve) => {
    confirm.answer(async ({ content = '' }) => {
      const isAsked = content.includes('刚才的付款已经成功')
      if (isAsked) resolve(content)
      return !isAsked
    })
  })
  await orders.goods(app)
  await app.tap('确认支付')
  await heard
  await settled()
  app.back()
  await app.gone('选择支付方式')
  app.back()
  await app.see('粮仓还是空的')
})

/** Where the service has done its work, and the answer is still on its way. */
function keepAnswer(app: TestApp, path: string) {
  let release: (() => void) | undefined
  app.answerAll(async (request) => {
    // The service is called before the wait, so the order exists in the world while the app still
    // knows nothing of it.
    const answer = await app.service.fetch(request)
    if (!release && request.url.endsWith(path)) await new Promise<void>((end) => (release = end))
    return answer
  })
  return () => until(() => found(release))
}

test.each([
  ['a visit', false],
  ['a visit', true],
  ['a booking', false],
  ['a booking', true],
] as const)('%s that is ordered anew after a lost answer waits once (network gone: %s)', async (kind, lasts) => {
  const app = await openApp(pages.threePartyAgreement)
  const { world } = app.service
  purseOf(world, world.people[0]).money = 0
  confirm.answer(async () => true)
  await orders[kind](app)
  // The number of older orders, by which the newer ones are told apart below.
  const before = ordersOf(world, world.people[0]).length
  // The order arrives at the service and its answer doesn't. With `lasts` the app can't find out
  // by itself until the network is back.
  const network = lose(app, purchaseKind(kindsSold[kind]).path, { arrives: true, lasts })
  await app.tap('确认支付')
  if (lasts) {
    await app.see('还没有收到结果')
    network.heal()
    await app.tap('继续支付')
    await app.tap('确认支付')
  }
  await app.find('确认付款')
  // The list is newest first, so cutting `before` entries from its end leaves what was ordered
  // since. It needs at least one older order, as `slice(0, -0)` is empty.
  const waiting = () =>
    ordersOf(world, world.people[0])
      .slice(0, -before)
      .filter(({ state }) => state === 'toPay')
  await until(() => expect(waiting()).toHaveLength(1))
  await app.tap('确认付款')
  await until(() => expect(app.route).toContain(success))
  expect(waiting()).toEqual([])
})

/** Where the answer was lost, its order is found, and the app asks anew for the price before it pays that. */
function endAfterLoss(app: TestApp, path: string) {
  let [isLost, isEnded] = [false, false]
  app.answerAll(async (request) => {
    // Before the loss the price is answered as usual, since the checkout needs it to get that far.
    if (isLost && request.url.endsWith('/order/gotoAppOrder')) await new Promise(() => (isEnded = true))
    const answer = await app.service.fetch(request)
    if (!request.url.endsWith(path)) return answer
    isLost = true
    // A `TypeError` is what `fetch` throws when the network fails, so the app takes it for that
    // and not for a refusal.
    throw new TypeError('Failed to fetch')
  })
  return () => until(() => expect(isEnded).toBe(true))
}

test.each([
  ['its answer was on the way', true],
  ['its lost answer was made up for', false],
])('an order that came about as the app ended while %s is asked about before the next one', async (_, isTold) => {
  const app = await openApp(pages.threePartyAgreement)
  app.service.world.people[0].cans = 5000
  const asked: string[] = []
  confirm.answer(async ({ content = '' }) => asked.push(content) > 0)
  const buy = async () => {
    app.open(pages.checkout([lineOf(601)]))
    await app.tap('确认兑换')
    await app.tap('确认支付')
  }
  const { path } = purchaseKind('goods')
  const ended = isTold ? keepAnswer(app, path) : endAfterLoss(app, path)
  await buy()
  await ended()
  // A restarted app has an empty memory, while the page here goes on running. What is kept in
  // memory is cleared by hand, the plain service is put back, and `followAll` starts the following
  // anew.
  beingOrdered.clear()
  relaunch(pages.threePartyAgreement)
  app.answerAll((request) => app.service.fetch(request))
  followAll()
  // In the other case the loss had been made up for before the end, and this notice isn't waited
  // for.
  if (isTold) await app.see('刚才的订单还没付款')
  await buy()
  await until(() => expect(asked.at(-1)).toContain('刚才提交过同样的订单，还没付款'))
  await app.find('确认付款')
})

test('an order that is paid from the order centre before its checkout has heard of it is no other one', async () => {
  const app = await openApp(pages.threePartyAgreement)
  app.service.world.people[0].cans = 5000
  const said: string[] = []
  // A toast may be replaced at once by the next. Watching with `flush: 'sync'` catches each
  // change, where a later look would find just the last.
  const stop = watch(
    () => notices.toast?.text,
    (text = '') => said.push(text),
    { flush: 'sync' },
  )
  confirm.answer(async ({ content = '' }) => said.push(content) > 0)
  const placed = keepAnswer(app, purchaseKind('goods').path)
  await orders.goods(app)
  await app.tap('确认支付')
  const release = await placed()
  app.open(pages.orderCentre('goods', 'toPay'))
  await app.tap(/^付款$/)
  await app.tap('确认兑换')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await until(() => expect(app.route).toContain(success))
  // The answer to the first checkout comes after the same order has been paid elsewhere. It must
  // not be taken for an earlier order that he has to be asked about.
  release()
  await settled(500)
  stop()
  expect(said.filter((text) => /刚才|上次/.test(text))).toEqual([])
})

test('a payment sheet that comes late doesn’t open over the next page', async () => {
  const app = await openApp(pages.threePartyAgreement)
  app.service.world.people[0].cans = 5000
  confirm.answer(async () => true)
  await orders.goods(app)
  // Holds the step after the order is placed, so the order exists and just its sheet is still to
  // come.
  const release = app.service.hold('/pay/order')
  await app.tap('确认支付')
  await until(() => expect(app.service.held).toBe(1))
  app.open(pages.bookingNotice)
  release()
  await app.see('订单还没付款')
  expect(readText(app.screen)).not.toContain('确认付款')
})

// When the network comes back the app looks after what was left open. An order whose answer is
// still on its way isn't left open, and must not be shown as waiting.
test('nobody is told to pay an order that he is just placing, when the network comes back', async () => {
  const app = await openApp(pages.threePartyAgreement)
  purseOf(app.service.world, app.service.world.people[0]).money = 0
  const placed = keepAnswer(app, purchaseKind('homeService').path)
  confirm.answer(async () => true)
  await orders['a visit'](app)
  await app.tap('确认支付')
  const release = await placed()
  dispatchEvent(new Event('online'))
  await settled(400)
  expect(readText(app.screen)).not.toContain('支付剩余时间')
  release()
  await app.find('确认付款')
})

test('a visit isn’t taken for paid because goods of the same number are', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const { world } = app.service
  purseOf(world, world.people[0]).money = 0
  // The next numbers that the world gives out are all in this row of 20, so the visit is bound to
  // share its number with the goods stored as paid.
  const numbers = Array.from({ length: 20 }, (_, place) => world.lastId + place)
  const goods = { id: '1', person: 1001, kind: 'goods', brings: 'goods', sent: {}, stage: { name: 'paid' } } as const
  storage.set('purchases', [{ ...goods, orders: numbers, changed: Date.now() }])
  confirm.answer(async () => true)
  await orders['a visit'](app)
  await app.tap('确认支付')
  await app.tap('确认付款')
  await until(() => expect(app.route).toContain(success))
})

test('bookings are told from each other where the lists have their times in words', async () => {
  const app = await openApp(pages.about)
  const booking = { serviceOrderType: 2, totalPrice: 128, num: 1, itemId: 11, petId: '3', serviceTimeId: 5 }
  const serviceOrder = [
    { ...booking, id: 7, state: 1, serviceTime: '12月27日 11:00' },
    { ...booking, id: 8, state: 2, serviceTime: '12月28日 11:00' },
  ]
  app.service.answer('/user/getMyOrder', { goodOrder: [], serviceOrder }, { always: true })
  // What was sent differs in form from what the list has: `'11'` against 11, and a full date
  // against 12月27日 11:00. The two bookings differ in their time alone, so that has to be compared.
  const sent = { itemId: '11', petId: '3', serverTime: '2026-12-27 11:00', timeId: '5' }
  // Booking 8 was there before the attempt. Booking 7 is new and fits what was sent, so it is the
  // one that was placed.
  const stage = { name: 'ordering' as const, before: ['booking8'], isLost: true }
  const tried = { kind: 'booking' as const, brings: 'services' as const, sent, stage }
  expect(await askStanding({ ...tried, orders: [] })).toEqual({ known: 'placed', order: 7 })
  // The list answers with this same array, so the change of state shows the next time it is asked.
  serviceOrder[0]!.state = 7
  expect(await askFate({ ...tried, orders: [7] })).toMatchObject({ fate: 'closed' })
})

test('what another window has paid isn’t offered a second time', async () => {
  const { app } = await leaveUnpaid('goods')
  storage.set(
    'purchases',
    found(storage.get('purchases')).map((purchase) => ({ ...purchase, stage: { name: 'paid' } })),
  )
  // Browsers send this event to the other windows and not to the one that wrote, so it is sent by
  // hand.
  dispatchEvent(new StorageEvent('storage', { key: 'purchases' }))
  await app.gone(/支付剩余时间|选择支付方式|合计：/)
})

test('whoever is asked whether to pay again, and has paid meanwhile, doesn’t pay twice', async () => {
  const left = { id: '1', person: 1001, kind: 'topUp', brings: 'money', orders: [] } as const
  const tried = { sent: { price: 5000 }, stage: { name: 'paying' as const, before: [0] } }
  // The amount is in hundredths: 5000 sent, 500_000 expected in the list of what was bought.
  const purchase = { ...left, ...tried, amounts: [500_000], orders: [], changed: Date.now() }
  const app = await openApp(pages.topUp, {
    stored: { purchases: [purchase] },
    before: ({ world }) => void Object.assign(purseOf(world, world.people[0]), { movements: [], commission: 0 }),
  })
  const ask = askAs(app.service, 0)
  // The other phone pays while the question is open, and he then says yes. His yes rests on what
  // was known before, so the app has to look again before it makes a bill.
  confirm.answer(async () => {
    const { data: order } = await ask('/vip/chongZhi', { price: 5000 })
    await ask('/pay/settle', { channel: 'wxpay', order })
    return true
  })
  await app.tap('￥5000')
  await app.tap('我已阅读并同意')
  await app.tap('立即储值')
  await app.see('付款已经成功')
  expect(billsOf(app.service.world).size).toBe(1)
})

// `before` names an entry that the service doesn't have, so nothing shows which of today's entries
// are new. The purchase must stay as it is, without a word.
test.each<Pick<Purchase, 'kind' | 'brings' | 'amounts'>>([
  { kind: 'topUp', brings: 'money', amounts: [40_00] },
  { kind: 'onceCard', brings: 'cards' },
  { kind: 'membership', brings: 'membership' },
])('a $kind isn’t taken for paid where the service has another history by now', async (left) => {
  // Of a membership that is its end.
  const stage = { name: 'waiting' as const, before: ['2099-12-31 23:59:59'] }
  const purchase = { id: '1', person: 1001, sent: {}, orders: [], stage, changed: Date.now(), ...left }
  await openApp(pages.about, { stored: { purchases: [purchase] } })
  await settled()
  expect(notices.toast).toBeUndefined()
  expect(storage.get('purchases')).toMatchObject([{ stage }])
})

// The second column is what can be concluded: `paid` where the change fits what was bought,
// `unheard` where there is a change but of another sort or size.
test.each<[string, Known, Pick<Purchase, 'kind' | 'brings' | 'amounts'>, (world: World, buyer: Person) => unknown]>([
  [
    'what somebody else has given',
    'unheard',
    { kind: 'cans', brings: 'cans', amounts: [18_00] },
    (world, buyer) => give(world, buyer, { cans: 5 }, '收到打赏'),
  ],
  [
    'stored value that a purchase has used up meanwhile',
    'paid',
    { kind: 'topUp', brings: 'money', amounts: [500_00] },
    (world, buyer) => {
      // The money is given and spent again, so the balance ends as it began. The payment can be
      // seen from the movements alone.
      give(world, buyer, { money: 500_00 }, '储值')
      spend(world, buyer, { money: 500_00 }, '服务消费', 'service')
    },
  ],
  [
    'a week of membership',
    'unheard',
    { kind: 'membership', brings: 'membership', amounts: [365] },
    (world, buyer) => joinMembers(world, buyer, findPlan(20), { renews: false }),
  ],
  [
    'more visits on a card that was there',
    'paid',
    { kind: 'onceCard', brings: 'cards' },
    (world, buyer) => (found(purseOf(world, buyer).onceCards[0]).uses += 5),
  ],
])('after a lost answer, %s leaves what was bought %s', async (_, known, bought, gain) => {
  const app = await openApp(pages.about)
  const { world } = app.service
  const listed = await listBought({ brings: bought.brings, sent: {} }).outcome
  const before = listed.end === 'done' ? listed.data.map(({ id }) => id) : []
  // With an empty history the comparison with `before` would prove nothing, so the world must have
  // one.
  expect(before).not.toEqual([])
  gain(world, world.people[0])
  const tried = { ...bought, sent: {}, orders: [], stage: { name: 'paying' as const, before, isLost: true } }
  expect(await askStanding(tried)).toEqual({ known })
})

test.each([
  ['no ids', { goodsId: undefined, sukuId: undefined }],
  ['other ids', { goodsId: 1, sukuId: 2 }],
])('after a lost answer, goods are paid and not ordered anew where the checkout calls them by %s', async (_, ids) => {
  const [preview, create] = ['/order/gotoAppOrder', '/order/createAppOrder']
  const app = await openApp(pages.threePartyAgreement)
  const { world } = app.service
  const [buyer] = world.people
  buyer.cans = 5000
  confirm.answer(async () => true)
  const line = { ...lineOf(601), sukuId: found(goodsOf(world).find(({ id }) => id === 601)).variants[0]?.units[0]?.id }
  const { data } = await askAs(app.service, 0)(preview, { shopArray: [line] })
  const [goods] = data.gslist
  // The price is real, but the ids of the goods are missing or others. The lost order can
  // therefore not be recognised by the ids that the checkout shows.
  app.service.answer(preview, { ...data, gslist: [{ ...goods, ...ids }] }, { always: true })
  const { length } = ordersOf(world, buyer)
  app.open(pages.checkout([line]))
  await app.tap('确认兑换')
  lose(app, create, { arrives: false, lasts: false, other: { goods: [{ ...goods, RealPrice: goods.price }] } })
  await app.tap('确认支付')
  await app.find('确认付款')
  // One order more than before: the lost one was found and paid, and no second one was made.
  expect(ordersOf(world, buyer)).toHaveLength(length + 1)
})

test('an order that its list no longer has is deleted, unless its payment may have gone through', async () => {
  await openApp(pages.about)
  const tried = { kind: 'goods', brings: 'goods', sent: {} } as const
  // Order 1 isn't in the list in either case, so the difference comes from the stage alone.
  const standingOf = (stage: Stage) => askStanding({ ...tried, orders: [1], stage })
  expect(await standingOf({ name: 'waiting' })).toEqual({ known: 'missing', order: 1 })
  expect(await standingOf({ name: 'paying', order: 1, isLost: true })).toEqual({ known: 'untold', order: 1 })
})

test('a lost order of goods isn’t taken for found where another phone has ordered more, or some of them', async () => {
  await openApp(pages.about)
  const listed = await listBought({ brings: 'goods', sent: {} }).outcome
  const all = listed.end === 'done' ? listed.data : []
  const fresh = found(all.find(({ order }) => order?.sent.goods?.length === 2))
  // All purchases but this one count as known before, so it is the one new entry that can be
  // compared with what was sent.
  const [goods = [], before] = [fresh.order?.sent.goods, all.filter((one) => one !== fresh).map(({ id }) => id)]
  const standingOf = (units: typeof goods) => {
    const stage = { name: 'ordering' as const, before, isLost: true }
    return askStanding({ kind: 'goods', brings: 'goods', orders: [], stage, sent: { goods: units, units } })
  }
  // The new order has one piece more than was sent, and in the next line one piece fewer. Neither
  // is a match: the contents have to be equal, not just overlap.
  expect(await standingOf(goods.slice(1))).toEqual({ known: 'missing' })
  expect(await standingOf([...goods, { sukuId: 1 }])).toEqual({ known: 'missing' })
  expect(await standingOf(goods)).toMatchObject({ order: fresh.order?.id })
})
