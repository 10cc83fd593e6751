/** What a person at the phone can do: read, find a control by its name, tap it, type, and move a finger. */

export type Name = string | RegExp

const controls = 'button, a, label, input, textarea, select, [role], [tabindex="0"]'

export const holds = (shown: string, text: Name) => (typeof text === 'string' ? shown.includes(text) : text.test(shown))

const squeeze = (text = '') => text.replace(/\s+/g, ' ').trim()

const isSeen = (element: Element) => element.checkVisibility({ visibilityProperty: true, opacityProperty: true })

/** What stands on the screen; covered pages are transparent. */
export const readText = (screen: HTMLElement) =>
  squeeze(
    Array.from(screen.children as Iterable<HTMLElement>, (part) => (isSeen(part) ? part.innerText : '')).join(' '),
  )

function namesOf(element: HTMLElement) {
  const labels = (element as HTMLInputElement).labels
  return [
    element.getAttribute('aria-label'),
    element.getAttribute('placeholder'),
    element.getAttribute('title'),
    ...Array.from(labels ?? [], (label) => label.textContent),
    element.textContent,
  ].map((text) => squeeze(text ?? ''))
}

function isReachable(element: HTMLElement) {
  return isSeen(element) && !element.closest('[inert]')
}

const findReachable = (screen: HTMLElement, among = controls) =>
  [...screen.querySelectorAll<HTMLElement>(among)].filter(isReachable)

const isNamed = (name: Name) => (element: HTMLElement) => namesOf(element).some((each) => each === name)

/** Whether a control has just this name, and not one that holds it. */
export const isThere = (screen: HTMLElement, name: Name) => findReachable(screen).some(isNamed(name))

export function find(screen: HTMLElement, name: Name, position = 0, among = controls) {
  const reachable = findReachable(screen, among)
  const exact = reachable.filter(isNamed(name))
  const similar = reachable.filter((element) => namesOf(element).some((each) => holds(each, name)))
  const element = (exact.length ? exact : similar)[position]
  if (!element) throw new Error(`No control "${name}". On the screen: ${readText(screen)}`)
  return element
}

function topmost(element: HTMLElement) {
  const { left, top, width, height } = element.getBoundingClientRect()
  return document.elementFromPoint(left + width / 2, top + height / 2)
}

function hitAfterScroll(element: HTMLElement, block: ScrollLogicalPosition) {
  element.scrollIntoView({ block, behavior: 'instant' })
  const hit = topmost(element)
  return element.contains(hit) ? hit : undefined
}

/** Remembers how far all that holds this control is scrolled. Gives what brings that back. */
function keepPlaces(element: HTMLElement) {
  const places = new Map<HTMLElement, number>()
  for (let area = element.parentElement; area; area = area.parentElement) places.set(area, area.scrollTop)
  return () => places.forEach((top, area) => (area.scrollTop = top))
}

/** What a finger on the middle of this control touches, which is scrolled to first. */
export function reach(screen: HTMLElement, name: Name, position = 0) {
  const element = find(screen, name, position)
  if ((element as HTMLButtonElement).disabled) throw new Error(`"${name}" is disabled`)
  const putBack = keepPlaces(element)
  // At the edge of the screen it may lie under a bar.
  const hit = hitAfterScroll(element, 'nearest') ?? hitAfterScroll(element, 'center')
  if (!hit) {
    const cover = topmost(element)?.outerHTML.slice(0, 200)
    // Some controls are there only as long as the page stands where it does.
    putBack()
    throw new Error(`"${name}" is covered by ${cover}`)
  }
  return { element, hit }
}

export function tap(screen: HTMLElement, name: Name, position = 0) {
  const { element, hit } = reach(screen, name, position)
  element.focus()
  hit.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
}

export function type(screen: HTMLElement, name: Name, text: string) {
  const field = find(screen, name, 0, 'label, input, textarea') as HTMLInputElement
  const input = field instanceof HTMLLabelElement ? (field.control as HTMLInputElement) : field
  input.focus()
  input.value = input.maxLength > 0 ? text.slice(0, input.maxLength) : text
  input.dispatchEvent(new InputEvent('input', { bubbles: true }))
}

/** Puts one finger on the middle of the target, where it stays until it is lifted or the phone takes it away. */
export function press(target: HTMLElement) {
  const { left, top, width, height } = target.getBoundingClientRect()
  const touch = (pointerEvent: string, touchEvent: string, x: number, y: number) => {
    const place = { clientX: left + width / 2 + x, clientY: top + height / 2 + y }
    const point = new Touch({ identifier: 1, target, ...place, pageX: place.clientX, pageY: place.clientY })
    const touches = ['touchend', 'touchcancel'].includes(touchEvent) ? [] : [point]
    const reach = { bubbles: true, cancelable: true }
    target.dispatchEvent(new PointerEvent(pointerEvent, { ...place, ...reach, isPrimary: true, pointerType: 'touch' }))
    target.dispatchEvent(
      new TouchEvent(touchEvent, { touches, targetTouches: touches, changedTouches: [point], ...reach }),
    )
  }
  let at: [x: number, y: number] = [0, 0]
  touch('pointerdown', 'touchstart', ...at)
  return {
    /** To so many px from where it was put down. */
    move: (x: number, y: number) => touch('pointermove', 'touchmove', ...(at = [x, y])),
    lift: () => touch('pointerup', 'touchend', ...at),
    cancel: () => touch('pointercancel', 'touchcancel', ...at),
  }
}

/** One finger from the middle of the target, in two moves. */
export function drag(target: HTMLElement, x: number, y: number) {
  const finger = press(target)
  finger.move(x / 2, y / 2)
  finger.move(x, y)
  finger.lift()
}

/** Scrolls the area to one of its ends, from the other one, as often as it is asked to. */
export function scroll(area: HTMLElement, to: 'start' | 'end') {
  const ends = [0, area.scrollHeight]
  for (const top of to === 'end' ? ends : ends.reverse()) {
    area.scrollTop = top
    area.dispatchEvent(new Event('scroll'))
  }
}
