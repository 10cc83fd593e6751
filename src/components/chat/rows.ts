import type { ChatKind, ChatMessage, HistoryRow, LiveMessage } from '@/api/chats'
import { dateFields, twoDigits } from '@/common/dates'
import type { Id } from '@/common/id'

/** Some messages under their time, or a notice between them. Rows stand in the order of time. */
export interface ChatRow extends HistoryRow {
  key: number
}

let lastKey = 0

export const chatRow = (row: HistoryRow): ChatRow => ({ ...row, key: ++lastKey })

/** A message joins the newest row within the same hour and five minutes. A time with "日" is of an earlier day. */
function takes({ time, notice }: ChatRow, now: Date) {
  if (notice !== undefined || time.includes('日')) return false
  const [hour, minute = 0] = time.split(':').map(Number)
  const clock = dateFields(now)
  return hour === clock.hour && clock.minute - minute < 6
}

/** Puts a message that was sent or came just now behind the others. */
export function addMessage(rows: ChatRow[], message: ChatMessage, now: Date): ChatRow[] {
  const newest = rows.at(-1)
  if (newest && takes(newest, now)) {
    return [...rows.slice(0, -1), { ...newest, messages: [...newest.messages, message] }]
  }
  const { hour, minute } = dateFields(now)
  return [...rows, chatRow({ time: `${hour}:${twoDigits(minute)}`, messages: [message] })]
}

const isSame = (one: ChatMessage, other?: ChatMessage) =>
  (['content', 'kind', 'from', 'seconds', 'report'] as const).every((part) => one[part] === other?.[part])

const isSameRow = (one: HistoryRow, other?: HistoryRow) =>
  one.time === other?.time &&
  one.notice === other.notice &&
  one.messages.length === other.messages.length &&
  one.messages.every((message, index) => isSame(message, other.messages[index]))

/** Puts an older page before the rows. What came meanwhile has moved the pages on, so some of it may be there already. */
export function withOlder(rows: ChatRow[], page: HistoryRow[]): ChatRow[] {
  const known = page.findIndex((row) => isSameRow(row, rows[0]))
  if (known >= 0) return [...page.slice(0, known).map(chatRow), ...rows]
  return rows.some((row) => isSameRow(row, page[0])) ? rows : [...page.map(chatRow), ...rows]
}

/** Takes the newest page over from the service. Rows before it stay, if it follows on them. */
export function withNewest(rows: ChatRow[], page: HistoryRow[]) {
  const start = rows.findIndex((row) => isSameRow(row, page[0]))
  if (start < 0) return { rows: page.map(chatRow), follows: false }
  const fresh = page.map((row, index) => {
    const shown = rows[start + index]
    return shown && isSameRow(shown, row) ? shown : chatRow(row)
  })
  return { rows: [...rows.slice(0, start), ...fresh], follows: true }
}

/** A message with the time of day over it, which it keeps when the day is over. */
export interface Said extends ChatMessage {
  clock?: string
}

export const messagesIn = (page: HistoryRow[]): Said[] =>
  page.flatMap(({ time, messages }) => {
    const clock = /\d+:\d+/.exec(time)?.[0]
    return messages.map((message) => ({ ...message, clock }))
  })

const isSameSaid = (one: Said, other?: Said) =>
  isSame(one, other) && (!one.clock || !other?.clock || one.clock === other.clock)

/** What newer messages say after older ones: where those end, the new begin. */
export function saidSince(older: Said[], newer: Said[]) {
  for (let known = Math.min(older.length, newer.length); known > 0; known--) {
    const end = older.slice(-known)
    if (end.every((message, index) => isSameSaid(message, newer[index]))) return newer.slice(known)
  }
  return newer
}

/**
 * Of the messages that were placed by themselves, those that the newest page still lacks. `known` is what that page held
 * the last time: a text said once more is another message.
 */
export function notYetIn<Placed extends { message: ChatMessage }>(newest: Said[], placed: Placed[], known: Said[]) {
  const fresh = saidSince(known, newest)
  return placed.filter(({ message }) => {
    const at = fresh.findIndex((other) => isSame(message, other))
    if (at >= 0) fresh.splice(at, 1)
    return at < 0
  })
}

export const timesIn = (messages: ChatMessage[], wanted: ChatMessage) =>
  messages.filter((message) => isSame(message, wanted)).length

/** Every open chat hears of all chats. */
export const isFrom = (partner: Id, kind: ChatKind, { chat, from }: LiveMessage) =>
  chat === kind && from === Number(partner)

export const isForGroup = (group: Id, { chat, groupId }: LiveMessage) =>
  chat === 'group' && (groupId === undefined || groupId === Number(group))
