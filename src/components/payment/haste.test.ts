/*
 * Checks what a person can do, is asked and is told while a payment's answer is slow, lost or
 * still open. A test opens a page with `openApp`, taps its way to the purchase and, where answers
 * are to hang, has the service hold chosen paths. `hold` gives back a function that lets them go,
 * so whatever is expected before that call must come about without the answer. The tests also set
 * or read the app's shared dialogs, patience and storage directly.
 */
import { expect, test } from 'vitest'
import { patience } from '@/common/patience'
import { enter } from '@/common/session'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { confirm, notices } from '@/platform/dialogs'
import { relaunch } from '@/platform/navigation'
import type { Destination } from '@/platform/navigation/route'
import { signInAs } from '@service/areas/signIn'
import { found } from '@service/common/endpoint'
import { purseOf } from '@service/subjects/purse'
import { openApp, settled, type TestApp, until } from '@tests/kit'
import { type Name, readText } from '@tests/person'

test.each<[string, Destination, string, Name[], Name]>([
  ['stored value', pages.topUp, '/vip/chongZhi', ['我已阅读并同意', '立即储值'], '￥5000'],
  ['a plan', pages.plans, '/vip/buyVip', [/^会员年卡/, '立即开通'], /^会员月卡/],
  ['a membership', pages.membership, '/vip/buyAppVip', ['立即续费', '确认支付'], /^年卡/],
  ['cans', pages.cans, '/vip/appChongZhi', [/，￥18$/, '确认支付'], /，￥68$/],
])('%s is paid as it was chosen: until then nothing else can be', async (_, page, path, taps, other) => {
  const app = await openApp(page)
  // Found while nothing is under way yet, so that the same element can be looked at again once the
  // purchase hangs.
  const another = await app.find(other)
  const release = app.service.hold(path)
  for (const name of taps) await app.tap(name)
  await until(() => expect(app.sent(path)).toHaveLength(1))
  // An open sheet could itself make the page behind it inert. It is closed first, so that what is
  // seen is the hold of the purchase.
  if (readText(app.screen).includes('选择支付方式')) await app.tap('关闭')
  await app.gone('选择支付方式')
  expect(another.closest('[inert]')).not.toBeNull()
  release()
})

test('a membership that was left at its payment sheet isn’t taken for paid once another one is', async () => {
  // Person 1012 is `people[11]`, the one who is signed in below: another person's purchase would
  // prove nothing here.
  const left = { id: '1', person: 1012, kind: 'membership', brings: 'membership', sent: { id: 20 } } as const
  const purchase = { ...left, orders: [], stage: { name: 'paying' as const, before: [] }, changed: Date.now() }
  const app = await openApp(pages.plans, {
    as: 11,
    stored: { purchases: [purchase] },
    before: ({ world }) => void (purseOf(world, found(world.people[11])).money = 0),
  })
  const asked: string[] = []
  // `push` gives the new length, 1 or more, so each question is noted down and answered with yes.
  confirm.answer(async ({ content = '' }) => asked.push(content) > 0)
  await app.tap(/^会员年卡/)
  await app.tap('立即开通')
  await app.tap('确认付款')
  await app.find('我要领取')
  await settled(500)
  expect(asked).toEqual(['还不知道上次付款有没有成功。付过了就请再等等结果。'])
  expect(notices.toast?.text).not.toBe('刚才的付款已经成功')
  // The earlier try with id 20 ends as unpaid, and only the new one with id 21 as paid.
  expect(storage.get('purchases')?.map(({ sent, stage }) => ({ sent, stage: stage.name }))).toEqual([
    { sent: { id: 20 }, stage: 'waiting' },
    { sent: { id: 21 }, stage: 'paid' },
  ])
})

