import { type MaybeRefOrGetter, onMounted, toValue, watch, type WatchSource } from 'vue'
import { usePage } from '@/platform/navigation/page'

/** How much of the scroll area the bars above a place cover while they stay in view, in px. */
export function coverAbove(place: Element, area: Element) {
  const isAbove = (bar: Element) =>
    bar.parentElement!.contains(place) && bar.compareDocumentPosition(place) === Node.DOCUMENT_POSITION_FOLLOWING
  const bars = [...area.querySelectorAll<HTMLElement>('.sticky')].filter(isAbove)
  const ends = bars.map((bar) => parseFloat(getComputedStyle(bar).top) + bar.offsetHeight)
  return Math.max(parseFloat(getComputedStyle(area).scrollPaddingTop) || 0, ...ends)
}

/**
 * Whoever makes another choice sees the first row of it, however far he has read what stood there before. What lies above
 * the `list` stays as it is; without one the page begins anew. Every `ListState` does this for its own list.
 */
export function useListStart(
  choice: WatchSource | WatchSource[],
  list?: MaybeRefOrGetter<Element | null | undefined>,
  isThere = () => true,
) {
  const page = usePage()
  const placeOf = () => (list ? toValue(list) : page.scroller?.firstElementChild)
  const areaOf = (place = placeOf()) => place?.parentElement?.closest<HTMLElement>('.overflow-y-auto')

  /** Browsers keep in its place what was in view. Here that is what follows the rows, and moves with their number. */
  function letGo() {
    const area = areaOf()
    if (!area) return
    area.style.overflowAnchor = 'none'
    // A handler that gives `false` would cancel the touch.
    area.onpointerdown = () => {
      if (isThere()) area.style.overflowAnchor = ''
    }
  }

  function show() {
    const place = placeOf()
    const area = areaOf(place)
    if (!place || !area) return
    const top = place.getBoundingClientRect().top - area.getBoundingClientRect().top
    const start = area.scrollTop + top - coverAbove(place, area)
    if (area.scrollTop > start) area.scrollTop = start
  }

  // Somebody may have come to the foot before the first rows.
  onMounted(letGo)
  watch(choice, letGo)
  watch(choice, show, { flush: 'post' })
}
