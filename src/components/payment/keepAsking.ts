import { aMinute } from '@/common/dates'
import { patience } from '@/common/patience'

interface Question {
  answer?: Promise<boolean>
  rests: number
  next?: ReturnType<typeof setTimeout>
}

const questions = new Map<string, Question>()

/**
 * Asks about something until the answer is known, wherever the person is by then, and rests longer each time. `ask` tells
 * whether it is. Gives what the question has told that goes out now, or is under way.
 */
export function keepAsking(what: string, ask: () => Promise<boolean>): Promise<boolean> {
  const question = questions.get(what) ?? { rests: 0 }
  questions.set(what, question)
  clearTimeout(question.next)
  return (question.answer ??= ask().then((isKnown) => {
    question.answer = undefined
    const rest = Math.min(Math.max(...patience.waits) * 2 ** question.rests++, aMinute)
    if (isKnown) questions.delete(what)
    else question.next = setTimeout(() => keepAsking(what, ask), rest)
    return isKnown
  }))
}
