import { createApp } from 'vue'
import App from './App.vue'
import { networkError } from './common/ajax'
import { joined } from './common/joined'
import { storage } from './common/storage'
import { systemInfo } from './platform/device'
import { prepareDialogs } from './platform/dialogs'
import LostPage from './pages/LostPage.vue'
import { fire, type PageLoader, startNavigation, topPage } from './platform/navigation/pages'
import { pushClientId } from './platform/push'
import { settings } from './platform/settings'
import { windows } from './routes'

const firstPages = joined(
  Object.values(
    import.meta.glob<Record<string, PageLoader>>('./pages/{start,signin}/routes.ts', {
      eager: true,
      import: 'default',
    }),
  ),
)

/** Fetches the code of a page. A page that isn't built yet shows its route. */
async function load(path: string) {
  if (Object.hasOwn(firstPages, path)) return firstPages[path]()
  const { default: pages } = await import('./areas')
  prepareDialogs()
  return Object.hasOwn(pages, path) ? pages[path]() : import('./pages/UnbuiltPage.vue')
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

  startNavigation({ windows, load, lost: LostPage })
  const app = createApp(App)
  app.config.errorHandler = (problem) => {
    if (problem !== networkError) throw problem
  }
  app.onUnmount(() => listening.abort())
  app.mount(root)
  return app
}
