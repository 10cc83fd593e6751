/** The element's box on the phone's screen, in px. */
export function boxOf(element: Element) {
  const screen = document.querySelector('.phone')!.getBoundingClientRect()
  const { left, top, width, height } = element.getBoundingClientRect()
  return new DOMRect(left - screen.left, top - screen.top, width, height)
}

/** Whether the page shows it at all. An iPhone before iOS 17.4 only knows whether it takes up room. */
export const isShown = (element: Element) =>
  element.checkVisibility?.({ visibilityProperty: true }) ?? element.getClientRects().length > 0

/** Remembers how far the area and all in it are scrolled, which they forget outside of the document. Gives what brings it back. */
export function keepPlaces(area: Element) {
  const places = [area, ...area.querySelectorAll('*')].flatMap((part) => {
    const { scrollTop: top, scrollLeft: left } = part
    return top || left ? { part, top, left } : []
  })
  return () => places.forEach(({ part, top, left }) => part.scrollTo({ top, left, behavior: 'instant' }))
}

/** Keeps what is in the middle of the screen there. On an iPhone, whatever comes above it would push it down. */
export async function keepView(change: Promise<void>) {
  const seen = document.elementFromPoint(innerWidth / 2, innerHeight / 2)!
  const { top } = seen.getBoundingClientRect()
  await change
  const pushed = seen.getBoundingClientRect().top - top
  if (pushed) seen.closest('.overflow-y-auto')?.scrollBy({ top: pushed, behavior: 'instant' })
}

/** Scrolls the area to an offset in the given time. Whoever scrolls it meanwhile takes over. */
export function scrollArea(area: Element, top: number, duration = 0) {
  const start = area.scrollTop
  const began = performance.now()
  let last = start
  const step = (now: number) => {
    if (area.scrollTop !== last) return
    const part = duration ? Math.min(1, Math.max(0, now - began) / duration) : 1
    area.scrollTop = start + (top - start) * part * (2 - part)
    last = area.scrollTop
    if (part < 1) requestAnimationFrame(step)
  }
  step(began)
}
