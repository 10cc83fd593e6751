/*
 * Ties page addresses to functions that import their pages, so that a page's code is fetched only
 * when its function is called. Some loaders go through forSignedIn first. The two legalPage
 * entries pair a title with a loader of raw text in place of a component. With satisfies, the
 * table is checked against AreaRoutes and still keeps its literal keys in its type.
 */
import { forSignedIn } from '@/components/forSignedIn'
import { legalPage } from '@/components/legalText'
import type { AreaRoutes } from '@/routes'

/**
 * An address doesn't tell which page it loads: pages_mine/Sign_in/Sign_in leads to TaskCentrePage,
 * and pages_mine/signCenter/signCenter to CheckInPage. Look at the import before changing an
 * entry.
 */
export default {
  'pages/dropService/onShare/onShare': () => import('./InvitePage.vue'),
  'pages_mine/Sign_in/Sign_in': () => import('./TaskCentrePage.vue'),
  'pages_mine/signCenter/signCenter': () => import('./CheckInPage.vue'),

  'pages/member/openMember': () => import('./MembershipPage.vue'),
  'pages/member/automaticRenewal': forSignedIn(() => import('./RenewalPage.vue')),
  'pages_mine/joinVip/joinVip': () => import('./PlansPage.vue'),

  'pages_mine/timeCard/timeCard': () => import('./CardShopPage.vue'),
  'pages_mine/time_rulues/time_rulues': legalPage(
    '单用途商业预付卡协议',
    () => import('./texts/cardAgreement.txt?raw'),
  ),
  'pages_mine/time_menue/time_menue': legalPage('单用途商业预付卡章程', () => import('./texts/cardCharter.txt?raw')),
  'pages_mine/onceCard/onceCard': forSignedIn(() => import('./OnceCardsPage.vue')),
  'pages_mine/invalid/invalid': forSignedIn(() => import('./EndedCardsPage.vue')),
  'pages_mine/onceCardRecord/onceCardRecord': forSignedIn(() => import('./CardLogPage.vue')),

  'pages_mine/coupon/coupon': forSignedIn(() => import('./CouponsPage.vue')),
  'pages_mine/404/coupon': () => import('./unlinked/SampleCouponPage.vue'),

  'pages_mine/myLevel/myLevel': () => import('./LevelPage.vue'),
  'pages_mine/myIntegral/myIntegral': () => import('./unlinked/PointsPage.vue'),
  'pages_mine/wednesdayMember/wednesdayMember': () => import('./MemberDayPage.vue'),

  'pages_mine/share_page/share_page': forSignedIn(() => import('./InvitePosterPage.vue')),
  'pages_mine/getPhone/getPhone': () => import('./PhoneGatePage.vue'),
  'pages_mine/friendsHelp/friendsHelp': () => import('./unlinked/FriendsHelpPage.vue'),
} satisfies AreaRoutes
