/*
 * Joins four groups of which two neighbours share key 3: their rows run on as b, c, d, and the
 * first one's total 7 stays, not the later 1.
 */
import { expect, test } from 'vitest'
import { joinMonths } from './monthGroups'

test('a month that runs over two pages stands there once, with the total it began with', () => {
  const months = [
    { key: 4, total: 9, rows: ['a'] },
    { key: 3, total: 7, rows: ['b', 'c'] },
    { key: 3, total: 1, rows: ['d'] },
    { key: 2, total: 5, rows: ['e'] },
  ]
  expect(joinMonths(months)).toEqual([
    { key: 4, total: 9, rows: ['a'] },
    { key: 3, total: 7, rows: ['b', 'c', 'd'] },
    { key: 2, total: 5, rows: ['e'] },
  ])
})
