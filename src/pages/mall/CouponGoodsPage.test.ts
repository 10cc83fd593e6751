/*
 * Plays through choosing goods for a coupon in the running app, from an empty choice to the cart
 * and back. Stock and cart are set beforehand, since the sums and the refusal depend on them.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { fromCents } from '@/rules/money'
import { found } from '@service/common/endpoint'
import { findByName } from '@service/subjects/goods'
import { cartOf } from '@service/subjects/sales'
import { openApp } from '@tests/kit'

test('goods are chosen until the coupon is reached, and go to the cart together', async () => {
  const app = await openApp(pages.couponGoods({ id: 41, missing: 15000, off: 2000 }), {
    before({ world }) {
      // At 79 yuan, one piece leaves 71 of the 150 to buy, and two make 158 and reach the coupon.
      // The third exceeds this stock.
      findByName(world, '团团 小型犬美味小颗粒').unit.stock = 2
      cartOf(world, world.people[0]).length = 0
    },
  })
  await app.see('团团 小型犬美味小颗粒')
  await app.tap('加入粮仓')
  await app.see('请先选择商品')

  await app.tap('选择团团 小型犬美味小颗粒')
  await app.see('再购买71.00元再减20元')
  await app.tap('增加')
  await app.see('已优惠20元')
  await app.tap('增加')
  await app.see('超过最大商品数')
  await app.tap(/更换规格/)
  await app.tap(/鸡肉蛋黄 3kg/)
  await app.tap('确认')
  const larger = found(findByName(app.service.world, '团团 小型犬美味小颗粒').variant.units[1])
  await app.see(`再购买${fromCents(150_00 - larger.price)}.00元再减20元`)

  await app.tap('加入粮仓')
  await app.at(pages.cart)
  await app.see('鸡肉蛋黄 3kg')
  expect(app.sent('/goods/addBatchUserShopPing')).toHaveLength(1)

  // Back for more, nobody adds the same again.
  app.back()
  // What went to the cart now counts towards the coupon, while the choice itself is empty again.
  await app.see(`再购买${fromCents(150_00 - larger.price)}.00元再减20元`)
  await app.tap('加入粮仓')
  await app.see('请先选择商品')
})
