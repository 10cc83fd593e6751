/*
 * Follows an order of two parcels: the way of each is opened from its goods, then the map with its
 * sheet, and last the page is found again behind it.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { ordersOf } from '@service/subjects/orders'
import { openApp, until } from '@tests/kit'

test('each parcel shows its own way, whichever answer comes last; the sheet on its map goes up or down', async () => {
  const app = await openApp(pages.bookingNotice)
  const { world } = app.service
  const order = found(ordersOf(world, world.people[0]).find(({ parcels }) => parcels.length === 2))
  const [one, other] = order.lines
  app.open(pages.parcels({ id: order.id }))

  const release = app.service.hold('/wuliu/getLogistics')
  // The planted text belongs to the first parcel and is released after the second has been shown,
  // so it must not replace that one.
  const late = { data: [{}, { message: '第一个包裹' }], areaApi: '' }
  app.service.answer('/wuliu/getLogistics', late)
  await app.tap(new RegExp(one.name))
  await app.tap('关闭')
  await app.tap(new RegExp(found(other).name))
  await app.see('商家已发货')
  release()
  await app.tap('在地图上查看')
  await app.gone('第一个包裹')
  await app.see(found(order.parcels[1]).number)

  const handle = await app.find('拖动查看物流')
  const top = () => handle.getBoundingClientRect().top
  // `rest` is the handle's distance from the top of the window. A pull of 199 falls back to 500,
  // one of 200 goes up to 80, and 900 down stops at 500.
  for (const { distance, rest } of [
    { distance: -199, rest: 500 },
    { distance: -200, rest: 80 },
    { distance: 900, rest: 500 },
  ]) {
    await app.drag(handle, 0, distance)
    await until(() => expect(top()).toBe(rest))
  }
  app.back()
  await app.see('共1件商品')
})
