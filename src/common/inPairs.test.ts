/*
 * Pins the pairing with five rows, which leave one over.
 */
import { expect, test } from 'vitest'
import { inPairs } from './inPairs'

test('rows stand two by two, an odd last one alone', () => {
  expect(inPairs([1, 2, 3, 4, 5])).toEqual([[1, 2], [3, 4], [5]])
})
