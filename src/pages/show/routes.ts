import type { AreaRoutes } from '@/routes'

export default {
  'pages/share/share': () => import('./ShareTab.vue'),
  'pages/share/sharearticles/sharearticles': () => import('./PostPage.vue'),
  'pages/share/Sprinkle/sprinkle': () => import('./unlinked/LikersPage.vue'),
  'pages/share/shareSearch/shareSearch': () => import('./ShowSearchPage.vue'),
  'pages_mine/article/article': () => import('./ItemPage.vue'),
  'pages_mine/article/reward_doing': () => import('./RewardAgreementPage.vue'),
} satisfies AreaRoutes
