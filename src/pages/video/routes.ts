/*
 * Leads the path of the video page to its component, loaded on demand.
 */
import type { AreaRoutes } from '@/routes'

export default {
  'pages/css3/index': () => import('./VideoPage.vue'),
} satisfies AreaRoutes
