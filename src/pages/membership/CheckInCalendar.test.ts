/*
 * Mounts the calendar alone against the test service and turns it back through the months. One
 * test checks which days can be tapped, the other that heading and days change together while
 * answers are held back or lost. The clock given to each test decides which month comes first and
 * which days are still ahead.
 */
import { expect, test, vi } from 'vitest'
import { openComponent, until } from '@tests/kit'
import CheckInCalendar from './CheckInCalendar.vue'

const path = '/appUser/getUserSingInByMonth'

async function openCalendar(clock: string) {
  const onChoose = vi.fn()
  return { app: await openComponent(CheckInCalendar, { checked: [1], onChoose }, { clock }), onChoose }
}

test('a missed day of this month can be chosen, one of an earlier month only looked at', async () => {
  const { app, onChoose } = await openCalendar('2024-01-15 12:00:00')
  expect((await app.find('1日已签到')).matches(':disabled')).toBe(true)
  // The clock stands on the 15th, so the 16th is still to come.
  expect((await app.find('16日')).matches(':disabled')).toBe(true)
  await app.tap('10日')
  expect(onChoose).toHaveBeenLastCalledWith(10)

  app.service.answer(path, { date: [{ day: 3 }] })
  await app.tap('上个月')
  await app.see('2023-12')
  await app.find('3日已签到')
  // January turns back into December of the year before. A single request shows that the first
  // month was drawn from `checked` alone.
  expect(app.sent(path)).toEqual([{ history: '2023.12' }])
  expect((await app.find('10日')).matches(':disabled')).toBe(true)
})

test('heading and days turn together; a month that is lost, or no longer wanted, is never shown', async () => {
  const { app } = await openCalendar('2024-03-15 12:00:00')
  // February stays unanswered until `release`, so the heading has to wait at March.
  const release = app.service.hold(path)
  app.service.answer(path, { date: [{ day: 7 }] })
  await app.tap('上个月')
  await until(() => expect(app.sent(path)).toHaveLength(1))
  await app.see('2024-3')
  // Whoever taps by then means a day of the other month.
  expect(app.screen.querySelector('[aria-label="10日"]')!.closest('[inert]')).not.toBeNull()
  app.service.drop(path)
  await app.tap('上个月')
  await app.see('没有加载出来')
  release()
  await app.wait(10)
  // February's answer is out by now, but the person has turned on since, so March stays.
  await app.see('2024-3')
  await app.find('1日已签到')
  await app.find('31日')

  // Turned back from there, it is the month before.
  await app.tap('上个月')
  await app.see('2024-2')
  expect(app.sent(path)).toEqual(['2024.2', '2024.1', '2024.2'].map((history) => ({ history })))
})
