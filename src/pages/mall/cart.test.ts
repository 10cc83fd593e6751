import { describe, expect, test } from 'vitest'
import { readShopArray } from '@/common/shopArray'
import { topPage } from '@/platform/navigation/pages'
import { findByName } from '@service/goods'
import type { LocalService } from '@service/index'
import { cartOf } from '@service/sales'
import { openApp, until } from '@tests/kit'
import type { CartLine } from '@/api/cart'

type Sketch = [name: string, num: number, checked: boolean, stock?: number]

/** Puts these lines alone into the cart. */
const fill =
  (...lines: Sketch[]) =>
  ({ world }: LocalService) => {
    const cart = cartOf(world, world.people[0])
    const entries = lines.map(([name, num, checked, stock = 20], index) => {
      const place = findByName(world, name)
      place.unit.stock = stock
      return { ...place, id: index + 1, num, checked }
    })
    cart.splice(0, cart.length, ...entries)
  }

const openCart = (...lines: Sketch[]) => openApp('/pages/myShoppingCart/myShoppingCart', { before: fill(...lines) })

describe('the total is right at every step', () => {
  test('a price that falls from the third piece on', async () => {
    const app = await openApp('/pages/myShoppingCart/myShoppingCart', {
      before(service) {
        fill(['咪语 鲜肉猫条', 2, true])(service)
        const { goods, unit } = findByName(service.world, '咪语 鲜肉猫条')
        unit.price = 10
        Object.assign(goods, { goodsDiscount: 0.8, discountNumber: 3, marketingTool: 0 })
      },
    })
    await app.see('总计 : 20.00(2件)')
    await app.tap('增加')
    await app.see('总计 : 24.00(3件)')
    await app.tap('减少')
    await app.see('总计 : 20.00(2件)')
    await app.tap(/更换规格/)
    await app.tap(/鸡肉 14g×20/)
    await app.tap('确认')
    await app.see('总计 : 0.00(0件)')
    await app.tap('选择咪语 鲜肉猫条')
    await app.see('总计 : 63.00(1件)')
  })

  test('a coupon that takes off 20 from 199 on, while its last line is ticked', async () => {
    const app = await openCart(['团团 四季通用宠物窝', 1, true], ['团团 羊奶棒', 3, true])
    await app.see('再购买16.00元再减20元')
    await app.see('183.00')
    await app.tap('增加', 1)
    await app.see('已优惠20元')
    await app.see('191.00')
    await app.tap('选择团团 羊奶棒')
    await app.see('总计 : 99.00')
    await app.tap('选择团团 羊奶棒')
    await app.tap('减少', 1)
    await app.see('183.00')
  })
})

test('the checkout gets the ticked lines whole, with counts that are in stock', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 2, true], ['松果 慢食碗', 1, false], ['北岸 鲣鱼花', 9, true])
  await app.see('(11件)')
  findByName(app.service.world, '北岸 鲣鱼花').unit.stock = 4
  await app.tap('去结算')
  await until(() => expect(app.route).toContain('pages_shoppingCart/order/order'))
  const lines = readShopArray<CartLine>(topPage()!.query)!
  expect(lines.map(({ name, isServicesGoods, inventory }) => [name, isServicesGoods, inventory])).toEqual([
    ['咪语 鲜肉猫条', 2, 20],
    ['北岸 鲣鱼花', 2, 20],
  ])
})

test.each<[string, Sketch[], string]>([
  ['nothing ticked', [['咪语 鲜肉猫条', 1, false]], '请先选择商品'],
  ['a ticked line sold out', [['咪语 鲜肉猫条', 1, true, 0]], '有商品库存不足'],
])('%s does not reach the checkout', async (_, lines, notice) => {
  const app = await openCart(...lines)
  await app.tap('去结算')
  await app.see(notice)
  expect(app.route).toBe('/pages/myShoppingCart/myShoppingCart')
})

test('deleting takes out the ticked lines once the service agrees, and lines bought elsewhere leave the cart', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, true], ['松果 慢食碗', 1, false], ['北岸 鲣鱼花', 1, true])
  await app.tap('编辑')
  app.service.refuse('/goods/delUserShopPing')
  await app.tap('删除', 3)
  await app.see('没有删除成功，请重试')
  await app.see('咪语 鲜肉猫条')
  await app.tap('删除', 3)
  await app.gone('咪语 鲜肉猫条')
  await app.see('粮仓(1)')

  app.open('/pages/shopping/food_rules/food_rulus')
  await app.see('粮票规则')
  cartOf(app.service.world, app.service.world.people[0]).length = 0
  app.back()
  await app.see('粮仓还是空的')
})

test('more of what is in the cart, added on its own page, shows when the person comes back', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, true])
  await app.tap('查看咪语 鲜肉猫条')
  await app.tap('加入粮仓')
  await app.tap('加入粮仓')
  await app.see('已加入粮仓')
  app.back()
  await app.see('(2件)')
})

test('the older cart begins anew after a deletion', async () => {
  const app = await openApp('/pages/shoppingCart/shoppingCart', { before: fill(['咪语 鲜肉猫条', 2, true]) })
  await app.see('合计：2 件')
  await app.tap('编辑')
  await app.tap('移入收藏')
  await app.see('收藏成功')
  await app.tap('删除', 1)
  await app.see('粮仓还是空的')
  expect(app.route).toBe('/pages/shoppingCart/shoppingCart')
})
