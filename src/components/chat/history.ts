import { computed, shallowRef } from 'vue'
import type { ChatMessage, HistoryPage } from '@/api/chats'
import { inTime, isOffline, type Reply, waitFor } from '@/common/reply'
import { isGuest } from '@/common/session'
import {
  addMessage,
  type ChatRow,
  messagesIn,
  notYetIn,
  type Said,
  saidSince,
  timesIn,
  withNewest,
  withOlder,
} from './rows'

interface Reader {
  /** One page, the newest first. */
  ask: (page: number) => Reply<HistoryPage>
  /** Something that was sent from here may have gone out: then nothing may be missing in between. */
  isInDoubt: () => boolean
  /** The service has answered. */
  reached: () => void
  /** The newest page has been read. `news` has come since the last look, and not by itself; the first one brings none. */
  read: (news: ChatMessage[]) => void
}

/** How far the newest page and what comes by itself may lag behind each other, in ms. */
const lateness = 10_000
const isRecent =
  (now = Date.now()) =>
  ({ at }: { at: Date }) =>
    now - at.getTime() < lateness

/** What was said in a chat: as the service tells it page by page, with what came or went by itself since. */
export function createHistory({ ask, isInDoubt, reached, read }: Reader) {
  const rows = shallowRef<ChatRow[]>([])
  const loadingOlder = shallowRef(false)
  const failed = shallowRef(false)
  /** The page that reaches back furthest, and how many there are. */
  const page = shallowRef(0)
  let pages = 1

  /** Messages that came or went by themselves, until the newest page holds them or should have. */
  let placed: { message: ChatMessage; at: Date }[] = []
  /** Messages that the newest page has told first: they may still come by themselves. */
  let ahead: typeof placed = []
  /** What the service has told of the chat so far, the newest last; and what it has taken from here. */
  let said: Said[] = []
  const taken: ChatMessage[] = []
  let reading: Promise<boolean> | undefined
  /** When the newest page was asked for that stands there. */
  let known = 0
  /** Something has happened since the newest page was asked for: one more look makes sure. */
  let isStale = false
  /** It didn't arrive when it was last asked for: something may be missing at the end. */
  let isBehind = false

  function add(message: ChatMessage) {
    const at = new Date()
    placed.push({ message, at })
    isStale = true
    rows.value = addMessage(rows.value, message, at)
  }

  /**
   * Reads the newest page, so that nothing is missing and nothing there twice. Tells whether the service has answered: where
   * it keeps that page to itself, people can still write. Nobody asks for it once the sign-in has ended.
   */
  async function catchUp() {
    isStale = true
    if (isGuest()) return false
    if (reading) return reading
    const own = (reading = readNewest())
    const isReached = await own
    if (reading === own) reading = undefined
    if (isReached) reached()
    return isReached
  }

  async function readNewest() {
    for (let look = 0; isStale && look < 3; look++) {
      isStale = false
      const asked = Date.now()
      const newest = await waitFor(
        inTime(() => ask(1).outcome),
        () => (failed.value = !page.value),
      )
      // Somebody has tried again, and was answered first.
      if (asked < known) return true
      const fresh = newest.end === 'done' && (await readFresh(newest.data))
      isBehind = !fresh
      // Behind messages in view it is made up for without a word.
      failed.value = isBehind && !page.value
      if (newest.end !== 'done') return !isOffline(newest)
      if (!fresh) return false
      const come = placed.map(({ message }) => message)
      const told = fresh.map((message) => ({ message, at: new Date() }))
      const first = notYetIn(come, told, [])
      ahead = [...ahead.filter(isRecent()), ...first]
      const news = page.value ? first.map(({ message }) => message) : []
      known = asked
      take(newest.data, asked)
      said = [...said, ...fresh]
      read(news)
    }
    return true
  }

  /**
   * What was said since the last look. As long as something may have gone out, it is read without a gap: others may have
   * written more than a page meanwhile.
   */
  async function readFresh({ rows, pages }: HistoryPage) {
    let messages = messagesIn(rows)
    const isApart = () => saidSince(said, messages).length === messages.length
    for (let number = 2; isInDoubt() && number <= pages && isApart(); number++) {
      const older = await ask(number).outcome
      if (older.end !== 'done') return
      messages = [...messagesIn(older.data.rows), ...messages]
    }
    return saidSince(said, messages)
  }

  function take(newest: HistoryPage, asked: number) {
    // An answer without anything takes nothing back that was said.
    if (page.value && !newest.rows.length) return
    const messages = messagesIn(newest.rows)
    const merged = withNewest(rows.value, newest.rows)
    placed = notYetIn(messages, placed, said).filter(isRecent(asked))
    if (!merged.follows) page.value = 1
    pages = newest.pages
    rows.value = placed.reduce((all, { message, at }) => addMessage(all, message, at), merged.rows)
  }

  async function loadOlder() {
    if (loadingOlder.value || !page.value || page.value >= pages) return
    const from = page.value
    function show(isLoading: boolean, hasFailed = false) {
      loadingOlder.value = isLoading
      failed.value = hasFailed
    }
    show(true)
    const older = await waitFor(ask(from + 1).outcome, () => show(false, true))
    // The chat may have begun anew meanwhile: then what lies between would be missing. Or another try was answered first.
    if (page.value !== from) return void (loadingOlder.value = false)
    show(false, older.end !== 'done')
    if (older.end !== 'done') return
    page.value++
    pages = older.data.pages
    rows.value = withOlder(rows.value, older.data.rows)
  }

  /** What was asked for before may still come. */
  function retry() {
    if (page.value) return loadOlder()
    reading = undefined
    failed.value = false
    return catchUp()
  }

  return {
    rows,
    loading: computed(() => loadingOlder.value || (!page.value && !failed.value)),
    failed,
    /** Nothing was ever said here. */
    isEmpty: computed(() => page.value > 0 && !rows.value.length),
    isKnown: () => page.value > 0,
    isBehind: () => isBehind,
    catchUp,
    loadOlder,
    retry,

    /** The message has come by itself. Tells whether it is new: where it was read first, it stands there already. */
    hear(message: ChatMessage) {
      const recent = ahead.filter(isRecent())
      ahead = notYetIn([message], recent, [])
      const isNew = ahead.length === recent.length
      if (isNew) add(message)
      return isNew
    },
    /** The message is about to be sent. Gives what tells from then on whether the service holds it, if anything can. */
    expect(message: ChatMessage) {
      // What was said before would pass for it.
      if (!page.value) return
      const [from, first] = [said.length, taken.length]
      // Twins of it that were taken before, and aren't in what was read so far.
      const twins = timesIn(
        placed.map((each) => each.message),
        message,
      )
      return () => timesIn(said.slice(from), message) > twins + timesIn(taken.slice(first), message)
    },
    /** The service has taken a message from here. */
    noteSent(message: ChatMessage, isShown: boolean) {
      taken.push(message)
      if (!isShown) add(message)
    },
    /** Whoever comes back reads it anew. */
    clear() {
      rows.value = []
      page.value = 0
      placed = []
    },
  }
}
