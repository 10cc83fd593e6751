/**
 * Gives a `pointerdown` handler that lets a finger or the mouse move something sideways.
 * Both steps hear how many px it has come to the left.
 */
export function sideDrag(moved: (distance: number) => void, released: (distance: number) => void) {
  return ({ isPrimary, clientX: start }: PointerEvent) => {
    if (!isPrimary) return
    const listening = new AbortController()
    const { signal } = listening
    let distance = 0

    function move(event: PointerEvent) {
      if (!event.isPrimary) return
      distance = start - event.clientX
      moved(distance)
    }

    function end({ pointerType }: PointerEvent) {
      listening.abort()
      released(distance)
      if (pointerType === 'mouse' && Math.abs(distance) > 5) dropNextClick()
    }

    addEventListener('pointermove', move, { signal })
    addEventListener('pointerup', end, { signal })
    addEventListener('pointercancel', end, { signal })
  }
}

/** A mouse also clicks what it has dragged, a finger does not. */
function dropNextClick() {
  const drop = (event: Event) => event.stopPropagation()
  addEventListener('click', drop, { capture: true, once: true })
  setTimeout(() => removeEventListener('click', drop, { capture: true }))
}
