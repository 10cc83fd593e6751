import { computed, onScopeDispose, ref, shallowReactive, shallowRef, watch } from 'vue'
import type { ChatMessage, HistoryPage, LiveMessage, Words } from '@/api/chats'
import { personChanges, whenPersonChanges } from '@/common/changes'
import { inTime, isOffline, type Reply } from '@/common/reply'
import { isGuest, userId } from '@/common/session'
import { countUnsent } from '@/common/unsaved'
import { toast } from '@/platform/dialogs'
import { onHide, onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import type { Page } from '@/platform/navigation/pages'
import { useOutbox } from './outbox'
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
import { listen } from './socket'

/** What tells one kind of conversation from another. */
export interface Talk {
  /** Names the conversation on this phone, as "private/290". */
  key: string
  /** One page of the history, the newest first. */
  history: (page: number) => Reply<HistoryPage>
  send: (words: Words) => Reply<unknown>
  /** Whether a message that has come belongs here. */
  accepts: (message: LiveMessage) => boolean
  /** Tells the service that what has come was read. Without it, whoever asks for the newest page has read it. */
  markRead?: () => Reply<unknown>
}

/** How long further messages may come before they are marked as read together, in ms. */
const readingTime = 500

/** How often an open conversation is read anew, in ms: the socket doesn't tell what its owner writes on another phone. */
const lookingTime = 10_000

/** What is being written, and what is on its way, outlives the page. */
const conversations = shallowReactive(new Map<string, ReturnType<typeof createConversation>>())

/** Nobody sends or finds what another person has written. */
watch(
  personChanges,
  () => {
    for (const key of conversations.keys()) if (!key.startsWith(`${userId()}/`)) drop(key)
  },
  { flush: 'sync' },
)

function drop(key: string) {
  conversations.get(key)?.end()
  conversations.delete(key)
}

/** The person takes no part in it any more: what he was writing there is for nobody. */
export const quitConversation = (key: Talk['key']) => drop(`${userId()}/${key}`)

/** The private conversations in which something waits that was written and hasn't arrived: where they are, and the latest. */
export const listUnsent = () =>
  [...conversations].flatMap(([key, { unsent, place }]) => {
    const last = unsent()
    return last && key.startsWith(`${userId()}/private/`)
      ? [{ partner: key.split('/').at(-1)!, page: place(), last }]
      : []
  })
countUnsent(() => [...conversations.values()].flatMap(({ unsent, about }) => (unsent() ? [about()] : [])))

/** One conversation: its history, live messages, and what the person writes and sends. */
function createConversation(talk: Talk, forget: () => void) {
  const me = Number(userId())
  const rows = shallowRef<ChatRow[]>([])
  const text = ref('')
  const loadingOlder = shallowRef(false)
  const failed = shallowRef(false)
  /** The history page that reaches back furthest, and how many there are. */
  const page = shallowRef(0)
  let pages = 1

  /** Messages that came or went by themselves, until the newest page holds them. */
  let placed: { message: ChatMessage; at: Date }[] = []
  /** What the service has told of the conversation so far, the newest last; and what it has taken from here. */
  let said: Said[] = []
  const taken: ChatMessage[] = []
  let reading: Promise<boolean> | undefined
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
    reading ??= readNewest()
      .finally(() => (reading = undefined))
      .then((isReached) => {
        if (isReached) socket?.wake()
        return isReached
      })
    return reading
  }

  async function readNewest() {
    for (let look = 0; isStale && look < 3; look++) {
      isStale = false
      const newest = await inTime(talk.history(1).outcome)
      const fresh = newest.end === 'done' && (await readFresh(newest.data))
      isBehind = !fresh
      // Behind messages in view it is made up for without a word.
      failed.value = isBehind && !page.value
      if (newest.end !== 'done') return !isOffline(newest)
      if (!fresh) return false
      if (talk.markRead && page.value && fresh.some(({ from }) => from !== me)) markSoon()
      take(newest.data)
      said = [...said, ...fresh]
      outbox.settle()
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
    for (let number = 2; outbox.isInDoubt() && number <= pages && isApart(); number++) {
      const older = await talk.history(number).outcome
      if (older.end !== 'done') return
      messages = [...messagesIn(older.data.rows), ...messages]
    }
    return saidSince(said, messages)
  }

  function take(newest: HistoryPage) {
    // An answer without anything takes nothing back that was said.
    if (page.value && !newest.rows.length) return
    const messages = messagesIn(newest.rows)
    const merged = withNewest(rows.value, newest.rows)
    placed = notYetIn(messages, placed, said)
    if (!merged.follows) page.value = 1
    pages = newest.pages
    rows.value = placed.reduce((all, { message, at }) => addMessage(all, message, at), merged.rows)
  }

  /** Nothing was ever said here. */
  const isEmpty = computed(() => page.value > 0 && !rows.value.length)
  const loading = computed(() => loadingOlder.value || (!page.value && !failed.value))

  async function loadOlder() {
    if (loadingOlder.value || !page.value || page.value >= pages) return
    loadingOlder.value = true
    const from = page.value
    const older = await inTime(talk.history(from + 1).outcome)
    failed.value = older.end !== 'done'
    // The conversation may have begun anew meanwhile: then what lies between would be missing.
    if (older.end === 'done' && page.value === from) {
      page.value++
      pages = older.data.pages
      rows.value = withOlder(rows.value, older.data.rows)
    }
    loadingOlder.value = false
  }

  const retry = () => (page.value ? loadOlder() : catchUp())

  const own = (words: Words): ChatMessage => ({ ...words, from: me })

  const outbox = useOutbox({
    send: talk.send,
    expect(words) {
      // What was said before would pass for it.
      if (!page.value) return
      const wanted = own(words)
      const [from, first] = [said.length, taken.length]
      // Twins of it that were taken before, and aren't in what was read so far.
      const twins = timesIn(
        placed.map(({ message }) => message),
        wanted,
      )
      return () => timesIn(said.slice(from), wanted) > twins + timesIn(taken.slice(first), wanted)
    },
    read: async (anew) => (!anew && page.value > 0) || catchUp(),
    arrived(words, isShown) {
      taken.push(own(words))
      if (!isShown) add(own(words))
      socket?.wake()
    },
    failed: (reason) => void (viewers || toast(`${about()}：${reason}`, { duration: 3000 })),
    rested: forgetUnlessUsed,
  })

  /** Something has come that the service doesn't know to be read. */
  let unread = false
  let marking: ReturnType<typeof setTimeout> | undefined
  let inView = true

  function markSoon() {
    unread = true
    marking ??= setTimeout(() => inView && markRead(), readingTime)
  }

  async function markRead() {
    clearTimeout(marking)
    marking = undefined
    if (!unread || isGuest()) return
    unread = false
    if (!talk.markRead) return void catchUp()
    const { end } = await talk.markRead().outcome
    if (end === 'lost') unread = true
  }

  function received(message: LiveMessage) {
    if (!talk.accepts(message)) return
    add(message)
    if (isBehind) catchUp()
    markSoon()
  }

  /** The pages that show it. Any of them may lie over another. */
  let viewers = 0
  let lastViewer: Pick<Page, 'title' | 'path' | 'query' | 'handed'>
  const about = () => `发给“${lastViewer.title}”的消息`
  let looking: ReturnType<typeof setInterval> | undefined
  let socket: ReturnType<typeof listen> | undefined

  function opened() {
    // Something may have come between the last look and now.
    catchUp()
    markRead()
  }

  function forgetUnlessUsed() {
    if (!viewers && !text.value && !outbox.messages.length) forget()
  }

  return {
    rows,
    text,
    outgoing: outbox.messages,
    loading,
    failed,
    isEmpty,
    loadOlder,
    retry,
    send: outbox.post,
    sendAgain: outbox.again,
    throwAway: outbox.drop,
    /** The latest of what waits here. */
    unsent: (): Words | undefined =>
      text.value ? { kind: 'text', content: text.value } : outbox.messages.at(-1)?.shown,
    about,
    /** Where it was shown last. */
    place: () => lastViewer,
    isMine: ({ from }: ChatMessage) => from === me,
    own,
    enter(viewer: Page) {
      lastViewer = viewer
      if (viewers++) return
      catchUp()
      unread = Boolean(talk.markRead)
      markRead()
      socket = listen({ opened, received })
      looking = setInterval(() => inView && catchUp(), lookingTime)
    },
    leave() {
      if (--viewers) return
      // The page itself would never go.
      const { title, path, query, handed } = lastViewer
      lastViewer = { title, path, query, handed }
      clearInterval(looking)
      socket?.stop()
      socket = undefined
      // Whoever comes back reads the history anew.
      rows.value = []
      page.value = 0
      placed = []
      forgetUnlessUsed()
    },
    show() {
      inView = true
      if (page.value) catchUp()
      markRead()
      socket?.wake()
    },
    hide() {
      markRead()
      inView = false
    },
    /** Something was written here by other means. */
    catchUp,
    /** The person has signed in again. */
    renew: () => socket?.restart(),
    /** The person has left it, or the app to somebody else. */
    end() {
      clearInterval(looking)
      socket?.stop()
      socket = undefined
      outbox.empty()
    },
  }
}

/** The conversation of a page, as long as that lives. */
export function useConversation(talk: Talk) {
  const key = `${userId()}/${talk.key}`
  const conversation = conversations.get(key) ?? createConversation(talk, () => conversations.delete(key))
  conversations.set(key, conversation)
  conversation.enter(usePage())
  onScopeDispose(conversation.leave)
  onShow(conversation.show)
  onHide(conversation.hide)
  whenPersonChanges(conversation.renew)
  return conversation
}

export type Conversation = ReturnType<typeof createConversation>
