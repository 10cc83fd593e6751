/*
 * Drives the tour page in the test app, from the first question to the salon tab. One test changes
 * answers and loses a request on the way; the other checks that a quick second tap doesn't spill
 * over into the next question.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { pages } from '@/components/pages'
import { secondTap } from '@/platform/secondTap'
import { openApp, until } from '@tests/kit'

test('the tour sends the last choices until they arrive, interests in the order of choosing', async () => {
  const app = await openApp(pages.tour)
  await app.tap('保密')
  await until(() => expect(document.activeElement?.textContent).toMatch(/^1\/2选择你在养/))
  await app.tap('狗狗')
  await app.tap('上一步')
  await app.tap('猫咪')
  await app.find('旅行')
  app.back()
  await app.tap('其他')
  // '旅行' goes on, off and on again, so it ends up behind '撸宠': the service gets '撸宠,旅行'.
  for (const interest of ['旅行', '撸宠', '旅行', '旅行']) await app.tap(interest)
  app.service.drop('/appUser/userSelected')
  await app.tap('开启Lunoria')

  await app.at(pages.salonTab)
  const choices = { gender: 2, type: 3, interests: '撸宠,旅行' }
  // The dropped request and its repetition have to carry the same choices.
  await until(() => expect(app.sent('/appUser/userSelected')).toEqual([choices, choices]))
})

test('a double tap answers only the question it was meant for', async () => {
  const app = await openApp(pages.tour)
  // However busy the machine is.
  secondTap.within = 100_000
  await userEvent.dblClick(await app.find('女生'))
  // Without the window the next tap counts at once. '其他' belongs to the second question, so
  // finding it shows that the second click was ignored.
  secondTap.within = 0
  await app.tap('其他')
})
