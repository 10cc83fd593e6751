/*
 * Buys with cans, food stamps, money and mixtures of them, and checks that the pages, the
 * service's books and the refund agree on the amounts. `fill` sets a known balance and cart before
 * the app opens, `spentIn` works out what has left the buyer since, and `write` puts that into the
 * text the pages show. The later tests change a price, the stock or a coupon while the checkout is
 * open, and expect the buyer to be asked again before he pays.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { fromCents, yuan } from '@/rules/money'
import { found } from '@service/common/endpoint'
import { findByName, type Goods } from '@service/subjects/goods'
import type { LocalService } from '@service/index'
import { moveOrders } from '@service/subjects/orderProgress'
import { ordersOf } from '@service/subjects/orders'
import { billsOf } from '@service/subjects/payments'
import { purseOf } from '@service/subjects/purse'
import { cartOf } from '@service/subjects/sales'
import { openApp, type TestApp, until } from '@tests/kit'

type Line = [name: string, num: number, shelf?: Goods['shelf']]

const bone: Line = ['松果 手工牛骨磨牙棒', 2]
const bowl: Line = ['松果 慢食碗', 3]
const stampFood: Line = ['咪语 鲜肉猫条', 1, 'petFood']
const milkFood: Line = ['麦田 幼犬奶糕粮', 2, 'petFood']

/** A thousand cans, and a cart with these lines alone. */
const fill =
  (lines: Line[]) =>
  ({ world }: LocalService) => {
    const [buyer] = world.people
    // `spentIn` counts down from this same 1000, so the two must change together.
    buyer.cans = 1000
    // Nothing else comes back meanwhile.
    for (const { refunds } of ordersOf(world, buyer)) refunds.length = 0
    const entries = lines.map(([name, num, shelf], id) => ({
      ...findByName(world, name, shelf),
      id,
      num,
      checked: true,
    }))
    for (const { unit } of entries) unit.stock = 20
    // Replaces the contents within the same array, since the service holds on to that array as the
    // cart.
    cartOf(world, buyer).splice(0, Infinity, ...entries)
  }

const clock = '2026-12-24 10:00'
const openCart = (...lines: Line[]) => openApp(pages.cart, { clock, before: fill(lines) })
const openGroupBuy = () => openApp(pages.groupGoods(4001), { clock, before: fill([]) })

/** Chooses the coupon that sends an order free of postage. */
async function useCoupon(app: TestApp) {
  await app.tap(/可用2张/)
  await app.tap('会员包邮券剩余2张')
  await app.tap('确定')
  await app.see('运费 ￥0.0')
}

/** What the buyer has spent in all. */
function spentIn({ service: { world } }: TestApp) {
  const [buyer] = world.people
  // Bills that were opened but not paid don't count as spent.
  const bills = [...billsOf(world).values()].filter(({ isPaid }) => isPaid)
  return {
    cans: 1000 - buyer.cans,
    stamps: 260 - purseOf(world, buyer).stamps,
    money: bills.reduce((sum, { amount }) => sum + amount, 0),
  }
}

/** As the pages write it. */
const write = ({ cans, stamps, money }: ReturnType<typeof spentIn>) =>
  [cans && `${cans}${stamps ? `+${stamps}` : ''}`, money && yuan(money)].filter(Boolean).join(' + ')

interface Way {
  open: () => Promise<TestApp>
  hasCoupon?: boolean
  isGroupBuy?: boolean
}

