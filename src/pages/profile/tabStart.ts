import { type ShallowRef, watch } from 'vue'
import { usePage } from '@/platform/navigation/page'

/**
 * Another tab begins with its first row, however far the one before was read. `tabs` names a row of tabs that stands in
 * the middle of a page: what lies above it stays as it is.
 */
export function useTabStart(tab: () => unknown, tabs?: Readonly<ShallowRef<HTMLElement | null>>) {
  const page = usePage()

  function start() {
    if (!tabs) return 0
    const area = page.scroller!
    const { top } = tabs.value!.parentElement!.getBoundingClientRect()
    return area.scrollTop + top - area.getBoundingClientRect().top - parseFloat(getComputedStyle(tabs.value!).top)
  }

  watch(tab, () => (page.scroller!.scrollTop = Math.min(page.scroller!.scrollTop, start())), { flush: 'post' })
}
