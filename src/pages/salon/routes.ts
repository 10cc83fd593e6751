import type { AreaRoutes } from '@/routes'

export default {
  'pages/salon/salon': () => import('./SalonTab.vue'),
} satisfies AreaRoutes
