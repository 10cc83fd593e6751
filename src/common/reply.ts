import { type Id, isSameId } from './id'
import { atMost, patience, pause } from './patience'
import { forThisPerson } from './person'
import { Refused } from './read'

/** How a request has ended. Whoever wants its data has to tell the three apart. */
export type Outcome<Data = unknown> =
  | { end: 'done'; data: Data }
  /**
   * The service refused, with its own reason for people; perhaps "". `signedOut`: for want of a valid sign-in. Whose
   * sign-in has just expired is asked to sign in again; a guest only where he has done something, not by what a page asks
   * for by itself. `isTold`: he has been asked already.
   */
  | { end: 'refused'; reason: string; signedOut: boolean; isTold?: boolean }
  /**
   * No answer came, or none that can be read. Whatever the request was to change may have changed all the same: the service
   * has to be asked. `status`: of what came in place of the answer, if anything did. `isLate`: it may still come.
   */
  | { end: 'lost'; status?: number; isLate?: boolean }

/** The ends that bring no data. */
export type Failure = Exclude<Outcome, { end: 'done' }>

/** What a request gives. */
export interface Reply<Data> {
  /** It always comes. */
  outcome: Promise<Outcome<Data>>
}

export const isRefused = (failure: Failure | false) => failure && failure.end === 'refused'

export const isSignedOut = (outcome: Outcome) => outcome.end === 'refused' && outcome.signedOut

/** What reading an accepted reply gives. */
export function outcomeOf<Data>(read: () => Data): Outcome<Data> {
  try {
    return { end: 'done', data: read() }
  } catch (problem) {
    if (problem instanceof Refused) return { end: 'refused', reason: problem.message, signedOut: false }
    console.info('请求失败', problem)
    return { end: 'lost', status: 200 }
  }
}

/** The same reply, with its data brought into another form. */
export function readAs<From, To>(reply: Reply<From>, read: (data: From) => To): Reply<To> {
  async function end() {
    const ended = await reply.outcome
    return ended.end === 'done' ? outcomeOf(() => read(ended.data)) : ended
  }
  return { outcome: end() }
}

/** Asks for more by what the first reply tells. `otherwise`: where it is refused. */
export function askOn<First, Answer>(
  first: Reply<First>,
  next: (data: First) => Reply<Answer>,
  otherwise?: (refusal: Reply<never>) => Reply<Answer>,
): Reply<Answer> {
  async function end() {
    const ended = await first.outcome
    if (ended.end === 'done') return next(ended.data).outcome
    const isRefused = ended.end === 'refused' && !ended.signedOut
    return otherwise && isRefused ? otherwise({ outcome: Promise.resolve(ended) }).outcome : ended
  }
  return { outcome: end() }
}

/**
 * A question that only guards or helps, as in `read(unlessRefused(price.ask))`: a refusal tells nothing, and never holds back
 * what a person wants to do. A lost answer does.
 */
export const unlessRefused =
  <Data>(question: () => Reply<Data>) =>
  () =>
    askOn<Data, Data | undefined>(question(), answered, () => answered(undefined))

/**
 * What to do in place of a refused change, where the thing is gone. Only the list in which it would stand tells that:
 * something may be refused for many reasons.
 */
export const ifGone =
  <Answer>(isGone: () => Reply<true | undefined>, instead: () => Reply<Answer>) =>
  (refusal: Reply<never>): Reply<Answer> =>
    askOn(isGone(), (gone) => (gone ? instead() : refusal))

/** For what is known without a question. */
export const answered = <Data>(data: Data): Reply<Data> => ({ outcome: Promise.resolve({ end: 'done', data }) })

/** For a question that can't be asked, as without the id of what it is about: it counts as refused. */
export const unanswered: Reply<never> = {
  outcome: Promise.resolve({ end: 'refused', reason: '', signedOut: false }),
}

/** Whether something is gone, by the list in which it would stand. */
export const isGoneFrom = (list: Reply<{ id?: Id }[]>, id?: Id) =>
  readAs(list, (left) => (left.some((row) => isSameId(row.id, id)) ? undefined : (true as const)))

/** What stands in place of an answer that takes long. It counts whenever it comes. */
export const late: Failure = { end: 'lost', isLate: true }

/** Nothing at all has come back. */
export const isOffline = (outcome: Outcome) => outcome.end === 'lost' && !outcome.status && !outcome.isLate

/** Whether the next try may bring an answer: what came and couldn't be read wouldn't be then either. */
export const mayPass = (outcome: Outcome) => outcome.end === 'lost' && !(Number(outcome.status) < 500)

/**
 * A request that was lost is sent again, until the person would rather decide for himself. `isWanted` tells whether he
 * still waits for it.
 */
export async function insist<Answer>(request: () => Reply<Answer>, isWanted = forThisPerson()) {
  let outcome = await request().outcome
  for (const wait of patience.waits) {
    if (!mayPass(outcome)) break
    await pause(wait)
    if (!isWanted()) break
    outcome = await request().outcome
  }
  return outcome
}

/** What isn't there is believed missing once somebody has looked after this moment. On a slow line, fewer looks do. */
export const endOfDoubt = () => Date.now() + patience.waits.reduce((sum, wait) => sum + wait)

/**
 * Late is not never: when a gateway has given up, the service may still do its work. Asks for what a lost request was to
 * bring until it is there, and believes only after some six seconds that it isn't.
 */
export async function lookOut<Found>(ask: () => Reply<Found | undefined>, isWanted = forThisPerson()) {
  let outcome: Outcome<Found | undefined> = { end: 'lost' }
  const end = endOfDoubt()
  for (const wait of patience.waits) {
    await pause(wait)
    if (!isWanted()) break
    const began = Date.now()
    outcome = await ask().outcome
    if (outcome.end === 'done' ? outcome.data !== undefined : !mayPass(outcome)) break
    // Nobody waits for more than one answer that doesn't come.
    if ((outcome.end === 'done' ? began : Date.now()) >= end) break
  }
  return outcome
}

/** A question that only helps never holds up what was asked for. */
export const soon = <Data>(question: Promise<Outcome<Data>>) =>
  atMost(patience.helps, question, { end: 'lost', status: 504 })

/** Waits for an answer as long as it takes. Where that is long, `tell` says so. */
export async function waitFor<Answer>(answer: Promise<Answer>, tell: () => void, time = patience.questions) {
  const clock = setTimeout(tell, time)
  try {
    return await answer
  } finally {
    clearTimeout(clock)
  }
}

const heard = async <Data>(question: Promise<Outcome<Data>>) => {
  const outcome = await question
  if (outcome.end === 'lost') throw new Error('lost')
  return outcome
}

/**
 * For what somebody waits for who can't try again meanwhile, as behind a button. Its connection may hang while others don't:
 * so it is asked once more after a while, and the first answer counts.
 */
export async function inTime<Data>(ask: () => Promise<Outcome<Data>>): Promise<Outcome<Data>> {
  const first = ask()
  const early = await atMost<Outcome<Data> | undefined>(patience.questions, first, undefined)
  if (early) return early
  const answer = Promise.any([heard(first), heard(ask())]).catch(() => first)
  return atMost(patience.answers, answer, { end: 'lost' })
}
