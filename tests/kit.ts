import { type Component, h, nextTick } from 'vue'
import { vi } from 'vitest'
import { storage, type StoredValues } from '@/common/storage'
import { systemInfo } from '@/platform/device'
import { currentRoute, open, pressBack, relaunch } from '@/platform/navigation'
import { fire, livingPages, startNavigation, topPage } from '@/platform/navigation/pages'
import { type Destination, linkTo, type QueryValues, type Stacked } from '@/platform/navigation/route'
import { connect, send } from '@/platform/network'
import { settings } from '@/platform/settings'
import LostPage from '@/pages/LostPage.vue'
import { windows } from '@/routes'
import { startApp } from '@/start'
import { found, type ServerSide } from '@service/common/endpoint'
import type { World } from '@service/common/world'
import { createService, type LocalService } from '@service/index'
import { signInAs } from '@service/areas/signIn'
import { opened } from './opened'
import { drag, find, holds, isThere, type Name, press, readText, scroll, tap, type } from './person'
import '@/style.css'

interface Setting {
  /** Who uses the app: the first demo person (or another, by position), a guest, or nobody yet. */
  as?: number | 'guest' | 'nobody'
  on?: 'android' | 'ios' | 'web'
  stored?: Partial<StoredValues>
  /** Stops the clock at this moment; `app.wait` moves it on. */
  clock?: string
  /** Runs before the app opens, to change the service or the phone's answers. */
  before?: (service: LocalService) => void
}

/** Stored by whoever doesn't open the app for the first time. */
export const toursSeen = {
  salonBoot: true,
  shareBoot: true,
  serviceBoot: true,
  shopBoot: true,
  mineBoot: true,
  post1Boot: true,
  post2Boot: true,
  post3Boot: true,
  LocationPop: false,
  Protocol_status: true,
}

/** The service's end of a socket that the app has opened. To refuse the next one: `app.service.refuse('/ws/asset')`. */
interface TestSocket {
  address: string
  open: boolean
  send(text: string): void
  /** The service ends the connection. */
  close(): void
  /** The network loses it. */
  fail(): void
}

const realTimeout = globalThis.setTimeout
const systems = { android: 'Android 14', ios: 'iOS 17.4', web: 'iOS 17.4' }

/** Requests of this test whose answers are on their way. Those of a test before may never come: its clock has stopped. */
const waiting = new Set<Request>()

/** How many of them this test keeps waiting. */
let countHeld = () => 0

const isAnswered = () => waiting.size <= countHeld()

/**
 * Tries again until the check holds; fails with its message after half a minute, which a busy machine may need. The time
 * in which the code of a page is on its way doesn't count. A stopped clock goes on once nothing else can happen: on a busy
 * machine, the app may have set its timer after the `wait` that was meant for it.
 */
export async function until<T>(check: () => T | Promise<T>): Promise<T> {
  const latest = performance.now() + 100_000
  let end = performance.now() + 30_000
  let idle = 0
  for (;;) {
    const began = performance.now()
    try {
      return await check()
    } catch (problem) {
      if (began > Math.min(end, latest)) throw problem
      await new Promise((resolve) => realTimeout(resolve, 10))
    }
    const page = topPage()
    const isLoading = page && !page.component
    if (isLoading) end += performance.now() - began
    idle = isLoading || !isAnswered() ? 0 : idle + 1
    if (idle > 100 && vi.isFakeTimers()) await vi.advanceTimersByTimeAsync(50)
  }
}

/**
 * Resolves when the page is drawn, and the answers to all that it has asked for have led to no further requests; at the
 * latest after so many turns of the browser, where a test may answer by itself, and never.
 */
export async function settled(atMost = Infinity) {
  for (let turns = 0, quiet = 0; turns < atMost && quiet < 5; turns++) {
    await new Promise((resolve) => realTimeout(resolve))
    quiet = isAnswered() && topPage()?.component ? quiet + 1 : 0
  }
}

