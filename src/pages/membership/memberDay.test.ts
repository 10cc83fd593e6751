/*
 * Checks that the member day page keeps its periods apart, both when one fails to load and when
 * the day ends while the page is open.
 */
import { test } from 'vitest'
import { pages } from '@/components/pages'
import { found } from '@service/common/endpoint'
import { goodsOf } from '@service/subjects/goods'
import { memberDayGoods } from '@service/subjects/memberDay'
import { openApp } from '@tests/kit'

test('no period shows the goods of another one', async () => {
  const app = await openApp(pages.memberDay)
  await app.see('已买走')
  // Refused after the first period has loaded, so the failure hits the next one alone.
  app.service.refuse('/goods/getWenShop')
  await app.tap('下期预告')
  await app.see('没有加载出来')
  await app.gone('已买走')
})

test('when a member day ends, the page tells of the next one', async () => {
  const app = await openApp(pages.memberDay, { clock: '2026-12-23 23:59:50' })
  await app.see('距结束')
  const { name } = found(goodsOf(app.service.world).find(memberDayGoods.present))
  await app.see(name)
  // Eleven seconds lead to 00:00:01 on Thursday. The next Wednesday is 30 December, five full days
  // and some hours away.
  await app.wait(11_000)
  await app.see('距开始 05 天')
  await app.see('已买走')
  await app.gone(name)
  await app.tap('往期回顾')
  await app.see(name)
})
