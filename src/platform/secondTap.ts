import { ref } from 'vue'

/** Within so many ms, the second half of a double tap may follow. Many people tap twice, as with a mouse. */
export const secondTap = { within: 400 }

/** Whether something has just come up, or to light: whoever touches it was after what stood there before. */
export const isComingUp = ref(false)
let lastTimer: ReturnType<typeof setTimeout>

/** For what lies over the rest, or has done so until now: it takes no touch yet. Keys and screen readers don't wait. */
export function comeUp() {
  isComingUp.value = secondTap.within > 0
  clearTimeout(lastTimer)
  lastTimer = setTimeout(() => (isComingUp.value = false), secondTap.within)
}

const states = ['label', 'pressed', 'checked', 'selected', 'expanded'].map((name) => `aria-${name}`)

/** What a finger finds at this place, and what that says. */
function look(x: number, y: number) {
  const element = document.elementFromPoint(x, y)
  const control = element?.closest('label') ?? element?.closest('a, button, input, [role], [tabindex]') ?? element
  const { checked } = (control?.querySelector('input') ?? {}) as HTMLInputElement
  return { control, says: [control?.textContent, checked, ...states.map((name) => control?.getAttribute(name))].join() }
}

/** How far the second half strays, in px. */
const leeway = 20

let pressed: ReturnType<typeof look> & { x: number; y: number; isSecondHalf: boolean }
let tapped: (typeof pressed & { at: number }) | undefined

/** What stays as it was is meant twice, as the "+" of a counter. Another row, or the same switch turned, is not. */
function isSecondHalf({ clientX, clientY, timeStamp }: PointerEvent) {
  if (!tapped || timeStamp > tapped.at + secondTap.within) return false
  if (Math.hypot(clientX - tapped.x, clientY - tapped.y) > leeway) return false
  const { control, says } = look(tapped.x, tapped.y)
  return control !== tapped.control || says !== tapped.says
}

function press(event: PointerEvent) {
  const { clientX: x, clientY: y } = event
  pressed = { ...look(x, y), x, y, isSecondHalf: isSecondHalf(event) }
}

function pass(event: MouseEvent) {
  // Keys and screen readers press without a pointer.
  if (!event.detail || !pressed) return
  if (pressed.isSecondHalf) {
    event.preventDefault()
    event.stopImmediatePropagation()
  } else if (event.type === 'click') tapped = { ...pressed, at: event.timeStamp }
}

addEventListener('pointerdown', press, { capture: true })
// A field takes the cursor with the first of these.
addEventListener('mousedown', pass, { capture: true })
addEventListener('click', pass, { capture: true })
