import { watch } from 'vue'
import type { Page } from '@/platform/navigation/pages'
import { personChanges } from './changes'
import type { Id } from './id'
import type { Reply } from './reply'
import { userId } from './session'

/** Something was sent, and its answer is on its way or lost: nobody knows what has become of it. It outlives its page. */
export interface OpenTry<Found = unknown> {
  page: Page
  /** Which submission of the page has sent it, and which of the things that it sends one after the other it is. */
  by: object
  of?: Id
  /** What whoever is elsewhere by then is told that it was. */
  about?: string
  content?: string
  /** Of something new: asks for what the answer would have told. Gives nothing where it isn't there. */
  ask?: () => Reply<Found | undefined>
  /** It may be there all the same. */
  mayHide?: boolean
  /** What the person was told last: that it isn't there, that nobody knows yet, or that nobody ever will. */
  state?: 'missing' | 'unknown' | 'hopeless'
}

const tries = new Map<OpenTry, ReturnType<typeof userId>>()

/** Whoever signs in again goes on with his own. */
function keepOwn() {
  for (const [one, person] of tries) if (String(person) !== String(userId())) tries.delete(one)
}
watch(personChanges, keepOwn, { flush: 'sync' })

export function keepTry<Found>(one: OpenTry<Found>) {
  tries.set(one, userId())
  return one
}

export const closeTry = (one?: OpenTry) => void (one && tries.delete(one))

/** Whether something that was sent from this page may still come about. */
export const isInDoubt = (page: Page) => [...tries.keys()].some((one) => one.page === page && one.state !== 'missing')

/** The last try to make this. */
export const tryOf = (by: object, of?: Id) => [...tries.keys()].find((one) => one.ask && one.by === by && one.of === of)

const addressOf = ({ path, query }: Page) => JSON.stringify([path, query])

/** What somebody has written on this page before he has left it and opened it again. */
export const triesLeftOn = (page: Page) =>
  [...tries.keys()].filter((one) => one.content && one.page !== page && addressOf(one.page) === addressOf(page))
