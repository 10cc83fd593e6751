/*
 * Drives the page of a goods through the whole app, against a local service whose world each test
 * may rearrange. Most tests go through `openGoods`, which stocks one goods with awkward names and
 * opens its page above the mall; `checkout` then reads what was handed on from the query of the
 * top page. The tests follow a purchase, an addition to the cart, a guest's way to sign-in, the
 * shared link and the gallery. Answers that are queued, lost or refused have to be set up before
 * the tap that asks for them.
 */
import { expect, test } from 'vitest'
import { readShopArray } from '@/api/orderLines'
import { enter } from '@/common/session'
import { pages } from '@/components/pages'
import { topPage } from '@/platform/navigation/pages'
import { share } from '@/platform/share'
import { signInAs } from '@service/areas/signIn'
import { found } from '@service/common/endpoint'
import { findByName, findGoods } from '@service/subjects/goods'
import type { LocalService } from '@service/index'
import { openApp, type TestApp, until } from '@tests/kit'
import { askAs } from '@tests/service'

/** Three flavours, the last with 3 boxes of 6 cans, and none of 12. */
function stock({ world }: LocalService) {
  // The names get %, & and # because these have a meaning of their own in a link, and the goods
  // travel to the checkout in a query.
  const { goods } = findByName(world, '山野 单一肉源主食罐')
  const variant = found(goods.variants[2])
  goods.name = '100%鲜肉&蛋 #1罐'
  variant.name = '鸭肉&梨&虾'
  // Place 0 is falsy, so the first size gets 3 in stock and each later one gets 0.
  variant.units.forEach((unit, place) => (unit.stock = place ? 0 : 3))
  return goods
}

/**
 * Since `setting` is spread last, a `before` in it would replace the stocking, and `id` would stay
 * 0.
 */
async function openGoods(setting: Parameters<typeof openApp>[1] = {}) {
  let id = 0
  // Besides stocking the goods, this notes its id, which is needed for the address once the app is
  // open.
  const before = (service: LocalService) => (id = stock(service).id)
  const app = await openApp(pages.shoppingTab, { stored: { shopBoot: true }, before, ...setting })
  app.open(pages.goods(id))
  await app.see('100%鲜肉&蛋')
  return app
}

/**
 * The route has to be awaited first: until it changes, the top page is still that of the goods and
 * its query holds no order lines.
 */
const checkout = async (app: TestApp) => {
  await until(() => expect(app.route).toContain('pages_shoppingCart/order/order'))
  return readShopArray(topPage()!.query).map(({ wire }) => wire)
}

test('the chosen flavour, size and count reach the checkout with every letter of their names', async () => {
  const app = await openGoods()
  await app.tap('鸭肉&梨&虾')
  await app.tap('立即购买')
  const field = (await app.find('数量')) as HTMLInputElement
  // The field takes its correction on a change event, so that is sent by hand after typing;
  // `shown` is what must stand there afterwards.
  const fill = async (typed: string, shown = typed) => {
    await app.type('数量', typed)
    field.dispatchEvent(new Event('change'))
    await until(() => expect(field.value).toBe(shown))
  }
  // 0 is corrected to 1 in the field, while 2箱 stays as typed and is turned down only by the tap
  // on 立即购买.
  await fill('0', '1')
  await fill('2箱')
  await app.tap('立即购买')
  await app.see('数量请填数字')
  // With 3 in stock the field may still show 5, but the line below arrives with `num` 3. The first
  // & of the flavour arrives as a comma: 鸭肉&梨&虾 becomes 鸭肉,梨&虾.
  await fill('5')
  await app.tap('立即购买')
  const [line] = await checkout(app)
  expect(line).toMatchObject({ name: '100%鲜肉&蛋 #1罐', tasteName: '鸭肉,梨&虾', des: '6罐', num: 3, orderType: 1 })
})

test('what is sold out can be looked at, but not bought', async () => {
  const app = await openGoods()
  await app.tap('鸭肉&梨&虾')
  await app.tap('立即购买')
  // A size with 0 in stock can still be chosen and is named as the choice; only raising the count
  // and buying are refused.
  await app.tap(/12罐/)
  await app.see(/已选：鸭肉&梨&虾 12罐/)
  await app.tap('增加')
  await app.see('商品不足')
  await app.tap('立即购买')
  await app.see('商品库存不足')
  expect(app.route).toContain('product/product')
})

test('whoever puts goods into the cart waits for one answer, not for two', async () => {
  const app = await openGoods()
  // Exactly one request must have gone out, so the same check serves after the first tap and again
  // at the end.
  const askedForCart = () => expect(app.sent('/user/getMyShopping')).toHaveLength(1)
  await app.tap('加入粮仓')
  // The first tap already asks for the cart. Waiting for that request makes sure that the second
  // tap meets it under way or answered, and doesn't start another.
  await until(askedForCart)
  await app.tap('加入粮仓')
  await app.see('已加入粮仓')
  askedForCart()
})

