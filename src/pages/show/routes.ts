/*
 * Maps the paths of the Show area to functions that import their pages, so reading this table
 * loads none of them.
 */
import { legalPage } from '@/components/legalText'
import type { AreaRoutes } from '@/routes'

/**
 * `satisfies` checks the entries but keeps the exact paths in the type.
 */
export default {
  'pages/share/share': () => import('./ShowTab.vue'),
  'pages/share/sharearticles/sharearticles': () => import('./PostPage.vue'),
  'pages/share/Sprinkle/sprinkle': () => import('./unlinked/LikersPage.vue'),
  'pages/share/shareSearch/shareSearch': () => import('./ShowSearchPage.vue'),
  'pages_mine/article/article': () => import('./ItemPage.vue'),
  'pages_mine/article/reward_doing': legalPage('罐头打赏协议', () => import('./texts/rewardAgreement.txt?raw')),
} satisfies AreaRoutes
