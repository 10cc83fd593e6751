/*
 * Checks how products are listed and which page a card opens, depending on `type`.
 */
import { expect, test } from 'vitest'
import { openComponent } from '@tests/kit'
import Recommend from './Recommend.vue'

const productList = [
  { id: 4, goodsImage: '', name: '手工牛骨磨牙棒', price: '12.5', catOrDog: 3, sellNum: 8 },
  { id: 5, goodsImage: '', name: '猫砂', price: 0, sellNum: 0 },
]

test.each([
  [1, '/pages/shopping/product/product'],
  [undefined, '/pages/dropService/subscribe/subscribe'],
])('with type %s a card opens %s', async (type, page) => {
  const app = await openComponent(Recommend, { productList, type })
  // The price 12.5 is padded to 12.50, and 0 is shown as ¥0.00 instead of being left out.
  await app.see(/手工牛骨磨牙棒 ¥12\.50 已买走 8件 猫砂 ¥0\.00/)
  await app.tap(/磨牙棒/)
  expect(app.route).toBe(`${page}?id=4&isWednesday=2&list=2`)
})
