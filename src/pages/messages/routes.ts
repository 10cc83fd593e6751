import { forMembers } from '@/components/forMembers'
import type { AreaRoutes } from '@/routes'

export default {
  'pages/shopping/msgreminder/msgreminder': forMembers(() => import('./MessageCentrePage.vue')),
  'pages/shopping/privateletter/privateletter': forMembers(() => import('./LettersPage.vue')),
  'pages/shopping/system/system': forMembers(() => import('./SystemNoticesPage.vue')),
  'pages/shopping/service/service': forMembers(() => import('./ServiceNoticesPage.vue')),
  'pages/shopping/mesgTree/mesgTree': forMembers(() => import('./FamilyNoticesPage.vue')),
  'pages/shopping/commentsheet/commentsheet': forMembers(() => import('./CommentsPage.vue')),
  'pages/shopping/getpraise/getpraise': forMembers(() => import('./LikesPage.vue')),
  'pages/shopping/fans/fans': forMembers(() => import('./NewFansPage.vue')),
} satisfies AreaRoutes
