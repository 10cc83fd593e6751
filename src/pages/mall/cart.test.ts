/*
 * Checks that the cart on screen, the cart in the service and the lines handed to the checkout
 * agree, above all while requests overlap. `fill` puts known lines into the first person's cart
 * and `openCart` opens the page on them. Many tests then hold an answer back, tap on, and release
 * it, so that an older state arrives after a newer choice; `noteStale` makes the page ask for the
 * cart again. The last tests do the like for the older cart page.
 */
import { describe, expect, test } from 'vitest'
import { noteStale } from '@/api/memory'
import { readShopArray } from '@/api/orderLines'
import { patience } from '@/common/patience'
import { enter, leaveSignIn } from '@/common/session'
import { pages } from '@/components/pages'
import { topPage } from '@/platform/navigation/pages'
import { fromCents, money } from '@/rules/money'
import { noOffer, type Offer } from '@/rules/prices'
import { signInAs } from '@service/areas/signIn'
import { found } from '@service/common/endpoint'
import { findByName, priceOf } from '@service/subjects/goods'
import type { LocalService } from '@service/index'
import { cartOf } from '@service/subjects/sales'
import { openApp, settled, until } from '@tests/kit'
import { answerLate } from '@tests/service'

/**
 * Left out, the stock is 20, enough for the counts used here.
 */
type Sketch = [name: string, num: number, checked: boolean, stock?: number]

/** Puts these lines alone into the cart. */
const fill =
  (...lines: Sketch[]) =>
  ({ world }: LocalService) => {
    // This is the service's own array, so it is changed in place; a new array would leave the
    // service with the old lines.
    const cart = cartOf(world, world.people[0])
    const entries = lines.map(([name, num, checked, stock = 20], index) => {
      // The stock belongs to the unit in the world and not to the line, so it changes for the
      // goods' own page as well.
      const place = findByName(world, name)
      place.unit.stock = stock
      // Ids run from 1 in the order given, and a second `fill` hands out the same ones again.
      return { ...place, id: index + 1, num, checked }
    })
    cart.splice(0, cart.length, ...entries)
  }

const openCart = (...lines: Sketch[]) => openApp(pages.cart, { before: fill(...lines) })

