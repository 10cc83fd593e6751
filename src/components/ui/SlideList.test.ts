/*
 * Works the rows of two lists, goods and stores, by taps and drags. The goods list reports to one
 * spy under each event's name, so the order between events counts too. The store list is also
 * judged by the request it sends, the stored shop and the route.
 */
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { storage } from '@/common/storage'
import { openComponent, until } from '@tests/kit'
import GoodsSlideList from '@/components/GoodsSlideList.vue'
import StoreSlideList from '@/components/StoreSlideList.vue'

test('collected goods show their price in cans or yuan and report taps, swipes and deletions', async () => {
  const list = [
    { id: 1, goodsId: 11, name: '猫粮', tasteName: '三文鱼味', des: '2kg', goodsType: 3, createBy: 2, price: '12.50' },
    { id: 2, goodsId: 12, des: '90分钟', goodsType: 2, price: '12.50' },
  ]
  const heard = vi.fn()
  const app = await openComponent(() =>
    h(GoodsSlideList, {
      list,
      onClick: (...values) => heard('click', ...values),
      onChange: (...values) => heard('change', ...values),
      onIsXMove: (...values) => heard('isXMove', ...values),
    }),
  )
  // Both prices are 12.50: `goodsType` 3 reads as a bare 12, `goodsType` 2 as ¥12.50.
  await app.see(/猫粮 三文鱼味 规格：2kg 12 .*规格：90分钟 ¥12\.50/)
  await app.tap(/猫粮/)
  expect(heard.mock.calls).toEqual([['click', list[0]]])

  heard.mockClear()
  await app.drag(await app.find(/90分钟/), -60, 5)
  // Each row has its own 删除; index 1 takes the second row's.
  await app.tap('删除', 1)
  expect(heard.mock.calls).toEqual([
    ['isXMove', true],
    ['isXMove', true],
    ['isXMove', false],
    ['change', list[1], { title: '删除' }, 1],
  ])
})

test('a collected store leaves the collection, or opens as the chosen store', async () => {
  const shops = [
    { id: 7, name: '萌爪', picture: '', openTitle: '全天', address: { detailed: '静安区' }, distance: 2.5 },
    { id: 8, name: '喵屋', picture: '', openTitle: '全天', address: { detailed: '徐汇区' }, distance: 0.2 },
  ]
  const onDelShopIndex = vi.fn()
  const app = await openComponent(() => h(StoreSlideList, { shops, onDelShopIndex }))
  // 2.5 is rounded up to 3km.
  await app.see('离我3km')
  await app.drag(await app.find(/喵屋/), -60, 0)
  await app.tap('删除', 1)
  // The handler hears the place in the list, 1, while the request names the store by its id, 8.
  expect(onDelShopIndex).toHaveBeenCalledWith(1)
  await until(() => expect(app.sent('/appStore/editStoreCollection')).toEqual([{ id: 8, type: 1 }]))

  await app.tap(/萌爪/)
  expect(storage.get('shopID')).toBe(7)
  expect(app.route).toBe('/pages/dropService/store_detail/store_detail?id=7')
})
