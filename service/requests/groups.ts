import { asReceived, either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

const group = { groupId: numeric }

export default {
  'GET /exchange/sendGroupMessage': either(
    { ...group, message: text, type: '1' },
    // Pictures and voices carry more than texts.
    { ...group, message: text, type: either('2', '3'), version: '1', repostId: '0' },
  ),

  '/appUser/getChatGroupLog': { ...group, pageNo: number, pageSize: 10, version: 1 },

  '/appUser/getChatGroupList': {},
  '/appUser/searchGroupList': { condition: text },

  // That the person was removed from a group.
  '/appUser/getUserGroupMessage': {},
  '/appUser/readUserGroupMessage': { id: number },

  '/appUser/getChatGroupById': group,
  // Both turn over what holds for the person himself.
  '/appUser/topChatGroup': group,
  '/appUser/chatGroupDisturb': group,
  '/appUser/exitChatGroup': group,

  // The whole record.
  '/appUser/editChatGroup': asReceived({ name: text, img: text }),

  '/appUser/getAllGroupMembers': { ...group, condition: text },

  // Null for a group that doesn't exist yet.
  '/appUser/searchGroupUser': { groupId: orNull(numeric), condition: text },
  '/appUser/inviteChatGroup': { groupId: orNull(numeric), userIds: [number], name: text, img: text },

  '/appUser/removedChatGroup': { ...group, removeUserIds: [number] },
} satisfies Requests
