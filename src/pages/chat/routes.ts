import type { AreaRoutes } from '@/routes'

export default {
  'pages/instantMSG2/instantMSG2': () => import('./ChatPage.vue'),
  'pages/IM_group/IM_group': () => import('./GroupChatPage.vue'),
} satisfies AreaRoutes
