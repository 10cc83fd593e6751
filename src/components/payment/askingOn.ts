import { patience } from '@/common/reply'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import { onNetworkBack } from '@/platform/network'

const minute = 60_000

/** Waits before one asks again, longer each time, but only until the phone is on a network again. */
export const restBefore = (rests: number) =>
  new Promise<void>((resolve) => {
    const timer = setTimeout(end, Math.min(Math.max(...patience.waits) * 2 ** rests, minute))
    const stopListening = onNetworkBack(end)
    function end() {
      clearTimeout(timer)
      stopListening()
      resolve()
    }
  })

/**
 * Asks until the answer is known, with growing pauses, as long as the page is on top. `ask` tells whether it is. What this
 * gives asks at once, or joins the question that is under way.
 */
export function useAskingOn(ask: () => Promise<boolean>) {
  const page = usePage()
  let turns = 0
  let rests = 0
  let running: Promise<boolean> | undefined

  async function run() {
    const turn = ++turns
    const isKnown = await ask()
    running = undefined
    if (isKnown) rests = 0
    else restBefore(rests++).then(() => turn === turns && topPage() === page && askNow())
    return isKnown
  }

  const askNow = () => (running ??= run())
  return askNow
}
