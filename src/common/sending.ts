import { watchEffect } from 'vue'
import { confirm, explain, showLoading, toast } from '@/platform/dialogs'
import { keepsWords, type Page, stack, topPage } from '@/platform/navigation/pages'
import type { Id } from './id'
import { inOrder } from './inOrder'
import { closeTry, keepTry, type OpenTry, triesLeftOn, tryOf } from './openTries'
import { patience, pause } from './patience'
import {
  answered,
  type Failure,
  insist,
  inTime,
  isOffline,
  lookOut,
  type Outcome,
  readAs,
  type Reply,
  soon,
  unanswered,
} from './reply'
import { askToSignIn } from './session'
import type { Trace } from './traces'

interface Sending {
  /** Said after a refusal for which the service gives no reason of its own. */
  refused?: string
  /** How long the reason stays, in milliseconds. */
  shownFor?: number
  /** What the reason is about, for whoever has gone on to another page. Otherwise that is the title of its own. */
  about?: string
  /** What it changes. Changes of the same thing go out in the order of their taps, whichever pages they come from. */
  thing?: string
}

interface Repeating<Answer> extends Sending {
  /**
   * Where a second time would be refused, as with a deletion: asks whether it is done, before it is sent again. Gives what
   * the answer would have told, or nothing.
   */
  isDone?: () => Reply<Answer | undefined>
  /** In place of that, where it counts as done whichever phone has done it, as the deletion of what is gone. */
  isGone?: () => Reply<Answer | undefined>
}

interface Creating<State, Found> extends Sending, Trace<State, Found> {
  /** Of a thing that is there already: to change it twice does no harm. */
  id?: Id
  /** Which of the things that a page sends one after the other. */
  of?: Id
  /** What the person has written, and may go on writing after a lost answer. */
  content?: unknown
  /** Nothing goes out unseen. Else nobody waits long for the look before. */
  isSeenFirst?: boolean
  /** Makes the form that of the thing which was found, so that the next tap saves what was written since. */
  adopt?: (found: Found) => void
}

/** Every answer has its time: the service may be at work. But nobody waits long on the page without a word. */
export async function hear<Answer>(answer: Promise<Answer>, page: Page | undefined) {
  const notice = () => topPage() === page && toast('网络较慢，还在等待结果', { duration: 4000 })
  const silence = setInterval(notice, patience.silence)
  try {
    return await answer
  } finally {
    clearInterval(silence)
  }
}

interface Turning extends Sending {
  wanted: boolean
  isOn: () => Reply<boolean>
  /** Which of the things that a page turns. */
  of?: Id
}

/** The ways in which a submission sends. */
export interface Ways {
  /** For what only asks, and has to be known before it goes on. */
  read<Answer>(question: () => Reply<Answer>, sending?: Sending): Promise<Answer>
  /** The same where it goes on without an answer, too. */
  tryRead<Answer>(question: () => Reply<Answer>): Promise<Answer | undefined>
  /**
   * For all that does no harm when it arrives twice: changes of what has an id, settings, deletions. It goes out
   * again after a lost answer. Gives the data of the accepted reply; with every other outcome the submission is over, and
   * the person knows why.
   */
  send<Answer>(request: () => Reply<Answer>, sending?: Repeating<Answer>): Promise<Answer>
  /**
   * For all that must happen once: something new, a payment. After a lost answer its trace tells what has become of it. As
   * long as nobody can tell, the next tap asks first.
   */
  sendOnce<Answer, State, Found extends Answer>(
    request: () => Reply<Answer>,
    creating: Creating<State, Found>,
  ): Promise<Answer>
  /**
   * For what the service only knows how to flip. It is read first, for another phone may have done that, and read back
   * after a lost answer: flipped on a guess, it would end as the opposite.
   */
  turn(flip: () => Reply<unknown>, to: Turning): Promise<unknown>
}

/** Ends a submission whose outcome the person has been told. */
export const over = Symbol('over')

/**
 * Tells why it takes longer, where an answer was lost and nobody knows yet what has come about. Over another page, that would
 * be taken for news of what is done there.
 */
async function clearUp<Answer>(page: Page, work: () => Promise<Answer>) {
  const end = watchEffect((hide) => topPage() === page && hide(showLoading('网络不稳，正在确认')))
  try {
    return await work()
  } finally {
    end()
  }
}

