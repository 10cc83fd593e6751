/*
 * Checks `petAge` under a stopped clock, for births past, still to come and unreadable.
 */
import { expect, test, vi } from 'vitest'
import { petAge } from './pets'

// 2024-12-28 is 728 days back, rounded up: 363 beyond one year, hence twelve months.
test.each([
  ['2025-11-20', '1岁1个月'],
  ['2024-12-28', '1岁12个月'],
  ['2026-12-05 08:00:00', '0个月'],
  ['2026-11-25', '1个月'],
  ['2027-01-10', ''],
  ['', ''],
  [null, ''],
  ['不记得了', ''],
])('a pet born at %o is %o old', (birthTime, age) => {
  vi.useFakeTimers({ now: new Date('2026-12-25 10:00') })
  try {
    expect(petAge(birthTime)).toBe(age)
  } finally {
    vi.useRealTimers()
  }
})
