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
 * `useSubmit`.
 */
export function whetherGone(reply: Reply<unknown>, tell: () => void): Reply<true | undefined> {
  reply.catch(() => {})
  const outcome = reply.outcome.then(({ unclear, signedOut }) => ({ accepted: !unclear && !signedOut }))
  const gone = reply.outcome.then(({ accepted }) => {
    if (accepted) return undefined
    tell()
    return true as const
  })
  return Object.assign(gone, { outcome })
}
