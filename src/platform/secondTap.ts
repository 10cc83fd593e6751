import { ref } from 'vue'

/** Within so many ms, the second half of a double tap may follow. Many people tap twice, as with a mouse. */
export const secondTap = { within: 400 }

/** Whether something has come up for which nobody has just tapped: it may meet any finger, and takes no touch yet. */
export const isUnasked = ref(false)
let timer: ReturnType<typeof setTimeout>

/** Until when a finger may have been on its way to what stood there before. */
let newsUntil = 0

/** For what lies over the rest, or has done so until now. Keys and screen readers don't wait. */
export function comeUp() {
  const now = performance.now()
  newsUntil = now + secondTap.within
  isUnasked.value = now > (tapped?.at ?? -Infinity) + secondTap.within && secondTap.within > 0
  clearTimeout(timer)
  timer = setTimeout(() => (isUnasked.value = false), secondTap.within)
}

const states = ['label', 'pressed', 'checked', 'selected', 'expanded'].map((name) => `aria-${name}`)

/** What a finger finds at this place, and what that says. */
function look(x: number, y: number) {
  const element = document.elementFromPoint(x, y)
  // A wheel is one thing, whichever of its rows has come there.
  const control =
    element?.closest('label, [role=listbox]') ?? element?.closest('a, button, input, [role], [tabindex]') ?? element
  const { checked } = (control?.querySelector('input') ?? {}) as HTMLInputElement
  return { control, says: [control?.textContent, checked, ...states.map((name) => control?.getAttribute(name))].join() }
}

/** How far the second half strays, in px: what lies closer together is told apart by what it says. */
const leeway = { overAll: 60, besideOthers: 20 }

let pressed: ReturnType<typeof look> & { x: number; y: number; isMissed: boolean }
let tapped: (typeof pressed & { at: number }) | undefined

/** Whether a touch was meant for what stood there before. Swipes and the wheel move what is there now. */
function isMissed({ clientX, clientY, timeStamp }: PointerEvent) {
  if (!tapped) return false
  const { x, y, at } = tapped
  const distance = Math.hypot(clientX - x, clientY - y)
  // Who goes on elsewhere, as from tab to tab, knows where.
  if (timeStamp < newsUntil) return distance < leeway.overAll
  if (timeStamp > at + secondTap.within || distance > leeway.besideOthers) return false
  // What stays as it was is meant twice, as the "+" of a counter. Another row, or the same switch turned, is not.
  const { control, says } = look(x, y)
  return control !== tapped.control || says !== tapped.says
}

function press(event: PointerEvent) {
  const { clientX: x, clientY: y } = event
  pressed = { ...look(x, y), x, y, isMissed: isMissed(event) }
}

function pass(event: UIEvent) {
  // Keys and screen readers press without a pointer.
  if (!pressed || (event.type === 'click' && !event.detail)) return
  if (pressed.isMissed) {
    // It may yet become a swipe.
    if (event.type !== 'touchstart') event.preventDefault()
    event.stopImmediatePropagation()
  } else if (event.type === 'click') tapped = { ...pressed, at: event.timeStamp }
}

addEventListener('pointerdown', press, { capture: true })
// The picture viewer goes by the first of these, and a field takes the cursor with the second.
for (const kind of ['touchstart', 'mousedown', 'click'] as const)
  addEventListener(kind, pass, { capture: true, passive: kind === 'touchstart' })
