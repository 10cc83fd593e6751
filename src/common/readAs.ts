import type { Reply } from './ajax'

/** The same reply, with its data brought into another form. */
export const readAs = <From, To>(reply: Reply<From>, read: (data: From) => To): Reply<To> =>
  Object.assign(reply.then(read), { outcome: reply.outcome })

/** Asks for more by what the first reply tells; where that leads nowhere, there is nothing. */
export function askOn<First, Second, Answer>(
  first: Reply<First>,
  next: (data: First) => Reply<Second> | undefined,
  read: (data: Second) => Answer,
): Reply<Answer | undefined> {
  const second = first.then((data) => ({ reply: next(data) }))
  const outcome = first.outcome.then(async (firstOutcome) =>
    firstOutcome.accepted ? ((await second).reply?.outcome ?? firstOutcome) : firstOutcome,
  )
  return Object.assign(
    second.then(async ({ reply }) => reply && read(await reply)),
    { outcome },
  )
}

/**
 * After a deletion whose answer was lost: what is gone is refused when it is asked for. `tell` hears of it then. For
 * `useSubmit`. With `again`, the question is the deletion itself, sent once more: nothing is left, whatever it answers.
 */
export function whetherGone(reply: Reply<unknown>, tell: () => void, { again = false } = {}): Reply<true | undefined> {
  reply.catch(() => {})
  const outcome = reply.outcome.then(({ accepted, unclear, signedOut }) => ({
    accepted: !unclear && !signedOut,
    isGone: !accepted || again,
  }))
  const gone = outcome.then(({ accepted, isGone }) => {
    if (!accepted || !isGone) return undefined
    tell()
    return true as const
  })
  return Object.assign(gone, { outcome })
}
