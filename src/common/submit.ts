import { computed, ref, shallowRef } from 'vue'
import { showLoading } from '@/platform/dialogs'
import { back, backTwice } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { type Page, topPage } from '@/platform/navigation/pages'
import { showRenewed, submissions, whenRenewed } from './changes'
import { closeTry, keepTry } from './openTries'
import { forThisPerson } from './person'
import { pause } from './patience'
import { waitFor } from './reply'
import { createSending, over, type Ways } from './sending'
import { askToSignIn, isGuest } from './session'
import { untilSaved } from './unsaved'

export interface Submission extends Ways {
  /**
   * Goes on to another page, perhaps after a notice, unless the person has gone elsewhere by himself. A page that he comes
   * back to shows what he has done; `goesBack` tells so where `step` doesn't.
   */
  leave(step: () => unknown, delay?: number, goesBack?: boolean): Promise<void>
  /** Ignores taps for a second more, where money moves and no payment sheet stands between two taps of the same hand. */
  rest(): void
}

export const leadsBack = (step: () => unknown) => step === back || step === backTwice

/** Nobody takes the page for stuck that he is led back from. */
async function untilRenewed(page: Page, time: number) {
  let endLoading = () => {}
  const tell = () => topPage() === page && (endLoading = showLoading())
  await waitFor(whenRenewed(), tell, time)
  endLoading()
}

export const leaveFrom =
  (page: Page): Submission['leave'] =>
  async (step, delay = 0, goesBack = leadsBack(step)) => {
    if (delay || goesBack) await Promise.all([delay && pause(delay), goesBack && untilRenewed(page, delay + 500)])
    if (topPage() !== page) return
    if (goesBack) showRenewed(step)
    else step()
  }

interface Submitting<Args extends unknown[]> {
  /** A guest signs in first, and finds his page as he left it. */
  signedIn?: boolean
  /**
   * Of what each tap is a choice, as the row that it removes, or the one place that it fills: then further taps count too,
   * of each thing the last.
   */
  lastOf?: (...args: NoInfer<Args>) => unknown
}

interface Wish<Args extends unknown[]> {
  args: Args
  of: unknown
  isSamePerson: () => boolean
  isDone?: boolean
}

const areSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/**
 * For everything that creates, pays, sends or deletes. Further taps are ignored until it has ended, whatever the outcome,
 * and until the page has moved on, unless `lastOf` tells what they choose. Tells whether it has been done.
 */
export function useSubmit<Args extends unknown[]>(
  action: (submission: Submission, ...args: Args) => unknown,
  { signedIn = false, lastOf }: Submitting<Args> = {},
) {
  const page = usePage()
  const goOn = leaveFrom(page)
  const busy = ref(false)
  /** What is under way, and what waits for it. */
  const wishes = shallowRef<Wish<Args>[]>([])
  let current: Wish<Args> | undefined
  let line: Promise<unknown> = Promise.resolve()

  const isLast = (wish?: Wish<Args>) => wishes.value.findLast(({ of }) => of === wish?.of) === wish
  /** Nobody waits any more for what a later tap has replaced, or for what somebody wanted who has left. */
  const isWanted = () => !current || (current.isSamePerson() && isLast(current))

  const ways = createSending({ page, by: busy, isWanted })
  /** Pages that show what he has done ask anew. */
  function noteDone(wish: Wish<Args>) {
    if (!wish.isDone) submissions.value++
    wish.isDone = true
  }

  const leave: Submission['leave'] = async (...to) => {
    noteDone(current!)
    if (isLast(current)) await goOn(...to)
  }

  async function run(...args: Args): Promise<boolean> {
    const of = lastOf?.(...args)
    const same = wishes.value.findLast((wish) => wish.of === of)
    if (busy.value && (!lastOf || (same && areSame(same.args, args)))) return false
    if (signedIn && isGuest()) {
      askToSignIn()
      return false
    }
    busy.value = true
    const wish = { args, of, isSamePerson: forThisPerson() }
    wishes.value = [...wishes.value, wish]
    const end = wishes.value.length > 1 ? line.then(() => fulfil(wish)) : fulfil(wish)
    line = end.catch(() => {})
    // What a later tap has replaced isn't missing.
    untilSaved(end.then((isDone) => isDone || wishes.value.some((later) => later.of === of)))
    return end
  }

  async function fulfil(wish: Wish<Args>) {
    current = wish
    // From the tap on, something is on its way.
    const underWay = keepTry({ page, by: wish })
    let rests = 0
    try {
      if (!isWanted()) return false
      await action({ ...ways, leave, rest: () => (rests = 1000) }, ...wish.args)
      noteDone(wish)
      return true
    } catch (problem) {
      if (problem !== over) throw problem
      return false
    } finally {
      closeTry(underWay)
      wishes.value = wishes.value.filter((one) => one !== wish)
      const end = () => (busy.value = wishes.value.length > 0)
      if (rests) setTimeout(end, rests)
      else end()
    }
  }

  /** What the last tap of several has chosen, as long as it isn't through: a page shows it at once. */
  const wanted = computed((): Args[0] | undefined => wishes.value.at(-1)?.args[0])

  return Object.assign(run, { busy, wanted })
}
