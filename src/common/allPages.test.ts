/*
 * Feeds short, repeated and uncounted pages to the list readers and checks where they stop.
 */
import { expect, test } from 'vitest'
import { allPages, allUncountedPages, firstRows } from './allPages'
import { pageOf } from './read'
import { answered } from './reply'

test('a list that comes whole each time, without a count of pages, has its rows once', async () => {
  const rows = [{ id: 1 }, { id: 2 }]
  // Page 2 equals the rows already gathered, so pagesFrom stops there; otherwise pages 1 to 4
  // would give 8 rows.
  const { outcome } = allPages((page) => answered({ rows: page < 5 ? rows : [] }))
  expect(await outcome).toEqual({ end: 'done', data: rows })
})

const rows = Array.from({ length: 8 }, (_, id) => ({ id }))
const threeOf = (page: number) => rows.slice(3 * (page - 1), 3 * page)

// The pages hold 3, 3, 2 and then no rows. For 5 wanted rows, ceil(5 / 3) = 2 pages are read, and
// their 6 rows aren't cut.
test.each([
  ['all rows of a list that counts no pages', allUncountedPages((page) => answered(threeOf(page))), 8],
  [
    'all rows where 0 pages are counted',
    allPages((page) => answered(pageOf()({ data: threeOf(page), page: { totalPage: 0 } }))),
    8,
  ],
  ['as many rows as are wanted', firstRows(5, (page) => answered({ rows: threeOf(page), pages: 3 })), 6],
])('%s come, however short the pages are', async (_, { outcome }, count) => {
  expect(await outcome).toEqual({ end: 'done', data: rows.slice(0, count) })
})