/** Sends what isn't done yet, as far as the service tells. */
async function unlessDone<Answer>(known: Outcome<Answer | undefined>, request: () => Reply<Answer>) {
  if (known.end === 'done' && known.data !== undefined) return { ...known, data: known.data }
  return known.end === 'lost' && isOffline(known) ? known : request().outcome
}

/** Tells what has become of something that was sent from this page. Over another one, nobody would know what it is about. */
export function tellFrom(page: Page, words: string, { about = page.title, shownFor: duration }: Sending = {}) {
  if (topPage() === page || !about) toast(words, { duration })
  else if (keepsWords(page)) toast(`${about}：${words}。填写的内容还留在那一页`, { duration: 4000 })
  else toast(`${about}：${words}`, { duration })
}

interface Sender {
  page: Page
  /** What tells the submissions of a page apart. */
  by: object
  /** Whether the person still waits for it. */
  isWanted: () => boolean
}

/** Each way asks what has become of a lost answer before anything goes out again. */
export function createSending({ page, by, isWanted }: Sender): Ways {
  function endUnlessWanted() {
    if (!isWanted()) throw over
  }

  /** What was sent by `send` last, also for the question of whoever leaves the page. */
  let lastSent: OpenTry | undefined

  const tell = (words: string, sending?: Sending) => tellFrom(page, words, sending)

  /** Tells the person why it hasn't been done. */
  function giveUp(outcome: Failure, sending: Sending = {}): never {
    endUnlessWanted()
    if (outcome.end === 'lost') tell('网络出错，请重试', { about: sending.about })
    else if (!outcome.signedOut) tell(outcome.reason || sending.refused || '没有成功，请重试', sending)
    else if (!outcome.isTold) askToSignIn()
    throw over
  }

  function getAnswer<Answer>(question: () => Reply<Answer>) {
    const answer = inTime(() => insist(question, isWanted))
    return hear(answer, page)
  }

  async function read<Answer>(question: () => Reply<Answer>, sending?: Sending) {
    endUnlessWanted()
    const outcome = await getAnswer(question)
    return outcome.end === 'done' ? outcome.data : giveUp(outcome, sending)
  }

  async function tryRead<Answer>(question: () => Reply<Answer>) {
    const outcome = await getAnswer(question)
    endUnlessWanted()
    return outcome.end === 'done' ? outcome.data : undefined
  }

  const send = <Answer>(request: () => Reply<Answer>, sending: Repeating<Answer> = {}) =>
    sending.thing ? inOrder(sending.thing, () => sendNow(request, sending)) : sendNow(request, sending)

  async function sendNow<Answer>(request: () => Reply<Answer>, sending: Repeating<Answer>) {
    endUnlessWanted()
    const { isGone, isDone = isGone } = sending
    closeTry(lastSent)
    const sent = (lastSent = keepTry({ page, by, state: lastSent?.state }))
    let outcome = await (isDone && sent.state
      ? unlessDone(await isDone().outcome, request)
      : hear(request().outcome, page))
    if (outcome.end === 'lost') outcome = await clearUp(page, () => sendAgain(request, isDone))
    if (isGone && outcome.end === 'refused' && !outcome.signedOut) {
      const refused = { outcome: Promise.resolve(outcome) }
      outcome = await unlessDone(await isGone().outcome, () => refused)
    }
    sent.state = outcome.end === 'lost' ? 'unknown' : undefined
    if (!sent.state) closeTry(sent)
    return outcome.end === 'done' ? outcome.data : giveUp(outcome, sending)
  }

  async function sendAgain<Answer>(request: () => Reply<Answer>, isDone?: Repeating<Answer>['isDone']) {
    if (isDone) {
      const known = await inTime(() => lookOut(isDone, isWanted))
      endUnlessWanted()
      return unlessDone(known, request)
    }
    let outcome: Outcome<Answer> = { end: 'lost' }
    const end = Date.now() + patience.questions
    for (const wait of patience.waits) {
      await pause(wait)
      endUnlessWanted()
      outcome = await request().outcome
      if (outcome.end !== 'lost' || Date.now() > end) break
    }
    return outcome
  }

  async function sendOnce<Answer, State, Found extends Answer>(
    request: () => Reply<Answer>,
    creating: Creating<State, Found>,
  ) {
    endUnlessWanted()
    const { id, of, refused, shownFor, about, thing, mayHide } = creating
    if (id) return send(request, { refused, shownFor, about, thing })
    const content = JSON.stringify(creating.content)
    const earlier = tryOf(by, of) as OpenTry<Found> | undefined
    const late = earlier && (await settle(earlier, content, creating.adopt))
    if (late !== undefined) return late
    await askAboutLeft()

    const ask = await lookBefore(creating)
    closeTry(earlier)
    const sent = keepTry({ page, by, of, about, content, ask, mayHide })
    const outcome = await hear(request().outcome, page)
    if (outcome.end !== 'lost') closeTry(sent)
    if (outcome.end === 'done') return outcome.data
    if (outcome.end === 'refused') return giveUp(outcome, creating)
    return (await findOut(sent)) ?? giveUp(outcome, creating)
  }

  /** What an earlier try has brought after all, if anything. What was written since didn't go with it. */
  async function settle<Found>(earlier: OpenTry<Found>, content?: string, adopt?: (found: Found) => void) {
    const late = await findOut(earlier)
    if (late === undefined || earlier.content === content) return late
    if (adopt) {
      adopt(late)
      toast('刚才提交的已经成功，再点一次保存后来的改动', { duration: 3000 })
      throw over
    }
    await explain({ content: '刚才提交的已经成功，后来的改动没有保存' })
    return late
  }

  /** Somebody has sent this from the same page, left it in doubt, and opened it again: he decides whether he wants one more. */
  async function askAboutLeft() {
    for (const left of triesLeftOn(page)) {
      const question = { content: '上次提交的已经成功，这次的还要提交吗？', confirmText: '提交' }
      if ((await findOut(left)) !== undefined && !(await confirm(question))) throw over
      closeTry(left)
    }
  }

  /** Sees what is there before something new goes out. Gives the question that finds it afterwards. */
  async function lookBefore<State, Found>({ look, find, isSeenFirst, ...sending }: Creating<State, Found>) {
    const seen = await (isSeenFirst ? getAnswer(look) : soon(insist(look, isWanted)))
    endUnlessWanted()
    if (seen.end === 'done') return () => readAs(look(seen.data), (now) => find(seen.data, now))
    // Guests may do more than they may read. Whose sign-in has just ended is asked to sign in again.
    const hasEnded = seen.end === 'refused' && seen.isTold
    return isOffline(seen) || hasEnded ? giveUp(seen, sending) : () => unanswered
  }

  /** What the answer would have told, or nothing where it can be sent anew. */
  async function findOut<Found>(one: OpenTry<Found>) {
    const { ask, state, about, mayHide } = one
    const known = await clearUp(page, () => inTime(() => (state ? insist(ask!, isWanted) : lookOut(ask!, isWanted))))
    endUnlessWanted()
    if (known.end === 'done' && (known.data !== undefined || !mayHide)) {
      one.state = 'missing'
      if (known.data !== undefined) closeTry(one)
      return known.data
    }
    if (known.end === 'refused' && known.signedOut) return giveUp(known)
    one.state = isOffline(known) ? 'unknown' : 'hopeless'
    if (state === 'hopeless') {
      const question = { content: '不知道上次提交的是否成功，再提交可能会重复', confirmText: '仍要提交' }
      if (await confirm(question)) return
      throw over
    }
    const here = one.state === 'unknown' ? '请稍后再点一次确认' : '请查看后再决定是否重新提交'
    const next = stack.value.includes(page) ? here : '请稍后查看'
    tell(`网络出错，还不知道是否成功，${next}`, { about, shownFor: 3000 })
    throw over
  }

  function turn(flip: () => Reply<unknown>, { wanted, isOn, refused, about, thing, of = '' }: Turning) {
    let isThere = false
    const end = () =>
      sendOnce<unknown, unknown, true>(() => (isThere ? answered(true) : flip()), {
        refused,
        about,
        of: `${of} ${wanted}`,
        look: () => readAs(isOn(), (now) => (isThere = now === wanted)),
        find: () => isThere || undefined,
        isSeenFirst: true,
      })
    return thing ? inOrder(thing, end) : end()
  }

  return { read, tryRead, send, sendOnce, turn }
}