describe('the total is right at every step', () => {
  test('a price that falls from the third piece on', async () => {
    const app = await openApp(pages.cart, {
      before(service) {
        fill(['咪语 鲜肉猫条', 2, true])(service)
        const { goods, unit } = findByName(service.world, '咪语 鲜肉猫条')
        // Prices in the world are in cents. Two pieces cost 2 × 10 = 20.00; the third brings the
        // discount to all of them, 3 × 10 × 0.8 = 24.00.
        unit.price = 10_00
        goods.offer = { ...noOffer, discount: 0.8, discountFrom: 3 }
      },
    })
    await app.see('总计 : 20.00(2件)')
    await app.find('10罐头')
    await app.tap('增加咪语 鲜肉猫条')
    await app.see('总计 : 24.00(3件)')
    await app.tap('减少')
    await app.see('总计 : 20.00(2件)')
    await app.tap(/更换规格/)
    await app.tap(/鸡肉 14g×20/)
    await app.tap('确认')
    // Another size unticks the line and sets its count back from 2 to 1, hence one piece at 63.00
    // after it is ticked again.
    await app.see('总计 : 0.00(0件)')
    await app.tap('选择咪语 鲜肉猫条')
    await app.see('总计 : 63.00(1件)')
  })

  test('a coupon counts the ticked lines, whichever they are, and whatever is deleted', async () => {
    const app = await openCart(
      ['团团 四季通用宠物窝', 1, true],
      ['团团 羊奶棒', 3, true],
      ['团团 生日小蛋糕', 1, false],
    )
    // The expected sums are reckoned from the world's prices, in yuan, so they follow when the
    // demo's prices change. They have to be whole yuan, as .00 is appended below.
    const [bed = 0, milk = 0, cake = 0] = ['团团 四季通用宠物窝', '团团 羊奶棒', '团团 生日小蛋糕'].map((name) =>
      fromCents(priceOf(findByName(app.service.world, name))),
    )
    const coupon = found(findByName(app.service.world, '团团 羊奶棒').goods.coupon)
    const [from, off] = [fromCents(coupon.from), fromCents(coupon.off)]
    await app.see(`再购买${from - bed - 3 * milk}.00元再减${off}元`)
    await app.see(`总计 : ${bed + 3 * milk}.00`)
    await app.tap('选择团团 生日小蛋糕')
    // The bed and three milk sticks stay below the threshold; the cake passes it, and only then
    // does `off` leave the total.
    await app.see(`已优惠${off}元`)
    await app.see(`总计 : ${bed + 3 * milk + cake - off}.00`)
    await app.tap('减少', 2)
    await app.tap('减少', 2)
    await app.see(`再购买${from - bed - milk - cake}.00元再减${off}元`)
    await app.see(`总计 : ${bed + milk + cake}.00`)

    await app.tap('增加', 2)
    await app.tap('编辑')
    // Unticking these two leaves the cake as the only ticked line, so the deletion takes just that
    // one.
    await app.tap('选择团团 四季通用宠物窝')
    await app.tap('选择团团 羊奶棒')
    await app.tap('删除', 3)
    await app.gone('团团 生日小蛋糕')
    await app.tap('完成')
    await app.tap('全选')
    await app.see(`再购买${from - bed - 2 * milk}.00元再减${off}元`)
    await app.see(`总计 : ${bed + 2 * milk}.00`)

    // This answer is never released: the checkout must open without it, and with the coupon's
    // figures for three milk sticks instead of the service's for two.
    app.service.hold('/goods/editNumberShop')
    await app.tap('增加', 1)
    await app.tap('去结算')
    await until(() => expect(app.route).toContain('pages_shoppingCart/order/order'))
    expect(readShopArray(topPage()!.query)[1]?.wire).toMatchObject({
      num: 3,
      needEnough: `${from - bed - 3 * milk}.00`,
      getFull: false,
    })
  })
})

/** What comes off these goods, whatever the demo has on offer. */
const offers: Record<string, Partial<Offer>> = {
  '小岛 反光胸背带': { promotion: 'half', promotionPieces: 2 },
  '山野 雨衣': { discount: 0.85 },
  '松果 慢食碗': { discount: 0.8, discountFrom: 3 },
  '小岛 航空箱': { promotion: 'free', promotionPieces: 2 },
}

// Each case gives a name, the lines of the cart and, in one of them, a line to untick before
// paying. In the last case three pieces of each goods reach both the discount from 3 and the
// promotion from 2.
test.each<[string, Sketch[], unticked?: string]>([
  ['plain goods', [['咪语 鲜肉猫条', 3, true]]],
  [
    'a coupon',
    [
      ['团团 四季通用宠物窝', 1, true],
      ['团团 羊奶棒', 4, true],
      ['团团 生日小蛋糕', 1, true],
    ],
  ],
  [
    'a coupon, whichever lines are ticked',
    [
      ['团团 四季通用宠物窝', 3, true],
      ['团团 生日小蛋糕', 1, true],
    ],
    '选择团团 生日小蛋糕',
  ],
  ['the second piece at half price', [['小岛 反光胸背带', 2, true]]],
  ['other offers', ['山野 雨衣', '松果 慢食碗', '小岛 航空箱'].map((name) => [name, 3, true])],
])('the checkout charges what the cart shows: %s', async (_, lines, unticked) => {
  const app = await openApp(pages.cart, {
    before(service) {
      fill(...lines)(service)
      // `noOffer` comes first, so goods without an entry in `offers` lose whatever the demo had on
      // them. Coupons are a field of their own and stay.
      for (const [name] of lines) findByName(service.world, name).goods.offer = { ...noOffer, ...offers[name] }
    },
  })
  // The total has to be above zero before it is read, or the comparison could run on a cart that
  // is still loading.
  await app.see(/总计 : [1-9]/)
  if (unticked) {
    await app.tap(unticked)
    // The service names another line by which the coupon counts.
    await app.see('277.00(3件)')
  }
  // The pattern takes whole yuan only. With any other ending than .00 it finds nothing, and the
  // destructuring throws.
  const [, total, pieces] = /总计 : (\d+)\.00\((\d+)件/.exec(app.screen.innerText)!
  await app.tap('去结算')
  await app.see(`线上商店商品 x${pieces} ${total} `)
})

test('the checkout gets the ticked lines whole, with counts that are in stock', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 2, true], ['松果 慢食碗', 1, false], ['北岸 鲣鱼花', 9, true])
  // 2 + 9 ticked pieces; the unticked bowl doesn't count. The match below also fixes the number of
  // lines, so the bowl must not be handed on either.
  await app.see('(11件)')
  findByName(app.service.world, '北岸 鲣鱼花').unit.stock = 4
  await app.tap('去结算')
  await until(() => expect(app.route).toContain('pages_shoppingCart/order/order'))
  expect(readShopArray(topPage()!.query).map(({ wire }) => wire)).toMatchObject([
    { name: '咪语 鲜肉猫条', num: 2, isServicesGoods: 2, inventory: 20, checked: 1 },
    { name: '北岸 鲣鱼花', num: 9 },
  ])
})

