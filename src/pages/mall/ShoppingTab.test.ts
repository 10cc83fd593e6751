/*
 * Drives the mall tab, and the food-stamp store opened from it, through the whole app. Most tests
 * tap a choice and then compare the latest request for goods, or hold an answer back to see that
 * it can't replace a newer one. The others follow the welcome for newcomers, the tour and what a
 * guest may do, partly by what is left in storage.
 */
import { expect, test } from 'vitest'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { openApp, type TestApp, until } from '@tests/kit'

/**
 * A `stored` in `setting` replaces the whole object rather than adding to it, so it has to repeat
 * `shopBoot` if the tour is to stay away.
 */
const openMall = (setting: Parameters<typeof openApp>[1] = {}) =>
  openApp(pages.shoppingTab, { stored: { shopBoot: true }, ...setting })

const asked = (app: TestApp) => app.sent('/goods/getNormalGoods').at(-1)

test('each choice asks for what is chosen by then', async () => {
  const app = await openMall({ clock: '2026-12-24 10:00' })
  // The steps build on one another and can't be reordered. 价格 first asks for 4, and tapping it
  // again turns between 5 and 4; 综合 drops the brand; a kind sets the sort back to 1.
  const steps: [name: string, expected: object][] = [
    ['品牌精选1', { state: 1, type: 0, brandIds: '咪语' }],
    ['价格', { state: 4, brandIds: '咪语' }],
    ['价格升序', { state: 5, brandIds: '咪语' }],
    ['价格降序', { state: 4, brandIds: '咪语' }],
    ['综合', { state: 1, brandIds: '' }],
    ['销量', { state: 2 }],
    ['猫粮', { state: 1, type: 2 }],
  ]
  for (const [name, expected] of steps) {
    await app.tap(name)
    await until(() => expect(asked(app)).toMatchObject({ ...expected, pageNo: 1 }))
  }

  await app.tap('新品')
  await app.type('搜索你想要的', '冻')
  await app.wait(300)
  await app.type('搜索你想要的', '冻干')
  // Typing again restarts the wait of 500 ms: 799 ms after the first word, but 499 after the
  // second, nothing has been asked yet.
  await app.wait(499)
  expect(asked(app)).toMatchObject({ condition: '', type: 2 })
  await app.wait(1)
  // The search leaves the kind, from 2 to 0, but keeps the sort 3 that 新品 had set.
  await until(() => expect(asked(app)).toMatchObject({ condition: '冻干', type: 0, state: 3 }))
  await app.see('冻干双拼犬粮')

  // A kind that is tapped before the search begins takes the words along.
  await app.type('搜索你想要的', '猫')
  await app.tap('猫零食')
  await app.wait(500)
  // The search that was still waiting must not set the kind back to 0 once its 500 ms are over.
  expect(asked(app)).toMatchObject({ condition: '猫', type: 4, state: 1 })
})

test('goods of an earlier choice that come late are dropped', async () => {
  const app = await openMall()
  // The mall has to be on screen before the answer is queued, or its opening request might take
  // the late goods.
  await app.see('已兑换')
  const late = { id: 1, name: '迟到的商品', goodsImage: '', price: 1, catOrDog: 1, sellNum: 1, isNew: 0 }
  app.service.answer('/goods/getNormalGoods', { data: [late], page: { totalPage: 1 } })
  // The request of 驱虫 gets the held answer; that of 销量 overtakes it, and the release then brings
  // goods for a sort no longer chosen.
  const release = app.service.hold('/goods/getNormalGoods')
  await app.tap('驱虫')
  await app.tap('销量')
  await app.see('驱虫滴剂')
  release()
  await app.tap('新品')
  await app.see('驱虫滴剂')
  await app.gone('迟到的商品')
})

test('the goods go on where nobody tells how many pages there are', async () => {
  const page = (...names: string[]) => ({
    data: names.map((name, id) => ({ id: `${name}${id}`, name, price: 1 })),
    page: { totalPage: 0 },
  })
  const app = await openMall({
    before({ answer }) {
      // Ten goods fill a page, as `getNormalGoods` asks for 10 at a time, so more may follow even
      // though `totalPage` is 0.
      answer('/goods/getNormalGoods', page(...Array<string>(10).fill('第一页')))
      answer('/goods/getNormalGoods', page('第二页'))
    },
  })
  await app.see('第一页')
  app.scroll('end')
  await app.see('第二页')
})

test('a newcomer is welcomed until the service knows the answer', async () => {
  const app = await openMall({ stored: { shopBoot: true, newUser: true } })
  // With the refusal the welcome closes, but `newUser` stays true, so it greets again when the
  // person comes back to the mall.
  app.service.refuse('/user/updateUserStatus')
  await app.tap('关闭')
  await app.gone('新人粮票到账啦')
  expect(storage.get('newUser')).toBe(true)

  app.open(pages.stampRules)
  await app.see('怎样得到粮票')
  app.back()
  await app.tap('去换购')
  await app.at(pages.stampStore)
  expect(storage.get('newUser')).toBe(false)
})

test('a guest looks around in the food-stamp store; the back key closes its list of kinds first', async () => {
  const app = await openMall({ as: 'guest' })
  app.open(pages.stampStore)
  await app.see('登录后查看')
  await app.tap('全部')
  await app.find('洗护')
  // The first back only closes the list and leaves the route alone; the second leaves the store.
  app.back()
  await app.at(pages.stampStore)
  app.back()
  await app.at(pages.shoppingTab)
})

test('a guest signs in for the benefits; a link with a bare % opens the mall all the same', async () => {
  // A lone % is no valid escape, and `decodeURIComponent` throws on it; the scene has to be kept
  // as it came. Nothing is stored beforehand, so the tour shows and can be skipped.
  const app = await openApp('/pages/shopping/shopping?scene=50%', { as: 'guest' })
  await app.tap('跳过')
  expect([storage.get('shopBoot'), storage.get('sceneId')]).toEqual([true, '50%'])
  await app.tap(/会员中心/)
  await app.at(pages.signIn)
})
