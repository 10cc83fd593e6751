import { type Component, markRaw, shallowReactive, shallowRef } from 'vue'
import type { PageWindow } from '@/routes'
import { type Destination, type Query, readRoute, type Stacked, writeRoute } from './route'

export type PageLoader = () => Promise<{ default: Component }>

export interface PageEvents {
  load: (query: Query) => void
  show: () => void
  hide: () => void
  unload: () => void
  reachBottom: () => void
  pullDown: () => void
  pageScroll: (top: number) => void
  /** True: the page has dealt with the back key itself. */
  backPress: () => boolean | void
}

/** A living page. `component` is there once its code has arrived. */
export interface Page {
  id: number
  path: string
  query: Query
  /**
   * Of the query, what the app itself has handed over. Whatever gives rights over an account or an order counts only from
   * here: a link can carry anything.
   */
  handed: Query
  window: PageWindow
  component?: Component
  /** Sliding in or out. */
  motion?: 'in' | 'out'
  /** Out of reach under another page, or on its way out. */
  covered?: boolean
  title: string
  /** Ends when its first visitor has had it explained: no question covers that. */
  tour?: Promise<void>
  scroller?: HTMLElement
  endPullDown?: () => void
  /**
   * Whether something is written on it that isn't sent. Such a page outlives being left, and opens again with everything on
   * it; 'apart': just now its address would open a new one.
   */
  unsent?: () => 'ready' | 'apart' | undefined
  handlers: { [Name in keyof PageEvents]: Set<PageEvents[Name]> }
}

interface PageTable {
  /** What some pages ask of their window. */
  windows: Map<string, PageWindow>
  /** Fetches the code of a page. */
  load: (path: string) => ReturnType<PageLoader>
  /** Stands in for a page whose code can't be fetched. */
  lost: Component
}

let table: PageTable
let lastId = 0

/** Every living page, covered tab pages and pages that slide out included, in the order of their creation. */
export const livingPages = shallowReactive<Page[]>([])

/** The pages that the back key walks through, the one on top last. */
export const stack = shallowRef<Page[]>([])

export const motion = { duration: 260 }

export function startNavigation(to: PageTable) {
  table = to
  components.clear()
  livingPages.splice(0)
  stack.value = []
}

export const topPage = (): Page | undefined => stack.value.at(-1)

/** The route on top with its query, as "/pages/login/Login?pageType=1". */
export function currentRoute() {
  const page = topPage()
  return page ? writeRoute(page.path, page.query) : ''
}

/** Leads to the same page once more, with all that it was handed. */
export const wayTo = ({ path, query, handed }: Target) => ({ path: writeRoute(path, query), handed }) as Destination

export function fire<Name extends keyof PageEvents>(
  page: Page | undefined,
  event: Name,
  ...values: Parameters<PageEvents[Name]>
) {
  for (const handler of [...(page?.handlers[event] ?? [])]) {
    ;(handler as (...values: Parameters<PageEvents[Name]>) => unknown)(...values)
  }
}

/** What has been fetched so far: a page that opens again is drawn at once. */
const components = new Map<string, Component>()

async function load(path: string) {
  const component = markRaw((await table.load(path)).default)
  components.set(path, component)
  return component
}

/** Fetches the code of a page that is likely to be opened next. */
export async function prepare(to: Destination) {
  const { path } = readRoute(to, '')
  if (!components.has(path)) await load(path).catch(() => {})
}

/** Fills the page with what it shows, at once or when its code has arrived. */
export function draw(page: Page, slides = false) {
  const show = (component: Component) => {
    page.component = component
    if (slides && motion.duration) page.motion = 'in'
  }
  const known = components.get(page.path)
  page.component = undefined
  if (known) show(known)
  else load(page.path).then(show, () => show(table.lost))
}

const windowOf = (path: string): PageWindow => table.windows.get(path) ?? {}

type Target = Pick<Page, 'path' | 'query' | 'handed'>

function create({ path, query, handed }: Target, slides = false): Page {
  const window = windowOf(path)
  const page: Page = shallowReactive({
    id: ++lastId,
    path,
    query,
    handed,
    window,
    title: '',
    handlers: {
      load: new Set(),
      show: new Set(),
      hide: new Set(),
      unload: new Set(),
      reachBottom: new Set(),
      pullDown: new Set(),
      pageScroll: new Set(),
      backPress: new Set(),
    },
  })
  livingPages.push(page)
  draw(page, slides)
  return page
}

