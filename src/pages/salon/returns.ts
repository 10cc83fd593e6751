import type { Ref } from 'vue'
import { askCartLines } from '@/common/badges'
import { eventBus, events } from '@/common/events'
import { storage } from '@/common/storage'
import { dropDeleted } from '@/components/community/deleted'
import { showPublishedPost } from '@/components/community/published'
import { onShow } from '@/platform/navigation'
import { type Columns, columns } from './columns'

/**
 * Brings the salon up to date with what happened on the pages above it: items deleted, posts published, likes and
 * comments given.
 */
export function useReturns(lists: Columns, current: Ref<number>, toTop: (column: number) => void) {
  async function showPublished() {
    if (!storage.get('backPostId')) return
    current.value = columns.show
    if (!lists.showsNewest()) await showPublishedPost(lists.show.rows)
    else if (await lists.show.reload()) storage.remove('backPostId')
    toTop(columns.show)
  }

  onShow(() => {
    // The column in view comes first: a mere position, left from an earlier run, is meant for it.
    const inView = lists.itemLists[current.value]?.rows.value ?? []
    dropDeleted('deletCircle', inView)
    for (const { rows } of Object.values(lists.itemLists)) dropDeleted('deletCircle', rows.value)
    showPublished()
    dropDeleted('deletShare', lists.show.rows.value)
    askCartLines()
  })

  eventBus.on('salontype', (column) => {
    if (column in Object.values(columns)) current.value = column
  })

  events.on('refresh', async (column) => {
    await lists.showNewItem(column)
    toTop(column)
  })

  /** The position told may be that of another list; the id is the item's own. */
  events.on('checkGive', (isGive, giveTotal, _, comments, id) => {
    const row = lists.itemLists[current.value]?.rows.value.find((each) => String(each.id) === String(id))
    if (!row) return
    row.replyTotal = comments
    if (current.value === columns.seeding) Object.assign(row, { isGive, giveTotal })
  })
}
