/*
 * Drives the page of one home service through the app kit, from the booking button to the
 * checkout. The first test enters by a member-day link; the others go through bookUnit, which
 * opens the page as a given person and stops with a unit chosen. A further tap on the booking
 * button then triggers the check, so its answer has to be set before that tap.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, until } from '@tests/kit'

const route = pages.homeService(1111113)
const check = '/appUser/openServiceShop'

test('the member day opens a service by its own row, and it can be booked', async () => {
  const row = { id: 1111113, newPrice: 79 }
  const query = new URLSearchParams({ id: '1111113', isWednesday: '1', list: JSON.stringify(row) })
  const app = await openApp(`/pages/dropService/subscribe/subscribe?${query}`)
  await app.tap('立即预约')
  await app.find(/^中型犬/)
  expect(app.sent('/goods/getWenShopDetail')).toEqual([row])
  expect(app.sent('/goods/getGoodsDetail')).toEqual([])
})

async function bookUnit(as: number | 'guest') {
  const app = await openApp(route, { as })
  await app.tap('立即预约')
  await app.tap(/^中型犬/)
  return app
}

test('the chosen unit goes on to the checkout, unless no service can be booked just now', async () => {
  const app = await bookUnit(0)
  // The answer holds for one request, so the second tap passes the check.
  app.service.answer(check, false)
  await app.tap('立即预约')
  await app.tap('知道了')
  await app.at(route)

  await app.gone('上门服务暂停预约')
  await app.tap('立即预约')
  await until(() => expect(app.route).toContain('buyServices'))
  const [line] = JSON.parse(new URLSearchParams(app.route.split('?')[1]).get('shopArray')!)
  expect(line).toMatchObject({ goodsId: '1111113', sukuId: 111111301, num: 1, isServicesGoods: 1, orderType: 1 })
})

test('a guest is asked to sign in after the check', async () => {
  const app = await bookUnit('guest')
  await app.tap('立即预约')
  await app.at(pages.signIn)
  expect(app.sent(check)).toHaveLength(1)
})
