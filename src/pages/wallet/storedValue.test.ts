/*
 * Covers storing money in the balance, by payment or from commission. The rules for amounts and
 * bonuses are called directly; the rest goes through the whole app, with a payment that the test
 * answers and a local service that can hold or lose answers. Amounts in the service's world are
 * cents, those in requests and fields are yuan.
 */
import { expect, test } from 'vitest'
import { thousands } from '@/common/thousands'
import { pages } from '@/components/pages'
import { pay } from '@/platform/payment'
import type { LocalService } from '@service/index'
import { purseOf } from '@service/subjects/purse'
import { openApp, until } from '@tests/kit'
import { bonusesOf, refusalOf } from './topUp'

const centre = pages.topUp
const store = '/vip/chongZhi'
const exchange = '/order/commitRebate'

// The order of the rules shows here. An empty text counts as 0 and fails with 50 and 550 at the
// multiple of 100, before any limit is looked at. 300 passes that and is too little; 500 and 99900
// are themselves allowed.
test.each([
  ['', '必须为100的倍数'],
  ['50', '必须为100的倍数'],
  ['550', '必须为100的倍数'],
  ['300', '必须储值500以上'],
  ['500', undefined],
  ['99900', undefined],
  ['100000', '一次最多储值99900'],
])('storing "%s": %s', (typed, refusal) => expect(refusalOf(typed)).toBe(refusal))

test('an invitation doubles the food stamps and takes the place of the free coupon', () => {
  // Joins name and value, so that one list checks the amounts and the order of the cards. 70_000
  // cents are ￥700.
  const brings = (isInvited: boolean, isPromoted = false) =>
    bonusesOf(70_000, { isInvited, isPromoted }).map(({ name, value }) => name + value)
  expect(brings(false)).toEqual(['储值金￥700', '粮票350', '送积分700', '免单券￥70', '服务券5折'])
  expect(brings(false, true)).toContain('粮票700')
  expect(brings(true)).toEqual(['储值金￥700', '粮票700', '送积分700', '服务券5折'])
})

test('only a confirmed amount is paid, whatever stands in the field, and once', async () => {
  const app = await openApp(centre, { clock: '2026-12-24 10:00' })
  await app.tap('我已阅读并同意')
  await app.tap(/朕说了算/)
  await app.type('储值金额', '700')
  await app.tap('确定')
  await app.see('总价：￥700')
  await app.tap(/朕说了算/)
  // 900 is typed but not confirmed, and 12 goes into the same field for the exchange of
  // commission. Neither may touch the 700 in force.
  await app.type('储值金额', '900')
  await app.tap('关闭')
  await app.tap('佣金兑换')
  await app.type('储值金额', '12')
  await app.tap('现金储值')
  await app.see('朕说了算 700')
  await app.see('总价：￥700')

  pay.answer(async () => 'failed')
  await app.tap('立即储值')
  await app.see('支付失败')
  pay.answer(async () => 'paid')
  // With the answer held, the second click falls while the first request is still under way.
  const release = app.service.hold(store)
  const button = await app.find('立即储值')
  button.click()
  button.click()
  release()
  await app.see('储值成功')
  // One request belongs to the failed payment and one to the double click. The price goes out as
  // the text that was typed.
  expect(app.sent(store)).toEqual([
    { price: '700', version: 1 },
    { price: '700', version: 1 },
  ])
  await app.wait(1000)
  await app.at(pages.mineTab)
})

const withCommission = ({ world }: LocalService) =>
  void Object.assign(purseOf(world, world.people[0]), { money: 40_00, commission: 186_50 })

test('commission moves into the balance once, though the answer is lost; the logs beneath follow', async () => {
  const app = await openApp(pages.moneyLog, { before: withCommission })
  await app.see('￥40.00')
  app.open('/pages_mine/commission/commission')
  await app.see('￥186.50')
  await app.tap('提现')
  await app.tap(/^到余额/)
  await app.tap('我已阅读并同意')
  // Only fills the field and taps. The caller checks what came of it, as some of these amounts are
  // refused.
  const confirm = async (amount: string) => {
    await app.type('储值金额', amount)
    await app.tap('立即兑换')
    await app.tap('确定')
  }
  // One cent more than the 186.50 there is.
  await confirm('186.51')
  await app.see('您的佣金不足！')
  await confirm('-50')
  await confirm('')
  // Neither the amount above the balance nor the negative or the empty one has reached the
  // service.
  expect(app.sent(exchange)).toEqual([])

  await app.tap('全部充入')
  app.service.lose(exchange)
  await app.tap('立即兑换')
  await app.tap('确定')
  await app.see('当前佣金 0 元')
  // 40.00 and 186.50 make 226.5, so the commission was moved once in spite of the lost answer.
  await app.see('余额 226.5')
  await app.see('已转入余额')
  await app.see('总价：￥0')
  expect(app.sent(exchange)).toEqual([{ type: 1, money: 186.5 }])

  await app.gone('确认提现到余额')
  app.back()
  await app.see('￥0.00')
  await app.see('提现到余额')
  app.back()
  await app.see('￥226.50')
  await app.see('佣金转入')
})

test('commission waits until the page knows how much there is, and all of it is asked for as it came', async () => {
  const app = await openApp(pages.bookingNotice)
  const balance = '/user/getUserBalance'
  // Has more decimals than are shown: the page tells 12.35, which is more than there is. The
  // request has to carry 12.346.
  app.service.answer(balance, { money: 40, rebate: 12.346 }, { always: true })
  const release = app.service.hold(balance)
  app.open(pages.commissionTopUp)
  await app.tap('我已阅读并同意')
  await app.type('储值金额', '100')
  // Agreed to and filled in, it still waits for the balance alone.
  expect((await app.find('立即兑换')).matches(':disabled')).toBe(true)
  release()
  await app.see('当前佣金 12.35 元')
  await app.tap('全部充入')
  await app.tap('立即兑换')
  await app.tap('确定')
  await until(() => expect(app.sent(exchange)).toEqual([{ type: 1, money: 12.346 }]))
})

test('a wrong invite code is remembered as long as the page is open', async () => {
  const app = await openApp(centre)
  await app.tap('我有邀请码')
  await app.type('邀请码', '1111')
  await app.see('*邀请码无效或过期')
  await app.tap('关闭')
  await app.tap('佣金兑换')
  await app.gone('我有邀请码')
  // The form for the code was gone in between, so the refusal that is seen again was kept outside
  // it.
  await app.tap('现金储值')
  await app.tap('我有邀请码')
  await app.see('*邀请码无效或过期')
  await app.type('邀请码', '2580')
  await app.see('我的邀请码 2580')
})

test.each([pages.topUp, pages.cans, pages.moneyLog])(
  'who comes back to %s sees what he has spent elsewhere',
  async (page) => {
    const app = await openApp(page)
    const { world } = app.service
    const [me] = world.people
    // Waits for the old number first. Otherwise the new one might come from the first load and
    // prove nothing about the return.
    await app.see(page === pages.cans ? thousands(me.cans) : '40')
    me.cans = 7777
    purseOf(world, me).money = 7777_00
    // Stands for the return to the app; no page is opened or left.
    document.dispatchEvent(new Event('visibilitychange'))
    await app.see(/7,?777/)
  },
)

test('a guest whom a promotion has brought is not sent to try in vain', async () => {
  const app = await openApp(pages.promotedTopUp, { as: 'guest' })
  await app.tap('请先登录')
  await app.at(pages.signIn)
})