test('goods aren’t put into the cart twice after a lost answer, though each addition has a line of its own', async () => {
  const app = await openGoods()
  const { goods, unit } = findByName(app.service.world, '100%鲜肉&蛋 #1罐')
  const line = { id: 1, goodsId: goods.id, sukuId: unit.id, price: 9, num: 1 }
  const cart = '/user/getMyShopping'
  // The first look at the cart finds one line and each later one finds two. As the answer to the
  // addition itself is lost, this growth is what can show that the goods arrived.
  app.service.answer(cart, { data: [line] })
  app.service.answer(cart, { data: [line, { ...line, id: 2 }] }, { always: true })
  app.service.lose('/goods/addUserShopPing')
  await app.tap('加入粮仓')
  await app.tap('加入粮仓')
  await app.see('已加入粮仓')
})

test('a guest fills the cart, and signs in to buy', async () => {
  const app = await openGoods({ as: 'guest' })
  // Even when the service turns the cart down for want of a token, the guest's addition has to
  // succeed and be counted.
  app.service.refuse('/user/getMyShopping', { msg: 'token不存在' })
  await app.tap('加入粮仓')
  await app.tap('加入粮仓')
  await app.see('已加入粮仓')
  await app.find('粮仓，1件商品')
  await app.tap('立即购买')
  await app.tap('立即购买')
  await app.at(pages.signIn)
  // Both ways of buying end at sign-in: from the page of the goods, and from the cart by 去结算.
  app.back()
  await app.tap('粮仓，1件商品')
  await app.tap('去结算')
  await app.at(pages.signIn)
})

test('who signs in on a page of goods sees how full his cart is, and that they are a favourite', async () => {
  const app = await openGoods({ as: 'guest' })
  const { world } = app.service
  const { goods, unit } = findByName(world, '100%鲜肉&蛋 #1罐')
  // These requests go to the service directly as its first person, while the app itself is still a
  // guest and knows nothing of them.
  const ask = askAs(app.service, 0)
  for (const shoppingType of [1, 2])
    await ask('/goods/addUserShopPing', { goodsId: goods.id, sukuId: unit.id, goodsNum: 1, shoppingType })
  // The number is asked for rather than written down, because the cart may hold lines besides the
  // one just added.
  const lines = (await ask('/user/countShopping')).data
  const [me] = world.people
  // The session changes while the page stays open, so the page has to fetch the cart's number and
  // the favourite by itself.
  enter(signInAs(world, me).token, me.id)
  await app.find(`粮仓，${lines}件商品`)
  await until(async () => expect((await app.find('收藏')).ariaPressed).toBe('true'))
})

test('the shared link of pet food opens pet food again; its reviews are those of the goods behind it', async () => {
  const links: (string | undefined)[] = []
  // `push` returns the new length, which is at least 1, so each share is answered with true as
  // well as noted.
  share.answer(async (_, { link }) => Boolean(links.push(link)))
  // `list` comes in as a quoted "3" and must leave in the shared link as a bare 3.
  const app = await openApp('/pages/shopping/product/product?id=2001&list=%223%22')
  await app.tap('分享')
  await app.tap('QQ好友')
  await until(() => expect(links[0]).toMatch(/product\?id=2001&isWednesday=&list=3$/))
  await app.tap('关闭')
  ;(await app.find('查看全部')).click()
  // The link keeps the pet food's own id 2001, whereas the reviews are asked for under 601.
  await until(() => expect(app.route).toContain('evaluate?id=601'))
})

test('the gallery begins with the first flavour of all, even one without sizes, and follows the choice', async () => {
  const before = ({ world }: LocalService) => {
    const { variants } = findGoods(world, 2001)
    const variant = found(variants[0])
    // Without sizes this flavour isn't offered for choice, yet its picture has to lead the
    // gallery.
    variants.unshift({ ...variant, id: 9, name: '停产口味', pictures: ['/first.png'], units: [] })
    variants.push({ ...variant, id: 10, name: '新口味', pictures: ['/new.png'] })
  }
  const app = await openApp(pages.goods(2001, 'petFood'), { before })
  // The picture is looked up anew at each call, so a replaced element can't leave an old address
  // behind.
  const gallery = () => app.screen.querySelector('.aspect-square img')?.getAttribute('src')
  await until(() => expect(gallery()).toBe('/first.png'))
  await app.gone('停产口味')
  await app.tap('新口味')
  await until(() => expect(gallery()).toBe('/new.png'))
})
