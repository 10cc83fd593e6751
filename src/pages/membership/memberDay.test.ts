import { test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'

test('no period shows the goods of another one', async () => {
  const app = await openApp(pages.memberDay)
  await app.see('已买走')
  app.service.refuse('/goods/getWenShop')
  await app.tap('下期预告')
  await app.see('没有加载出来')
  await app.gone('已买走')
})
