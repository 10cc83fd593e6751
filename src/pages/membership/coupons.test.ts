/*
 * Checks the list of coupons and the log of a once card against prepared answers and the service's
 * own data. The coupon page asks for current and ended coupons separately, and a choice in a menu
 * decides which of the ended ones are listed.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { chooseAction } from '@/platform/dialogs'
import { found } from '@service/common/endpoint'
import { logTime } from '@service/common/monthLog'
import { purseOf } from '@service/subjects/purse'
import { openApp, until } from '@tests/kit'

const list = '/user/getMyCoupon'
/**
 * `used` is left open because the lists mix numbers, text and no value at all.
 */
const coupon = (overTime: string, used?: unknown) => ({ url: '/content/coupons/包邮.png', overTime, used })

test('coupons that have ended stand by how: used or not, as text or number', async () => {
  const app = await openApp(pages.coupons, {
    before(service) {
      service.answer(list, [coupon('2027-06-30 23:59:59')])
      // Under the second choice the coupon with the number 1 is listed, while those with the text
      // '0' and with 5 are not.
      service.answer(list, [coupon('2022-01-01', 1), coupon('2022-02-02 10:00:00', '0'), coupon('2022-03-03', 5)])
    },
  })
  await app.see('有效期至2027-06-30')
  // The answers above are taken in this order, so the ended coupons belong to the request of type
  // 3.
  const asked = [
    { type: 0, state: 1 },
    { type: 3, state: 1 },
  ]
  await until(() => expect(app.sent(list)).toEqual(asked))
  chooseAction.answer(async () => 1)
  await app.tap('过期和用过的优惠券')
  await app.see('有效期至2022-01-01')
  await app.gone('2022-02-02')
  await app.gone('2022-03-03')
  await app.tap('关闭')
  await app.tap(/有效期至2027-06-30/)
  await app.at(pages.shoppingTab)
})

test('the log of a once card tells visits that were given back from those that were spent', async () => {
  const app = await openApp(pages.onceCards, { clock: '2026-03-20 10:00' })
  const { world } = app.service
  // A card without a void entry would leave the 已退回 mark untested.
  const card = found(purseOf(world, world.people[0]).onceCards.find(({ log }) => log.some(({ isVoid }) => isVoid)))
  await app.tap(`${card.name}的消费记录`)
  const rows = card.log.map(
    ({ time, name, change, isVoid }) =>
      `${logTime(time)} ${name} ${change > 0 ? '+' : ''}${change}${isVoid ? ' 已退回' : ''}`,
  )
  // Joining the rows into one text also checks their order, and that nothing stands between them.
  await app.see(rows.join(' '))
})
