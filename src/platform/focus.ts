import { onBeforeUnmount, onMounted, type Ref } from 'vue'
import { isForInputMethod } from './keyboard'
import { isShown } from './measure'

interface Panel {
  element: HTMLElement
  dismiss: () => unknown
}

/** What lies open over a page or over another panel, the latest last. */
const open: Panel[] = []

const stops = 'a[href], button:enabled, input:enabled, textarea:enabled, select:enabled, [tabindex="0"]'

/** From the last control of a panel, the Tab key leads to its first one, not to what lies below. */
function goRound(panel: HTMLElement, event: KeyboardEvent) {
  const reachable = [...panel.querySelectorAll<HTMLElement>(stops)].filter(
    (stop) => isShown(stop) && !stop.closest('[inert]'),
  )
  const [first = panel] = reachable
  const last = reachable.at(-1) ?? panel
  const at = document.activeElement
  const isAtEnd = event.shiftKey ? at === first || at === panel : at === last
  if (panel.contains(at) && !isAtEnd) return
  event.preventDefault()
  ;(event.shiftKey ? last : first).focus()
}

addEventListener('keydown', (event) => {
  const top = open.findLast(({ element }) => element.isConnected && !element.closest('[inert]'))
  if (!top || isForInputMethod(event)) return
  if (event.key === 'Escape') top.dismiss()
  // What has no role leaves the page in use, as the emoji below a field do.
  if (event.key === 'Tab' && top.element.matches('[role]')) goRound(top.element, event)
})

/** Takes the keyboard into a panel, at `start`, until the returned function gives it back to where it was. */
export function holdFocus(element: HTMLElement, dismiss: () => unknown, start = element) {
  const before = document.activeElement
  const panel = { element, dismiss }
  open.push(panel)
  if (!element.contains(before)) start.focus({ preventScroll: true })

  return () => {
    open.splice(open.indexOf(panel), 1)
    const isField = before?.matches('input, textarea')
    // A field would bring the soft keyboard up again.
    if (isField || element.contains(before) || !element.contains(document.activeElement)) return
    if (before instanceof HTMLElement) before.focus({ preventScroll: true })
  }
}

/** The same for a panel that is there as long as its component. */
export function useFocus(element: Readonly<Ref<HTMLElement | null>>, dismiss: () => unknown, start = element) {
  let release = () => {}
  onMounted(() => (release = holdFocus(element.value!, dismiss, start.value!)))
  onBeforeUnmount(() => release())
}
