/*
 * Buys memberships and once cards and ends renewals, against a service whose world holds balances
 * and terms. The tests change that world while a sheet is open, lose answers or cancel payments,
 * and then check that nothing is paid twice or at a price the person hasn't seen. Amounts in the
 * world are cents, those on the screen yuan. WeChat and Apple payments are replaced where a test
 * needs a certain outcome.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { buyProduct, pay } from '@/platform/payment'
import { onceCards } from '@service/demo/membership'
import { found } from '@service/common/endpoint'
import { findPlan, joinMembers, renewalOf } from '@service/subjects/membership'
import { purseOf } from '@service/subjects/purse'
import { openApp, until } from '@tests/kit'
import { isThere } from '@tests/person'

/** A person without a membership. */
const newcomer = 11

const membership = pages.membership
const shop = pages.cardShop
const buyCard = '/vip/buyVip'

test('a membership is in force as soon as it is paid; the privileges are those of the chosen one', async () => {
  const app = await openApp(membership, { as: newcomer })
  // The first plan, the 周卡 at 600 cents, is chosen from the start.
  await app.see('支付 :￥6.00')
  await app.gone('有效期至')
  await app.tap(/^年卡/)
  await app.tap('包邮券')
  await app.see('兑换商品时用一张')
  await app.tap('关闭')
  await app.tap('立即开通')
  await app.tap('微信支付')

  // Two failures follow each other, a refused order and a cancelled payment. The sheet has to stay
  // open after both, because the same button is tapped again.
  app.service.answer('/vip/buyAppVip', { code: 201 })
  await app.tap('确认支付')
  await app.see('支付异常')
  pay.answer(async () => 'cancelled')
  await app.tap('确认支付')
  await app.see('支付失败')
  pay.reset()
  await app.tap('确认支付')
  await app.see('确认付款')
  // Whatever is told at once, the page asks again when the service must have heard of the payment.
  app.service.drop('/appUser/getUserMessage')
  await app.tap('确认付款')
  await app.see('支付成功')
  await app.see('有效期至')
  // `at(-1)` skips the failed tries. 21 is the 年卡, and `isPayment: 2` goes with WeChat, chosen
  // above.
  expect(app.sent('/vip/buyAppVip').at(-1)).toEqual({ id: 21, isPayment: 2 })
})

test('an iPhone pays through Apple and reports the plan', async () => {
  const app = await openApp(membership, { as: newcomer, on: 'ios' })
  const bought: string[] = []
  // Takes the place of Apple's payment and notes which product was asked for.
  buyProduct.answer(async (id) => {
    bought.push(id)
    return 'paid'
  })
  await app.see('Apple ID')
  await app.tap(/^年卡/)
  app.service.answer('/vip/buyAppAppleVip', null)
  await app.tap('立即开通')
  await until(() => expect(app.sent('/vip/buyAppAppleVip')).toEqual([{ id: 21 }]))
  // Apple knows the plan by a product name, the service by the number 21, and the two must mean
  // the same plan.
  expect(bought).toEqual(['LunoriaVIP_4'])
})

