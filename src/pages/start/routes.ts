/*
 * Maps the addresses of the splash, the relay page and several pages under `unlinked` to their
 * components, each loaded by its own dynamic import on demand.
 */
import type { AreaRoutes } from '@/routes'

export default {
  'pages/mine/openScreen/openScreen': () => import('./SplashPage.vue'),
  'pages/newPage/newPage': () => import('./RelayPage.vue'),
  'pages/mine/downloadPage/downloadPage': () => import('./unlinked/DownloadPage.vue'),
  'pages/index/index': () => import('./unlinked/StampsOfferPage.vue'),
  'pages/promote/promote': () => import('./unlinked/TopUpOfferPage.vue'),
  'components/tabbar/tabbar/tabbar': () => import('./unlinked/PlainTabbarPage.vue'),
} satisfies AreaRoutes
