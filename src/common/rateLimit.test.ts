/*
 * Checks debounce on fake timers, so no real time passes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { debounce } from './rateLimit'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

test('the last debounced call of the whole app wins, after its own wait', () => {
  const calls: string[] = []
  debounce(() => calls.push('first'))
  vi.advanceTimersByTime(200)
  debounce(() => calls.push('second'), 300)
  // Both calls would be due at 500 ms; at 499 nothing may have run.
  vi.advanceTimersByTime(299)
  expect(calls).toEqual([])
  vi.advanceTimersByTime(1000)
  expect(calls).toEqual(['second'])
})
