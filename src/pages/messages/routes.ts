import type { AreaRoutes } from '@/routes'

export default {
  'pages/shopping/msgreminder/msgreminder': () => import('./MessageCentrePage.vue'),
  'pages/shopping/privateletter/privateletter': () => import('./LettersPage.vue'),
  'pages/shopping/system/system': () => import('./SystemNoticesPage.vue'),
  'pages/shopping/service/service': () => import('./ServiceNoticesPage.vue'),
  'pages/shopping/mesgTree/mesgTree': () => import('./FamilyNoticesPage.vue'),
  'pages/shopping/commentsheet/commentsheet': () => import('./CommentsPage.vue'),
  'pages/shopping/getpraise/getpraise': () => import('./LikesPage.vue'),
  'pages/shopping/fans/fans': () => import('./NewFansPage.vue'),
} satisfies AreaRoutes
