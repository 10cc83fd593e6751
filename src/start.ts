import { createApp } from 'vue'
import App from './App.vue'
import { networkError } from './common/ajax'
import { storage } from './common/storage'
import { systemInfo } from './platform/device'
import LostPage from './pages/LostPage.vue'
import { fire, type PageLoader, startNavigation, topPage } from './platform/navigation/pages'
import { pushClientId } from './platform/push'
import { settings } from './platform/settings'
import { windows } from './routes'

type Loaders = Record<string, PageLoader>

const firstAreas = import.meta.glob<Loaders>('./pages/{start,signin}/routes.ts', { eager: true, import: 'default' })
const areas = import.meta.glob<Loaders>(['./pages/*/routes.ts', '!./pages/{start,signin}/routes.ts'], {
  eager: true,
  import: 'default',
})

/** Only the first screen's styles come with the app: every other page brings the rest. */
const styled =
  (load: PageLoader): PageLoader =>
  async () => {
    const [page] = await Promise.all([load(), import('./style.css')])
    return page
  }

const loaders: Loaders = Object.assign({}, ...Object.values(firstAreas))
for (const area of Object.values(areas)) {
  for (const path in area) loaders[path] = styled(area[path])
}

function comeForward() {
  storage.set('safeH', systemInfo().safeAreaBottom)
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
  addEventListener('unhandledrejection', (event) => event.reason === networkError && event.preventDefault(), { signal })

  startNavigation({
    windows,
    loaders,
    missing: () => import('./pages/UnbuiltPage.vue'),
    lost: LostPage,
  })
  const app = createApp(App)
  app.config.errorHandler = (problem) => {
    if (problem !== networkError) throw problem
  }
  app.onUnmount(() => listening.abort())
  app.mount(root)
  return app
}
