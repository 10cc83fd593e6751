/*
 * Drives the page stack through its public calls and checks which pages live, which route is
 * current and which events each page gets, in order. Most tests show `Diary` on every route, which
 * writes its events to the shared `log`; `walk` takes steps one at a time, waits for the pages to
 * be drawn and empties the log. Others look at focus, the back key, failed loading and the app
 * going to the background.
 */
import { expect, test, vi } from 'vitest'
import LostPage from '@/pages/LostPage.vue'
import { pages } from '@/components/pages'
import { windows } from '@/routes'
import { openApp, openComponent, until } from '@tests/kit'
import { back, currentRoute, onBackPress, onHide, onLoad, onShow, onUnload, open, pressBack } from '.'
import { redirect, relaunch, switchTab } from '.'
import { livingPages, startNavigation } from './pages'
import type { Route, Stacked } from './route'

const log: string[] = []

/** Every route shows this page, which writes down what happens to it. */
const Diary = {
  setup() {
    // Read once, while the page is being set up: by the time it is hidden, another route may be
    // current. The query stays in the name, as in `Login?pageType=1`.
    const page = currentRoute().split('/').at(-1)!
    const write = (event: string) => () => void log.push(`${event} ${page}`)
    onShow(write('show'))
    onLoad((query) => void log.push(`load ${page} ${JSON.stringify(query)}`))
    onHide(write('hide'))
    onUnload(write('unload'))
    return () => 'diary'
  },
}

/**
 * A page is on the stack before its code has arrived. Its events are complete only once it has a
 * component.
 */
const drawn = () => until(() => expect(livingPages.every((page) => page.component)).toBe(true))

async function walk(...steps: (() => void)[]) {
  for (const step of steps) {
    step()
    await drawn()
  }
  // Empties the log as well, so that each walk tells only of its own steps.
  return log.splice(0)
}

// Leaving a tab page only hides it: salon comes back with `show` and no second `load`. Login lies
// on the stack and is unloaded by the switch. What is handed over arrives as text, the number 1 as
// "1".
test('pages live on a stack over tab pages that stay alive', async () => {
  await openComponent(Diary)
  // Without steps, this drops what opening the first page has logged.
  await walk()
  expect(
    await walk(
      () => relaunch('/pages/salon/salon'),
      () => open({ path: '/pages/login/Login', handed: { pageType: 1 } }),
      () => switchTab('/pages/mine/mine'),
      () => switchTab('/pages/salon/salon'),
    ),
  ).toEqual([
    'hide aaaa',
    'unload aaaa',
    'load salon {}',
    'show salon',
    'hide salon',
    'load Login?pageType=1 {"pageType":"1"}',
    'show Login?pageType=1',
    'hide Login?pageType=1',
    'unload Login?pageType=1',
    'load mine {}',
    'show mine',
    'hide mine',
    'show salon',
  ])
})

test('going back closes as many pages as asked, but never the last', async () => {
  await openComponent(Diary)
  await walk(
    () => relaunch('/pages/mine/mine'),
    () => open('/pages_mine/about/about'),
    () => open('/pages_mine/Settings/Settings'),
    () => redirect('/pages_mine/about/userServe'),
  )
  // Three pages are left, as `redirect` has put userServe in the place of Settings. So 9 closes
  // two. Nothing is awaited: route, living pages and events have to be right as soon as the call
  // returns.
  back(9)
  expect(currentRoute()).toBe('/pages/mine/mine')
  expect(livingPages).toHaveLength(1)
  expect(log.splice(0)).toEqual(['hide userServe', 'show mine', 'unload about', 'unload userServe'])
  expect(pressBack()).toBe(false)
})

