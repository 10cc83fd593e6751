import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as dates from './dates'

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2022, 0, 5, 8, 3, 7), toFake: ['Date'] })
})
afterEach(() => {
  vi.useRealTimers()
})

test.each([
  ['startTime', '2022-01-05 23:59:59', '2022-1-5'],
  ['endTime', '2022-1-5', '2022-01-05'],
  ['lastSecondYear', '2024-02-29', '2022-2-29'],
  ['monthTime', '2022-01-05 08:03:07', '1月5日 08:03:07'],
  ['dotDate', '2023-06-30 23:59:59', '2023.6.30'],
  ['backTime', '2022-01-05 08:03:07', { year: 2022, mouth: 1, day: 5, hours: 8, min: 3, sec: 7 }],
] as const)('%s of %s', (name, date, expected) => {
  expect(dates[name](date)).toEqual(expected)
})

const nothing = { day: '00', hou: '00', min: '00', sec: '00' }

test.each([
  ['2022-01-06 10:06:11', { day: 1, hou: '02', min: '03', sec: '04' }],
  ['2022-01-17 20:13:17', { day: 12, hou: 12, min: 10, sec: 10 }],
  ['2022-01-05 08:03:06', nothing],
])('the time left until %s', (date, left) => {
  expect(dates.countdown(date)).toEqual(left)
})
