/*
 * Runs a countdown on a set clock, across the hiding and return of its page.
 */
import { expect, test, vi } from 'vitest'
import { openComponent } from '@/../tests/kit'
import CountDown from './CountDown.vue'

test('a countdown moves on the second, rests while its page is hidden, and ends once', async () => {
  const onEnd = vi.fn()
  const app = await openComponent(
    CountDown,
    { until: '2026-03-02 12:00:03', onEnd },
    { clock: '2026-03-01 11:59:59.800' },
  )
  // 1 day and 3.2 s are left, and a begun second counts as whole: 4.
  await app.see('1天00:00:04')
  await app.wait(200)
  await app.see('1天00:00:03')

  vi.setSystemTime('2026-03-02 12:00:01')
  // Every page of this small app shows a countdown of its own.
  app.open('/pages/share/Sprinkle/sprinkle')
  await app.wait(9000)
  expect(onEnd).toBeCalledTimes(1)
  app.back()
  await app.wait(5000)
  // The hidden countdown tells its end only after the return.
  expect(onEnd).toBeCalledTimes(2)
  await app.see('00:00:00')
})
