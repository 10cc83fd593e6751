import { ref } from 'vue'
import { toast } from '@/platform/dialogs'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import type { Reply } from './ajax'
import { askToSignIn, comeBackTo, isGuest } from './session'

interface Sending<Answer> {
  /** Said after a refusal for which the service gives no reason of its own. */
  refused?: string
  /**
   * Asks what has become of the request after its answer was lost. It gives what the answer would have told, or nothing
   * where the request never arrived.
   */
  find?: () => Reply<Answer | undefined>
  /** Where the person can look for himself when it can't be found out, as "订单中心". */
  lookAt?: string
  /** Twice does no harm, as with a sign-in or a saved setting: after a lost answer he may simply try again. */
  repeatable?: boolean
}

export interface Submission {
  /** Waits for an accepted reply. With every other outcome the submission is over, and the person knows why. */
  send<Answer>(reply: Reply<Answer>, sending?: Sending<Answer>): Promise<Answer>
  /** Goes on to another page, perhaps after a notice, unless the person has gone elsewhere by himself. */
  leave(step: () => unknown, delay?: number): Promise<void>
  /** Ignores taps for a second more, where money moves and no payment sheet stands between two taps of the same hand. */
  rest(): void
}

/** Ends a submission whose outcome the person has been told. */
const over = Symbol('over')

/** Counts what has been done. It may be done late, when the person is on another page already. */
export const submissions = ref(0)

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

/** How long to wait before each try to find out what has become of a request. */
const waits = [300, 1500, 4000]

async function findOut<Answer>({ find, refused = '没有成功，请重试', lookAt, repeatable }: Sending<Answer>) {
  for (const wait of find ? waits : []) {
    await pause(wait)
    const reply = find!()
    reply.catch(() => {})
    if (!(await reply.outcome).accepted) continue
    const answer = await reply
    if (answer !== undefined) return answer
    toast(refused)
    throw over
  }
  if (repeatable) toast('网络出错，请重试')
  else toast(`网络出错，还不知道是否成功，请先${lookAt ? `到${lookAt}` : ''}查看再重试`, { duration: 3000 })
  throw over
}

/**
 * For everything that creates, pays, sends or deletes. Further taps are ignored until it has ended, whatever the outcome,
 * and until the page has moved on. `members`: a guest signs in first, and finds his page as he left it. Tells whether it
 * has been done.
 */
export function useSubmit<Args extends unknown[]>(
  action: (submission: Submission, ...args: Args) => unknown,
  { members = false } = {},
) {
  const page = usePage()
  const busy = ref(false)

  async function send<Answer>(reply: Reply<Answer>, sending: Sending<Answer> = {}) {
    reply.catch(() => {})
    const { accepted, unclear, reason, signedOut } = await reply.outcome
    if (accepted) return reply
    if (unclear) return findOut(sending)
    if (signedOut) {
      comeBackTo(page)
      askToSignIn()
    } else toast(reason || sending.refused || '没有成功，请重试')
    throw over
  }

  async function leave(step: () => unknown, delay = 0) {
    if (delay) await pause(delay)
    if (topPage() === page) step()
  }

  async function run(...args: Args) {
    if (busy.value) return false
    if (members && isGuest()) {
      comeBackTo(page)
      askToSignIn()
      return false
    }
    busy.value = true
    let rests = 0
    try {
      await action({ send, leave, rest: () => (rests = 1000) }, ...args)
      submissions.value++
      return true
    } catch (problem) {
      if (problem !== over) throw problem
      return false
    } finally {
      if (rests) setTimeout(() => (busy.value = false), rests)
      else busy.value = false
    }
  }

  return Object.assign(run, { busy })
}
