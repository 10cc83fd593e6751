import { expect, test } from 'vitest'
import { allPages } from './allPages'
import { answered } from './reply'

test('a list that comes whole each time, without a count of pages, has its rows once', async () => {
  const rows = [{ id: 1 }, { id: 2 }]
  const { outcome } = allPages((page) => answered({ rows: page < 5 ? rows : [] }))
  expect(await outcome).toEqual({ end: 'done', data: rows })
})