// Relative routes start from the folder of the current page: from `pages/mine/openScreen/`, two
// steps up lead to `pages/`, and on to `salon/salon`.
test.each<[string, Route, string]>([
  ['pages/mine/openScreen/openScreen', '../../salon/salon', '/pages/salon/salon'],
  ['pages/shopping/shopping', '../login/Login?pageType=1' as Route, '/pages/login/Login?pageType=1'],
  ['pages/mine/mine', './../mine/mine_fans/mine_fans' as Route, '/pages/mine/mine_fans/mine_fans'],
])('from %s, "%s" leads to %s', async (from, route, target) => {
  await openComponent(Diary)
  relaunch(`/${from}` as Route)
  relaunch(route)
  expect(currentRoute()).toBe(target)
})

test('an operation that is not meant for a page does nothing', async () => {
  const app = await openComponent(Diary)
  // Salon is a tab page and Login is none, so each call gets the wrong kind and the first page has
  // to stay.
  open('/pages/salon/salon' as '/pages/login/Login')
  switchTab('/pages/login/Login')
  await app.at('/pages_mine/aaaa/aaaa')
})

// These texts break careless encoding: a bare percent sign, the separators of a query, a plus that
// could turn into a space, and a "0" that must not count as empty.
test.each(['100% 柯基 & 朋友?=#', 'a+b %E4', '0'])('the value "%s" arrives as the same text', async (name) => {
  await openComponent(Diary)
  await walk(() => open({ path: '/pages/salon/zoo_info/zoo_info', handed: { name, none: undefined } }))
  // The walk has emptied the log, so the one `load` expected below comes from the address alone.
  // `none` is missing there, since undefined values are left out.
  open(`${currentRoute()}` as Stacked)
  await drawn()
  expect(log.splice(0).filter((line) => line.startsWith('load'))).toEqual([
    expect.stringContaining(JSON.stringify({ name })),
  ])
})

test('a page can keep the back key to itself', async () => {
  const app = await openComponent({
    setup() {
      let isOpen = true
      onBackPress(() => {
        const handled = isOpen
        isOpen = false
        return handled
      })
      return () => 'a page with something open'
    },
  })
  open('/pages_mine/about/about')
  await drawn()
  // The first press is used up by the page, which then has nothing open; the second one closes it.
  // Both give true, and only the route tells them apart.
  expect([pressBack(), app.route]).toEqual([true, '/pages_mine/about/about'])
  expect([pressBack(), app.route]).toEqual([true, '/pages_mine/aaaa/aaaa'])
})

test('who opens a page begins at its title, and who goes back is where he was', async () => {
  // Focus moves some time after the page has changed, so this asks until it fits.
  const isAt = (place: string) =>
    until(() => expect(`${document.activeElement?.tagName} ${document.activeElement?.textContent}`).toBe(place))
  const app = await openApp(pages.settings)
  await isAt('H1 设置')
  await app.tap('关于Lunoria')
  await isAt('H1 关于Lunoria')
  app.back()
  await isAt('BUTTON 关于Lunoria')
})

test('a link that names no page says so', async () => {
  // Plain objects inherit a property of this name, which a simple lookup in a table of pages would
  // take for a page.
  const app = await openApp('/constructor' as Route)
  await app.see('没有找到这个页面')
})

test('a page whose code was lost on the way opens when asked again', async () => {
  const app = await openComponent(Diary)
  const load = vi
    .fn()
    .mockRejectedValueOnce(new TypeError('Failed to fetch'))
    .mockResolvedValue({ default: { render: () => '宠界服务' } })
  // Starts navigation anew with a loader that fails once. The lost page then offers 重试, and
  // tapping it has to call the loader again instead of keeping the failure.
  startNavigation({ windows, load, lost: LostPage })
  switchTab('/pages/dropService/dropService')
  await app.tap('重试')
  await app.see('宠界服务')
})

test('an app in the background hides its page', async () => {
  await openComponent(Diary)
  await walk()
  const hidden = vi.spyOn(document, 'hidden', 'get')
  const turn = (away: boolean) => () => {
    hidden.mockReturnValue(away)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  // The page stays alive in the background, hence neither `unload` nor a second `load`.
  expect(await walk(turn(true), turn(false))).toEqual(['hide aaaa', 'show aaaa'])
  // Otherwise `document.hidden` would stay mocked for whatever runs after this.
  hidden.mockRestore()
})
