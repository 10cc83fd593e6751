/*
 * Follows one payment across all pages that name its sum, and then its refund back to where the
 * money came from. setPurse fixes balance, membership and coupons before the app starts; the test
 * books and pays, and follow reads the order, the purse and the paid bill from the demo world.
 * Pages are compared by their text, the world in cents. The last test does the same for a booking
 * at a store.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { yuan } from '@/rules/money'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { moveOrders } from '@service/subjects/orderProgress'
import { ordersOf } from '@service/subjects/orders'
import { billsOf } from '@service/subjects/payments'
import { give, purseOf } from '@service/subjects/purse'
import { openApp, type TestApp, until } from '@tests/kit'

const bath = 1111111
/** Somebody has a card for some of them. */
const feeding = 1111114

const minutes = (count: number) => count * 60_000

/** Asks for the money of the newest order back, and lets the platform pay it. */
async function follow(app: TestApp, as: number) {
  // Changes nothing, and has to be called after the payment, when the newest order stands first.
  // Without a paid bill, as when the balance covers everything, the sheet counts as 0.
  const { world } = app.service
  const buyer = found(world.people[as])
  const order = found(ordersOf(world, buyer)[0])
  const bill = [...billsOf(world).values()].find(({ isPaid }) => isPaid)
  return { order, purse: purseOf(world, buyer), paidAtSheet: bill?.amount ?? 0 }
}

/** Nothing else pays than this balance and perhaps coupons, of which the best is taken. Only the first person is a member. */
const setPurse =
  (as: number, balance: number, worths: number[]) =>
  ({ world }: LocalService) => {
    const buyer = found(world.people[as])
    if (as) buyer.memberUntil = 0
    // Whoever has just ordered the same would be asked about it.
    for (const order of ordersOf(world, buyer)) order.created -= minutes(60)
    const purse = purseOf(world, buyer)
    // Gives the difference, which may be negative, so that the purse holds exactly the wanted
    // balance.
    give(world, buyer, { money: balance - purse.money }, '储值')
    purse.coupons = worths.map((worth, id) => ({
      id,
      kind: 'service',
      name: `券${id}`,
      worth,
      ends: Date.now() + 30 * 86_400_000,
      used: false,
    }))
  }

interface Case {
  as: 0 | 3
  goodsId?: number
  balance?: number
  coupons?: number[]
  /** What every page says, from the checkout to the card of the order. */
  paid: string
  /** Hours before the visit in which it is called off. */
  hours?: number
  /**
   * Defaults to the whole of what was paid.
   */
  back?: string
  toPurse: number
  toPayer: number
}

