import './style.css'
import { open, relaunch, switchTab } from './platform/navigation'
import { followBrowserHistory } from './platform/navigation/browserHistory'
import type { Route } from './platform/navigation/route'
import { entryPage } from './routes'
import { startApp } from './start'

startApp(document.querySelector('#app')!)

// A shared link names its page behind the "#", as "/#/pages/share/share?id=1". It opens over the first tab.
const shared = location.hash.slice(1) as Route
if (shared) {
  relaunch('/pages/salon/salon')
  open(shared)
  switchTab(shared)
} else {
  relaunch(`/${entryPage}`)
}
followBrowserHistory()
