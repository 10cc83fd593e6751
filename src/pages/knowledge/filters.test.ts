/*
 * Taps sub-classes in a row, each tap starting from the last result. With 2 and 6 chosen, 3
 * replaces the size 2 and leaves the use 6.
 */
import { expect, test } from 'vitest'
import { chooseSubClass } from './filters'

const dogs = 0
const cats = 1

test.each([
  ['a size, a use, another size, and both taken back', dogs, [2, 6, 3, 6, 3], [[2], [2, 6], [3, 6], [3], []]],
  ['a use before its size', dogs, [7, 1, 6], [[7], [1, 7], [1, 6]]],
  ['cats are one thing only', cats, [1, 2, 2], [[1], [2], []]],
])('%s', (_, atlasClass, taps, expected) => {
  let chosen: number[] = []
  expect(taps.map((id) => (chosen = chooseSubClass(atlasClass, chosen, id)))).toEqual(expected)
})