// The bath costs 88.00 and the way 8.00, which makes 96.00. A worth below 1 is a share: half of 88
// is 44, plus the way 52.00, which beats the 20.00 off. Called off late, 80% of 96.00 come back,
// 76.80, split evenly because balance and sheet had paid 48.00 each.
test.each<[string, Case]>([
  ['by a payment sheet, the way included', { as: 3, paid: '￥96.00', toPurse: 0, toPayer: 96_00 }],
  ['from the balance as far as it goes', { as: 3, balance: 30_00, paid: '￥96.00', toPurse: 30_00, toPayer: 66_00 }],
  ['from the balance alone', { as: 0, balance: 100_00, paid: '￥77.44', toPurse: 77_44, toPayer: 0 }],
  ['with the best coupon', { as: 3, coupons: [20_00, 0.5], paid: '￥52.00', toPurse: 0, toPayer: 52_00 }],
  ['with a coupon for all of it', { as: 0, coupons: [100_00], paid: '￥0.00', toPurse: 0, toPayer: 0 }],
  ['with a card', { as: 0, goodsId: feeding, paid: '￥0.00', toPurse: 0, toPayer: 0 }],
  [
    'and called off late',
    { as: 3, balance: 48_00, paid: '￥96.00', hours: 7, back: '￥76.80', toPurse: 38_40, toPayer: 38_40 },
  ],
])('a visit that is paid %s costs the same on every page, and all comes back that should', async (_, given) => {
  const { as, goodsId = bath, balance = 0, coupons = [], paid, hours, back = paid, toPurse, toPayer } = given
  const goesOn: unknown[] = []
  // push returns the new length, so every question is agreed to while the text of its button is
  // kept.
  confirm.answer(async ({ confirmText }) => goesOn.push(confirmText) > 0)
  const app = await openApp(pages.homeCheckout([{ goodsId, num: 1, isServicesGoods: 1, orderType: 1 }]), {
    as,
    clock: '2026-12-31 10:00',
    before: setPurse(as, balance, coupons),
  })
  const cardUses = () => purseOf(app.service.world, app.service.world.people[0]).onceCards[0]?.uses
  const usesBefore = cardUses()
  await app.see(`共计 ： ${paid}`)
  await app.see(`支付：${paid}`)
  await app.tap(as ? /^橘子/ : /^豆豆/)
  await app.tap('选择服务时间')
  await app.tap('11:00')
  await app.tap('确认提交')
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.tap('确认支付')
  if (toPayer) await app.tap('确认付款')
  await app.see('服务时间：2027-1-1 11:00')
  // The question comes once, and its button speaks of paying only if there is something to pay.
  expect(goesOn).toEqual([toPurse + toPayer ? '去支付' : '确定'])

  const { order, purse, paidAtSheet } = await follow(app, as)
  // What left the balance plus what the sheet took must equal the service and the way on the
  // order.
  expect([balance - purse.money + paidAtSheet, order.total + order.postage].map((sum) => yuan(sum))).toEqual([
    paid,
    paid,
  ])
  const usedCoupons = () => purse.coupons.filter(({ used }) => used).map(({ worth }) => worth)
  // The best coupon is the last in each row of the table. With no coupons, both sides are empty.
  expect(usedCoupons()).toEqual(coupons.slice(-1))
  // Half hours are counted from 1 at nine o'clock. Seven hours after the clock's 10:00 is 17:00,
  // so the half is (17 − 9) × 2 + 1 = 17. The visit moves to the same day, since the booked one is
  // too far off to cost anything.
  if (hours) order.slot = { date: '2026-12-31', half: (10 + hours - 9) * 2 + 1 }

  await app.tap('查看订单')
  await app.see(`实付款: ${paid}`)
  await app.tap(/服务项目/)
  await app.see(`实付： ${paid}`)
  await app.tap('申请售后')
  await app.see(`实付 : ${paid}`)
  await app.see(`退款金额 ${back}`)
  await app.type('退款原因', '临时有事')
  // Read after paying, so that the later difference is the refund alone.
  const money = purse.money
  await app.tap('提交申请')
  await app.see(`实付: ${back}`)
  await app.tap('退款详情')
  await app.see(`退款金额 : ${back}`)
  await app.see(`实付 : ${paid}`)

  // The refund takes its time: the clock has to go on before moveOrders can complete it.
  await app.wait(minutes(4))
  moveOrders(app.service.world)
  expect(order.state).toBe('refunded')
  expect([purse.money - money, found(order.refunds[0]).toPayer]).toEqual([toPurse, toPayer])
  // The use of the card and the coupon come back too, not just the money.
  expect([cardUses(), usedCoupons()]).toEqual([usesBefore, []])
})

test('a booking costs the same on every page, and its refund leads back to it', async () => {
  const booking = pages.booking({ time: '2026-12-25 11:00', slot: 5, itemId: 11, mode: 'store' })
  const app = await openApp(booking, { clock: '2026-12-24 10:00' })
  await app.see('2026-12-25 11:00')
  await app.see('共计 ： ￥128.00')
  await app.tap(/^豆豆/)
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.tap('去支付')
  await app.tap('微信支付')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await app.see('服务时间：2026-12-25 11:00')
  const { order, paidAtSheet } = await follow(app, 0)
  expect(paidAtSheet).toBe(128_00)

  await app.tap('查看订单')
  await app.see('服务时间: 2026-12-25 11:00 实付款: ￥128.00')
  await app.tap(/服务时间: 2026-12-25 11:00/)
  await app.see('实付： ￥128.00')
  await app.see('支付方式： 支付宝支付')
  app.back()
  await app.tap('退款')
  await app.tap('确定')
  // The after-sale page is opened only once the service has the refund, or it might load without
  // it.
  await until(() => expect(order.state).toBe('refunding'))
  app.open(pages.afterSale)
  await app.tap('退款详情')
  await app.see('退款金额 : ￥128.00')
  await app.tap(/服务项目/)
  await app.see('正在处理退款')
  await app.see('店铺预约')
})
