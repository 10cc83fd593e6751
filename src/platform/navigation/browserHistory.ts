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

  function align() {
    if (travelling) return
    const distance = depth() - here()
    for (let step = 0; step < distance; step++) history.pushState({ depth: here() + 1 }, '', location.pathname)
    if (distance < 0) {
      travelling = true
      history.go(distance)
    }
  }

  addEventListener('popstate', () => {
    if (travelling) travelling = false
    else if (here() < depth()) pressBack()
    align()
  })
  // A reload starts the app anew, in the middle of its old history.
  history.replaceState({ depth: 0 }, '')
  watch(stack, align, { flush: 'sync' })
}
