import { watch } from 'vue'
import { personChanges } from './changes'

const lines = new Map<string, Promise<unknown>>()

// Nobody waits for what a former person has begun.
watch(personChanges, () => lines.clear(), { flush: 'sync' })

/** Does one thing after another, in the order asked for: each begins when the one before it has ended, however it did. */
export function inOrder<Result>(thing: string, work: () => Promise<Result>): Promise<Result> {
  const before = lines.get(thing)
  const turn = before ? before.then(work, work) : work()
  lines.set(thing, turn)
  const end = () => void (lines.get(thing) === turn && lines.delete(thing))
  turn.then(end, end)
  return turn
}
