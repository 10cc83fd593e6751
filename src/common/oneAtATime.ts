import { ref } from 'vue'
import type { Reply } from './ajax'
import { askToSignIn } from './session'

/** Waits for a request of the guarded action; where it is refused or lost, the action is over. */
export type Step = <T>(reply: Reply<T>) => Promise<T>

/**
 * For everything that creates, pays, sends or deletes: further calls are ignored until the action has ended,
 * whatever its outcome. An action that leaves the page awaits that too (`await later(2000, back)`).
 */
export function oneAtATime<Args extends unknown[]>(action: (step: Step, ...args: Args) => Promise<void>) {
  const busy = ref(false)
  const free = () => (busy.value = false)

  async function run(...args: Args) {
    if (busy.value) return
    busy.value = true
    const step: Step = (reply) => {
      reply.outcome.then(({ accepted, signedOut }) => {
        if (signedOut) askToSignIn()
        if (!accepted) free()
      })
      return reply
    }
    try {
      await action(step, ...args)
    } finally {
      free()
    }
  }

  return Object.assign(run, { busy })
}
