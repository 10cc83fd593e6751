import type { Reply } from '@/common/reply'
import { isGuest } from '@/common/session'

/** How long further messages may come before they are marked as read together, in ms. */
const readingTime = 500

interface Reader {
  /** Tells the service that all was read. */
  mark?: () => Reply<unknown>
  /** Without that, whoever asks for the newest page has read it. */
  catchUp: () => unknown
  isInView: () => boolean
}

/** Lets the service know what was read here: several messages at once, and none before somebody sees it. */
export function createReadMark({ mark, catchUp, isInView }: Reader) {
  /** Something has come that the service doesn't know to be read. */
  let isDue = false
  let next: ReturnType<typeof setTimeout> | undefined

  async function tell() {
    clearTimeout(next)
    next = undefined
    if (!isDue || isGuest()) return
    isDue = false
    if (!mark) return void catchUp()
    const { end } = await mark().outcome
    if (end === 'lost') isDue = true
  }

  return {
    tell,
    /** Something has come. */
    tellSoon() {
      isDue = true
      next ??= setTimeout(() => isInView() && tell(), readingTime)
    },
    /** Somebody opens the chat, with all that it holds. */
    begin() {
      isDue = Boolean(mark)
      tell()
    },
  }
}
