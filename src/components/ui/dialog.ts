import { onActivated, onBeforeUnmount, onDeactivated, onMounted, type Ref, watch } from 'vue'
import { holdFocus } from '@/platform/focus'
import { usePage } from '@/platform/navigation/page'

/**
 * An open panel holds the keyboard, and gives it back to where it was when it closes. Escape dismisses it, and so does the
 * back key, the panel that was opened last first; `dismiss` tells whether it has done so.
 */
export function useDialog(panel: Ref<HTMLElement | null>, shown: Ref<boolean>, dismiss: () => boolean) {
  const { backPress } = usePage().handlers
  let release = () => {}

  function turn(opened: boolean) {
    release()
    release = () => {}
    if (opened) backPress.add(dismiss)
    else backPress.delete(dismiss)
    if (opened && panel.value) release = holdFocus(panel.value, dismiss)
  }

  watch(shown, turn, { flush: 'post' })
  // Some come with what they show, open from the start.
  onMounted(() => shown.value && turn(true))
  onBeforeUnmount(() => turn(false))
  // Out of sight while a guest stands before the page, it takes no key.
  onDeactivated(() => turn(false))
  onActivated(() => shown.value && turn(true))
}
