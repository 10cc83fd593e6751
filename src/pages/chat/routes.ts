import type { AreaRoutes } from '@/routes'

export default {
  'pages/instantMSG2/instantMSG2': () => import('./ChatPage.vue'),
  'pages/instantMSG/instantMSG': () => import('./ChatWithMenuPage.vue'),
  'pages/shopping/privatechat/privatechat': () => import('./SampleChatPage.vue'),
  'pages/IM_group/IM_group': () => import('./GroupChatPage.vue'),
  'pages/shopping/groupChat/groupChat': () => import('./GroupsPage.vue'),
  'pages/group_info/group_info': () => import('./GroupSettingsPage.vue'),
  'pages/group_allMembers/group_allMembers': () => import('./GroupMembersPage.vue'),
  'pages/changeGroupHead/changeGroupHead': () => import('./GroupPicturePage.vue'),
  'pages/shopping/groupAddFriends/groupAddFriends': () => import('./MemberChooserPage.vue'),
} satisfies AreaRoutes
