import { onBeforeUnmount, onMounted, type Ref, watch } from 'vue'
import { usePage } from '@/platform/navigation/page'

/**
 * An open panel takes the keyboard in, and gives it back to where it was when it closes.
 * The back key dismisses the panel that was opened last; `dismiss` tells whether it has done so.
 */
export function useDialog(panel: Ref<HTMLElement | null>, shown: Ref<boolean>, dismiss: () => boolean) {
  const { backPress } = usePage().handlers
  let before: Element | null

  function turn(opened: boolean) {
    const holdsFocus = panel.value?.contains(document.activeElement)
    if (opened) backPress.add(dismiss)
    else backPress.delete(dismiss)
    if (opened && !holdsFocus) {
      before = document.activeElement
      panel.value?.focus({ preventScroll: true })
    } else if (!opened && holdsFocus && before instanceof HTMLElement) {
      before.focus({ preventScroll: true })
    }
  }

  watch(shown, turn, { flush: 'post' })
  // Some come with what they show, open from the start.
  onMounted(() => shown.value && turn(true))
  onBeforeUnmount(() => backPress.delete(dismiss))
}
