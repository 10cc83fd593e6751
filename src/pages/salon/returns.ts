import { askCartLines } from '@/api/badges'
import type { Item } from '@/api/items'
import { whenStale } from '@/api/memory'
import { getPostRow } from '@/api/posts'
import { type PagedList, withoutRepeats } from '@/common/pagedList'
import { usePublished } from '@/components/community/usePublished'
import { salonColumn, salonColumns as columns } from '@/components/salonColumns'
import { onShow } from '@/platform/navigation'
import type { Columns } from './columns'

/** Brings the salon up to date with what the reader has published on the pages above it. */
export function useReturns(lists: Columns, toTop: (column: number) => void) {
  onShow(() => {
    askCartLines()
    // Whoever had nobody to read may have followed somebody on another phone.
    const { sort, show, followed } = lists
    if (sort.value !== 'followed' || !show.finished.value || show.rows.value.length) return
    followed.load()
    show.reload()
  })

  whenStale('follows', () => lists.sort.value === 'followed' && lists.show.refresh())

  usePublished(['post'], async ({ id }, isAwaited) => {
    if (isAwaited) salonColumn.value = columns.show
    if (lists.showsNewest()) {
      if (!(await lists.show.reload())) return false
    } else {
      const row = await getPostRow(id).outcome
      if (row.end !== 'done') return false
      lists.show.rows.value = withoutRepeats([row.data, ...lists.show.rows.value])
    }
    toTop(columns.show)
  })

  async function renew(list: PagedList<Item>, column: number) {
    if (!(await list.reload())) return false
    toTop(column)
  }

  // What the editor of the circles publishes brings its column to the front, wherever it was seen before.
  usePublished(['parkPost'], () => void (salonColumn.value = columns.show))
  usePublished(['seeding'], () => {
    salonColumn.value = columns.seeding
    return renew(lists.seeding, columns.seeding)
  })
  usePublished(['question'], () => renew(lists.help, columns.help))
}