function start({ as = 0, on = 'android', stored = {}, clock, before }: Setting, sender: 'app' | 'anybody' = 'app') {
  if (clock)
    vi.useFakeTimers({
      now: new Date(clock),
      toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
    })
  waiting.clear()
  const service = createService()
  opened.services.push(service)
  countHeld = () => service.held
  const sockets: TestSocket[] = []
  let answer = (request: Request): Response | Promise<Response> =>
    request.url.startsWith(location.origin) ? service.fetch(request, sender) : fetch(request)
  let isClosed = false
  send.answer(async (request) => {
    waiting.add(request)
    try {
      const response = await answer(request)
      // Read already: how long that takes on a busy machine is nothing that a test should have to know.
      const text = await response.clone().text()
      response.text = async () => text
      // What the app would do next would happen in the next test.
      return isClosed ? new Promise<never>(() => {}) : response
    } finally {
      waiting.delete(request)
    }
  })
  connect.answer((address, token, events) => {
    let side: ServerSide | undefined
    function end(failed: boolean) {
      if (!socket.open) return
      socket.open = false
      side?.closed()
      if (failed) events.failed?.()
      events.closed?.()
    }
    const socket: TestSocket = {
      address,
      open: true,
      send: (text) => socket.open && events.received(text),
      close: () => end(false),
      fail: () => end(true),
    }
    queueMicrotask(() => {
      if (!socket.open) return
      side = service.connect(new URL(address).pathname, token, socket)
      if (side) events.opened?.()
      else socket.fail()
    })
    sockets.push(socket)
    return { send: (text) => side?.receive?.(text), close: socket.close }
  })
  const system = systems[on]
  systemInfo.answer(() => ({
    platform: on === 'android' ? 'android' : 'ios',
    system,
    statusBarHeight: 20,
    windowWidth: innerWidth,
    windowHeight: innerHeight,
    safeAreaBottom: 0,
  }))
  settings.buildKind = on === 'web' ? 'h5' : 'app'

  if (as === 'guest') storage.set('token', 'tourist')
  else if (as !== 'nobody') {
    const person = found(service.world.people[as])
    storage.set('token', signInAs(service.world, person).token)
    storage.set('userId', person.id)
  }
  for (const key in stored) storage.set(key as keyof StoredValues, stored[key as keyof StoredValues] as never)
  before?.(service)

  const root = document.createElement('div')
  document.body.append(root)
  const app = startApp(root)
  opened.close = async () => {
    // A sheet that is about to open would lie over the next test.
    await settled(20)
    isClosed = true
    // What a page does after a while, as the splash, it would do to the next test.
    livingPages.forEach((page) => fire(page, 'unload'))
    app.unmount()
    root.remove()
  }
  const screen = () => root.querySelector<HTMLElement>('.phone')!

  /** As long as answers are on their way, what only holds the name isn't taken for a control that may still come. */
  function reach<Found>(name: Name, act: () => Found) {
    const latest = performance.now() + 2000
    return until(() => {
      const mayCome = typeof name === 'string' && !isAnswered() && performance.now() < latest
      if (mayCome && !isThere(screen(), name)) throw new Error(`"${name}" isn't there yet`)
      return act()
    })
  }

  return {
    service,
    sockets,
    get screen() {
      return screen()
    },
    get route() {
      return currentRoute()
    },
    open: (to: Destination, handed?: QueryValues) =>
      open(handed ? { path: to as '/m/userPolicy', handed } : (to as Stacked)),
    back: pressBack,
    /** Taps the control with this name, once it can be seen and reached. */
    tap: (name: Name, position = 0) => reach(name, () => tap(screen(), name, position)),
    /** Types into the field with this label or placeholder. */
    type: (name: Name, text: string) => reach(name, () => type(screen(), name, text)),
    find: (name: Name, position = 0) => reach(name, () => find(screen(), name, position)),
    /** Moves one finger over the control or text with this name. */
    drag: async (target: HTMLElement, x: number, y: number) => drag(target, x, y),
    /** Puts a finger on the control with this name and leaves it there. */
    press: (name: Name) => reach(name, () => press(find(screen(), name))),
    /** Scrolls the page, or a list on it, to its end or back to its start, each time anew. */
    scroll(to: 'start' | 'end', area = topPage()!.scroller!) {
      scroll(area, to)
    },
    /** Waits until this page is on top. */
    at(page: Destination | string) {
      const wanted = typeof page === 'string' ? page : linkTo(page)
      return until(() => {
        if (currentRoute() !== wanted) throw new Error(`Not ${wanted} is open, but ${currentRoute()}`)
      })
    },
    see: (text: string | RegExp) =>
      until(() => {
        const shown = readText(screen())
        if (!holds(shown, text)) throw new Error(`"${text}" can't be seen. On the screen: ${shown}`)
      }),
    gone: (text: string | RegExp) =>
      until(() => {
        if (holds(readText(screen()), text)) throw new Error(`"${text}" can still be seen`)
      }),
    /** Answers every request from now on in place of the service. */
    answerAll: (other: typeof answer) => void (answer = other),
    /** The bodies sent to this path so far. */
    sent: (path: string) => service.requests.filter((request) => request.path === path).map((request) => request.body),
    /** Lets time pass on the stopped clock, and what it leads to happen. */
    async wait(ms: number) {
      // A fade that the last tap began sets its own timer two pictures later.
      await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)))
      await vi.advanceTimersByTimeAsync(ms)
      await settled(1000)
    },
  }
}

async function drawn() {
  await until(() => {
    if (!topPage()?.component) throw new Error(`${currentRoute()} doesn't open`)
  })
  await nextTick()
}

export type TestApp = ReturnType<typeof start>

/** Opens the whole app on one page, with a fresh local service: `page` may depend on what that holds. */
export async function openApp(page: Destination | ((world: World) => Destination), setting: Setting = {}) {
  const app = start(setting)
  relaunch(typeof page === 'function' ? page(app.service.world) : page)
  await drawn()
  return app
}

/** Shows one component alone on a page of the app. What it sends may be made up by the test. */
export async function openComponent<Props extends object>(
  component: Component<Props>,
  props?: Props,
  setting: Setting = {},
) {
  const app = start(setting, 'anybody')
  const page = async () => ({ default: () => h(component as Component, props) })
  startNavigation({ windows, load: page, lost: LostPage })
  relaunch('/pages_mine/aaaa/aaaa')
  await drawn()
  return app
}
