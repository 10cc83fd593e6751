/*
 * Checks how a family is cut into pieces of nine and how much of it a visitor sees, with made-up
 * families whose ids count up from 1.
 */
import { expect, test } from 'vitest'
import { shownToVisitor, treeRows } from './treeRules'

/**
 * Own pets belong to owner 7 and come first, as shownToVisitor cuts by the place of the first
 * friend's pet.
 */
const family = (own: number, friends: number) =>
  Array.from({ length: own + friends }, (_, place) => ({ id: place + 1, ownerId: place < own ? 7 : 8 }))

test.each([
  [1, [1]],
  [9, [9]],
  [10, [1, 9]],
  [40, [4, 9, 9, 9, 9]],
])('a family of %i grows in pieces of %j, from above', (size, pieces) => {
  const rows = treeRows(family(size, 0))
  expect(rows.map((row) => row.length)).toEqual(pieces)
  // The elder has id 1 and must start the last row, the lowest piece.
  expect(rows.at(-1)?.[0]?.id).toBe(1)
})

// Own pets, the seats of the level and one more: at level 1, 3 + 3 + 1 = 7. With 7 own pets and
// one friend, the cut lies beyond the end and all 8 are shown.
test.each([
  ['no member, level 1', { own: 3, friends: 10, level: 1, isMember: false }, 7],
  ['no member, level 3', { own: 3, friends: 10, level: 3, isMember: false }, 8],
  ['no member, level 4, one friend', { own: 7, friends: 1, level: 4, isMember: false }, 8],
  ['no member, level 6', { own: 1, friends: 20, level: 6, isMember: false }, 12],
  ['a level that nobody has', { own: 1, friends: 20, level: NaN, isMember: false }, 5],
  ['only own pets', { own: 30, friends: 0, level: 1, isMember: false }, 30],
  ['a member', { own: 3, friends: 40, level: 1, isMember: true }, 43],
])('what a visitor sees: %s', (_, { own, friends, level, isMember }, shown) => {
  expect(shownToVisitor(family(own, friends), { ownerId: 7, isMember, level })).toHaveLength(shown)
})
