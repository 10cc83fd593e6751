import type { AreaRoutes } from '@/routes'

export default {
  'pages/mine/openScreen/openScreen': () => import('./SplashPage.vue'),
  'pages/newPage/newPage': () => import('./RelayPage.vue'),
  'pages/mine/downloadPage/downloadPage': () => import('./DownloadPage.vue'),
  'pages/index/index': () => import('./TopUpOfferWithStamps.vue'),
  'pages/promote/promote': () => import('./TopUpOffer.vue'),
  'components/tabbar/tabbar/tabbar': () => import('./PlainTabbar.vue'),
} satisfies AreaRoutes
