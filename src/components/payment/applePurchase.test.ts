/*
 * Buys cans through the real purchase code, cuts or falsifies answers at chosen moments, and
 * checks that the buyer is credited exactly as often as he paid. A test mounts a small shop or
 * opens a page, steers the network, the service or the two Apple calls, and then lets a relaunch,
 * a sign-in or the next question finish the delivery. The state that matters lies in the stored
 * `unreportedPurchases`: an entry outlives restarts and sign-outs, and an empty list means that
 * nothing is left to settle.
 */
import { expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { whenStale } from '@/api/memory'
import { aMinute, anHour } from '@/common/dates'
import { enter, expire } from '@/common/session'
import { storage, type StoredValues } from '@/common/storage'
import { pages } from '@/components/pages'
import { confirm, notices } from '@/platform/dialogs'
import { relaunch } from '@/platform/navigation'
import { askPurchase, buyProduct, type ProductRequest } from '@/platform/payment'
import { toCents } from '@/rules/money'
import { signInAs } from '@service/areas/signIn'
import { cansOffers } from '@service/demo/cans'
import { found } from '@service/common/endpoint'
import { notePurchase } from '@service/subjects/payments'
import { give } from '@service/subjects/purse'
import { openApp, openComponent, until } from '@tests/kit'
import { lose } from '@tests/lost'
import { useApplePurchase } from './applePurchase'
import { hearFromApple } from './appleReports'

const path = '/vip/appChongZhiIos'
const { cans: sold } = found(cansOffers[1])
const amount = toCents(sold)

async function openShop(stored?: Partial<StoredValues>) {
  let bought = 0
  const Host = defineComponent(() => {
    const buy = useApplePurchase('cans')
    // Delivery marks the money stale only once the phone knows of it, so this stays at 0 while the
    // service alone has credited the cans.
    whenStale('money', () => bought++)
    return () =>
      ['第二个', '第七个'].map((name, row) =>
        h('button', { onClick: () => buy(row ? 6 : 1, { id: 201 + row, cans: amount }) }, name),
      )
  })
  const app = await openComponent(Host, undefined, { on: 'ios', stored })
  const noted = () => localStorage.getItem('unreportedPurchases')
  return { app, buyer: app.service.world.people[0], noted, bought: () => bought }
}

test('a purchase from Apple that the service refuses to hear of is reported when its buyer comes back', async () => {
  const { app, buyer, noted, bought } = await openShop()
  const asked: unknown[][] = []
  buyProduct.answer(async (product, buyer, mark) => {
    asked.push([product, buyer, mark])
    return 'paid'
  })
  // After a refusal Apple is asked once more, and 'failed' would drop the purchase. With 'paid' it
  // stays noted for the next try.
  askPurchase.answer(async () => 'paid')
  app.service.refuse(path)
  // Place 6 has no product among the ids, so this tap ends before Apple is asked and `asked` holds
  // one entry.
  await app.tap('第七个')
  await app.tap('第二个')
  await app.see('您已经付款，到账后会告诉您')
  expect(asked).toEqual([['LNCAN_02', `userId:${buyer.id}`, expect.any(String)]])
  expect(bought()).toBe(0)

  // What he gets elsewhere isn't taken for it.
  give(app.service.world, buyer, { cans: sold }, '打赏')
  app.service.answer(path, null)
  app.open('/pages_mine/aaaa/aaaa', { other: 1 })
  // The shop in view hears of it, and the one below.
  await until(() => expect(bought()).toBe(2))
  // The second report shows that the gift wasn't mistaken for the purchase, although it has the
  // same number of cans: the refusal had cleared `before`, and without that no trace is looked
  // for.
  expect(app.sent(path)).toEqual([{ id: 201 }, { id: 201 }])
  expect(noted()).toBe('[]')
})

test('whoever was charged gets his cans once, though the network goes twice and the app restarts', async () => {
  const { app, buyer, noted, bought } = await openShop()
  const { cans } = buyer
  const restart = () => relaunch(pages.threePartyAgreement)
  // The request named by `last` still reaches the service and takes effect. Its answer is lost,
  // and everything after it fails before it is sent.
  const loseAllAfter = (last: string) => {
    let isLost = false
    app.answerAll(async (request) => {
      if (isLost) throw new TypeError('Failed to fetch')
      const answer = await app.service.fetch(request)
      isLost = request.url.endsWith(last)
      if (isLost) throw new TypeError('Failed to fetch')
      return answer
    })
  }

  // Apple has taken the money, and the phone doesn't know.
  loseAllAfter('/pay/settle')
  await app.tap('第二个')
  await app.tap('确认付款')
  await app.see('网络出错，正在确认支付结果')
  await app.tap('第二个')
  expect(buyer.cans).toBe(cans)

  // The service has heard of it, and the phone doesn't know.
  loseAllAfter(path)
  restart()
  await until(() => expect(buyer.cans).toBe(cans + sold))
  expect(bought()).toBe(0)

  app.answerAll((request) => app.service.fetch(request))
  restart()
  await app.see('购买的罐头已到账')
  // One report is enough: the list of earlier gains was noted just before it went out, so after
  // the second restart the new gain is recognised and nothing is sent again.
  expect([buyer.cans, bought(), noted(), app.sent(path).length]).toEqual([cans + sold, 1, '[]', 1])
})

test('whoever was signed out after he has paid gets his cans once he is back, on whatever page', async () => {
  const userId = 1001
  const app = await openApp(pages.about, {
    as: 'guest',
    on: 'ios',
    stored: { unreportedPurchases: [{ userId, kind: 'cans', id: 201, amount }] },
  })
  const [buyer] = app.service.world.people
  notePurchase(app.service.world, buyer, 'LNCAN_02', 'paid')
  const { cans } = buyer
  enter(signInAs(app.service.world, buyer).token, userId)
  await app.see('购买的罐头已到账')
  expect(buyer.cans).toBe(cans + sold)
})

test('whose sign-in expires while he pays gets his cans once', async () => {
  const { app, buyer, noted } = await openShop()
  const { cans } = buyer
  const token = storage.get('token') ?? ''
  buyProduct.answer(async (product) => {
    notePurchase(app.service.world, buyer, product, 'paid')
    // The purchase took its buyer's id before Apple was asked, so the payment can still be noted
    // as his after the session has ended. It is delivered once he enters again.
    expire()
    return 'paid'
  })
  await app.tap('第二个')
  await until(() => expect(JSON.parse(noted() ?? '[]')).toMatchObject([{ id: 201, amount }]))
  enter(token, buyer.id)
  await until(() => expect(noted()).toBe('[]'))
  expect(buyer.cans).toBe(cans + sold)
})

test('what Apple is paid after the line was cut still brings its cans', async () => {
  const { app, buyer } = await openShop()
  const { cans } = buyer
  let looks = 0
  buyProduct.answer(async () => 'unknown')
  askPurchase.answer(async (product, _, mark) => {
    if (++looks === 2) notePurchase(app.service.world, buyer, product, mark)
    // The first 'failed' doesn't end the matter, since the mark is only moments old and the money
    // may still be taken. The second look finds it paid.
    return looks < 2 ? 'failed' : 'paid'
  })
  await app.tap('第二个')
  await until(() => expect(buyer.cans).toBe(cans + sold))
})

test('what Apple takes late, after its sheet was open for more than half an hour, brings its cans', async () => {
  const { app, buyer } = await openShop()
  lose(app, '/pay/settle', { arrives: false, lasts: false })
  await app.tap('第二个')
  await app.find('确认付款')
  const { request } = found(storage.get('unreportedPurchases')?.[0])
  vi.setSystemTime(Date.now() + anHour)
  // The mark is an hour old by now and Apple knows of no payment, so this forgets the purchase.
  // Agreeing to pay puts it back with a fresh `agreedAt`, from which the waiting time counts anew.
  await hearFromApple('cans')
  await app.tap('确认付款')
  await app.see('正在确认支付结果')
  notePurchase(app.service.world, buyer, 'LNCAN_02', request![2])
  await app.see('购买的罐头已到账')
})

test('whoever has agreed to pay is asked before he buys again, until he hears of it minutes later', async () => {
  const { app, buyer, noted } = await openShop()
  const { cans } = buyer
  const asked: string[] = []
  // `push` gives the new length, at least 1, so this notes the question and always answers no.
  // Nothing is bought a second time.
  confirm.answer(async ({ content }) => asked.push(content) < 0)
  lose(app, '/pay/settle', { arrives: false, lasts: false })
  await app.tap('第二个')
  await app.tap('确认付款')
  await app.see('正在确认支付结果')
  await app.tap('第二个')
  await until(() => expect(asked).toEqual([expect.stringContaining('还不知道上次付款有没有成功')]))

  const { request } = found(storage.get('unreportedPurchases')?.[0])
  notePurchase(app.service.world, buyer, 'LNCAN_02', request![2])
  await app.see('购买的罐头已到账')
  expect([buyer.cans, noted()]).toEqual([cans + sold, '[]'])
})

test('whoever has closed the app over Apple’s sheet buys with one tap, and gets what that sheet is paid later', async () => {
  const request: ProductRequest = ['LNCAN_02', 'userId:1001', String(Date.now() - 5 * aMinute)]
  // `isAgreed` is missing, so no question comes before the next purchase. The mark is five minutes
  // old, so this one is still followed beside the new one, and their different marks keep them
  // apart.
  const left = { userId: 1001, kind: 'cans' as const, id: 201, amount, request, isUnsure: true }
  const { app, buyer, noted } = await openShop({ unreportedPurchases: [left] })
  const { cans } = buyer
  await app.tap('第二个')
  await app.tap('确认付款')
  await until(() => expect(buyer.cans).toBe(cans + sold))
  notePurchase(app.service.world, buyer, 'LNCAN_02', request[2])
  await app.see('购买的罐头已到账')
  expect([buyer.cans, noted()]).toEqual([cans + 2 * sold, '[]'])
})

test.each([true, false])('a report that was lost brings its cans once, whatever else comes (%s)', async (arrives) => {
  const { app, buyer, noted } = await openShop()
  const { cans } = buyer
  const network = lose(app, path, { arrives, lasts: true })
  await app.tap('第二个')
  await app.tap('确认付款')
  await app.see('您已经付款，到账后会告诉您')
  give(app.service.world, buyer, { cans: 3 }, '签到')
  network.heal()
  relaunch(pages.threePartyAgreement)
  await until(() => expect(noted()).toBe('[]'))
  // One report is counted either way. If the first arrived, its gain is found in the log; if not,
  // only the repeat reaches the service. The 3 cans differ from the amount sold and don't pass for
  // it.
  expect([buyer.cans, app.sent(path).length]).toEqual([cans + sold + 3, 1])
})

test('a report isn’t repeated while a gateway gives up on everything', async () => {
  const { app, buyer, noted } = await openShop()
  const { cans } = buyer
  let [isDown, failures] = [false, 0]
  app.answerAll(async (request) => {
    // The service is reached even while the gateway fails, so a repeated report would be counted
    // below. None goes out, because the gains must be readable first once `before` is noted.
    const answer = await app.service.fetch(request)
    isDown ||= request.url.endsWith(path)
    if (!isDown) return answer
    failures++
    return Response.json({ msg: 'Gateway Timeout' }, { status: 504 })
  })
  await app.tap('第二个')
  await app.tap('确认付款')
  await until(() => expect(failures).toBeGreaterThan(6))
  app.answerAll((request) => app.service.fetch(request))
  relaunch(pages.threePartyAgreement)
  await until(() => expect(noted()).toBe('[]'))
  expect([buyer.cans, app.sent(path).length]).toEqual([cans + sold, 1])
})

test('cans that were earned aren’t taken for those of a report that was lost, and is refused since', async () => {
  const { app, buyer, noted } = await openShop()
  const { cans } = buyer
  askPurchase.answer(async () => 'paid')
  const earn = (count: number) => give(app.service.world, buyer, { cans: count }, '签到')
  app.service.drop(path)
  await app.tap('第二个')
  await app.tap('确认付款')
  await until(() => expect(app.sent(path)).toHaveLength(1))
  earn(3)
  app.service.refuse(path)
  await until(() => expect(app.sent(path)).toHaveLength(2))
  // The refusal clears `before`. Only then are more cans earned, as a gain that came after the old
  // list could otherwise be taken for the purchase.
  await until(() => expect(noted()).not.toContain('before'))
  earn(50)
  relaunch(pages.threePartyAgreement)
  await until(() => expect(noted()).toBe('[]'))
  expect(buyer.cans).toBe(cans + sold + 53)
})

test('a report that is refused, as an earlier one has arrived, holds up nothing', async () => {
  const { app, buyer, noted } = await openShop()
  const { cans } = buyer
  let late: Request | undefined
  app.answerAll(async (request) => {
    if (!request.url.endsWith(path)) return app.service.fetch(request)
    // The first report was held back and answered with 504. It reaches the service just ahead of
    // its repeat, so the repeat is refused while the cans are already there, and the trace settles
    // it.
    if (late) await app.service.fetch(late)
    else {
      late = request.clone() as Request
      return Response.json({ code: 504, msg: 'Gateway Timeout' }, { status: 504 })
    }
    return app.service.fetch(request)
  })
  await app.tap('第二个')
  await app.tap('确认付款')
  await until(() => expect(noted()).toBe('[]'))
  expect(buyer.cans).toBe(cans + sold)
})

test.each([true, false])(
  'where Apple has taken nothing, only who had agreed to pay hears so (%s)',
  async (isAgreed) => {
    // There is no `agreedAt`, so the time counts from this mark. An hour is too long for Apple
    // still to take the money, and the purchase is dropped.
    const request: ProductRequest = ['LNCAN_02', 'userId:1001', String(Date.now() - anHour)]
    const left = { userId: 1001, kind: 'cans' as const, id: 201, amount, request, isUnsure: true, isAgreed }
    const { noted } = await openShop({ unreportedPurchases: [left] })
    await until(() => expect(noted()).toBe('[]'))
    expect(notices.toast?.text.includes('没有扣款') ?? false).toBe(isAgreed)
  },
)

test('a purchase that neither the service nor Apple knows of doesn’t hold up the next one', async () => {
  // This mark is no number, which does no harm here: the purchase counts as paid, and only unsure
  // ones have their age read from it. Once the report is refused and Apple answers 'failed', it is
  // dropped.
  const request: ProductRequest = ['LNCAN_02', 'userId:1001', 'of an earlier service']
  const purchase = { userId: 1001, kind: 'cans' as const, id: 201, amount, request }
  await openApp(pages.about, { on: 'ios', stored: { unreportedPurchases: [purchase] } })
  await until(() => expect(storage.get('unreportedPurchases')).toEqual([]))
})
