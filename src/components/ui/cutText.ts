import { ref, type ShallowRef, watch } from 'vue'

/** A text of which a few lines show until somebody opens it: whether that leaves anything out, and whether it is open. */
export function useCutText(element: Readonly<ShallowRef<HTMLElement | null>>, text: () => string | undefined) {
  const isCut = ref(false)
  const isOpen = ref(false)
  watch(
    [element, text],
    ([shown]) => {
      if (shown && !isOpen.value) isCut.value = shown.scrollHeight > shown.clientHeight + 1
    },
    { flush: 'post' },
  )
  return { isCut, isOpen }
}
