/*
 * Checks a calendar of signed days: which days can be tapped to make them up, and how the days of
 * another month are asked for and shown. `openCalendar` sets today's date and marks day 1 as
 * signed.
 */
import { expect, test, vi } from 'vitest'
import { openComponent } from '@tests/kit'
import SignCalendar from './SignCalendar.vue'

const path = '/appUser/getUserSingInByMonth'

async function openCalendar(clock: string) {
  const buqian = vi.fn()
  const props = { signList: { dayList: [{ day: 1 }] }, onBuqian: buqian }
  return { app: await openComponent(SignCalendar, props, { clock }), buqian }
}

test('a missed day up to today can be made up, by the same number in earlier months', async () => {
  const { app, buqian } = await openCalendar('2024-01-15 12:00:00')
  expect((await app.find('1日已签到')).matches(':disabled')).toBe(true)
  await app.tap('10日')
  expect(buqian).toHaveBeenLastCalledWith(10)

  app.service.answer(path, { date: [{ day: 3 }] })
  await app.tap('上个月')
  await app.see('2023-12')
  await app.find('3日已签到')
  expect(app.sent(path)).toEqual([{ history: '2023.12' }])
  await app.tap('15日')
  expect(buqian).toHaveBeenLastCalledWith(15)
  // Today is the 15th, so in December too the days after it are closed, though they are past.
  expect((await app.find('16日')).matches(':disabled')).toBe(true)
})

test('the days of a month that is no longer shown are dropped', async () => {
  const { app } = await openCalendar('2024-03-15 12:00:00')
  // The answer for February is kept back until March is shown again; if it were taken then, day 7
  // would be marked instead of day 1.
  const release = app.service.hold(path)
  app.service.answer(path, { date: [{ day: 7 }] })
  await app.tap('上个月')
  await app.see('2024-2')
  await app.tap('下个月')
  release()
  await app.wait(10)
  await app.find('1日已签到')
  await app.find('31日')
})