test.each<[string, Sketch[], string]>([
  ['nothing ticked', [['咪语 鲜肉猫条', 1, false]], '请先选择商品'],
  ['a ticked line sold out', [['咪语 鲜肉猫条', 1, true, 0]], '有商品库存不足'],
])('%s does not reach the checkout', async (_, lines, notice) => {
  const app = await openCart(...lines)
  await app.tap('去结算')
  await app.see(notice)
  await app.at(pages.cart)
})

test('deleting takes out the ticked lines with the tap, and brings them back if the service refuses', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, true], ['松果 慢食碗', 1, false], ['北岸 鲣鱼花', 1, true])
  await app.tap('编辑')
  app.service.refuse('/goods/delUserShopPing')
  // The refusal is held back, which gives time to see the line gone and the count at 1 before the
  // service has answered.
  const release = app.service.hold('/goods/delUserShopPing')
  await app.tap('删除', 3)
  await app.gone('咪语 鲜肉猫条')
  await app.see('粮仓(1)')
  release()
  await app.see('没有删除成功，请重试')
  await app.see('咪语 鲜肉猫条')
  await app.see('粮仓(3)')
  // A second deletion needs no new ticks, since the refused lines came back ticked.
  await app.tap('删除', 3)
  await app.gone('咪语 鲜肉猫条')
  await app.see('粮仓(1)')
  await settled()

  // Put in again, it may have the id that it had.
  fill(['咪语 鲜肉猫条', 1, true])(app.service)
  // A deleted id may stay hidden only until its deletion is through. Otherwise the new line, which
  // has id 1 again, would never show.
  noteStale('cart')
  await app.see('咪语 鲜肉猫条')
})

test('a line that another phone has deleted goes too, though the service knows it no more', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, true], ['松果 慢食碗', 1, false])
  await app.tap('编辑')
  // The line vanishes from the service without the page's knowledge. The refusal alone must not
  // bring it back, unlike in the test before, where the service still has it.
  cartOf(app.service.world, app.service.world.people[0]).shift()
  app.service.refuse('/goods/delUserShopPing')
  await app.tap('删除', 2)
  await app.gone('咪语 鲜肉猫条')
  await app.see('粮仓(1)')
})

test('whose sign-in has expired is offered to sign in, and finds his goods then', async () => {
  const app = await openApp(pages.stampRules, { before: fill(['咪语 鲜肉猫条', 1, true]) })
  const { world } = app.service
  // The app still holds its token, but the service knows none any more, so the failure shows only
  // when the cart is asked for.
  world.tokens.clear()
  app.open(pages.cart)
  await app.at(pages.signIn)
  // Going back without signing in must leave an empty cart with the offer to sign in, and not lead
  // to sign-in again.
  app.back()
  await app.see(/粮仓还是空的 登录后/)
  await app.tap('去登录')
  enter(signInAs(world, world.people[0]).token, 1001)
  leaveSignIn()
  await app.see('咪语 鲜肉猫条')
})

