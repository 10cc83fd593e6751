import { type Ref, watch } from 'vue'
import { events } from '@/common/events'
import { onLoad, onUnload } from '@/platform/navigation'
import type { Liked } from '@/api/content'

/** Tells the list that opened the page, with its row, when the favourite has changed since the item was loaded last. */
export function useCollectionChange(item: Ref<Liked | undefined>) {
  let row: string | undefined
  let before = false
  const isCollected = () => Boolean(item.value?.checkCollection)

  onLoad(({ index }) => (row = index))
  watch(item, () => (before = isCollected()))
  onUnload(() => {
    if (row && isCollected() !== before) events.emit('CollectionChange', row)
  })
}
