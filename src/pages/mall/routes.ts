import type { AreaRoutes } from '@/routes'

export default {
  'pages/shopping/shopping': () => import('./ShoppingTab.vue'),
} satisfies AreaRoutes
