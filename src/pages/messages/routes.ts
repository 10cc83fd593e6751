/*
 * Maps the paths of the message area to their pages. Each page is wrapped in forSignedIn and
 * imported by a function, so its code loads only when that function runs.
 */
import { forSignedIn } from '@/components/forSignedIn'
import type { AreaRoutes } from '@/routes'

/**
 * satisfies checks the table against AreaRoutes and still keeps the exact paths in its type.
 */
export default {
  'pages/shopping/msgreminder/msgreminder': forSignedIn(() => import('./MessageCentrePage.vue')),
  'pages/shopping/privateletter/privateletter': forSignedIn(() => import('./LettersPage.vue')),
  'pages/shopping/system/system': forSignedIn(() => import('./SystemNoticesPage.vue')),
  'pages/shopping/service/service': forSignedIn(() => import('./ServiceNoticesPage.vue')),
  'pages/shopping/mesgTree/mesgTree': forSignedIn(() => import('./FamilyNoticesPage.vue')),
  'pages/shopping/commentsheet/commentsheet': forSignedIn(() => import('./CommentsPage.vue')),
  'pages/shopping/getpraise/getpraise': forSignedIn(() => import('./LikesPage.vue')),
  'pages/shopping/fans/fans': forSignedIn(() => import('./NewFansPage.vue')),
} satisfies AreaRoutes
