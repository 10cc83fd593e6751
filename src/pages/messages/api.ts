import { ajax } from '@/common/ajax'
import type { PagedReply } from '@/common/pagedList'
import { userId } from '@/common/session'
import type { ChatKind, ChatMessage } from '@/components/chat/api'
import type { UserBrief } from '@/components/community/api'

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

export const getAppChatList = (version: ChatKind) =>
  ajax.post<{ date: ChatEntry[] }>('/appUser/getAppChatList', { userId: userId(), version })

/** Pins a conversation, or no longer; or deletes it from the reader's list. */
export const editAppChat = (version: ChatKind, roomId: number, change: 'pin' | 'delete') =>
  ajax.post('/appUser/editAppChat', { version, roomId, type: change === 'pin' ? 1 : 2 })

export const allRead = (version: ChatKind) => ajax.post('/appUser/allRead', { version })

/** What waits, by the kind of message: 1 system … 9 groups. */
export interface MessageCount {
  count: number
  date: { type: number; num: number }[]
}

export const getAppMessage = () => ajax.post<MessageCount>('/appUser/getAppMessage', { userId: userId() })

/** The phone's own notices were cleared. */
export const hasClean = () => ajax.post('/appUser/hasClean')

export interface ServiceNotice {
  id: number
  title: string
  content: string
  time: string
  /** 1 unread, 2 read or answered. */
  status: number
  /** 1: waits for a yes or no. */
  choseAgree: number
  image?: string
  /** The password that the content names. */
  remake?: string
}

export const noticeKinds = { system: 1, service: 2, familyTree: 3 } as const

export const pageSize = 10

export const getAppMessageByType = (type: number, pageNo: number) =>
  ajax.post<{ data: ServiceNotice[]; page: { totalPage: number } }>('/appUser/getAppMessageByType', {
    pageNo,
    pageSize,
    type,
  })

export const readPetTree = (id: number) => ajax.post('/appPet/readPetTree', { id })
export const deleteMessage = (id: number) => ajax.post('/appPet/deleteMessage', { id })

interface Answer {
  /** 200: accepted. */
  code: number
  message: string
}
export const agreePetTree = (id: number) => ajax.post<Answer>('/appPet/agreePetTree', { id })
export const unAgreePetTree = (id: number) => ajax.post<Answer>('/appPet/unAgreePetTree', { id })

interface Deed {
  id?: number
  userId: number
  name: string
  portraitImage: string
  decorationImage: string
  time: string
}

/** What somebody did to one of the reader's posts. */
export interface PostDeed extends Deed {
  /** Of the post: 0 no picture, 1 a picture, 2 a video. */
  pictureType: number
  picture: string
  coverPhoto?: string
  /** The post was deleted. */
  hasDel: boolean
  /** The content kind: 1 circle item, 2 Show post, 5 atlas entry, 6 teaching article. */
  version: number
  /** The kind of a circle item. */
  circleType?: number
  circleId: number
}

export interface CommentDeed extends PostDeed {
  content: string
}

export interface ReactionDeed extends PostDeed {
  /** 1 collected, 2 liked. */
  type: number
}

export interface FollowDeed extends Deed {
  myFocus: boolean
  heFocus: boolean
}

const ask =
  <Row>(path: string) =>
  (pageNo: number) =>
    ajax.post<PagedReply<Row>>(path, { pageNo, pageSize })

export const getUserReplayList = ask<CommentDeed>('/appCircle/getUserReplayList')
export const getUserBehaviorList = ask<ReactionDeed>('/appCircle/getUserBehaviorList')
export const getUserFocusId = ask<FollowDeed>('/appCircle/getUserFocusId')
