/*
 * Checks what of a payment comes back when an appointment is called off, and the sentences that
 * tell it.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { cancelRules, partBack } from './cancelling'
import type { OrderState } from './orderStates'

afterEach(() => void vi.useRealTimers())

test('cancelling counts whole hours before the visit', () => {
  expect(cancelRules('2026-12-21 9:30')).toEqual({
    line: '12月21日7点前取消，返还80%费用,12月21日1点前取消，退还全部预约费用',
    steps: [
      '12月21日7点-12月21日9点间取消，返还60%费用',
      '12月21日7点前取消，返还80%费用',
      '12月21日1点前取消，退还全部预约费用',
    ],
  })
})

// The whole hour counts at home: 9:30 becomes 9:00, so 1:00 is exactly eight hours before and
// still brings everything. In a store 9:30 stands, and 9:15 is the last moment.
test.each<[now: string, isAtHome: boolean, state: OrderState, part: number]>([
  ['1:00', true, 'accepted', 1],
  ['1:01', true, 'accepted', 0.8],
  ['7:00', true, 'accepted', 0.8],
  ['7:01', true, 'accepted', 0.6],
  ['12:00', true, 'accepted', 0.6],
  ['7:01', true, 'toReview', 0.6],
  ['12:00', true, 'toReview', 1],
  ['9:15', false, 'waiting', 1],
  ['9:16', false, 'waiting', 0.85],
  ['12:00', false, 'toReview', 0.85],
])('at %s, of an appointment at 9:30 (at home: %s, %s) there comes back %s', (now, isAtHome, state, part) => {
  vi.useFakeTimers({ now: new Date(`2026/12/21 ${now}`), toFake: ['Date'] })
  expect(partBack({ time: '2026-12-21 9:30', isAtHome, state })).toBe(part)
})

// Without the early return, comparing with NaN would fail at every step and give 0.85.
test('nobody is late for a time that the service tells in words', () => {
  expect(partBack({ time: '12月21日 9:30', isAtHome: false, state: 'waiting' })).toBe(1)
})
