/*
 * Follows a voucher from its code to the earnings of the store, in the whole app against a local
 * service. One path serves both steps: the code is looked up first, and a second request with
 * `type` 2 redeems it. The tests hold, lose or refuse these answers to see that the page neither
 * redeems twice nor tells a wrong outcome. The log beneath and the view of someone who is no
 * doctor are checked as well.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { yuan } from '@/rules/money'
import { found } from '@service/common/endpoint'
import type { LocalService } from '@service/index'
import { allOrders } from '@service/subjects/orders'
import { purseOf } from '@service/subjects/purse'
import { openApp, until } from '@tests/kit'
import { isThere } from '@tests/person'

const page = pages.redeem
const redeem = '/appStore/editCancelStore'
const log = '/appStore/getCancelLog'
/** Works for the store that the first demo person has bought a package of. */
const doctor = 4

/**
 * The `!` relies on the demo world having such an order. Without one the tests would stop with an
 * error at its first use.
 */
const voucherIn = ({ world }: LocalService) =>
  allOrders(world).find(({ state, voucher }) => state === 'waiting' && voucher)!

test('a voucher is redeemed once and never again, and its price joins the earnings', async () => {
  const app = await openApp(page, { as: doctor })
  const { voucher = '', total, lines } = voucherIn(app.service)
  const { world } = app.service
  const earned = purseOf(world, found(world.people[doctor])).commission
  await app.see(yuan(earned))
  // One digit too many. The redemption below is sent with the right code, so the field must have
  // dropped the 9.
  await app.type('核销码', `${voucher}9`)
  const release = app.service.hold(redeem)
  await app.tap('核销')
  // What is looked up is what will be redeemed, so it can't be changed meanwhile.
  await until(() => expect(app.sent(redeem)).toHaveLength(1))
  expect(isThere(app.screen, '请填写4位核销码')).toBe(false)
  release()
  await app.see(`核销项目：${lines[0].name} ${yuan(total, { short: true })}`)
  // Set after the look-up has been answered, so it is the redemption whose answer is lost.
  app.service.lose(redeem)
  const button = await app.find('确认核销')
  button.click()
  button.click()
  await app.see('核销成功')
  await app.see(yuan(earned + total))
  // The look-ups went to the same path and are left out. Two clicks and a lost answer must leave
  // one redemption.
  expect(app.sent(redeem).filter(({ type }: { type?: number }) => type === 2)).toEqual([
    { cancelCode: voucher, type: 2 },
  ])

  await app.type('核销码', voucher)
  await app.tap('核销')
  await app.see('该核销码已被使用')
  await app.type('核销码', '12')
  await app.tap('核销')
  await app.see('该核销码无效')
})

test('a voucher that was redeemed elsewhere after it was looked up is not told as a success', async () => {
  const app = await openApp(page, { as: doctor })
  await app.type('核销码', voucherIn(app.service).voucher!)
  await app.tap('核销')
  await app.see('确认核销这张券？')
  // A plain refusal leaves the voucher as it was, so the question stays open for another try. The
  // answer 202 below means that it is used up, and closes it.
  app.service.refuse(redeem)
  await app.tap('确认核销')
  await app.see('没有核销成功')
  await app.see('确认核销这张券？')
  app.service.answer(redeem, { code: 202 })
  await app.tap('确认核销')
  await app.see('该核销码已被使用')
  await app.gone('确认核销这张券？')
  // It begins anew after a success alone; how far it was read doesn't matter.
  expect(app.sent(log).filter(({ pageNo }: { pageNo?: number }) => pageNo === 1)).toHaveLength(1)
})

test('what is being redeemed can’t be taken back any more, and nothing says so', async () => {
  const app = await openApp(page, { as: doctor })
  await app.type('核销码', voucherIn(app.service).voucher!)
  await app.tap('核销')
  await app.see('确认核销这张券？')
  const release = app.service.hold(redeem)
  await app.tap('确认核销')
  await app.see('正在核销')
  expect(isThere(app.screen, '取消')).toBe(false)
  // Going back would normally leave the question; while the redemption is under way it stays.
  app.back()
  await app.see('确认核销这张券？')
  release()
  await app.see('核销成功')
})

test('a voucher whose redemption was lost is never called used when its code is typed again', async () => {
  const app = await openApp(page, { as: doctor })
  const voucher = voucherIn(app.service).voucher!
  await app.type('核销码', voucher)
  await app.tap('核销')
  await app.see('确认核销这张券？')
  const work = (request: Request) => app.service.fetch(request)
  // From here on every request does its work and no answer comes back. The voucher is really
  // redeemed, but the page can't find that out by asking either.
  app.answerAll(async (request) => {
    await work(request)
    throw new TypeError('Failed to fetch')
  })
  await app.tap('确认核销')
  await app.see('网络出错')
  await app.tap('取消')
  // Answers arrive again. The service now knows the voucher as used, yet the same code has to end
  // in a success, since it was this page that redeemed it.
  app.answerAll(work)
  await app.tap('核销')
  await app.tap('确认核销')
  await app.see('核销成功')
})

test('a day that runs over two pages is one day', async () => {
  const row = (dayTime: number, cancelName: string) => ({
    createTime: `3月${dayTime}日`,
    dayTime,
    cancelName,
    cancelPrice: 12.5,
    hourTime: '09:30',
  })
  // Within this test the name hides the imported `pages`; `page` was bound outside and still leads
  // to the form. The 8th is split between the two answers.
  const pages = [
    [row(9, '洁牙'), row(8, '体检')],
    [row(8, '驱虫'), row(7, '疫苗')],
  ]
  const app = await openApp(page, {
    as: doctor,
    // One answer for each page of the log, in the order in which they are asked for.
    before: (service) =>
      pages.forEach((data) => service.answer(log, { page: { totalPage: 2 }, earningsRecord: 0, data })),
  })
  await app.see('3月8日 1条')
  await app.see('￥0')
  app.scroll('end')
  // The entry from the second page joins the heading of the first, whose count goes from 1 to 2.
  await app.see('3月8日 2条 体检 ￥12.50 09:30 驱虫 ￥12.50 09:30')
  await app.see('3月7日 1条')
})

test('whoever is no doctor reads what the page is for', async () => {
  const app = await openApp(page)
  await app.see('这里是医生的工作台')
  // The heading gets the focus.
  await until(() => expect(document.activeElement?.matches('h1')).toBe(true))
  expect(app.sent(log)).toEqual([])
})
