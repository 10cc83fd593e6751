/*
 * Searches for one word and follows which request each tap on a tab or an order causes, then the
 * marked hit and the page it opens.
 */
import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp, until } from '@tests/kit'

test('each tab asks for its own kind, anew at every tap, sorted as chosen', async () => {
  const app = await openApp(pages.salonSearch)
  await app.type('输入搜索的内容', '狗')
  ;((await app.find('输入搜索的内容')) as HTMLInputElement).form!.requestSubmit()
  await app.see(/人撒狗粮/)
  await app.tap('种草')
  await app.tap('热度')
  await app.tap('种草')
  await app.tap('宠物研究')
  await app.tap('研究方向')
  await app.see('狗为什么要歪头听你说话')
  const condition = '狗'
  // The submitted form isn't among the five, as its hits come by another path. The second tap on
  // 种草 also returns from order 2 to 1.
  await until(() =>
    expect(app.sent('/appCircle/getAppCircleList')).toMatchObject([
      { type: 3, sort: 1, sonMenu: 1, condition },
      { type: 3, sort: 2, sonMenu: 1, condition },
      { type: 3, sort: 1, sonMenu: 1, condition },
      { type: 4, sort: 1, sonMenu: 1, condition },
      { type: 4, sort: 1, sonMenu: 2, condition },
    ]),
  )
  await until(() => expect(app.screen.querySelector('mark')!.textContent).toBe('狗'))
  await app.tap(/^狗为什么要歪头/)
  expect(app.route).toMatch('/pages/salon/StudyMain/StudyMain?mainId=')
})
