import type { Reply } from '@/common/ajax'
import type { Submission } from '@/common/submit'

/**
 * Something new whose answer was lost may stand there all the same. As long as nobody could tell, the next try asks
 * first: what has arrived is changed then, not written twice.
 */
export function useEarlierTry<Saved>() {
  let unknown: (() => Reply<Saved | undefined>) | undefined

  return {
    find: async ({ send }: Submission) => unknown && send(unknown(), { repeatable: true }),
    /** Gives the way to look for what `sent` may have left, which ends the doubt once it has an answer. */
    follow(sent: Reply<unknown>, look: () => Reply<Saved | undefined>) {
      function lookAgain() {
        const found = look()
        found.then(
          () => (unknown = undefined),
          () => {},
        )
        return found
      }
      sent.outcome.then(({ unclear }) => (unknown = unclear ? lookAgain : undefined))
      return lookAgain
    },
  }
}
