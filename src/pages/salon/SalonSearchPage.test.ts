import { expect, test } from 'vitest'
import { openApp, until } from '@tests/kit'

test('each tab asks for its own kind, anew at every tap, sorted as chosen', async () => {
  const app = await openApp('/pages/salon/salon_search/salon_search')
  await app.type('输入搜索的内容', '狗')
  ;((await app.find('输入搜索的内容')) as HTMLInputElement).form!.requestSubmit()
  await app.see(/人撒狗粮/)
  const items = () =>
    app
      .sent('/appCircle/getAppCircleList')
      .map(({ type, sort, sonMenu, condition }: Record<string, unknown>) => [type, sort, sonMenu, condition])
  await app.tap('种草')
  await app.tap('热度')
  await app.tap('种草')
  await app.tap('宠物研究')
  await app.tap('研究方向')
  await app.see('狗为什么要歪头听你说话')
  expect(items()).toEqual([
    [3, 1, 1, '狗'],
    [3, 2, 1, '狗'],
    [3, 1, 1, '狗'],
    [4, 1, 1, '狗'],
    [4, 1, 2, '狗'],
  ])
  await until(() => expect(app.screen.querySelector('mark')!.textContent).toBe('狗'))
  await app.tap(/^狗为什么要歪头/)
  expect(app.route).toMatch('/pages/salon/StudyMain/StudyMain?mainId=')
})
