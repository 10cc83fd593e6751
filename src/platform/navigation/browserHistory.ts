import { watch } from 'vue'
import { pressBack, stack } from './pages'

/**
 * Makes the browser's back button the phone's back key. The history holds one entry for each page of the stack, over
 * one that lies outside the app, so that the key can also close what lies over the lowest page. An entry knows only
 * how deep it lies: nothing that pages hand each other stands in the address.
 */
export function followBrowserHistory() {
  let travelling = false
  const here = () => (history.state?.depth as number | undefined) ?? 0

  function align() {
    if (travelling) return
    const distance = stack.value.length - here()
    for (let step = 0; step < distance; step++) history.pushState({ depth: here() + 1 }, '', location.pathname)
    if (distance < 0) {
      travelling = true
      history.go(distance)
    }
  }

  addEventListener('popstate', () => {
    // Another link was put into the address: the app starts anew with it.
    if (!history.state) return location.reload()
    if (travelling) travelling = false
    else if (here() < stack.value.length && !pressBack()) return history.back()
    align()
  })

  // The page that a link from outside has opened keeps the link, so that it can be reloaded.
  const link = stack.value.length > 1 ? location.hash : ''
  if (!history.state) history.replaceState({ depth: 0 }, '', location.pathname)
  align()
  if (link) history.replaceState(history.state, '', link)
  // Writing the history holds up the screen, which shows the tapped page first.
  watch(stack, () => requestAnimationFrame(() => setTimeout(align)), { flush: 'sync' })
}
