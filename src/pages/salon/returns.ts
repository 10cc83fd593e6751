import type { Ref } from 'vue'
import { getPostRow } from '@/api/posts'
import { askCartLines } from '@/api/badges'
import { eventBus } from '@/common/events'
import { withoutRepeats } from '@/common/pagedList'
import { usePublished } from '@/components/community/usePublished'
import { onShow } from '@/platform/navigation'
import { type Columns, columns } from './columns'

/** Brings the salon up to date with what the reader has published on the pages above it. */
export function useReturns(lists: Columns, current: Ref<number>, toTop: (column: number) => void) {
  onShow(() => {
    askCartLines()
    // Whoever had nobody to read may have followed somebody meanwhile.
    const { sort, show, followed } = lists
    if (sort.value !== 'followed' || !show.finished.value || show.rows.value.length) return
    followed.load()
    show.reload()
  })

  usePublished(['post'], async ({ id }, isAwaited) => {
    if (isAwaited) current.value = columns.show
    if (lists.showsNewest()) {
      if (!(await lists.show.reload())) return false
    } else {
      const row = await getPostRow(id).outcome
      if (row.end !== 'done') return false
      lists.show.rows.value = withoutRepeats([row.data, ...lists.show.rows.value])
    }
    toTop(columns.show)
  })

  for (const [kind, column] of [
    ['seeding', columns.seeding],
    ['question', columns.help],
  ] as const)
    usePublished([kind], async (_, isAwaited) => {
      if (isAwaited) current.value = column
      if (!(await lists.itemLists[column].reload())) return false
      toTop(column)
    })

  eventBus.on('salontype', (column) => {
    if (column in Object.values(columns)) current.value = column
  })
}
