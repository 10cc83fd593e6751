import { expect, test } from 'vitest'
import { pages } from '@/components/pages'
import { openApp } from '@tests/kit'
import { memberDayAt } from './memberDay'

test('no period shows the goods of another one', async () => {
  const app = await openApp(pages.memberDay)
  await app.see('已买走')
  app.service.refuse('/goods/getWenShop')
  await app.tap('下期预告')
  await app.see('没有加载出来')
  await app.gone('已买走')
})

test.each([
  ['Sunday', '2026/03/01 09:00', false, '2026/03/04', '2026/03/04'],
  ['the last moment of Tuesday', '2026/03/03 23:59:59', false, '2026/03/04', '2026/03/04'],
  ['Wednesday', '2026/03/04 00:00', true, '2026/03/11', '2026/03/05'],
  ['Thursday', '2026/03/05 00:00', false, '2026/03/11', '2026/03/11'],
  ['the end of a year', '2026/12/30 18:30', true, '2027/01/06', '2026/12/31'],
])('on %s', (_, now, isToday, next, turn) => {
  expect(memberDayAt(new Date(now))).toEqual({ isToday, next: new Date(next), turn: new Date(turn) })
})
