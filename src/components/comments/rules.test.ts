/*
 * Tables of examples for the pure functions that label the control for more replies, pick the next
 * page of them and head the sheet of actions.
 */
import { expect, test } from 'vitest'
import { expandLabel, menuTitle, nextReplyPage } from './rules'

test.each([
  [2, 2, ''],
  [1, 2, ''],
  [2, 7, '展开7条评论'],
  [4, 7, '展开7条评论'],
  [5, 7, '展开更多'],
  [7, 7, ''],
])('%i of %i replies shown: "%s"', (shown, replyTotal, label) => {
  // Only the length of the replies matters, so empty slots will do.
  expect(expandLabel({ replyTotal, replies: Array(shown) })).toBe(label)
})

test.each([
  ['the first replies that came with the comment', 2, 1],
  ['one page', 5, 2],
  ['one page and an own new reply', 6, 2],
  ['one page less a deleted reply', 4, 1],
])('after %s come the replies of the page that fills the gap', (_, shown, page) => {
  // With five to a page, 6 shown gives floor(6 / 5) + 1 = 2, and 4 shown asks for page 1 again.
  expect(nextReplyPage(shown)).toBe(page)
})

test.each([
  ['好可爱', '', '阿布 ：好可爱'],
  ['好可爱', 'cat.png', '阿布 ：好可爱[图片]'],
  ['', 'cat.png', '阿布 ：[图片]'],
])('the actions of "%s" with picture "%s" are headed "%s"', (text, picture, title) => {
  expect(menuTitle({ author: { name: '阿布' } as never, text, picture })).toBe(title)
})

test('over a video the actions of a comment are headed by whom they answer', () => {
  expect(menuTitle({ author: { name: '阿布' } as never, text: '好可爱', picture: '' }, true)).toBe('回复@阿布：好可爱')
})
