/*
 * Maps the addresses of the chat pages to their components, each behind an import of its own so
 * that its code loads only when the page is needed.
 */
import { forSignedIn } from '@/components/forSignedIn'
import type { AreaRoutes } from '@/routes'

/**
 * Every entry but privatechat is wrapped in forSignedIn. With satisfies the map is checked against
 * AreaRoutes while its exact keys stay known to the type system.
 */
export default {
  'pages/instantMSG2/instantMSG2': forSignedIn(() => import('./ChatPage.vue')),
  'pages/instantMSG/instantMSG': forSignedIn(() => import('./unlinked/ChatWithMenuPage.vue')),
  'pages/shopping/privatechat/privatechat': () => import('./unlinked/SampleChatPage.vue'),
  'pages/IM_group/IM_group': forSignedIn(() => import('./GroupChatPage.vue')),
  'pages/shopping/groupChat/groupChat': forSignedIn(() => import('./GroupsPage.vue')),
  'pages/group_info/group_info': forSignedIn(() => import('./GroupSettingsPage.vue')),
  'pages/group_allMembers/group_allMembers': forSignedIn(() => import('./GroupMembersPage.vue')),
  'pages/changeGroupHead/changeGroupHead': forSignedIn(() => import('./GroupPicturePage.vue')),
  'pages/shopping/groupAddFriends/groupAddFriends': forSignedIn(() => import('./MemberChooserPage.vue')),
} satisfies AreaRoutes