test('what a once card costs follows the balance, and the chosen place outlives a turn to another card', async () => {
  const app = await openApp(shop, { clock: '2026-03-20 10:00' })
  await app.tap('我已阅读并同意')
  await app.tap('第3种，￥580.8')
  await app.tap('立即购买')
  // 580.80 less the balance of 40 leaves 540.80 to pay.
  await app.see('您当前的余额为40元, 购买次卡还需支付540.80元')
  expect(localStorage.getItem('userCard')).toBe('{"money":40}')
  await app.tap('再想想')

  await app.drag(await app.find('第1张，共3张'), -200, 0)
  await app.see(onceCards[1].name)
  // Turning to another card drops the chosen kind and its price, so buying is refused until one is
  // picked. The consent to the terms stays and isn't given again.
  await app.see('总价：￥0')
  await app.tap('立即购买')
  await app.tap('确认购买')
  await app.see('请选择卡片')
  expect(app.sent(buyCard)).toEqual([])

  await app.tap('第1种，￥28.16')
  await app.tap('立即购买')
  await app.see('此订单将使用余额支付28.16元')
  // The balance falls from 40 to 35 yuan while the sheet is open. The next confirmation shows the
  // new balance instead of buying, and the person has to confirm once more.
  purseOf(app.service.world, app.service.world.people[0]).money = 35_00
  await app.tap('确认购买')
  await app.see('您当前的余额为35元')
  // The card is there, whatever has become of the answer.
  app.service.lose(buyCard)
  // The number of balance requests so far, so that the wait below notices the new one.
  const { length } = app.sent('/user/getUserBalance')
  const release = app.service.hold('/user/getUserBalance')
  await app.tap('确认购买')
  await until(() => expect(app.sent('/user/getUserBalance')).toHaveLength(length + 1))
  // What is being paid stays in front.
  expect(isThere(app.screen, '第2张，共3张')).toBe(false)
  release()
  // Although the answer to the order is lost, it was sent just once: the page finds out about the
  // card without buying again.
  await until(() => expect(app.sent(buyCard)).toEqual([{ id: 5111, type: 1 }]))
  await app.wait(300)
  await app.see('购买成功')
  // The success message stands for a moment before the page moves on to the cards.
  await app.wait(1000)
  await app.at(pages.onceCards)
  await app.see(`${onceCards[1].name}（1次）`)
})

test('no text of the last card stands under the price of another', async () => {
  const app = await openApp(shop)
  const card = await app.find('第1张，共3张')
  const text = app.screen.querySelector('section > img')!
  await app.drag(card, -200, 0)
  await app.see(onceCards[1].name)
  // The element itself has to go. An image reused for the next card would show the old text until
  // the new one had loaded.
  expect(text.isConnected).toBe(false)
})

test('a once card costs what its sheet says, also when a membership has ended meanwhile', async () => {
  const app = await openApp(shop)
  const { world } = app.service
  const me = found(world.people[0])
  await app.tap('我已阅读并同意')
  await app.tap('立即购买')
  // A member pays 88 percent: 79 × 0.88 = 69.52, less the balance of 40 is 29.52. Without the
  // membership it is 79 − 40 = 39.00, as the sheet says further down.
  await app.see('还需支付29.52元')
  renewalOf(world, me).isOn = false
  me.memberUntil = 0
  await app.tap('确认购买')
  await app.see('价格有变化，请重新确认')
  await app.see('还需支付39.00元')
  // The changed price was only shown so far; the order waits for a second confirmation.
  expect(app.sent(buyCard)).toEqual([])
  await app.tap('确认购买')
  await app.see('￥39.00')
  await app.find('确认付款')
})

test('the plans of the stored value: coupons are claimed once, a plan without a price to pay opens no sheet', async () => {
  const app = await openApp(membership, { as: newcomer })
  // Twenty yuan cover the 18 of the monthly plan, so nothing is left to pay from outside.
  purseOf(app.service.world, found(app.service.world.people[newcomer])).money = 20_00
  await app.tap('余额开通')
  await app.see('开通会员后，这个月的券马上就能领')
  await app.tap(/^会员月卡/)
  await app.see('总价：￥18')
  await app.tap('立即开通')
  await app.see('此订单将使用余额支付18元')
  await app.tap('再想想')
  expect(app.sent(buyCard)).toEqual([])
  // Makes the person a member for one more day, so that the coupons can be claimed.
  found(app.service.world.people[newcomer]).memberUntil = Date.now() + 86_400_000
  // With this code there is nothing more to pay, and the page reports success without opening a
  // payment sheet.
  app.service.answer(buyCard, { code: 20 })
  await app.tap('立即开通')
  await app.tap('确认购买')
  await app.see('支付成功')
  expect(app.sent(buyCard)).toEqual([{ id: 22, type: 2 }])
  await app.tap('我要领取')
  await app.see('已领取')
  expect(app.sent('/user/getMyPresent')[0]).toEqual({ type: 2 })
  // A payment sheet asks by itself.
  await app.tap(/^会员年卡/)
  await app.tap('立即开通')
  await app.find('确认付款')
  await app.tap('关闭')
  app.back()
  // The membership began while this page lay underneath, so it has to be read anew on the way
  // back.
  await app.see('有效期至')
})

