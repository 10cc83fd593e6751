/*
 * Maps the addresses of the order pages to components that are loaded only when a page is opened.
 * Most entries are wrapped in `forSignedIn`; result pages such as success and cancellation, the
 * legal texts and several pages under `unlinked` go without it. The legal texts are plain files,
 * imported as strings through Vite's `?raw`.
 */
import { forSignedIn } from '@/components/forSignedIn'
import { legalPage } from '@/components/legalText'
import type { AreaRoutes } from '@/routes'

/**
 * Wrapped once and used for two addresses, so that the parcels and the map address share the same
 * page.
 */
const parcels = forSignedIn(() => import('./ParcelsPage.vue'))

/**
 * The keys are the addresses that links and the history refer to, so renaming one breaks whatever
 * still leads there, however odd it looks. `satisfies` checks the entries against `AreaRoutes` but
 * keeps the exact keys in the type, which an annotation would widen.
 */
export default {
  'pages_order/myOrder/myOrder': forSignedIn(() => import('./OrderCentrePage.vue')),
  'pages_shoppingCart/orderMessage/orderMessage': forSignedIn(() => import('./GoodsOrderPage.vue')),
  'pages_shoppingCart/services_message/services_message': forSignedIn(() => import('./HomeOrderPage.vue')),
  'pages_shoppingCart/ServiceItem_message/ServiceItem_message': forSignedIn(() => import('./BookedPage.vue')),
  'pages_order/evaluation_act/evaluation_act': forSignedIn(() => import('./unlinked/ToReviewPage.vue')),
  'pages_order/after_sale/after_sale': forSignedIn(() => import('./AfterSalePage.vue')),
  'pages_mine/newRefund/newRefund': forSignedIn(() => import('./GoodsRefundPage.vue')),
  'pages_mine/newSalesReturn/newSalesReturn': forSignedIn(() => import('./ServiceRefundPage.vue')),
  'pages_mine/refund/refund': forSignedIn(() => import('./unlinked/OldRefundPage.vue')),
  'pages_mine/refundDetails/refundDetails': forSignedIn(() => import('./RefundDetailsPage.vue')),
  'pages_mine/successPage/successPage': () => import('./SuccessPage.vue'),
  'pages_mine/cancelPage/cancelPage': () => import('./CancelledPage.vue'),
  'pages_mine/refundMessage/refundMessage': () => import('./unlinked/RefundResultPage.vue'),
  'pages_order/cancelOrder/cancelOrder': () => import('./unlinked/CancelledSamplePage.vue'),
  'pages_order/comment/comment': forSignedIn(() => import('./ReviewPage.vue')),
  'pages_order/commentCancelPage/commentCancelPage': () => import('./ReviewSentPage.vue'),
  'pages_order/commentDetails/commentDetails': forSignedIn(() => import('./ReviewDetailsPage.vue')),
  'pages_order/logistics/logistics': parcels,
  // The map comes over the page of the parcels; by itself, its address leads there.
  'pages_shoppingCart/mapModule/mapModule': parcels,
  'pages_order/logisticsNext/logisticsNext': forSignedIn(() => import('./unlinked/OneParcelPage.vue')),
  'pages_mine/park-order/park-order': () => import('./unlinked/GroupBuyOrdersPage.vue'),
  'pages_mine/single-play/singlePlay': legalPage('拼单玩法', () => import('./texts/singlePlay.txt?raw')),
  'pages_mine/checkLg/checkLg': () => import('./unlinked/SampleParcelsPage.vue'),
  'pages_mine/checkClear/checkClear': () => import('./unlinked/SampleTrackingPage.vue'),
  'pages_mine/aaaa/aaaa': legalPage('三方上门宠物服务协议', () => import('./texts/threePartyAgreement.txt?raw')),
  'pages_mine/bbbb/bbbb': legalPage('预约须知', () => import('./texts/bookingNotice.txt?raw')),
} satisfies AreaRoutes
