import { type Ref, watch } from 'vue'

/** Takes the keyboard into a panel when it opens, and back to where it was when it closes. */
export function useDialogFocus(panel: Ref<HTMLElement | null>, shown: Ref<boolean>) {
  let before: Element | null
  watch(
    shown,
    (opened) => {
      const holdsFocus = panel.value?.contains(document.activeElement)
      if (opened && !holdsFocus) {
        before = document.activeElement
        panel.value?.focus({ preventScroll: true })
      } else if (!opened && holdsFocus && before instanceof HTMLElement) {
        before.focus({ preventScroll: true })
      }
    },
    { flush: 'post' },
  )
}
