import type { AreaRoutes } from '@/routes'

export default {
  'pages_order/myOrder/myOrder': () => import('./OrderCentrePage.vue'),
} satisfies AreaRoutes
