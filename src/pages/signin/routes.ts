import type { AreaRoutes } from '@/routes'

export default {
  'pages/login/Login': () => import('./LoginPage.vue'),
} satisfies AreaRoutes
