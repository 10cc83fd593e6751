import { onScopeDispose, ref, shallowReactive, watch } from 'vue'
import { type ChatMessage, type ChatPlace, type HistoryPage, type LiveMessage, noteSaid, type Words } from '@/api/chats'
import { personChanges, whenPersonChanges } from '@/common/changes'
import type { Reply } from '@/common/reply'
import { userId } from '@/common/session'
import { countUnsent } from '@/common/unsaved'
import { say, toast } from '@/platform/dialogs'
import { onHide, onShow } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import type { Page } from '@/platform/navigation/pages'
import { createHistory } from './history'
import { inShort } from './inShort'
import { useOutbox } from './outbox'
import { createReadMark } from './readMark'
import { listen } from './socket'

/** What tells one kind of chat from another. */
export interface ChatSource {
  /** Its kind, and whom or which group it is with. */
  place: ChatPlace
  /** One page of the history, the newest first. */
  history: (page: number) => Reply<HistoryPage>
  send: (words: Words) => Reply<unknown>
  /** Whether a message that has come belongs here. */
  accepts: (message: LiveMessage) => boolean
  /** Tells the service that what has come was read. Without it, whoever asks for the newest page has read it. */
  markRead?: () => Reply<unknown>
}

/** How often an open chat is read anew, in ms: the socket doesn't tell what its owner writes on another phone. */
const lookingTime = 10_000

/** What is being written, and what is on its way, outlives the page. */
const chats = shallowReactive(new Map<string, ReturnType<typeof createOpenChat>>())

const keyOf = (place: ChatPlace) => `${userId()}/${place.join('/')}`

/** What the person has written there last, as long as it is on its way. */
export const lastUnderWay = (...place: ChatPlace) =>
  chats.get(keyOf(place))?.outgoing.findLast(({ state }) => state !== 'failed')?.shown

/** Nobody sends or finds what another person has written. */
watch(
  personChanges,
  () => {
    for (const key of chats.keys()) if (!key.startsWith(`${userId()}/`)) drop(key)
  },
  { flush: 'sync' },
)

function drop(key: string) {
  chats.get(key)?.end()
  chats.delete(key)
}

/** The person takes no part in it any more: what he was writing there is for nobody. */
export const quitChat = (...place: ChatPlace) => drop(keyOf(place))

countUnsent(() => [...chats.values()].flatMap(({ unsent, about }) => (unsent() ? [about()] : [])))

/** One chat: its history, live messages, and what the person writes and sends. */
function createOpenChat(source: ChatSource, forget: () => void) {
  const me = Number(userId())
  const text = ref('')
  const own = (words: Words): ChatMessage => ({ ...words, from: me })

  const history = createHistory({
    ask: source.history,
    isInDoubt: () => outbox.isInDoubt(),
    reached: () => socket?.wake(),
    read(news) {
      if (news.length) noteLast()
      const others = news.filter(({ from }) => from !== me)
      tell(others)
      if (source.markRead && others.length) readMark.tellSoon()
      outbox.settle()
    },
  })
  const { catchUp } = history

  const outbox = useOutbox({
    send: source.send,
    expect: (words) => history.expect(own(words)),
    read: async (anew) => (!anew && history.isKnown()) || catchUp(),
    arrived(words, isShown) {
      history.noteSent(own(words), isShown)
      noteLast()
      socket?.wake()
    },
    failed: (reason) => void (viewers || toast(`${about()}：${reason}`, { duration: 3000 })),
    tooLong(sent) {
      text.value = sent + text.value
      toast(`${viewers ? '' : `${about()}：`}文字太长了，请分成几条发送`, { duration: 3000 })
    },
    rested: forgetUnlessUsed,
  })

  let inView = true
  const readMark = createReadMark({ mark: source.markRead, catchUp, isInView: () => inView })

  /** The lists of chats show it at once. */
  function noteLast() {
    const last = history.rows.value.flatMap(({ messages }) => messages).at(-1)
    if (last) noteSaid(last, ...source.place)
  }

  /** What others say while it is open is news to whoever listens. */
  function tell(news: ChatMessage[]) {
    if (inView && news.length) say(news.map((each) => `${each.name ?? ''} ${inShort(each)}`).join('\n'))
  }

  function received(message: LiveMessage) {
    if (!source.accepts(message)) {
      const { chat, groupId = 0, from } = message
      return noteSaid(message, chat, chat === 'group' ? groupId : from)
    }
    const isNew = history.hear(message)
    if (isNew) {
      noteLast()
      tell([message])
    }
    // What was read before may have been said once more: another look brings it.
    if (isNew ? history.isBehind() : inView) catchUp()
    readMark.tellSoon()
  }

  /** The pages that show it. Any of them may lie over another. */
  let viewers = 0
  let lastViewer: Pick<Page, 'title'>
  const about = () => `发给“${lastViewer.title}”的消息`
  let looking: ReturnType<typeof setInterval> | undefined
  let socket: ReturnType<typeof listen> | undefined

  function opened() {
    // Something may have come between the last look and now.
    catchUp()
    readMark.tell()
  }

  function stopListening() {
    clearInterval(looking)
    socket?.stop()
    socket = undefined
  }

  function forgetUnlessUsed() {
    if (!viewers && !text.value && !outbox.messages.length) forget()
  }

  return {
    rows: history.rows,
    text,
    outgoing: outbox.messages,
    loading: history.loading,
    failed: history.failed,
    isEmpty: history.isEmpty,
    loadOlder: history.loadOlder,
    retry: history.retry,
    send: outbox.post,
    sendAgain: outbox.again,
    throwAway: outbox.drop,
    unsent: () => Boolean(text.value.trim() || outbox.messages.length),
    about,
    isMine: ({ from }: ChatMessage) => from === me,
    own,
    enter(viewer: Page) {
      lastViewer = viewer
      if (viewers++) return
      catchUp()
      readMark.begin()
      socket = listen({ opened, received })
      looking = setInterval(() => inView && catchUp(), lookingTime)
    },
    leave() {
      if (--viewers) return
      // The page itself would never go.
      lastViewer = { title: lastViewer.title }
      stopListening()
      history.clear()
      forgetUnlessUsed()
    },
    show() {
      inView = true
      if (history.isKnown()) catchUp()
      readMark.tell()
      socket?.wake()
    },
    hide() {
      readMark.tell()
      inView = false
    },
    /** Something was written here by other means. */
    catchUp,
    /** The person has signed in again. */
    renew: () => socket?.restart(),
    /** The person has left it, or the app to somebody else. */
    end() {
      stopListening()
      outbox.empty()
    },
  }
}

/** The chat of a page, as long as that lives. */
export function useOpenChat(source: ChatSource) {
  const key = keyOf(source.place)
  const chat = chats.get(key) ?? createOpenChat(source, () => chats.delete(key))
  chats.set(key, chat)
  chat.enter(usePage())
  onScopeDispose(chat.leave)
  onShow(chat.show)
  onHide(chat.hide)
  whenPersonChanges(chat.renew)
  return chat
}

export type OpenChat = ReturnType<typeof createOpenChat>
