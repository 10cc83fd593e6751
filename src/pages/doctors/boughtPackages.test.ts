/*
 * Shows one bought package in several order states, then follows another to the tab of used ones,
 * where it is reviewed. The order itself travels with the page, while its number comes from a
 * separate request that is answered beforehand.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { ordersOf } from '@service/subjects/orders'
import { openApp, until } from '@tests/kit'

const order = {
  orderId: 1,
  good: [{ name: '100%安心 & #1', goodsImage: '', realPrice: 12.5, storeId: 3, serviceOrderType: 9 }],
  doctorCancel: { cancelNum: 'A1B2' },
}

test.each([
  [2, ['A 1 B 2', '￥12.50'], ['交易']],
  [6, ['交易成功', 'A 1 B 2'], []],
  [7, ['交易已关闭', '￥0.00', '订单已取消'], ['核销码']],
  [8, ['正在处理退款', 'A 1 B 2'], []],
])('an order in state %i shows what still counts', async (state, shown, hidden) => {
  const app = await openApp(pages.boughtPackage({ ...order, state }), {
    before: (service) =>
      service.answer('/order/orderTime', { date: { orderSn: 'N1', creatTime: '', turnoverTime: null }, payment: '' }),
  })
  for (const text of [...shown, '100%安心 & #1', '犬猫通用', '安心宠物医院', 'N1']) await app.see(text)
  for (const text of hidden) await app.gone(text)
  const code = app.screen.querySelector('.line-through')
  // Only state 8 strikes the code through: state 6 shows it plain, and state 7 has none.
  expect(Boolean(code)).toBe(state === 8)
})

test('a redeemed package moves to the other tab, where its review is rewarded once', async () => {
  const app = await openApp(pages.boughtPackages)
  const [buyer] = app.service.world.people
  await app.see('猫三联疫苗套餐')
  await app.tap('已使用')
  await app.see('口腔检查与洁牙')
  const before = buyer.cans
  await app.tap('评价')
  await app.tap('非常满意')
  await app.type('评价', '很细心')
  await app.tap('发表评价')
  await app.see('已评价')
  expect(buyer.cans).toBe(before + 10)
  await until(() => expect(ordersOf(app.service.world, buyer).some(({ state }) => state === 'done')).toBe(true))
})
