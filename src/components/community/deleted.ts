import { storage } from '@/common/storage'

type Key = 'deletShare' | 'deletCircle'

/** What was deleted while the app runs. A row may have moved since its page opened, so its id counts. */
const ids = { deletShare: new Set<string>(), deletCircle: new Set<string>() }

/** Called by the page of a piece of content; `row` is its place in the list that opened it, if that told one. */
export function tellDeleted(key: Key, row: string | undefined, id: number | string) {
  if (row) storage.set(key, row)
  ids[key].add(String(id))
}

/** Takes what was deleted out of a list that shows again. */
export function dropDeleted<Row extends { id: number | string }>(key: Key, rows: Row[]) {
  const position = storage.take(key)
  const isDeleted = (row: Row, index: number) =>
    ids[key].size ? ids[key].has(String(row.id)) : String(index) === position
  const left = rows.filter((row, index) => !isDeleted(row, index))
  if (left.length < rows.length) rows.splice(0, rows.length, ...left)
}
