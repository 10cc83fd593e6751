/*
 * Puts two flavours of one product into the cart and follows the sum up to the checkout, where a
 * discount depends on the pieces of each flavour and not on all together.
 */
import { test } from 'vitest'
import { takePhoneOf } from './phone'

test('from a search to the checkout: two flavours are compared and taken, and each step shows the right total', async () => {
  const phone = await takePhoneOf('13800000009')
  const chooser = phone.dialog('选择规格')
  await phone.open('/pages/shopping/shopping')

  await phone.type('搜索你想要的', '洁齿骨')
  await phone.tap(/^麦田 洁齿骨 25/)
  await phone.see('3件8折')
  await phone.tap('加入粮仓')
  await chooser.tap('100g×3')
  await chooser.see('70')
  await chooser.tap('100g')
  await chooser.tap('增加')
  await chooser.tap('加入粮仓')
  // Two pieces of one flavour count as one entry here.
  await phone.control('粮仓，1件商品').waitFor()

  await phone.tap('绿藻')
  await phone.tap('加入粮仓')
  await chooser.see('已选：绿藻 100g')
  await chooser.tap('减少')
  await chooser.tap('加入粮仓')
  await phone.tap('粮仓，2件商品')

  // Three of one flavour cost 20 % less.
  await phone.see('总计 : 75.00')
  await phone.tap(/^增加/)
  await phone.see('总计 : 100.00')
  // The same first entry grows again. With two of each, the sum was 4 × 25 = 100 without a
  // discount; now three of one cost 60 and two of the other 50, which makes 110.
  await phone.tap(/^增加/)
  await phone.see('总计 : 110.00')
  await phone.tap('去结算')
  await phone.page.getByText('线上商店商品 x5').locator('..').getByText('110').waitFor()
})
