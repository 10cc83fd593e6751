import { onMounted, onBeforeUnmount } from 'vue'
import { onBackPress } from '@/platform/navigation'

/**
 * Nobody loses what he wrote: the back key takes the page's own way out, which asks, and the browser asks before it
 * reloads or closes the app.
 */
export function useLeaving(isEdited: () => boolean, leave: () => unknown) {
  onBackPress(() => {
    leave()
    return true
  })
  const ask = (event: BeforeUnloadEvent) => isEdited() && event.preventDefault()
  onMounted(() => addEventListener('beforeunload', ask))
  onBeforeUnmount(() => removeEventListener('beforeunload', ask))
}
