import type { UserBrief } from './people'
import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

declare module '@/common/storage' {
  interface StoredValues {
    /** The soft keyboard's last height in px. */
    keyboardHeight: number
  }
}

/** A conversation in the list of conversations. */
export interface ChatEntry {
  roomId: number
  /** 0: not pinned. */
  top: number
  unreadCount: number
  lastMessage: Pick<ChatMessage, 'message' | 'type'>
  lastTime: string
  OtherInfo: UserBrief
}

export const getChats = (version: ChatKind) =>
  ajax.post<{ date: ChatEntry[] }>('/appUser/getAppChatList', { userId: userId(), version })

/** Pins a conversation, or no longer; or deletes it from the reader's list. */
export const changeChat = (version: ChatKind, roomId: number, change: 'pin' | 'delete') =>
  ajax.post('/appUser/editAppChat', { version, roomId, type: change === 'pin' ? 1 : 2 })

export const readAllChats = (version: ChatKind) => ajax.post('/appUser/allRead', { version })

/** 200: the reader may send private messages to this person. */
export const mayChatWith = (otherId: string) => ajax.post<{ code: number }>('/appUser/checkUserHashChat', { otherId })

/** One message, as the history, the socket and the pages' own additions carry it. */
export interface ChatMessage {
  /** The text, a picture's address, or a sound's address with "?" and its whole seconds behind it. */
  message: string
  /** 1 text, 2 picture, 3 voice; consultations also know 4, a request for the pet's data. */
  type: number
  userId: number | string
  /** In a group: the sender's head picture and name. */
  header?: string
  name?: string
}

/** What arrives on the socket: a message of any of the person's conversations. */
export interface ChatFrame extends ChatMessage {
  /** Of a message to a group. */
  groupId?: number | string
  /** YYYY-MM-DD HH:mm:ss */
  lastTime?: string
}

/** Messages that came within a few minutes, under their time, the oldest first. */
export interface TimeRow {
  time: string
  chatLogs: ChatMessage[]
}

export interface HistoryPage<Row> {
  /** The newest first. */
  date: Row[]
  page: { totalPage: number }
}

/** Whom a conversation is with: 1 another person, 2 a doctor or patient. */
export type ChatKind = 1 | 2

export const sendMessage = (otherId: number | string, message: string, type: number, version: ChatKind, repostId = 0) =>
  ajax.get('/exchange/sendOne', { otherId, message, type, version, repostId })

/** What the other person has written so far counts as read. */
export const readChat = (otherId: number | string) => ajax.get('/exchange/checkMessage', { otherId })

export const getChatHistory = (sendUserId: number | string, pageNo: number, version: ChatKind) =>
  ajax.post<HistoryPage<TimeRow>>('/appUser/getAppChatBySendUser', {
    userId: userId(),
    sendUserId,
    pageNo,
    pageSize: 10,
    version,
  })

export const getHeads = (hesId: number | string) =>
  ajax.post<{ hesHeaderImage: string; myHeaderImage: string }>('/appUser/getUserHead', { hesId })
