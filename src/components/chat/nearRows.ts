import { type Ref, shallowRef, watch } from 'vue'
import type { ChatRow } from './rows'

/** How far beyond the screen rows are drawn, in px. */
const reach = 1500

/**
 * The rows near the screen: a long conversation is as light as a short one. Each row is drawn when it arrives, and leaves
 * room of its very height when the reader goes away from it, so that nothing moves. `area` scrolls from its end; `place`
 * holds the drawn rows, an element each.
 */
export function useNearRows(
  rows: Readonly<Ref<ChatRow[]>>,
  area: Readonly<Ref<HTMLElement | null>>,
  place: Readonly<Ref<HTMLElement | null>>,
) {
  const heights = new WeakMap<ChatRow, number>()
  /** The drawn rows, and the room of those before and after them in px. */
  const near = shallowRef({ rows: [] as ChatRow[], before: 0, after: 0 })
  let seen = 0

  /** From the first to the last row that is near, or hasn't been drawn yet. */
  function choose() {
    const nearest = -seen - reach
    const farthest = -seen + (area.value?.clientHeight ?? 0) + reach
    const all = rows.value
    let [first, last, before, after, end] = [all.length, -1, 0, 0, 0]
    for (let index = all.length - 1; index >= 0; index--) {
      const height = heights.get(all[index]) ?? 0
      if (!height || (end + height > nearest && end < farthest)) {
        first = index
        if (last < 0) [last, after] = [index, end]
        before = 0
      } else before += height
      end += height
    }
    near.value = { rows: all.slice(first, last + 1), before, after }
  }
  watch(rows, choose, { immediate: true })

  /** The area has been scrolled. */
  function follow() {
    // The last one is told when the page is gone already.
    if (!area.value) return
    const { scrollTop } = area.value
    if (Math.abs(scrollTop - seen) < reach / 2) return
    seen = scrollTop
    near.value.rows.forEach((row, index) =>
      heights.set(row, place.value!.children[index].getBoundingClientRect().height),
    )
    choose()
  }

  return { near, follow }
}
