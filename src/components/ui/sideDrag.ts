/** Where the drag under way has begun. */
let origin: PointerEvent

/**
 * Gives a `pointerdown` handler that lets a finger or the mouse move something sideways.
 * Both steps hear how many px it has come to the left.
 */
export function sideDrag(moved: (distance: number) => void, released: (distance: number) => void) {
  return (down: PointerEvent) => {
    if (!down.isPrimary) return
    origin = down
    const { clientX: start } = down
    const listening = new AbortController()
    const { signal } = listening
    let distance = 0

    function move(event: PointerEvent) {
      if (!event.isPrimary) return
      distance = start - event.clientX
      moved(distance)
    }

    function end({ pointerType, clientX, clientY }: PointerEvent) {
      listening.abort()
      released(distance)
      if (pointerType === 'mouse' && Math.hypot(clientX - start, clientY - down.clientY) > 5) dropNextClick()
    }

    // A mouse would pick up a picture or a text.
    for (const type of ['dragstart', 'selectstart'])
      addEventListener(type, (event) => event.preventDefault(), { signal })
    addEventListener('pointermove', move, { signal })
    addEventListener('pointerup', end, { signal })
    addEventListener('pointercancel', end, { signal })
  }
}

/**
 * A `touchmove` handler beside it. Chrome takes a quick swipe for a fling, also where it scrolls nothing, and would swallow
 * the tap that follows.
 */
export function keepSwipe(event: TouchEvent) {
  const { clientX, clientY } = event.touches[0]!
  const isSideways = Math.abs(clientX - origin.clientX) > Math.abs(clientY - origin.clientY)
  if (event.cancelable && isSideways) event.preventDefault()
}

/** A row that is wider than its page, and has no columns of its own to turn to. */
const isWideRow = (target: EventTarget): target is HTMLElement => {
  if (!(target instanceof HTMLElement) || target.scrollWidth <= target.clientWidth) return false
  const { overflowX, scrollSnapType } = getComputedStyle(target)
  return overflowX === 'auto' && !scrollSnapType.includes('mandatory')
}

/** Lets a mouse, too, drag whatever scrolls sideways. Browsers only do that for fingers. */
export function dragRow(event: PointerEvent) {
  const row = event.pointerType === 'mouse' && event.composedPath().find(isWideRow)
  if (!row) return
  const start = row.scrollLeft
  const move = (distance: number) => void (row.scrollLeft = start + distance)
  sideDrag(move, move)(event)
}

/** A mouse also clicks what it has dragged, a finger does not. */
function dropNextClick() {
  const drop = (event: Event) => event.stopPropagation()
  addEventListener('click', drop, { capture: true, once: true })
  setTimeout(() => removeEventListener('click', drop, { capture: true }))
}
