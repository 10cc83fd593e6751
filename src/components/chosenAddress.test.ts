import { test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'

test.each([
  ['goods', pages.checkout([{ goodsId: 603, num: 1, isServicesGoods: 2, orderType: 1 }])],
  ['a visit', pages.homeCheckout([{ goodsId: 1111119, num: 1, isServicesGoods: 1, orderType: 1 }])],
  ['a store that comes', pages.booking({ time: '2027-1-5 10:00', slot: 3, itemId: 11, mode: 'home' })],
])('who orders %s is not asked for an address because the answer with his was lost', async (_, page) => {
  const app = await openApp(pages.threePartyAgreement)
  app.service.lose('/order/getAddressList')
  app.open(page)
  await app.see('没有加载出来')
  await app.gone(/选择(收货|服务)地址/)
  await app.tap('重试')
  await app.see('东大街')
})
