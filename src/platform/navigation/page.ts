/*
 * Ties handlers that a component registers during setup to the page it lies on. `listen` puts each
 * into the page's own sets, where `fire` finds it, and takes it out before the component unmounts.
 * A new page gets its 'show' from `showStack` before its component is mounted, so `firstHandlers`
 * runs load and show once more from the mount hook.
 */
import { getCurrentInstance, inject, type InjectionKey, onBeforeMount, onBeforeUnmount } from 'vue'
import { scrollArea } from '../measure'
import { livingPages, motion, type Page, type PageEvents, topPage } from './pages'

export const pageKey: InjectionKey<Page> = Symbol('page')

/** The page that the component being set up belongs to. */
export function usePage() {
  return inject(pageKey)!
}

type First = Pick<{ [Name in keyof PageEvents]: PageEvents[Name][] }, 'load' | 'show'>
const firsts = new WeakMap<object, First>()

/** A component's load handlers run before its first show handlers, both before it is drawn. */
function firstHandlers(page: Page) {
  // Exists during setup, so `onLoad` and `onShow` have to be called there, before any await.
  const instance = getCurrentInstance()!
  const known = firsts.get(instance)
  if (known) return known
  const first: First = { load: [], show: [] }
  firsts.set(instance, first)
  // Hooked in once per component, at its first `onLoad` or `onShow`. The lists are read at
  // mounting, so handlers added later in setup run too.
  onBeforeMount(() => {
    first.load.forEach((handler) => handler(page.query))
    // A page covered before its code arrived stays quiet here; `showStack` fires its show when it
    // comes back on top.
    if (topPage() === page) first.show.forEach((handler) => handler())
  })
  return first
}

function listen<Name extends keyof PageEvents>(event: Name, handler: PageEvents[Name]) {
  const page = usePage()
  page.handlers[event].add(handler)
  onBeforeUnmount(() => void page.handlers[event].delete(handler))
  return page
}

export function onLoad(handler: PageEvents['load']) {
  firstHandlers(listen('load', handler)).load.push(handler)
}

export function onShow(handler: PageEvents['show']) {
  firstHandlers(listen('show', handler)).show.push(handler)
}

export const onHide = (handler: PageEvents['hide']) => void listen('hide', handler)
export const onUnload = (handler: PageEvents['unload']) => void listen('unload', handler)
export const onReachBottom = (handler: PageEvents['reachBottom']) => void listen('reachBottom', handler)
export const onPullDown = (handler: PageEvents['pullDown']) => void listen('pullDown', handler)
export const onPageScroll = (handler: PageEvents['pageScroll']) => void listen('pageScroll', handler)
export const onBackPress = (handler: PageEvents['backPress']) => void listen('backPress', handler)

/** The refresh that a pull-down began is done. */
export function stopPullDown() {
  livingPages.forEach((page) => page.endPullDown?.())
}

export function scrollPageTo(top: number, duration = 300) {
  const area = topPage()?.scroller
  // A `motion.duration` of 0 turns every scroll into a jump, whatever duration was asked for.
  if (area) scrollArea(area, top, motion.duration && duration)
}
