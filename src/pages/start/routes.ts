import type { AreaRoutes } from '@/routes'

export default {
  'pages/mine/openScreen/openScreen': () => import('./SplashPage.vue'),
  'pages/newPage/newPage': () => import('./RelayPage.vue'),
  'pages/mine/downloadPage/downloadPage': () => import('./DownloadPage.vue'),
  'pages/index/index': () => import('./StampsOfferPage.vue'),
  'pages/promote/promote': () => import('./TopUpOfferPage.vue'),
  'components/tabbar/tabbar/tabbar': () => import('./PlainTabbarPage.vue'),
} satisfies AreaRoutes