test.each(['ios', 'android'] as const)(
  'who has subscribed on another phone than his %s reads where it ends',
  async (on) => {
    const app = await openApp(pages.renewal, { on })
    // The `s` flag lets the dots run across line breaks; the three places have to come in this
    // order.
    await app.see(/Apple ID.+微信.+支付宝/s)
  },
)

test('who ends the renewal hears when it goes on, and can try again', async () => {
  const end = '/appUser/editUserAppMembers'
  const app = await openApp(pages.renewal, { on: 'ios' })
  // A refusal with words of its own is shown in those words.
  app.service.refuse(end, { msg: '续费服务正忙' })
  await app.tap('关闭')
  await app.tap('确认关闭')
  await app.see('续费服务正忙')
  // The call succeeds but says no. The page must not take that for an end of the renewal, and has
  // to warn that money will still be taken.
  app.service.answer(end, false)
  await app.tap('确认关闭')
  await app.see('没有关闭成功，到期还会扣费')
  await app.tap('确认关闭')
  await app.see('应用内已取消')
  await app.gone('关闭')
  // The refusal, the plain no and the try that worked.
  expect(app.sent(end)).toHaveLength(3)
})

test('a renewal whose service writes “1” as a text is on, and isn’t ended in the app', async () => {
  const app = await openApp(pages.renewal, {
    on: 'ios',
    // `automatic` comes as text here. On an iPhone the button to end the renewal would otherwise
    // be offered, so its absence is what counts.
    before: ({ answer }) => answer('/appUser/UserAppMembers', { id: 1, automatic: '1', membersName: '月卡' }),
  })
  await app.see('已开启')
  await app.gone('关闭')
})

test('where nothing will be renewed, no page tells when and for how much', async () => {
  const app = await openApp(pages.renewal)
  await app.see('下次续费金额')
  renewalOf(app.service.world, app.service.world.people[0]).isOn = false
  app.open(pages.renewal)
  await app.see('不会自动续费')
  await app.gone('下次续费')
})

test('Apple takes nothing for a membership that was paid for once', async () => {
  const app = await openApp(pages.renewal, {
    as: newcomer,
    on: 'ios',
    // Plan 22 is the monthly one bought with stored value. It is joined before the app opens, so
    // the page never sees the person without it.
    before: ({ world }) => joinMembers(world, found(world.people[newcomer]), findPlan(22), { renews: false }),
  })
  await app.see('有效期至')
  await app.see('不会自动续费')
  await app.gone('下次续费')
  await app.gone('Apple ID')
})

test('a member is never told that he has no membership, however late his card comes', async () => {
  const app = await openApp(membership, {
    before: (service) => {
      // With both calls lost the page can't know whether the person is a member. It has to say so,
      // not offer him a membership.
      service.drop('/appUser/getUserMessage')
      service.drop('/appUser/UserAppMembers')
    },
  })
  await app.see('没有加载出来')
  await app.gone('开通会员')
  await app.tap('续费管理')
  await app.see('没有加载出来')
  await app.tap(/没有加载出来/)
  await app.see('有效期至')
  app.back()
  // While the coupons are held back, the page must not yet claim that a membership is needed for
  // them.
  const release = app.service.hold('/user/getMyPresent')
  await app.tap('余额开通')
  const plan = await app.find(/^会员月卡/)
  const { top } = plan.getBoundingClientRect()
  await app.gone('开通会员后')
  release()
  await app.find('我要领取')
  // The plan keeps its place when the coupons arrive, so a tap meant for it can't land on
  // something else.
  expect(plan.getBoundingClientRect().top).toBe(top)
})