test.each<[string, Way]>([
  ['cans alone, with a coupon for the way', { open: () => openCart(bone, bowl), hasCoupon: true }],
  ['cans, and money for the way', { open: () => openCart(bone, bowl) }],
  ['cans and food stamps', { open: () => openCart(stampFood, milkFood), hasCoupon: true }],
  ['money alone', { open: openGroupBuy, isGroupBuy: true }],
  ['everything at once', { open: () => openCart(stampFood, bowl, bone) }],
])('what costs %s costs the same on every page, and one line of it comes back as it was paid', async (_, way) => {
  confirm.answer(async () => true)
  const app = await way.open()
  await app.tap(way.isGroupBuy ? '立即拼单' : '去结算')
  if (way.hasCoupon) await useCoupon(app)
  // Takes what stands between 合计： and the confirm button, with runs of whitespace made into one
  // space so that it can be compared with `write`.
  const foot = () => /合计：(.+?) 确认/.exec(app.screen.innerText.replace(/\s+/g, ' ')) ?? undefined
  const [, shown = ''] = await until(() => found(foot()))
  await app.tap(way.isGroupBuy ? '确认支付' : '确认兑换')
  // Without the coupon some money is due, for the postage or for the group purchase itself, so a
  // payment has to be chosen. With it, cans and stamps settle everything.
  if (!way.hasCoupon) {
    await app.see('选择支付方式')
    await app.tap('确认支付')
    await app.tap('确认付款')
  }
  await app.see('付款成功')
  const spent = spentIn(app)
  // For 30 cans, 5 stamps and 800 cents, `write` gives `30+5 + ` and then `yuan(800)`. Parts that
  // are zero drop out.
  expect(write(spent)).toBe(shown)

  const { world } = app.service
  const [buyer] = world.people
  const order = found(ordersOf(world, buyer)[0])
  const { postage, lines } = order
  const [line] = lines
  // In a group purchase the line's price was paid in money. Elsewhere it was paid in cans, so
  // 30_00 becomes 30 cans, and only the postage returns as money.
  const back = way.isGroupBuy
    ? { cans: 0, stamps: 0, money: line.price + postage }
    : { cans: fromCents(line.price), stamps: line.foodStamps, money: postage }
  await app.tap('查看订单')
  await app.see(`实付 : ${shown}`)
  await app.tap(new RegExp(line.name))
  await app.see(`实付 ： ${shown}`)
  await app.tap('申请售后')
  await app.tap('确定')
  await app.see(`退款金额 ${write(back)}`)
  await app.type('退货原因', '拍错了')
  await app.tap('提交申请')
  await app.see(`实付: ${write(back)}`)
  await app.tap('退款详情')
  await app.see(`退款金额 : ${write(back)}`)

  // Gives the refund time to end, and `moveOrders` then brings the orders up to that time.
  await app.wait(4 * 60_000)
  moveOrders(world)
  // What is left of it may be on its way by now.
  expect(order.lines.length > 1 ? ['toSend', 'toReceive'] : ['refunded']).toContain(order.state)
  expect(order.refunds).toMatchObject([{ ended: 'refunded', toPayer: back.money }])
  // Cans and stamps return to the buyer, but `money` stays the same, because the bill still counts
  // as paid. The money returned is checked by `toPayer` above.
  expect(spentIn(app)).toEqual({ ...spent, cans: spent.cans - back.cans, stamps: spent.stamps - back.stamps })
})

test('what changes while the checkout is open is agreed to before anything is taken', async () => {
  const app = await openCart(bone, bowl)
  const { world } = app.service
  const [buyer] = world.people
  const questions: string[] = []
  // `push` returns the new length, which is at least 1, so each question is recorded and agreed
  // to.
  confirm.answer(async ({ content }) => Boolean(questions.push(content)))
  const { unit } = findByName(world, bowl[0])
  await app.tap('去结算')
  await app.tap('确认兑换')
  await app.see('选择支付方式')
  unit.price += 100_00
  await app.tap('确认支付')
  await until(() => expect(questions).toHaveLength(2))
  const [before = 0, now = 0] = questions.map((text) => Number(/扣除(\d+)罐头/.exec(text)?.[1]))
  // Three bowls at 100_00 more each add 300 cans before any reduction, well over the 200 asked for
  // here.
  expect(now - before).toBeGreaterThan(200)
  expect(questions[1]).toContain('订单有变化，请重新确认')
  expect(buyer.cans).toBe(1000)

  unit.stock = 1
  await app.tap('确认支付')
  await app.see(`商品库存不足：${bowl[0]}（剩余1件）`)
  app.back()
  await app.gone('选择支付方式')
  app.back()
  // Two bones and the one bowl still in stock make 3, where the cart began with 5.
  await app.see('(3件)')
  await app.tap('去结算')
  await app.tap('确认兑换')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await app.see('付款成功')
  expect(buyer.cans).toBe(1000 - fromCents(found(ordersOf(world, buyer)[0]).total))
})

test('a chosen coupon that has expired is taken out', async () => {
  const app = await openCart(bone)
  const questions: string[] = []
  confirm.answer(async ({ content }) => Boolean(questions.push(content)))
  await app.tap('去结算')
  await useCoupon(app)
  // An end of 0 lies long before the test's clock, so the coupon runs out after it was chosen.
  for (const coupon of purseOf(app.service.world, app.service.world.people[0]).coupons) coupon.ends = 0
  await app.tap('确认兑换')
  await until(() => expect(questions.at(-1)).toContain('还需支付邮费￥8.00元'))
  await app.see('无可用优惠券')
  await app.see('选择支付方式 ￥8.00')
})
