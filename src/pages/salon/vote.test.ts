/*
 * Checks choose alone: at most two choices stay, and the newest are kept.
 */
import { expect, test } from 'vitest'
import { choose } from './vote'

test.each([
  ['a third choice takes the place of the first', [1, 2], 3, [2, 3]],
  ['a second tap takes a choice back', [1, 2], 1, [2]],
])('%s', (_, before, id, after) => {
  expect(choose(before, id)).toEqual(after)
})
