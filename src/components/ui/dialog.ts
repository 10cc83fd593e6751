import { onBeforeUnmount, type Ref, watch } from 'vue'
import { usePage } from '@/platform/navigation/page'

/**
 * An open panel takes the keyboard in, and gives it back to where it was when it closes.
 * The back key dismisses the panel that was opened last; `dismiss` tells whether it has done so.
 */
export function useDialog(panel: Ref<HTMLElement | null>, shown: Ref<boolean>, dismiss: () => boolean) {
  const { backPress } = usePage().handlers
  let before: Element | null
  watch(
    shown,
    (opened) => {
      const holdsFocus = panel.value?.contains(document.activeElement)
      if (opened) backPress.add(dismiss)
      else backPress.delete(dismiss)
      if (opened && !holdsFocus) {
        before = document.activeElement
        panel.value?.focus({ preventScroll: true })
      } else if (!opened && holdsFocus && before instanceof HTMLElement) {
        before.focus({ preventScroll: true })
      }
    },
    { flush: 'post' },
  )
  onBeforeUnmount(() => backPress.delete(dismiss))
}
