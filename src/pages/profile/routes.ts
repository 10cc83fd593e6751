import type { AreaRoutes } from '@/routes'

export default {
  'pages/mine/mine': () => import('./MineTab.vue'),
  'pages/mine/private_sub/private_sub': () => import('./PrivacyPanel.vue'),
  'pages/mine/Other_users/Other_users': () => import('./OtherUserPage.vue'),
  'pages/mine/mine_follow/mine_follow': () => import('./FollowingPage.vue'),
  'pages/mine/mine_fans/mine_fans': () => import('./FansPage.vue'),
  'pages/mine/Report_user/Report_user': () => import('./ReportPage.vue'),
  'pages/mine/head_img/head_img': () => import('./HeadPicker.vue'),
  'pages_mine/userInfo/userInfo': () => import('./ProfileEditor.vue'),
  'pages_mine/userInfo/userInfo_write': () => import('./IntroEditor.vue'),
  'pages/mine/myCollectionPage/myCollectionPage': () => import('./CollectionPage.vue'),
  'pages_mine/myCollection/myCollection': () => import('./FavouritesPage.vue'),
  'pages/mine/AllMyZoo/AllMyZoo': () => import('./MyParksPage.vue'),
  'pages_mine/personal-comments/PersonalComment': () => import('./CommentSamplePage.vue'),
  'pages/mine/synopsis1/synopsisi': () => import('./IntroSamplePage.vue'),
} satisfies AreaRoutes
