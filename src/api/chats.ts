import { ajax, type SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import {
  codeOf,
  isYes,
  listOf,
  listOrNone,
  numberOf,
  readRows,
  recordOf,
  textOf,
  wholeList,
  type WirePage,
} from '@/common/read'
import { askOn } from '@/common/reply'
import { userId } from '@/common/session'
import { isDeleted, latest, noteChange, noteLook, noteMark, noteRecord, noteStale, noteThere, turnMark } from './memory'
import { noteTaken } from './notices'
import { readPerson, type Person, whetherDoctor, type WirePerson } from './people'

declare module '@/common/storage' {
  interface StoredValues {
    /** The soft keyboard's last height in px. */
    keyboardHeight: number
  }
}

/** Whom a chat is with: another person, or a doctor or patient. On the wire their numbers begin with 1. */
const chatKinds = ['private', 'doctor'] as const

export type ChatKind = (typeof chatKinds)[number]

const versionOf = (kind: ChatKind) => chatKinds.indexOf(kind) + 1

/** The kinds of messages; on the wire their numbers begin with 1. */
const messageKinds = ['text', 'picture', 'voice', 'petRequest'] as const

/** What somebody says. */
export interface Words {
  kind: (typeof messageKinds)[number]
  /** The text, or the address of the picture or the sound. */
  content: string
  /** Of a sound. */
  seconds?: number
  /** The medical report that a text is about. */
  report?: number
}

export interface ChatMessage extends Words {
  /** Who has sent it. */
  from: number
  /** Where the reports of a consultation stand: its latest one, and whether any waits for the doctor. */
  reports?: { latest: number; isWaiting: boolean }
  /** In a group: how he looks. */
  head?: string
  name?: string
}

export interface WireMessage {
  /** The text, a picture's address, or a sound's address with "?" and its whole seconds behind it. */
  message: string
  /** 1 text, 2 picture, 3 voice; consultations also know 4, a request for the pet's data. */
  type: number
  userId: Id
  header?: string
  name?: string
  // Of a consultation: the report that the message is about, or 0; the latest one; 0 while none waits for the doctor.
  repostId?: number
  lastRepostId?: number
  repostStatus?: number
}

/** What arrives on the socket: a message of any of the person's chats. */
export interface WireFrame extends WireMessage {
  /** Of a message to a group. */
  groupId?: Id
  /** YYYY-MM-DD HH:mm:ss */
  lastTime?: string
}

/** Of `message` and `type` on the wire. */
export function readWords({ message, type }: Pick<WireMessage, 'message' | 'type'>): Words {
  const kind = messageKinds[type - 1] ?? 'text'
  if (kind !== 'voice') return { kind, content: textOf(message) }
  const end = message.indexOf('?')
  const seconds = Number(message.slice(message.lastIndexOf('?') + 1)) || 1
  return { kind, content: end < 0 ? message : message.slice(0, end), seconds }
}

const writeWords = ({ kind, content, seconds }: Words) => ({
  message: kind === 'voice' ? `${content}?${seconds}` : content,
  type: messageKinds.indexOf(kind) + 1,
})

const readReports = ({ lastRepostId, repostStatus }: WireMessage) =>
  repostStatus === undefined || repostStatus === null
    ? undefined
    : { latest: Number(lastRepostId), isWaiting: isYes(repostStatus) }

export function readMessage(wire: WireMessage): ChatMessage {
  const { message, type, userId, header, name } = recordOf(wire, 'message', 'type', 'userId')
  const report = Number(wire.repostId) || undefined
  return {
    ...readWords({ message, type }),
    from: Number(userId),
    head: header,
    name,
    report,
    reports: readReports(wire),
  }
}

/** A message that has come by itself. */
export interface LiveMessage extends ChatMessage {
  /** Where it was said. */
  chat: ChatKind | 'group'
  /** Which group, where the service tells it. */
  groupId?: number
}

/** Nothing where the text is no message. */
export function readFrame(text: string): LiveMessage | undefined {
  try {
    const wire = JSON.parse(text) as WireFrame
    // A message to a group names it, or at least tells who speaks there.
    const inGroup = isYes(wire.groupId) || Boolean(wire.header || wire.name)
    const message = readMessage(wire)
    // Only consultations tell of reports.
    const chat = inGroup ? 'group' : message.reports ? 'doctor' : 'private'
    return { ...message, chat, groupId: Number(wire.groupId) || undefined }
  } catch {
    console.info('A frame of the chat socket could not be read')
  }
}

/** Messages that came within a few minutes, under their time, the oldest first; or a notice between them. */
export interface HistoryRow {
  time: string
  messages: ChatMessage[]
  notice?: string
}

/** One page of what was said, in the order of time. */
export interface HistoryPage {
  rows: HistoryRow[]
  pages: number
}

export const sendMessage = (otherId: Id, words: Words, kind: ChatKind) =>
  ajax.get('/exchange/sendOne', {
    otherId,
    ...writeWords(words),
    version: versionOf(kind),
    repostId: words.report ?? 0,
  })

/** Texts go to a group with fewer fields than pictures and sounds. */
export const sendGroupMessage = (groupId: Id, words: Words) =>
  ajax.get('/exchange/sendGroupMessage', {
    groupId,
    ...writeWords(words),
    ...(words.kind !== 'text' && { version: 1, repostId: 0 }),
  })

/** Stores a picture or a recording, which can then be sent. Gives its address. */
export const uploadToChat = (file: string) => ajax.uploadToService('/user/upImg', file, 3)

/**
 * How much of a chat waits to be read. Whoever leaves it sees the list at once, whose answer may still count what
 * he has just read.
 */
const lettersIn = (chat: LiveMessage['chat'], id: Id) => ({ kind: `letters, ${chat}`, id })

export type ChatPlace = Parameters<typeof lettersIn>

const messagesOf = { private: 'letters', doctor: 'doctor', group: 'groups' } as const

/** All of a chat counts as read from now on. Gives what the service's answer to that confirms. */
export function noteRead(...chat: ChatPlace) {
  const note = () => noteChange(lettersIn(...chat), { unread: 0 })
  const unread = stillUnread(0, ...chat)
  if (unread) noteTaken(messagesOf[chat[0]], unread)
  note()
  return () => {
    note()
    if (unread) noteStale('unread')
  }
}

/** What a list has counted, unless it has been read since. */
export const stillUnread = (unread: number, ...chat: ChatPlace) => latest(lettersIn(...chat), { unread }).unread

/** What the other person has written there so far counts as read. */
export const readChat = (otherId: Id, kind: ChatKind) =>
  ajax.get('/exchange/checkMessage', { otherId, version: versionOf(kind) }, noteRead(kind, otherId))

/** What was said last in a chat. */
interface LastSaid {
  last: Words
  time: string
  /** When, if that was after its list was asked for. */
  since: number
}

type Listed = Pick<LastSaid, 'last' | 'time'>

const asListed = ({ last, time }: Listed): LastSaid => ({ last, time, since: 0 })
const saidIn = (chat: LiveMessage['chat'], id: Id) => ({ kind: `said, ${chat}`, id })

export const saidNow = (last: Words): LastSaid => ({ last, time: '刚刚', since: Date.now() })

export const noteSaid = (last: Words, ...chat: ChatPlace) => noteChange(saidIn(...chat), saidNow(last))

export const lastSaid = (row: Listed, ...chat: ChatPlace) => latest(saidIn(...chat), asListed(row))

/** A chat as its list tells it. */
export function noteListed<Row extends Listed & { unread: number }>(row: Row, ...chat: ChatPlace) {
  noteLook(lettersIn(...chat), { unread: row.unread })
  noteRecord(saidIn(...chat), asListed(row))
  return row
}

/** Messages under their time, the newest row first. */
export interface WireTimeRow {
  time: string
  chatLogs: WireMessage[]
}

export const getChatHistory = (partnerId: Id, pageNo: number, kind: ChatKind) =>
  ajax.post(
    '/appUser/getAppChatBySendUser',
    { userId: userId(), sendUserId: partnerId, pageNo, pageSize: 10, version: versionOf(kind) },
    // Nothing at all may stand for a chat that hasn't begun.
    (wire: { date?: WireTimeRow[]; page?: { totalPage: number } } | null): HistoryPage => ({
      rows: readRows(listOrNone(wire?.date), ({ time, chatLogs }) => ({
        time: textOf(time),
        messages: readRows(listOf(chatLogs), readMessage),
      })).reverse(),
      pages: numberOf(wire?.page?.totalPage) || 1,
    }),
  )

/** The head pictures of both. */
export const getHeads = (partnerId: Id) =>
  ajax.post(
    '/appUser/getUserHead',
    { hesId: partnerId },
    ({ hesHeaderImage, myHeaderImage }: { hesHeaderImage: string; myHeaderImage: string }) => ({
      partner: textOf(hesHeaderImage),
      own: textOf(myHeaderImage),
    }),
  )

/** Whether the reader may send private messages to this person. */
export const mayChatWith = (otherId: Id) =>
  ajax.post('/appUser/checkUserHashChat', { otherId }, ({ code }: { code: number }) => codeOf(code) === 200)

export interface WireChat {
  roomId: number
  /** 0: not pinned. */
  top: number
  unreadCount: number
  lastMessage: Pick<WireMessage, 'message' | 'type'>
  lastTime: string
  OtherInfo: WirePerson
}

/** A chat in the list of chats. Whether it is pinned is in the memory. */
export interface Chat {
  id: number
  partner: Person
  unread: number
  last: Words
  time: string
  /** As its list has told it. */
  isPinned: boolean
}

export const chatThing = (id: Id) => ({ kind: 'chat', id })

export const isChatDeleted = ({ id }: Chat) => isDeleted(chatThing(id))

const readChatEntry =
  (kind: ChatKind) =>
  ({ roomId, top, unreadCount, lastMessage, lastTime, OtherInfo }: WireChat): Chat => {
    noteMark('pin', chatThing(roomId), isYes(top))
    noteThere(chatThing(roomId))
    const partner = readPerson(OtherInfo)
    const chat = {
      id: roomId,
      partner,
      unread: numberOf(unreadCount),
      last: readWords(lastMessage),
      time: textOf(lastTime),
      isPinned: isYes(top),
    }
    return noteListed(chat, kind, partner.userId)
  }

const askChats = (kind: ChatKind, isAsked = false) =>
  ajax.post(
    isAsked ? '/appUser/getDoctorAppChatList' : '/appUser/getAppChatList',
    { userId: userId(), version: versionOf(kind) },
    (wire: WirePage<WireChat>) => ({ ...wholeList(readChatEntry(kind))(wire), isAsked }),
  )
export type ChatsRequest = SentBy<typeof askChats>

/** All of them at once. `isAsked`: a doctor is asked by owners, and everybody else asks doctors. */
export const getChats = (kind: ChatKind) =>
  kind === 'doctor' ? askOn(whetherDoctor(), (isDoctor) => askChats(kind, isDoctor)) : askChats(kind)

const editChat = (kind: ChatKind, id: number, type: 1 | 2) =>
  ajax.post('/appUser/editAppChat', { version: versionOf(kind), roomId: id, type })

export const turnChatPin = (kind: ChatKind, id: number) =>
  turnMark(
    'pin',
    chatThing(id),
    () => editChat(kind, id, 1),
    () => getChats(kind),
  )

/** Takes the chat from the reader's own list. */
export const deleteChat = (kind: ChatKind, id: number) => editChat(kind, id, 2)
