import { storage } from '@/common/storage'

type Key = 'deletShare' | 'deletCircle'

/** What the flags stand for. A row may have moved since its page opened, so the id counts. */
const ids: Partial<Record<Key, string>> = {}

/** Tells the list that opened the content with this row that it was deleted. */
export function tellDeleted(key: Key, row: string | undefined, id: number | string) {
  if (!row) return
  storage.set(key, row)
  ids[key] = String(id)
}

/** Takes a deleted row out of the list that opened it; a list that knows nothing of it stays as it is. */
export function dropDeleted<Row extends { id: number | string }>(key: Key, rows: Row[]) {
  const position = storage.take(key)
  const id = ids[key]
  delete ids[key]
  if (position === undefined) return
  const row = rows.findIndex((each, index) => (id ? String(each.id) === id : String(index) === position))
  if (row >= 0) rows.splice(row, 1)
}
