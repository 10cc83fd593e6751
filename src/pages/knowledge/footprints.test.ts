/*
 * Checks the age and the validity of dates at their edges. From 2020-5-3 to 2025-05-02 one day is
 * missing, so 5 becomes 4; the year 9999 is refused as still to come.
 */
import { expect, test } from 'vitest'
import { isPastDay, yearsAgo } from './footprints'

test.each([
  ['2020-5-3', '2025-05-02', '4年前'],
  ['2020-5-3', '2025-05-03', '5年前'],
  ['2025-1-1', '2025-12-31', '0年前'],
  ['200万年前', '2025-05-03', '200万年前'],
  ['很久以前', '2025-05-03', '很久以前'],
])('%s, seen on %s, is "%s"', (when, today, told) => {
  expect(yearsAgo(when, today)).toBe(told)
})

test.each([
  [2020, 2, 29, true],
  [2021, 2, 29, false],
  [2020, 13, 1, false],
  [9999, 1, 1, false],
])('%i-%i-%i was a day: %s', (year, month, day, expected) => {
  expect(isPastDay(year, month, day)).toBe(expected)
})
