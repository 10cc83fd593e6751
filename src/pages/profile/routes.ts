/*
 * Maps the paths of the profile area to the pages behind them. Those wrapped in `forSignedIn` are
 * meant for a signed-in reader; the two lists of followed people and fans ask for that only if the
 * query has no `otherId`.
 */
import { forSignedIn } from '@/components/forSignedIn'
import type { Query } from '@/platform/navigation/route'
import type { AreaRoutes } from '@/routes'

/** Whom others follow, and who follows them, is for everybody. */
const isOwn = ({ otherId }: Query) => !otherId

/**
 * Each import stands inside a function, so a page's code is loaded when its route is used and not
 * with this table. `satisfies` checks the shape and still keeps the exact paths in the type.
 */
export default {
  'pages/mine/mine': () => import('./MineTab.vue'),
  'pages/mine/private_sub/private_sub': () => import('./unlinked/PostPrivacyPage.vue'),
  'pages/mine/Other_users/Other_users': () => import('./OtherUserPage.vue'),
  'pages/mine/mine_follow/mine_follow': forSignedIn(() => import('./FollowingPage.vue'), isOwn),
  'pages/mine/mine_fans/mine_fans': forSignedIn(() => import('./FansPage.vue'), isOwn),
  'pages/mine/Report_user/Report_user': () => import('./ComplaintPage.vue'),
  'pages/mine/head_img/head_img': forSignedIn(() => import('./HeadPickerPage.vue')),
  'pages_mine/userInfo/userInfo': forSignedIn(() => import('./ProfileFormPage.vue')),
  'pages_mine/userInfo/userInfo_write': forSignedIn(() => import('./IntroFormPage.vue')),
  'pages/mine/myCollectionPage/myCollectionPage': forSignedIn(() => import('./CollectionPage.vue')),
  'pages_mine/myCollection/myCollection': forSignedIn(() => import('./FavouritesPage.vue')),
  'pages/mine/AllMyZoo/AllMyZoo': forSignedIn(() => import('./MyParksPage.vue')),
  'pages_mine/personal-comments/PersonalComment': () => import('./unlinked/CommentSamplePage.vue'),
  'pages/mine/synopsis1/synopsisi': () => import('./unlinked/IntroSamplePage.vue'),
} satisfies AreaRoutes
