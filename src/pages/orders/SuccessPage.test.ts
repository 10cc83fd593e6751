import { expect, test } from 'vitest'
import { openApp, until } from '@tests/kit'

const orders = (menu: number) => `/pages_order/myOrder/myOrder?selectId=2&dowmItem=${menu}`

test.each([
  ['type=1', 0, '返回商店', '/pages/shopping/shopping'],
  ['type=1&isHospital=false', 0, '返回商店', '/pages/shopping/shopping'],
  ['type=1&isHospital=1', 1, '返回商店', '/pages/shopping/shopping'],
  ['type=2', 1, '返回首页', '/pages/dropService/dropService'],
  ['type=3&storeId=3', 1, '返回店铺', '/pages/dropService/store_detail/store_detail?id=3'],
  ['', 1, '返回首页', '/pages/dropService/dropService'],
])('a purchase opened with "%s" leads to its order and back to the shop', async (query, menu, back, shop) => {
  const app = await openApp(`/pages_mine/successPage/successPage?${query}`)
  await app.tap('查看订单')
  await until(() => expect(app.route).toBe(orders(menu)))
  app.back()
  await app.tap(back)
  await until(() => expect(app.route).toBe(shop))
})
