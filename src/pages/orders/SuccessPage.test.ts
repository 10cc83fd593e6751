/*
 * Opens the page after a purchase with various queries and checks both ways out: to the list with
 * the new order, and back to where the purchase began.
 */
import { test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'

const [goods, services] = [pages.orderCentre('goods', 'toSend'), pages.orderCentre('services', 'toServe')]

// With `type=1`, `isHospital=1` changes the list to services but not the way back, and the text
// 'false' counts as no. An empty query acts like `type=2`.
test.each([
  ['type=1', goods, '返回商店', pages.shoppingTab],
  ['type=1&isHospital=false', goods, '返回商店', pages.shoppingTab],
  ['type=1&isHospital=1', services, '返回商店', pages.shoppingTab],
  ['type=2', services, '返回首页', pages.serviceTab],
  ['type=3&storeId=3', services, '返回店铺', pages.store(3)],
  ['', services, '返回首页', pages.serviceTab],
])('a purchase opened with "%s" leads to its order and back to the shop', async (query, orders, back, shop) => {
  const app = await openApp(`/pages_mine/successPage/successPage?${query}`)
  await app.tap('查看订单')
  await app.at(orders)
  app.back()
  await app.tap(back)
  await app.at(shop)
})
