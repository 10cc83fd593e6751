import { onBeforeUnmount, onMounted, type Ref } from 'vue'
import { isForInputMethod } from './keyboard'
import { isShown } from './measure'
import { topPage } from './navigation/pages'
import { comeUp } from './secondTap'

interface Panel {
  element: HTMLElement
  dismiss: () => unknown
}

/** What lies open over a page or over another panel, the latest last. */
const open: Panel[] = []

/** What has no role leaves the page in use, as the emoji below a field do. */
const isModal = ({ element }: Panel) => element.matches('[role]')

const isInUse = ({ element }: Panel) => element.isConnected && !element.closest('[inert]')

const stops = 'a[href], button:enabled, input:enabled, textarea:enabled, select:enabled, [tabindex="0"]'

const isInReach = (element: Element) => isShown(element) && !element.closest('[inert], [aria-hidden=true]')

/** From the last control of a panel, the Tab key leads to its first one, not to what lies below. */
function goRound(panel: HTMLElement, event: KeyboardEvent) {
  const reachable = [...panel.querySelectorAll<HTMLElement>(stops)].filter(isInReach)
  const [first = panel] = reachable
  const last = reachable.at(-1) ?? panel
  const at = document.activeElement!
  // The rows of a list that the arrows go through are no stops, and may come after the last one.
  const isBefore = at.compareDocumentPosition(last) & Node.DOCUMENT_POSITION_FOLLOWING
  const isAtEnd = event.shiftKey ? at === first || at === panel : !isBefore
  if (panel.contains(at) && !isAtEnd) return
  event.preventDefault()
  ;(event.shiftKey ? last : first).focus()
}

/** What somebody goes by: a kind of pointer, or the keys. */
let means = ''
/** With a mouse, the space bar is there to scroll. Nobody sees which button it would press. */
const isUnseen = (each?: Element) => means === 'mouse' && each?.matches('button')
/** Such a button that somebody has come back to. He is at what scrolls there. */
let returnedTo: HTMLElement | undefined

/** Rings are for those who go by keyboard. Browsers also draw them around what gets the focus back without having been tapped. */
function goBy(next: string) {
  means = next
  returnedTo = undefined
  document.documentElement.classList.toggle('has-rings', next === 'keys')
}
addEventListener('pointerdown', ({ pointerType }) => goBy(pointerType), { capture: true })
// Keys and screen readers press without a pointer.
addEventListener('click', ({ detail }) => void (!detail && means === 'mouse' && goBy('')), { capture: true })

/** Whether somebody is at it who goes by keys or by ear. Browsers also mark what gets the focus back after typing. */
export const isAt = (element: Element) =>
  ['keys', ''].includes(means) && element.matches(':focus-visible, :has(:focus-visible)')

addEventListener('keydown', (event) => {
  if (event.key === 'Tab') {
    // It leads on from the button.
    returnedTo?.focus()
    goBy('keys')
  }
  const top = open.findLast(isInUse)
  if (!top || isForInputMethod(event)) return
  if (event.key === 'Escape') top.dismiss()
  if (event.key === 'Tab' && isModal(top)) goRound(top.element, event)
})

/** What arrives while a panel is open lies under it too. */
const arrivals = new MutationObserver(() => coverRest())

/** All that lies beside a panel on its page, or over the pages. Notices stay: they may speak of what is open. */
function restAround(panel: Element) {
  const rest: Element[] = []
  for (let at = panel; at.parentElement && !at.matches('.page, .phone'); at = at.parentElement) {
    arrivals.observe(at.parentElement, { childList: true })
    for (const beside of at.parentElement.children)
      if (beside !== at && !beside.matches('[aria-hidden], .phone > [aria-live]')) rest.push(beside)
  }
  return rest
}

let covered: Element[] = []

/**
 * An open panel is all there is until it closes, also for whoever doesn't see what it covers. `inert` would do the same, but
 * style the whole page anew.
 */
function coverRest() {
  arrivals.disconnect()
  covered.forEach((each) => each.removeAttribute('aria-hidden'))
  // The latest on each page, and over all pages.
  const panels = new Map(open.filter(isModal).map(({ element }) => [element.closest('.page'), element]))
  covered = [...panels.values()].flatMap(restAround)
  covered.forEach((each) => each.setAttribute('aria-hidden', 'true'))
}

