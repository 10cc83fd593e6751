/*
 * Checks the date formats against results that hold in whatever time zone the machine runs.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as dates from './dates'

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2022, 0, 5, 8, 3, 7), toFake: ['Date'] })
})
afterEach(() => {
  vi.useRealTimers()
})

// 23:59:59 in China is 15:59:59 UTC, yet the day stays 5. Weekday 3 is Wednesday.
test.each([
  ['plainDate', '2022-01-05 23:59:59', '2022-1-5'],
  ['fullDate', '2022-1-5', '2022-01-05'],
  ['dayAndTime', '2022-01-05 08:03:07', '1月5日 08:03:07'],
  ['dotDate', '2023-06-30 23:59:59', '2023.6.30'],
  ['dateFields', '2022-01-05 08:03:07', { year: 2022, month: 1, day: 5, hour: 8, minute: 3, second: 7, weekday: 3 }],
] as const)('%s of %s', (name, date, expected) => {
  expect(dates[name](date)).toEqual(expected)
})
