import { afterEach, beforeEach, vi } from 'vitest'

/** In each test of a file the clock begins at this moment and goes on: at one's desk, midnight may be near. */
export function beginAt(moment: string) {
  beforeEach(() => void vi.useFakeTimers({ now: new Date(moment), toFake: ['Date'], shouldAdvanceTime: true }))
  // Everything else goes by the real clock.
  afterEach(() => void vi.useRealTimers())
}
