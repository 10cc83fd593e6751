/*
 * Checks where layOut puts a chosen cover, with items read from raw rows by readAnyItem.
 */
import { expect, test } from 'vitest'
import { readAnyItem } from '@/api/items'
import { layOut } from './itemCard'
import { stillOf } from './media'

const pictures = ['a', 'b', 'c'].map((url) => ({ type: 1, url }))
const video = [{ type: 2, url: 'v' }]

// A card shows at most three pictures, so a cover from outside pushes "c" out, while "b" only
// moves to the front.
test.each([
  ['first among the pictures', 3, 'cover', pictures, ['cover', 'a', 'b']],
  ['once, where it is one of them', 3, 'b', pictures, ['b', 'a', 'c']],
  ['in place of the first frame of a video', 1, 'cover', video, ['cover']],
  ['alone for an atlas entry', 4, 'cover', [...pictures, ...video], ['cover']],
])('a chosen cover stands on the card %s', (_, circleTypeId, coverPhoto, media, shown) => {
  const item = readAnyItem({ id: 1, circleTypeId, titleName: '标题', coverPhoto, pictures: media }, {})
  expect(layOut(item, false).shown.map(stillOf)).toEqual(shown)
})