test('quick taps are stored as the last one leaves them; what the service refuses goes back', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, true])
  // `stored` is the service's own entry, so its `num` can be watched as the requests change it.
  const [stored] = cartOf(app.service.world, app.service.world.people[0])
  const release = app.service.hold('/goods/editNumberShop')
  for (let tap = 0; tap < 3; tap++) await app.tap('增加')
  await app.see('(4件)')
  release()
  await until(() => expect(stored?.num).toBe(4))
  // The first tap's request is held; the two later taps go out together as one, which carries the
  // last count, 4.
  expect(app.sent('/goods/editNumberShop')).toHaveLength(2)

  app.service.refuse('/goods/editNumberShop')
  await app.tap('增加')
  await app.see('刚才的改动没有保存')
  // The fifth piece is refused, so the count returns to 4, the last one that was stored, and not
  // to the 1 it began with.
  await app.see('(4件)')
})

test('a count that waits behind the one before it never goes out for the next person', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 2, true])
  const release = app.service.hold('/goods/editNumberShop')
  await app.tap('增加')
  await app.tap('增加')
  // The first count must be on its way before the session changes, so that the second is surely
  // the one left waiting.
  await until(() => expect(app.service.held).toBe(1))
  enter(signInAs(app.service.world, app.service.world.people[1]!).token, 1002)
  release()
  await settled(100)
  // This outlasts the first wait before a retry, so a count that was merely postponed would have
  // gone out by now.
  await new Promise((resolve) => setTimeout(resolve, patience.waits[0]! + 100))
  expect(app.sent('/goods/editNumberShop')).toHaveLength(1)
})

test('what is ticked while the cart is asked for anew stays ticked', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, false])
  await app.see('总计 : 0.00')
  // The late answer tells the cart as it was before the tap, with the line unticked, and must not
  // overrule the tick.
  const release = await answerLate(app.service, '/user/getMyShopping', { type: 1, pageNo: 1, pageSize: 10 })
  noteStale('cart')
  await app.tap('全选')
  await app.see('(1件)')
  release()
  await settled()
  await app.see('(1件)')
})

test('an answer that lands between two taps takes back neither a count nor a chosen unit', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, true])
  const release = app.service.hold('/goods/editNumberShop')
  await app.tap('增加')
  noteStale('cart')
  // The cart is asked for again while the service still has 1 piece stored, so its answer
  // contradicts the 2 on screen.
  await until(() => expect(app.sent('/user/getMyShopping').length).toBeGreaterThan(1))
  await settled(200)
  await app.see('(2件)')
  await app.tap('增加')
  release()
  await until(() => expect(cartOf(app.service.world, app.service.world.people[0])[0]?.num).toBe(3))

  await app.tap(/更换规格/)
  // This time the answer lands while the choice of a size is open, and the size tapped after it
  // must still be what 确认 takes over.
  noteStale('cart')
  await app.tap('三文鱼 14g×20')
  await app.see('已选：三文鱼 14g×20')
  await app.tap('确认')
  await settled(200)
  await app.see(/三文鱼\s14g×20/)
  // The new size has unticked the line, so it needs a tick before the checkout, where it arrives
  // with a count of 1.
  await app.tap('选择咪语 鲜肉猫条')
  await app.tap('去结算')
  await until(() => expect(app.route).toContain('pages_shoppingCart/order/order'))
  expect(readShopArray(topPage()!.query)).toMatchObject([{ wire: { des: expect.stringContaining('14g×20'), num: 1 } }])
})

