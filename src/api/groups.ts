import type { ChatMessage } from './chats'
import { ajax } from '@/common/ajax'

/** A row of a group's history: messages under their time, or a notice of two lines. */
export type GroupRow =
  { type: 1; remake: string; context: ChatMessage[] } | { type: 2; remake: string; context: string }

export const getGroupHistory = (groupId: number | string, pageNo: number) =>
  ajax.post<{ data: GroupRow[]; page: { totalPage: number } }>('/appUser/getChatGroupLog', {
    groupId,
    pageNo,
    pageSize: 10,
    version: 1,
  })

export const sendGroupMessage = (groupId: number | string, message: string, type: number) =>
  ajax.get('/exchange/sendGroupMessage', {
    groupId,
    message,
    type,
    ...(type !== 1 && { version: 1, repostId: 0 }),
  })

/** The service's record of a group. It goes back whole, with what the app doesn't know of. */
export interface ChatGroup {
  id: number
  name: string
  img: string
}

export interface GroupMember {
  userId: number
  name: string
  portraitImage: string
}

export interface GroupInfo {
  /** The owner first. */
  groupMembers: GroupMember[]
  isOwner: boolean
  /** Pinned, and not to disturb, by the reader. */
  isTop: boolean
  isRemind: boolean
  chatGroup: ChatGroup
}

export const getGroup = (groupId: number | string) => ajax.post<GroupInfo>('/appUser/getChatGroupById', { groupId })

/** These two turn with each call. */
export const turnGroupNotices = (groupId: number | string) => ajax.post('/appUser/chatGroupDisturb', { groupId })

export const turnGroupPin = (groupId: number | string) => ajax.post('/appUser/topChatGroup', { groupId })

export const leaveGroup = (groupId: number | string) => ajax.post('/appUser/exitChatGroup', { groupId })

export const saveGroup = (group: ChatGroup) => ajax.post('/appUser/editChatGroup', group)

/** The owner comes first, but where the condition leaves him out. */
export const getGroupMembers = (groupId: number | string, condition = '') =>
  ajax.post<{ data: GroupMember[] }>('/appUser/getAllGroupMembers', { groupId, condition })

/** Friends who could join the group, or a new one. */
export const getInvitablePeople = (groupId: string | null, condition = '') =>
  ajax.post<{ data: GroupMember[] }>('/appUser/searchGroupUser', { condition, groupId })

/** Adds people to a group, or makes a new one with them. */
export const inviteToGroup = (groupId: string | null, userIds: number[], name: string, img: string) =>
  ajax.post('/appUser/inviteChatGroup', { userIds, groupId, img, name })

export const removeFromGroup = (groupId: string, removeUserIds: number[]) =>
  ajax.post('/appUser/removedChatGroup', { removeUserIds, groupId })

/** A group in the list of the reader's groups. */
export interface GroupEntry {
  id: number
  name: string
  img: string
  unread: number
  lastTime: string
  /** Of the last message, as in a `ChatMessage`. */
  type: number
  value: string
  /** 0: not pinned. */
  sort: number
}

/** A group in which something fits the search. */
export interface GroupHit {
  id: number
  name: string
  img: string
  lastTime: string
  sort: number
  /** How many messages fit. */
  num: number
}

/** The reader was removed from a group. */
export interface RemovalNotice {
  id: number
  groupName: string
}

export const getGroups = () => ajax.post<{ data: GroupEntry[] }>('/appUser/getChatGroupList')

export const searchGroups = (condition: string) =>
  ajax.post<{ data: GroupHit[] }>('/appUser/searchGroupList', { condition })

export const getRemovalNotices = () => ajax.post<{ data: RemovalNotice[] }>('/appUser/getUserGroupMessage')

export const readRemovalNotice = (id: number) => ajax.post('/appUser/readUserGroupMessage', { id })