/** What somebody has pressed or typed in last, followed by all that holds it. Safari focuses no button that is tapped. */
let last: HTMLElement[] = []
/** The same of each page and panel. */
const places = new WeakMap<HTMLElement, HTMLElement[]>()

function notePlace(event: Event) {
  const path = event.composedPath().filter((each) => each instanceof HTMLElement)
  const stop = path.findIndex((each) => each.matches(stops))
  const ground = path.findIndex((each) => each.matches('.page') || open.some(({ element }) => element === each))
  if (stop < 0 || ground < stop) return
  last = path.slice(stop, ground)
  // Who comes back to a tab isn't at the entry that has led to another one.
  if (!last[0]?.matches('nav [aria-current]')) places.set(path[ground]!, last)
}
addEventListener('click', notePlace, { capture: true })
addEventListener('focusin', notePlace)

/**
 * Takes whoever listens to the screen along to what is on top now: to where he was `before`, or was there the last time, or
 * to its title. Unless he is at something in reach already.
 */
export function takeAlong(before: HTMLElement[] = []) {
  const page = topPage()
  // It isn't in reach yet.
  if (page?.covered !== false) return
  const ground = open.filter(isModal).findLast(isInUse)?.element ?? page.scroller!.closest<HTMLElement>('.page')!
  const at = document.activeElement ?? ground
  // A field may lie over the panel.
  if (at !== ground && !at.contains(ground) && isInReach(at) && !isUnseen(at)) return
  // What he was at may be gone, and a field would bring up the soft keyboard.
  const all = [...before, ...(places.get(ground) ?? [])].filter((each) => !each.contains(ground) && isInReach(each))
  returnedTo = isUnseen(all[0]) ? all[0] : undefined
  const known = returnedTo ? all.find((each) => each.matches('.overflow-y-auto')) : all[0]
  const place = known && !known.matches(':read-write') ? known : (ground.querySelector('h1') ?? ground)
  if (!place.matches(`[tabindex], ${stops}`)) {
    place.tabIndex = -1
    place.addEventListener('blur', () => place.removeAttribute('tabindex'), { once: true })
  }
  place.focus({ preventScroll: true })
}

/**
 * For a button that gives way to what it asks for: takes whoever has pressed it to the first that comes, be it the same button
 * once more. The rows of a list come before its `foot`.
 */
export async function takeToAnswer(ask: () => unknown, foot?: HTMLElement | null) {
  const [button, ...holders] = last.filter((each) => each !== foot)
  const known = new Set(document.querySelectorAll('*'))
  // On an iPhone he would still be where he was before.
  button!.focus({ preventScroll: true })
  await ask()
  // A long list shows its rows once it has measured them.
  setTimeout(() => {
    const all = [...(holders.find(({ isConnected }) => isConnected)?.querySelectorAll<HTMLElement>('*') ?? [])]
    // It may also have drawn earlier ones anew.
    const end = foot ? all.slice(0, all.indexOf(foot)).findLastIndex((each) => known.has(each)) : -1
    takeAlong(all.slice(end + 1).filter((each) => !known.has(each)))
  }, 100)
}

/** Takes the keyboard into a panel, at `start`, until the returned function gives it back to where it was. */
export function holdFocus(element: HTMLElement, dismiss: () => unknown, start = element) {
  const panel = { element, dismiss }
  const before = last
  open.push(panel)
  element.inert = false
  coverRest()
  if (isModal(panel)) comeUp()
  if (!element.contains(document.activeElement)) start.focus({ preventScroll: true })

  return () => {
    open.splice(open.indexOf(panel), 1)
    // It may yet take a while to fade.
    element.inert = true
    coverRest()
    if (isModal(panel)) comeUp()
    // The answer may yet take away what he was at, as a thing that he has deleted.
    requestAnimationFrame(() => takeAlong(before))
  }
}

/** The same for a panel that is there as long as its component. */
export function useFocus(element: Readonly<Ref<HTMLElement | null>>, dismiss: () => unknown, start = element) {
  let release = () => {}
  onMounted(() => (release = holdFocus(element.value!, dismiss, start.value!)))
  onBeforeUnmount(() => release())
}
