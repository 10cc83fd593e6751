import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { debounce, throttle } from './rateLimit'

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
  debounce((name) => calls.push(name), 'second', 300)
  vi.advanceTimersByTime(299)
  expect(calls).toEqual([])
  vi.advanceTimersByTime(1000)
  expect(calls).toEqual(['second'])
})

test('the first throttled call of the whole app runs, and the next one after it', () => {
  const calls: number[] = []
  const call = (value: number) => throttle((each) => calls.push(each), value)
  call(1)
  call(2)
  vi.advanceTimersByTime(500)
  expect(calls).toEqual([1])
  call(3)
  vi.advanceTimersByTime(500)
  expect(calls).toEqual([1, 3])
})
