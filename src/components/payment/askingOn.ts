import { patience } from '@/common/reply'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'

const minute = 60_000

/**
 * Asks until the answer is known, with growing pauses, as long as the page is on top. `ask` tells whether it is. What this
 * gives asks at once, or joins the question that is under way.
 */
export function useAskingOn(ask: () => Promise<boolean>) {
  const page = usePage()
  let timer: ReturnType<typeof setTimeout>
  let pauses = 0
  let running: Promise<boolean> | undefined

  async function run() {
    const isKnown = await ask()
    running = undefined
    if (isKnown) pauses = 0
    else {
      const wait = Math.max(...patience.waits) * 2 ** pauses++
      timer = setTimeout(() => topPage() === page && askNow(), Math.min(wait, minute))
    }
    return isKnown
  }

  function askNow() {
    clearTimeout(timer)
    return (running ??= run())
  }
  return askNow
}
