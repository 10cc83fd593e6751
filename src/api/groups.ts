import { ajax, type SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import { isYes, listOf, listOrNone, numberOf, readRows, recordOf, textOf, wholeList, withDefaults } from '@/common/read'
import { answered, askOn, ifGone, isGoneFrom, readAs } from '@/common/reply'
import { inDetail, like, newIn } from '@/common/traces'
import {
  type HistoryPage,
  type HistoryRow,
  readMessage,
  readWords,
  type WireMessage,
  type Words,
  noteListed,
  noteRead,
} from './chats'
import { noteChange, noteMark, noteRecord, turnMark } from './memory'

/** A row of a group's history: messages under their time, or a notice of two lines. */
export type WireGroupRow =
  { type: 1; remake: string; context: WireMessage[] } | { type: 2; remake: string; context: string }

const readGroupRow = ({ remake, context }: WireGroupRow): HistoryRow =>
  typeof context === 'string'
    ? { time: textOf(remake), messages: [], notice: context }
    : { time: textOf(remake), messages: readRows(listOf(context), readMessage) }

/** Whoever asks for it has read the group. */
export function getGroupHistory(groupId: Id, pageNo: number) {
  const noteTold = noteRead('group', groupId)
  return ajax.post(
    '/appUser/getChatGroupLog',
    { groupId, pageNo, pageSize: 10, version: 1 },
    (wire: { data?: WireGroupRow[]; page?: { totalPage: number } } | null): HistoryPage => {
      const rows = readRows(listOrNone(wire?.data), readGroupRow).reverse()
      noteTold()
      return { rows, pages: numberOf(wire?.page?.totalPage) || 1 }
    },
  )
}

/** The service's record of a group. It goes back whole, with whatever else the service keeps in it. */
export interface ChatGroup {
  id?: number
  name: string
  img: string
}

export interface GroupMember {
  id: number
  name: string
  head: string
}

export interface WireGroupMember {
  userId: number
  name: string
  portraitImage: string
}

function readMember(wire: WireGroupMember): GroupMember {
  const { userId, name, portraitImage } = recordOf(wire, 'userId')
  return { id: userId, name: textOf(name), head: textOf(portraitImage) }
}

export interface WireGroupInfo {
  /** The owner first. */
  groupMembers: WireGroupMember[]
  isOwner: boolean
  /** Pinned, and not to disturb, by the reader. */
  isTop: boolean
  isRemind: boolean
  chatGroup: ChatGroup
}

/** Whether the reader has pinned or muted it is in the memory. */
interface GroupInfo {
  group: ChatGroup
  /** The owner first. */
  members: GroupMember[]
  isOwner: boolean
}

export const groupThing = (id: Id) => ({ kind: 'group', id })

export const getGroup = (groupId: Id) =>
  ajax.post('/appUser/getChatGroupById', { groupId }, (wire: WireGroupInfo): GroupInfo => {
    const group = recordOf(wire.chatGroup)
    noteMark('pin', groupThing(groupId), wire.isTop)
    noteMark('mute', groupThing(groupId), wire.isRemind)
    return {
      group: noteRecord(groupThing(groupId), withDefaults(group, { name: '', img: '' })),
      members: readRows(listOf(wire.groupMembers), readMember),
      isOwner: isYes(wire.isOwner),
    }
  })

export const flipGroupMute = (groupId: Id) => ajax.post('/appUser/chatGroupDisturb', { groupId })

export const flipGroupPin = (groupId: Id) => ajax.post('/appUser/topChatGroup', { groupId })

const turn = (kind: 'pin' | 'mute', flip: typeof flipGroupPin) => (groupId: Id) =>
  turnMark(
    kind,
    groupThing(groupId),
    () => flip(groupId),
    () => getGroup(groupId),
  )

export const turnGroupMute = turn('mute', flipGroupMute)

export const turnGroupPin = turn('pin', flipGroupPin)

export const leaveGroup = (groupId: Id) => ajax.post('/appUser/exitChatGroup', { groupId })

/** Every page that names the group shows it as it is from now on. */
const saveGroup = (groupId: Id, group: ChatGroup) =>
  ajax.post('/appUser/editChatGroup', group, () => noteChange(groupThing(groupId), group))
export type GroupSaving = SentBy<typeof saveGroup>

/** Everything else stays as it is by then. */
export const changeGroup = (groupId: Id, changes: Partial<Pick<ChatGroup, 'name' | 'img'>>) =>
  askOn(getGroup(groupId), ({ group }) => saveGroup(groupId, { ...group, ...changes }))

/** The owner comes first, but where the condition leaves him out. */
export const getGroupMembers = (groupId: Id, condition = '') =>
  ajax.post('/appUser/getAllGroupMembers', { groupId, condition }, wholeList(readMember))

/** Friends who could join the group, or a new one. */
export const getInvitablePeople = (groupId: string | null, condition = '') =>
  ajax.post('/appUser/searchGroupUser', { condition, groupId }, wholeList(readMember))

/** Adds people to a group, or makes a new one with them. */
export const inviteToGroup = (groupId: string | null, userIds: number[], name: string, img: string) =>
  ajax.post('/appUser/inviteChatGroup', { userIds, groupId, img, name })

/**
 * Where a new group is found whose answer was lost. Others may have taken the reader into theirs meanwhile, and one without a
 * name gets it from the service.
 */
export const newGroupOf = (people: number[], name: string) => {
  const isCalledSo = like({ name })
  return newIn(
    inDetail(
      () => readAs(getGroups(), ({ rows }) => rows),
      (id) => readAs(getGroup(id), (info) => ({ ...info, id })),
    ),
    ({ isOwner, group, members }) =>
      isOwner && (!name || isCalledSo(group)) && people.every((id) => members.some((member) => member.id === id)),
  )
}

export const removeFromGroup = (groupId: string, removeUserIds: number[]) =>
  ajax.post('/appUser/removedChatGroup', { removeUserIds, groupId })

export interface WireGroupEntry {
  id: number
  name: string
  img: string
  unread: number
  lastTime: string
  /** Of the last message, as in a `WireMessage`. */
  type: number
  value: string
  /** 0: not pinned. */
  sort: number
}

/** A group in the list of the reader's groups. Whether it is pinned is in the memory. */
export interface GroupEntry {
  id: number
  name: string
  picture: string
  unread: number
  time: string
  last: Words
  /** As the list has told it. */
  isPinned: boolean
}

/** All of them at once. */
export const getGroups = () =>
  ajax.post(
    '/appUser/getChatGroupList',
    {},
    wholeList((wire: WireGroupEntry): GroupEntry => {
      const { id, name, img, unread, lastTime, type, value, sort } = wire
      noteMark('pin', groupThing(id), isYes(sort))
      const group = {
        id,
        name: textOf(name),
        picture: textOf(img),
        unread: numberOf(unread),
        time: textOf(lastTime),
        last: readWords({ type, message: textOf(value) }),
        isPinned: isYes(sort),
      }
      return noteListed(group, 'group', id)
    }),
  )

/** Whether the reader isn't in it any more, whoever has taken him out. */
export const findLeftGroup = (groupId: Id) =>
  isGoneFrom(
    readAs(getGroups(), ({ rows }) => rows),
    groupId,
  )

/** The group as long as the reader is in it, and null from then on. */
export const getOwnGroup = (groupId: Id) =>
  askOn<GroupInfo, GroupInfo | null>(
    getGroup(groupId),
    answered,
    ifGone(
      () => findLeftGroup(groupId),
      () => answered(null),
    ),
  )

export interface WireGroupHit {
  id: number
  name: string
  img: string
  lastTime: string
  sort: number
  num: number
}

/** A group in which something fits the search. */
interface GroupHit {
  id: number
  name: string
  picture: string
  time: string
  /** How many messages fit. */
  count: number
}

export const searchGroups = (condition: string) =>
  ajax.post(
    '/appUser/searchGroupList',
    { condition },
    wholeList(({ id, name, img, lastTime, num }: WireGroupHit): GroupHit => ({
      id,
      name: textOf(name),
      picture: textOf(img),
      time: textOf(lastTime),
      count: numberOf(num),
    })),
  )

/** The reader was removed from a group. */
export interface RemovalNotice {
  id: number
  groupName: string
}

export const getRemovalNotices = () =>
  ajax.post('/appUser/getUserGroupMessage', {}, ({ data }: { data: RemovalNotice[] }) => listOrNone(data))

export const readRemovalNotice = (id: number) => ajax.post('/appUser/readUserGroupMessage', { id })
