/** How far its end may be when a scroll area is at its bottom, in px. */
const reach = 50

/**
 * Gives a scroll handler that tells each time the area comes within one screen of its end, so that more is there before
 * the reader is, and once more at the end itself.
 */
export function onBottom(reached: () => void) {
  let before = 0
  let height = 0
  return ({ scrollTop, clientHeight, scrollHeight }: Pick<Element, 'scrollTop' | 'clientHeight' | 'scrollHeight'>) => {
    const rest = scrollHeight - clientHeight - scrollTop
    const nearness = rest <= reach ? 2 : rest <= clientHeight ? 1 : 0
    // One leap from the old end to that of what has come since counts too.
    if (scrollHeight > height + reach) before = 0
    if (nearness > before) reached()
    before = nearness
    height = scrollHeight
  }
}
