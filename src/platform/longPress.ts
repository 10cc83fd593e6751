/** How long a finger rests before it counts, in ms, and how far it may stray meanwhile, in px. */
const patience = 500
const leeway = 10

/** Listeners for an element that does something when it is held, or right-clicked: `v-on="longPress(save)"`. */
export function longPress(run: () => void) {
  return {
    pointerdown({ clientX, clientY, isPrimary, pointerType }: PointerEvent) {
      if (!isPrimary || pointerType === 'mouse') return
      const listening = new AbortController()
      const { signal } = listening
      const end = () => {
        clearTimeout(timer)
        listening.abort()
      }
      const timer = setTimeout(() => {
        end()
        run()
      }, patience)
      const stray = (event: PointerEvent) =>
        Math.hypot(event.clientX - clientX, event.clientY - clientY) > leeway && end()
      addEventListener('pointermove', stray, { signal })
      addEventListener('pointerup', end, { signal })
      addEventListener('pointercancel', end, { signal })
    },
    contextmenu(event: MouseEvent) {
      // The browser's own menu would lie over what the app does.
      event.preventDefault()
      if ((event as PointerEvent).pointerType === 'mouse') run()
    },
  }
}
