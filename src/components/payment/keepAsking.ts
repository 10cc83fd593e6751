import { watch } from 'vue'
import { personChanges } from '@/common/changes'
import { patience } from '@/common/reply'
import { isGuest } from '@/common/session'
import { onNetworkBack } from '@/platform/network'

const minute = 60_000

/** Waits before one asks again, longer each time, but only until the phone is on a network again. */
const restBefore = (rests: number) =>
  new Promise<void>((resolve) => {
    const timer = setTimeout(end, Math.min(Math.max(...patience.waits) * 2 ** rests, minute))
    const stopListening = onNetworkBack(end)
    function end() {
      clearTimeout(timer)
      stopListening()
      resolve()
    }
  })

const running = new Map<string, Promise<boolean>>()
const latest = new Map<string, object>()
watch(
  personChanges,
  () => {
    running.clear()
    latest.clear()
  },
  { flush: 'sync' },
)

/**
 * Asks about something until the answer is known, wherever the person is by then. `ask` tells whether it is. Gives what the
 * question has told that goes out now, or is under way.
 */
export function keepAsking(what: string, ask: () => Promise<boolean>, rests = 0): Promise<boolean> {
  const underWay = running.get(what)
  if (underWay) return underWay
  const turn = {}
  latest.set(what, turn)

  async function run() {
    const isKnown = await ask()
    if (latest.get(what) !== turn) return isKnown
    running.delete(what)
    if (!isKnown && !isGuest())
      restBefore(rests).then(() => void (latest.get(what) === turn && keepAsking(what, ask, rests + 1)))
    return isKnown
  }
  const answer = run()
  running.set(what, answer)
  return answer
}
