import { forMembers } from '@/components/forMembers'
import type { AreaRoutes } from '@/routes'

export default {
  'pages/instantMSG2/instantMSG2': forMembers(() => import('./ChatPage.vue')),
  'pages/instantMSG/instantMSG': forMembers(() => import('./unlinked/ChatWithMenuPage.vue')),
  'pages/shopping/privatechat/privatechat': () => import('./unlinked/SampleChatPage.vue'),
  'pages/IM_group/IM_group': forMembers(() => import('./GroupChatPage.vue')),
  'pages/shopping/groupChat/groupChat': forMembers(() => import('./GroupsPage.vue')),
  'pages/group_info/group_info': forMembers(() => import('./GroupSettingsPage.vue')),
  'pages/group_allMembers/group_allMembers': forMembers(() => import('./GroupMembersPage.vue')),
  'pages/changeGroupHead/changeGroupHead': forMembers(() => import('./GroupPicturePage.vue')),
  'pages/shopping/groupAddFriends/groupAddFriends': forMembers(() => import('./MemberChooserPage.vue')),
} satisfies AreaRoutes
