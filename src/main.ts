import './first.css'
import { systemInfo } from './platform/device'
import { relaunch, show } from './platform/navigation'
import { followBrowserHistory } from './platform/navigation/browserHistory'
import type { Route } from './platform/navigation/route'
import { firstPages } from './routes'
import { startApp } from './start'

if (systemInfo().platform === 'ios') {
  // It would zoom into every field that is tapped. Two fingers can still zoom.
  document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1'
  // A button looks pressed there only where somebody listens to touches.
  document.body.addEventListener('touchstart', () => {}, { passive: true })
}

startApp(document.querySelector('#app')!)

// A shared link names its page behind the "#", as "/#/pages/share/share?id=1". It opens over the first tab.
const shared = location.hash.slice(1) as Route
if (shared.length > 1) {
  relaunch(firstPages.salonTab)
  show(shared)
} else {
  relaunch(firstPages.splash)
}
followBrowserHistory()
