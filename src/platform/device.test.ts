/*
 * Gives systemInfo the same Mac user agent twice with different touch points: 5 make it iOS, with
 * 18.1 taken from the Version part, and 0 make it other.
 */
import { expect, test, vi } from 'vitest'
import { systemInfo } from './device'

test.each([
  ['an iPad', 5, { platform: 'ios', system: 'iOS 18.1' }],
  ['a Mac', 0, { platform: 'other' }],
])('%s is known, though both call themselves a Mac', (_, maxTouchPoints, system) => {
  const userAgent =
    'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.1 Safari/605.1.15'
  vi.stubGlobal('navigator', { userAgent, maxTouchPoints })
  expect(systemInfo()).toMatchObject(system)
  vi.unstubAllGlobals()
})