test('more of what is in the cart, added on its own page, shows when the person comes back', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, true])
  await app.tap('查看咪语 鲜肉猫条')
  await app.tap('加入粮仓')
  await app.tap('加入粮仓')
  await app.see('已加入粮仓')
  app.back()
  await app.see('(2件)')

  // They join the size that the service knows, whichever was chosen in their line.
  const { spec } = findByName(app.service.world, '咪语 鲜肉猫条').unit
  await app.tap(/更换规格/)
  await app.tap('三文鱼 14g×20')
  await app.tap('确认')
  await app.gone(spec)
  // The earlier notice has to go first, or the wait for the next one would be met by it at once.
  await app.gone('已加入粮仓')
  await app.tap('查看咪语 鲜肉猫条')
  await app.tap('加入粮仓')
  await app.tap('加入粮仓')
  await app.see('已加入粮仓')
  app.back()
  await app.see(spec)
  await app.tap('选择咪语 鲜肉猫条')
  // The service kept 2 pieces of its own size, and one more makes 3; the size picked in the cart
  // gives way to it.
  await app.see('(3件)')
})

test('a line is deleted right after its count has changed', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, true])
  const release = app.service.hold('/goods/editNumberShop')
  await app.tap('增加')
  // The second count waits behind the held one. If it went out after the deletion, it would name a
  // line that no longer exists.
  await app.tap('增加')
  await app.tap('编辑')
  await app.tap('删除', 1)
  release()
  await app.see('删除成功')
  await app.see('粮仓还是空的')
  await app.gone('内容不存在')
  // The deletion has to be the last request about goods, so the waiting count was either sent
  // before it or dropped.
  expect(app.service.requests.filter(({ path }) => path.startsWith('/goods/')).at(-1)?.path).toBe(
    '/goods/delUserShopPing',
  )
})

test('what is deleted while the cart is asked for anew leaves it', async () => {
  const app = await openCart(['咪语 鲜肉猫条', 1, true], ['松果 慢食碗', 1, false])
  await app.see('(1件)')
  // This answer still contains both lines, and it arrives while the deletion is under way.
  const arrive = await answerLate(app.service, '/user/getMyShopping', { type: 1, pageNo: 1, pageSize: 10 })
  noteStale('cart')
  const remove = app.service.hold('/goods/delUserShopPing')
  await app.tap('编辑')
  await app.tap('删除', 2)
  // The deletion must have been sent before the older answer arrives; otherwise the overlap that
  // is tested wouldn't come about.
  await until(() => expect(app.sent('/goods/delUserShopPing')).toHaveLength(1))
  arrive()
  await settled()
  remove()
  await app.see('删除成功')
  await app.gone('咪语 鲜肉猫条')
})

test('the older cart hands on what a piece costs before any discount', async () => {
  const app = await openApp(pages.secondCart, {
    before(service) {
      fill(['咪语 鲜肉猫条', 3, true], ['松果 慢食碗', 1, true])(service)
      findByName(service.world, '咪语 鲜肉猫条').unit.price = 10_00
      // Three pieces reach the discount, so `price` is 10.00 × 0.8 = 8.00 while `oldPrice` stays
      // at 10.00.
      findByName(service.world, '咪语 鲜肉猫条').goods.offer = { ...noOffer, discount: 0.8, discountFrom: 3 }
    },
  })
  const { unit } = findByName(app.service.world, '松果 慢食碗')
  await app.tap('去结算')
  await until(() => expect(app.route).toContain('pages_shoppingCart/order/order'))
  expect(readShopArray(topPage()!.query)).toMatchObject([
    { wire: { price: '8.00', oldPrice: '10.00' } },
    { wire: { oldPrice: money(unit.price) } },
  ])
})

test('the older cart begins anew after a deletion', async () => {
  const app = await openApp(pages.secondCart, { before: fill(['咪语 鲜肉猫条', 2, true]) })
  await app.see('合计：2 件')
  await app.tap('编辑')
  await app.tap('移入收藏')
  await app.see('收藏成功')
  // 移入收藏 leaves the line in the cart, so it can still be deleted; the emptied page then shows in
  // the same place.
  await app.tap('删除', 1)
  await app.see('粮仓还是空的')
  await app.at(pages.secondCart)
})
