import { onMounted, onBeforeUnmount } from 'vue'
import { confirm } from '@/platform/dialogs'
import { back, onBackPress } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'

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

/** A form that isn't lost by a wrong tap. `content` gives all that counts as written. */
export function useUnsaved(content: () => unknown) {
  const page = usePage()
  const describe = () => JSON.stringify(content())
  let saved = describe()
  const isEdited = () => describe() !== saved

  async function leave() {
    const question = { content: '还没有提交，离开后填写的内容不会保留', confirmText: '离开', cancelText: '继续填写' }
    if (isEdited() && !(await confirm(question))) return
    // It may have been sent while he was thinking, and the page have gone on.
    if (topPage() === page) back()
  }
  useLeaving(isEdited, leave)

  return {
    leave,
    /** What stands there now needs no saving. */
    settle: () => void (saved = describe()),
  }
}
