import { onMounted, onBeforeUnmount } from 'vue'
import { onBackPress } from '@/platform/navigation'

/**
 * Nobody loses what he wrote: while the page holds something unsaved, the back key runs the page's own way out, which
 * asks, and the browser asks before it reloads or closes the app.
 */
export function useLeaving(isEdited: () => boolean, leave: () => unknown) {
  onBackPress(() => {
    if (!isEdited()) return false
    leave()
    return true
  })
  const ask = (event: BeforeUnloadEvent) => isEdited() && event.preventDefault()
  onMounted(() => addEventListener('beforeunload', ask))
  onBeforeUnmount(() => removeEventListener('beforeunload', ask))
}
