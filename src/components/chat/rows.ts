import { twoDigits } from '@/common/dates'
import type { ChatFrame, ChatMessage } from '@/api/chats'

/** Some messages under their time, or a notice between them. Rows stand in the order of time. */
export interface ChatRow {
  key: number
  label: string
  notice?: string
  messages: ChatMessage[]
}

let lastKey = 0

export const chatRow = (label: string, messages: ChatMessage[], notice?: string): ChatRow => ({
  key: ++lastKey,
  label,
  messages,
  notice,
})

/** A message joins the newest row within the same hour and five minutes. A label with "日" is of an earlier day. */
function takes({ label, notice }: ChatRow, now: Date) {
  if (notice !== undefined || label.includes('日')) return false
  const [hour, minute] = label.split(':').map(Number)
  return hour === now.getHours() && now.getMinutes() - minute < 6
}

/** Puts a message that was sent or came just now behind the others. */
export function place(rows: ChatRow[], message: ChatMessage, now: Date): ChatRow[] {
  const newest = rows.at(-1)
  if (newest && takes(newest, now)) {
    return [...rows.slice(0, -1), { ...newest, messages: [...newest.messages, message] }]
  }
  return [...rows, chatRow(`${now.getHours()}:${twoDigits(now.getMinutes())}`, [message])]
}

const isSameMessage = (one: ChatMessage, other?: ChatMessage) =>
  one.message === other?.message && one.type === other.type && String(one.userId) === String(other.userId)

const isSameRow = (one: ChatRow, other: ChatRow) =>
  one.label === other.label &&
  one.notice === other.notice &&
  one.messages.length === other.messages.length &&
  one.messages.every((message, index) => isSameMessage(message, other.messages[index]))

/** Puts an older page before the rows. What came meanwhile has moved the pages on, so some of it may be there already. */
export function withOlder(rows: ChatRow[], page: ChatRow[]) {
  const known = page.findIndex((row) => isSameRow(row, rows[0]))
  if (known >= 0) return [...page.slice(0, known), ...rows]
  return rows.some((row) => isSameRow(row, page[0])) ? rows : [...page, ...rows]
}

/** Takes the newest page over from the service. Rows before it stay, if it follows on them. */
export function withNewest(rows: ChatRow[], page: ChatRow[]) {
  const start = page.length ? rows.findIndex((row) => isSameRow(row, page[0])) : -1
  if (start < 0) return { rows: page, follows: false }
  const fresh = page.map((row, index) => {
    const shown = rows[start + index]
    return shown && isSameRow(shown, row) ? shown : row
  })
  return { rows: [...rows.slice(0, start), ...fresh], follows: true }
}

/** Of the messages placed while a page was on its way, those that it doesn't hold yet. */
export function notYetIn(page: ChatRow[], placed: ChatMessage[]) {
  const newest = page.flatMap((row) => row.messages).slice(-placed.length || Infinity)
  for (let known = newest.length; known > 0; known--) {
    if (placed.slice(0, known).every((message, index) => isSameMessage(message, newest.at(index - known))))
      return placed.slice(known)
  }
  return placed
}

/** How often the newest rows hold this message. */
export const timesIn = (rows: ChatRow[], wanted: ChatMessage) =>
  rows.slice(-10).flatMap((row) => row.messages.filter((message) => isSameMessage(message, wanted))).length

/** Every open chat hears of all conversations. A message to a group names it, or at least tells who speaks there. */
const isGroupFrame = ({ groupId, header, name }: ChatFrame) => Boolean(groupId || header || name)

export const isFrom = (partner: number | string, frame: ChatFrame) =>
  !isGroupFrame(frame) && String(frame.userId) === String(partner)

export const isForGroup = (group: number | string, frame: ChatFrame) =>
  isGroupFrame(frame) && (frame.groupId === undefined || String(frame.groupId) === String(group))

/** The parts of a voice message. */
export function readVoice(message: string) {
  const end = message.indexOf('?')
  return { address: message.slice(0, end), seconds: Number(message.slice(message.lastIndexOf('?') + 1)) || 1 }
}
