import type { AreaRoutes } from '@/routes'

export default {
  'pages/mine/mine': () => import('./MineTab.vue'),
} satisfies AreaRoutes
