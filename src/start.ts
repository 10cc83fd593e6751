import { createApp, watch } from 'vue'
import App from './App.vue'
import { personChanges } from './common/changes'
import { joined } from './common/joined'
import { storage } from './common/storage'
import { dragRow } from './components/ui/sideDrag'
import LostPage from './pages/LostPage.vue'
import { systemInfo } from './platform/device'
import { prepareDialogs } from './platform/dialogs'
import { currentRoute, fire, type PageLoader, prepare, startNavigation, topPage } from './platform/navigation/pages'
import type { Route } from './platform/navigation/route'
import { pushClientId } from './platform/push'
import { settings } from './platform/settings'
import { firstPages, windows } from './routes'

const firstLoaders = joined(
  Object.values(
    import.meta.glob<Record<string, PageLoader>>('./pages/{start,signin}/routes.ts', {
      eager: true,
      import: 'default',
    }),
  ),
)

/** Resolves when the phone has nothing to do; what it gives tells whether that lasts. */
const idle = () =>
  new Promise<Pick<IdleDeadline, 'timeRemaining'>>((resolve) =>
    'requestIdleCallback' in globalThis
      ? requestIdleCallback(resolve)
      : setTimeout(() => resolve({ timeRemaining: () => 0 }), 50),
  )

/** Brings the code of every page, one file after the other, whenever the phone has nothing else to do: the tabs first. */
async function fetchAhead(paths: string[]) {
  const isTab = (path: string) => Boolean(windows.get(path)?.isTabBar)
  let rest = await idle()
  for (const path of [...paths.filter(isTab), ...paths]) {
    if (rest.timeRemaining() < 5) rest = await idle()
    await prepare(`/${path}` as Route)
  }
}

let isAhead = false

/** Fetches the code of a page. */
async function load(path: string) {
  const first = firstLoaders.get(path)
  if (first) return first()
  const { default: pages } = await import('./areas')
  prepareDialogs()
  // While the app is being written, every page is many files.
  if (import.meta.env.PROD && !isAhead) fetchAhead([...pages.keys()])
  isAhead = true
  const page = pages.get(path) ?? (() => import('./pages/MissingPage.vue'))
  return page()
}

function comeForward() {
  storage.set('safeH', systemInfo().safeAreaBottom)
}

/** Finds out what has become of what was being bought when the app ended. */
function followPurchases() {
  if (
    storage.get('purchases')?.some(({ stage }) => stage.name !== 'paid') ||
    storage.get('unreportedPurchases')?.length
  )
    import('./components/payment/endings').then(({ followAll }) => followAll())
}

function tellInviter() {
  if (storage.get('invitedBy')) import('./api/invitations').then(({ tellInviter }) => tellInviter())
}

/** Starts the app in `root`. It shows what the caller opens next. */
export function startApp(root: Element) {
  storage.set('systemType', settings.buildKind === 'h5')
  storage.set('cid', pushClientId())
  comeForward()

  const listening = new AbortController()
  const { signal } = listening
  document.addEventListener(
    'visibilitychange',
    () => {
      if (!document.hidden) comeForward()
      fire(topPage(), document.hidden ? 'hide' : 'show')
    },
    { signal },
  )
  document.addEventListener('pointerdown', dragRow, { signal })
  const markUnshown = ({ type, target }: Event) =>
    target instanceof HTMLImageElement && target.toggleAttribute('data-unshown', type === 'error')
  for (const type of ['load', 'error']) {
    document.addEventListener(type, markUnshown, { capture: true, signal })
  }

  // A list that has grown by what it measures hears of that with the next picture. Safari's console calls it an error.
  const drop = (event: ErrorEvent) => event.message.startsWith('ResizeObserver loop') && event.preventDefault()
  addEventListener('error', drop, { signal })

  startNavigation({ windows, load, lost: LostPage })
  const app = createApp(App)
  app.onUnmount(() => listening.abort())
  app.mount(root)
  // That finds out whether a sign-in has expired, and the splash would take the sign-in page with it.
  const unfollow = watch(currentRoute, (route) => {
    if (route === firstPages.splash) return
    unfollow()
    followPurchases()
    tellInviter()
  })
  app.onUnmount(watch(personChanges, tellInviter))
  return app
}
