import type { AreaRoutes } from '@/routes'

export default {
  'pages/dropService/dropService': () => import('./ServiceTab.vue'),
} satisfies AreaRoutes
