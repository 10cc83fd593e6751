/*
 * Checks how articles are paired and how a choice in the vote changes, with small lists of numbers
 * and no app.
 */
import { expect, test } from 'vitest'
import { inPairs } from './rules'
import { choose } from './vote'

test('articles stand two to a page, an odd last one alone', () => {
  expect(inPairs([1, 2, 3, 4, 5])).toEqual([[1, 2], [3, 4], [5]])
})

test.each([
  ['a third choice takes the place of the first', [1, 2], 3, [2, 3]],
  ['a second tap takes a choice back', [1, 2], 1, [2]],
])('%s', (_, before, id, after) => {
  expect(choose(before, id)).toEqual(after)
})
