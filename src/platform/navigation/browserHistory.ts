import { watch } from 'vue'
import { pressBack, stack } from './pages'

/**
 * Makes the browser's back button the phone's back key. The history holds one entry for each page of the stack;
 * an entry knows only how deep it lies, so that nothing that pages hand each other stands in the address.
 */
export function followBrowserHistory() {
  let travelling = false
  const depth = () => Math.max(0, stack.value.length - 1)
  const here = () => (history.state?.depth as number | undefined) ?? 0
  const enter = (link = '') => history.pushState({ depth: here() + 1 }, '', location.pathname + link)

  function align() {
    if (travelling) return
    const distance = depth() - here()
    for (let step = 0; step < distance; step++) enter()
    if (distance < 0) {
      travelling = true
      history.go(distance)
    }
  }

  addEventListener('popstate', () => {
    // Another link was put into the address: the app starts anew with it.
    if (!history.state) return location.reload()
    if (travelling) travelling = false
    else if (here() < depth()) pressBack()
    align()
  })

  // The page that a link from outside has opened keeps the link, so that it can be reloaded.
  const link = location.hash
  history.replaceState({ depth: 0 }, '', location.pathname)
  if (depth()) enter(link)
  watch(stack, align, { flush: 'sync' })
}
