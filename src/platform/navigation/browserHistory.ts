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

  function travel(distance: number) {
    travelling = true
    history.go(distance)
  }

  function align() {
    if (travelling || !here()) return
    const distance = stack.value.length - here()
    for (let step = 0; step < distance; step++) history.pushState({ depth: here() + 1 }, '', location.pathname)
    if (distance < 0) travel(distance)
  }

  /**
   * The back button skips entries that were added without a tap or a key. Were all like that, it would lead out of the
   * app, whatever is written there. So the first one waits for a hand.
   */
  function enter() {
    if (travelling || here()) return
    const link = location.hash
    history.replaceState({ depth: 0 }, '', location.pathname)
    history.pushState({ depth: 1 }, '')
    align()
    // The page that a link from outside has opened keeps the link, so that it can be reloaded.
    if (here() > 1) history.replaceState(history.state, '', link)
  }

  addEventListener('popstate', () => {
    // Another link was put into the address: the app starts anew with it.
    if (!history.state) return location.reload()
    if (travelling) travelling = false
    else if (here() < stack.value.length && !pressBack()) return history.back()
    // The key has only closed what lay over the page, whose entry is still there.
    else if (here() < stack.value.length) return travel(1)
    align()
  })
  addEventListener('click', enter, { capture: true })
  addEventListener('input', enter, { capture: true })
  align()
  // Writing the history holds up the screen, which shows the tapped page first.
  watch(stack, () => requestAnimationFrame(() => setTimeout(align)), { flush: 'sync' })
}
