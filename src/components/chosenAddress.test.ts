/*
 * Orders goods, a visit and a store that comes, and checks where each goes: nobody is asked for an
 * address while the list is lost, and the tapped one stays though another is the default.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { addressesOf } from '@service/subjects/addresses'
import { openApp, settled, until } from '@tests/kit'

const orders = [
  ['goods', pages.checkout([{ goodsId: 603, num: 1, isServicesGoods: 2, orderType: 1 }])],
  ['a visit', pages.homeCheckout([{ goodsId: 1111119, num: 1, isServicesGoods: 1, orderType: 1 }])],
  ['a store that comes', pages.booking({ time: '2027-1-5 10:00', slot: 3, itemId: 11, mode: 'home' })],
] as const

test.each(orders)('who orders %s is not asked for an address because the answer with his was lost', async (_, page) => {
  const app = await openApp(pages.threePartyAgreement)
  app.service.lose('/order/getAddressList')
  app.open(page)
  await app.see('没有加载出来')
  await app.gone(/选择(收货|服务)地址/)
  await app.tap('重试')
  await app.see('东大街')
})

test.each(orders)('%s goes where its buyer has tapped, though another phone has another default', async (_, page) => {
  const app = await openApp(page)
  const book = addressesOf(app.service.world, app.service.world.people[0])
  const home = found(book.find(({ isActive }) => isActive))
  const other = found(book.find((address) => address !== home))
  const choices = [other, home, other]
  for (const [place, { name, detail }] of choices.entries()) {
    // The first round taps home, as `choices[-1]` is undefined, the second the other address and
    // the third home again, so the rounds end on `other`, which is not the default.
    await app.tap(new RegExp((choices[place - 1] ?? home).detail!))
    await app.tap(new RegExp(`^${name}`))
    await app.at(page)
    await app.see(detail!)
  }
  for (const address of book) address.isActive = Number(address === home)
  app.open(pages.bookingNotice)
  // Counted while another page covers the order: the wait below ends only when coming back has
  // asked for the addresses once more.
  const { length } = app.sent('/order/getAddressList')
  app.back()
  await until(() => expect(app.sent('/order/getAddressList').length).toBeGreaterThan(length))
  await settled()
  await app.see(other.detail!)
  await app.gone(home.detail!)
})
