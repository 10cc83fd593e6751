/**
 * How long to wait, in ms: before each further try of a lost request; at the most for a question that only helps; for an
 * answer, before people read that the network is slow, and before the question may go out once more; and for all its tries.
 */
export const patience = { waits: [300, 1500, 4000], helps: 5000, silence: 6000, questions: 10_000, answers: 60_000 }

export const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

/** What a question brings, or `instead` where it takes too long. Its clock holds on to nothing once it has ended. */
export const atMost = <Answer>(time: number, question: Promise<Answer>, instead: Answer) =>
  new Promise<Answer>((resolve, reject) => {
    const clock = setTimeout(() => resolve(instead), time)
    question.then(resolve, reject).finally(() => clearTimeout(clock))
  })
