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

const questions = new Map<string, { answer?: Promise<boolean>; rests: number }>()
watch(personChanges, () => questions.clear(), { flush: 'sync' })

/**
 * Asks about something until the answer is known, wherever the person is by then. `ask` tells whether it is. Gives what the
 * question has told that goes out now, or is under way.
 */
export function keepAsking(what: string, ask: () => Promise<boolean>): Promise<boolean> {
  const earlier = questions.get(what)
  if (earlier?.answer) return earlier.answer
  const answer = ask()
  const question: typeof earlier = { answer, rests: earlier ? earlier.rests + 1 : 0 }
  questions.set(what, question)
  const isLatest = () => questions.get(what) === question
  answer.then(async (isKnown) => {
    question.answer = undefined
    if (isKnown && isLatest()) questions.delete(what)
    if (isKnown || isGuest()) return
    await restBefore(question.rests)
    if (isLatest()) keepAsking(what, ask)
  })
  return answer
}
