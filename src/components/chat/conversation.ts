import { computed, shallowRef } from 'vue'
import { ajax, type Reply } from '@/common/ajax'
import { userId } from '@/common/session'
import { toast } from '@/platform/dialogs'
import { dropFile } from '@/platform/files'
import { onHide, onShow } from '@/platform/navigation'
import type { ChatFrame, ChatMessage } from '@/api/chats'
import { deliveries, deskOf, type Letter, type Parcel } from './desk'
import { type ChatRow, notYetIn, place, timesIn, withNewest, withOlder } from './rows'
import { useChatSocket } from './socket'

/** What tells one kind of conversation from another. */
export interface Talk {
  /** Names the conversation on this phone, as "user/290". */
  key: string
  /** One page of the history: its rows in the order of time, and how many pages there are. */
  history: (page: number) => Reply<{ rows: ChatRow[]; pages: number }>
  send: (message: string, type: number) => Reply<unknown>
  /** Whether a message that has come belongs here. */
  accepts: (frame: ChatFrame) => boolean
  /** Tells the service that what has come was read. Without it, whoever asks for the newest page has read it. */
  markRead?: () => unknown
}

/** How long further messages may come before they are marked as read together, in ms. */
const readingTime = 500

let lastParcel = 0

/** One conversation as its page shows it: history, live messages, and what the person writes and sends. */
export function useConversation(talk: Talk) {
  const rows = shallowRef<ChatRow[]>([])
  const desk = deskOf(talk.key)
  const loadingOlder = shallowRef(false)
  const failed = shallowRef(false)
  /** The history page that reaches back furthest, and how many there are. */
  const page = shallowRef(0)
  let pages = 1

  /** Messages placed while the newest page is on its way. */
  let placed: ChatMessage[] = []
  let reading: Promise<boolean> | undefined
  /** The newest page didn't arrive when it was last asked for: something may be missing at the end. */
  let isStale = false

  function add(message: ChatMessage) {
    placed.push(message)
    rows.value = place(rows.value, message, new Date())
  }

  /** Reads the newest page, so that nothing is missing and nothing there twice. Tells whether it has arrived. */
  function catchUp() {
    reading ??= readNewest().finally(() => (reading = undefined))
    return reading
  }

  async function readNewest() {
    // What was placed meanwhile may stand in the answer or not: then a second look makes sure.
    for (let look = 0; look < 3; look++) {
      placed = []
      const reply = talk.history(1)
      isStale = !(await reply.outcome).accepted
      // Behind messages in view it is made up for without a word.
      failed.value = isStale && !page.value
      if (isStale) return false
      const newest = await reply
      const merged = withNewest(rows.value, newest.rows)
      if (!merged.follows) page.value = 1
      pages = newest.pages
      const now = new Date()
      rows.value = notYetIn(newest.rows, placed).reduce((all, message) => place(all, message, now), merged.rows)
      if (!placed.length) break
    }
    return true
  }

  /** Nothing was ever said here. */
  const isEmpty = computed(() => page.value > 0 && !rows.value.length)
  const loading = computed(() => loadingOlder.value || (!page.value && !failed.value))

  async function loadOlder() {
    if (loadingOlder.value || !page.value || page.value >= pages) return
    loadingOlder.value = true
    const reply = talk.history(page.value + 1)
    failed.value = !(await reply.outcome).accepted
    if (!failed.value) {
      const older = await reply
      page.value++
      pages = older.pages
      rows.value = withOlder(rows.value, older.rows)
    }
    loadingOlder.value = false
  }

  const retry = () => (page.value ? loadOlder() : catchUp())

  const own = ({ message, type }: Letter): ChatMessage => ({ message, type, userId: userId()! })

  /**
   * Tells whether the message has arrived. Where the answer was lost, the conversation itself shows it: no message goes
   * out twice.
   */
  async function deliver(letter: Letter): Promise<boolean> {
    const message = own(letter)
    const isThere = () => timesIn(rows.value, message) > letter.before!
    if (letter.before !== undefined) {
      if (!(await catchUp())) return false
      if (isThere()) return true
    }

    letter.before = page.value || letter.type !== 1 ? timesIn(rows.value, message) : Infinity
    const reply = talk.send(letter.message, letter.type)
    let lost = false
    reply.catch(() => (lost = true))
    const accepted = (await reply.outcome).accepted
    if (!accepted && lost) {
      if (!(await catchUp()) || !isThere()) return false
      deliveries.emit('delivered', desk)
      return true
    }
    letter.before = undefined
    if (accepted) deliveries.emit('delivered', desk, message)
    return accepted
  }

  /** The text stays in the field until it has arrived; what was typed meanwhile stays there too. */
  async function sendText(text = desk.text): Promise<unknown> {
    if (desk.sending) return (desk.next = text)
    if (!text.replaceAll(' ', '')) return
    desk.sending = true
    if (desk.letter?.message !== text) desk.letter = { type: 1, message: text }
    const arrived = await deliver(desk.letter)
    desk.sending = false
    const { next } = desk
    desk.next = undefined
    if (!arrived) return toast('没有发出去，请重试')
    desk.letter = undefined
    if (desk.text.startsWith(text)) desk.text = desk.text.slice(text.length)
    if (next?.startsWith(text)) return sendText(next.slice(text.length))
  }

  function sendFile(type: 2 | 3, file: string, seconds?: number) {
    desk.parcels.push({ id: ++lastParcel, type, file, seconds, message: '', failed: false })
    return post(desk.parcels.at(-1)!)
  }

  /** Uploads and sends a picture or a recording. A failed one stays in view, to be sent again with a tap. */
  async function post(parcel: Parcel) {
    parcel.failed = false
    parcel.failed = !((await upload(parcel)) && (await deliver(parcel)))
    if (parcel.failed) return
    desk.parcels = desk.parcels.filter(({ id }) => id !== parcel.id)
    dropFile(parcel.file)
  }

  async function upload(parcel: Parcel) {
    if (parcel.message) return true
    const reply = ajax.upLoads('/user/upImg', parcel.file, 3)
    if (!(await reply.outcome).accepted) return false
    const [address] = await reply
    parcel.message = parcel.seconds ? `${address}?${parcel.seconds}` : address
    return true
  }

  /** Something has come that the service doesn't know to be read. */
  let unread: ReturnType<typeof setTimeout> | undefined
  let inView = true

  function markRead() {
    if (unread) (talk.markRead ?? catchUp)()
    clearTimeout(unread)
    unread = undefined
  }

  function taken(frame: ChatFrame) {
    if (!talk.accepts(frame)) return
    add(frame)
    if (isStale) catchUp()
    unread ??= setTimeout(() => inView && markRead(), readingTime)
  }

  onShow(() => {
    inView = true
    markRead()
  })
  onHide(() => {
    markRead()
    inView = false
  })

  deliveries.on('delivered', (at, message) => {
    if (at !== desk) return
    if (message) add(message)
    else catchUp()
  })

  catchUp()
  let isFirst = true
  useChatSocket(taken, () => {
    if (!isFirst || isStale) catchUp()
    isFirst = false
    talk.markRead?.()
  })

  return { rows, desk, loading, failed, isEmpty, loadOlder, retry, sendText: () => sendText(), sendFile, post }
}

export type Conversation = ReturnType<typeof useConversation>