test('who signs in while the answer to another one’s purchase is lost is neither asked nor told about it', async () => {
  const app = await openApp(pages.plans)
  const asked: string[] = []
  confirm.answer(async ({ content = '' }) => asked.push(content) > 0)
  await app.tap(/^会员年卡/)
  const release = app.service.hold('/vip/buyVip')
  await app.tap('立即开通')
  // The order must have reached the service before the person changes, or there would be no lost
  // answer to speak of.
  await until(() => expect(app.service.held).toBe(1))
  const { token } = signInAs(app.service.world, app.service.world.people[1]!)
  enter(token, 1002)
  relaunch(pages.threePartyAgreement)
  // Counted after the relaunch, so that what was sent up to here isn't taken for a question about
  // the purchase.
  const before = app.service.requests.length
  release()
  await settled(500)
  expect(app.service.requests.slice(before)).toEqual([])
  expect(asked).toEqual([])
  expect(storage.get('purchases')).toMatchObject([{ person: 1001, stage: { isLost: true } }])
})

/** Lets no more than so many seconds pass until it is said. */
async function hear(app: TestApp, words: string, seconds: number) {
  // The toast is looked at before a second passes: with 7 there are at most seven waits, and the
  // check below is the last look.
  for (let second = 0; second < seconds && notices.toast?.text !== words; second++) await app.wait(1000)
  expect(notices.toast?.text).toBe(words)
}

/**
 * Set 49 hours before the booking's time, so that the booking still lies ahead whenever the test
 * runs.
 */
const clock = '2026-12-24 10:00'
const goods = pages.checkout([{ goodsId: 601, num: 1, isServicesGoods: 2, orderType: 1 }])
const booking = pages.booking({ time: '2026-12-26 11:00', slot: 5, itemId: 11, mode: 'store' })

test.each<[string, Destination, Name[], Name, string[]]>([
  ['a plan', pages.plans, [/^会员年卡/], '立即开通', ['/appUser/getUserMessage']],
  ['goods', goods, ['确认兑换', '确定'], '确认支付', ['/order/gotoAppOrder', '/order/getAddressList']],
  ['a booking', booking, [/^豆豆/, '我已阅读并同意', '确认预约', '去支付'], '确认支付', ['/user/userinfo']],
])('where the connection hangs before %s is ordered, it is paid all the same', async (_, page, taps, pay, paths) => {
  Object.assign(patience, { questions: 10_000 })
  const app = await openApp(page, { clock })
  for (const name of taps) await app.tap(name)
  await app.find(pay)
  // Loading must be over before the holds are set, so that they catch what the tap on the payment
  // button sends.
  await settled()
  for (const path of paths) app.service.hold(path)
  await app.tap(pay)
  // As long as the patience set above, and these holds aren't released: the payment has to come up
  // without their answers.
  await app.wait(10_000)
  await app.see('确认付款')
})

test.each<[string, Destination, Name[], string[]]>([
  ['goods', goods, ['确认兑换', '确定'], ['/order/getAddressList', '/order/gotoAppOrder', '/user/getMyOrder']],
  [
    'a booking',
    booking,
    [/^豆豆/, '我已阅读并同意', '确认预约', '去支付'],
    ['/appStore/getStoreItemById', '/user/userinfo', '/user/getMyOrder'],
  ],
])('on a slow line, all that %s needs before the payment is asked at once', async (_, page, taps, paths) => {
  const app = await openApp(page, { clock })
  for (const name of taps) await app.tap(name)
  await app.find('确认支付')
  await settled()
  for (const path of paths) app.service.hold(path)
  await app.tap('确认支付')
  // Nothing is released, so a request that waited for another's answer wouldn't be sent, and the
  // count would stay below three.
  await until(() => expect(app.service.held).toBe(paths.length))
})

test('where the connection hangs while he orders, whoever pays hears of it', async () => {
  Object.assign(patience, { silence: 6000 })
  const app = await openApp(pages.plans, { clock })
  await app.tap(/^会员年卡/)
  const order = app.service.hold('/vip/buyVip')
  await app.tap('立即开通')
  await until(() => expect(app.sent('/vip/buyVip')).toHaveLength(1))
  // The silence set above ends after 6 seconds, and 7 leave one to spare. The order is released
  // only afterwards, so the words must come while it hangs.
  await hear(app, '网络较慢，还在等待结果', 7)
  order()
})
