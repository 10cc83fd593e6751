/*
 * Checks `memberDayAt` around a Wednesday and across the new year.
 */
import { expect, test } from 'vitest'
import { memberDayAt } from './memberDay'

// On a Wednesday the remainder is 0 and counts as 7, so `next` is a week away while `turn` is the
// coming midnight.
test.each([
  ['Sunday', '2026/03/01 09:00', false, '2026/03/04', '2026/03/04'],
  ['the last moment of Tuesday', '2026/03/03 23:59:59', false, '2026/03/04', '2026/03/04'],
  ['Wednesday', '2026/03/04 00:00', true, '2026/03/11', '2026/03/05'],
  ['Thursday', '2026/03/05 00:00', false, '2026/03/11', '2026/03/11'],
  ['the end of a year', '2026/12/30 18:30', true, '2027/01/06', '2026/12/31'],
])('on %s', (_, now, isToday, next, turn) => {
  expect(memberDayAt(new Date(now))).toEqual({ isToday, next: new Date(next), turn: new Date(turn) })
})