function drop(page: Page) {
  const at = livingPages.indexOf(page)
  if (at >= 0) livingPages.splice(at, 1)
}

function close(page: Page) {
  fire(page, 'unload')
  drop(page)
}

const outlives = (page: Page) => Boolean(page.window.isTabBar || page.unsent?.())

const isLeft = (page: Page) => !stack.value.includes(page)

/** Whether something that isn't sent waits on it for whoever has left it. */
export const keepsWords = (page: Page) => isLeft(page) && Boolean(page.unsent?.())

/** Closes what was left with words on it, where they are sent by now, or nobody's any more. */
export function closeSent() {
  livingPages.filter((page) => isLeft(page) && !page.motion && !outlives(page)).forEach(close)
}

/** The page has come to rest after sliding in or out. */
export function settle(page: Page) {
  if (page.motion === 'out' && !outlives(page)) drop(page)
  page.motion = undefined
}

/** Puts `next` on the screen in place of what is there, telling both pages. */
function showStack(next: Page[]) {
  const before = topPage()
  const after = next.at(-1)
  if (before !== after) fire(before, 'hide')
  stack.value = next
  if (before !== after) fire(after, 'show')
}

type Kind = 'tab' | 'page' | 'any'

/** The page to open, or nothing where the operation isn't meant for it. */
function find(to: Destination, kind: Kind): Target | undefined {
  const target = readRoute(to, topPage()?.path ?? '')
  const isTab = Boolean(windowOf(target.path).isTabBar)
  if (kind === 'any' || isTab === (kind === 'tab')) return target
}

/** The page where somebody has left what he wrote, or a new one. */
function pageFor(target: Target, slides = false) {
  const isIt = (page: Page) => JSON.stringify(wayTo(page)) === JSON.stringify(wayTo(target))
  const left = livingPages.findLast((page) => isLeft(page) && page.unsent?.() === 'ready' && isIt(page))
  if (!left) return create(target, slides)
  left.motion = slides && motion.duration ? 'in' : undefined
  return left
}

/** Opens a page on top of the current one. What it is handed arrives as the same text. */
export function open(to: Stacked) {
  const target = find(to, 'page')
  if (!target) return
  showStack([...stack.value, pageFor(target, true)])
}

/** Opens a page in the place of the current one. */
export function redirect(to: Stacked) {
  const target = find(to, 'page')
  if (!target) return
  const replaced = topPage()
  showStack([...stack.value.slice(0, -1), pageFor(target)])
  if (replaced) leave(replaced)
}

function leave(page: Page) {
  if (!outlives(page)) close(page)
}

/** Shows a tab page and closes every other page that isn't one. */
export function switchTab(to: Destination) {
  const target = find(to, 'tab')
  if (!target) return
  const left = stack.value
  const tab = livingPages.find((page) => page.path === target.path) ?? create(target)
  showStack([tab])
  left.filter((page) => page !== tab).forEach(leave)
}

/** Shows a page whose kind isn't known here, as one that a link names. */
export function show(to: Destination) {
  open(to as Stacked)
  switchTab(to)
}

/** Closes every page and opens this one alone. */
export function relaunch(to: Destination) {
  const target = find(to, 'any')
  if (!target) return
  const left = [...livingPages]
  showStack([create(target)])
  left.forEach(close)
}

export function back(count = 1) {
  const remaining = stack.value.slice(0, Math.max(1, stack.value.length - count))
  const closed = stack.value.slice(remaining.length)
  const last = closed.pop()
  if (!last) return
  showStack(remaining)
  closed.forEach(leave)
  const slides = Boolean(last.component && motion.duration)
  if (slides) last.motion = 'out'
  if (outlives(last)) return
  fire(last, 'unload')
  if (!slides) drop(last)
}

/** Past the page below. */
export const backTwice = () => back(2)

/** The phone's back key. False: nothing is left to go back to, the key leaves the app. */
export function pressBack() {
  const page = topPage()
  if (page && [...page.handlers.backPress].reverse().some((handler) => handler())) return true
  if (!page || page.window.isQuit || stack.value.length === 1) return false
  back()
  return true
}

/** Runs the load handlers of the page under the current one again. */
export function reloadPageBelow() {
  const below = stack.value.at(-2)
  if (below) fire(below, 'load', below.query)
}
