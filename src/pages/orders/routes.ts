import type { AreaRoutes } from '@/routes'

export default {
  'pages_order/myOrder/myOrder': () => import('./OrderCentrePage.vue'),
  'pages_order/evaluation_act/evaluation_act': () => import('./ToReviewPage.vue'),
  'pages_order/after_sale/after_sale': () => import('./AfterSalePage.vue'),
  'pages_mine/newRefund/newRefund': () => import('./GoodsRefundPage.vue'),
  'pages_mine/newSalesReturn/newSalesReturn': () => import('./ServiceRefundPage.vue'),
  'pages_mine/refund/refund': () => import('./OldRefundPage.vue'),
  'pages_mine/refundDetails/refundDetails': () => import('./RefundDetailsPage.vue'),
  'pages_mine/successPage/successPage': () => import('./SuccessPage.vue'),
  'pages_mine/cancelPage/cancelPage': () => import('./CancelledPage.vue'),
  'pages_mine/refundMessage/refundMessage': () => import('./RefundResultPage.vue'),
  'pages_order/cancelOrder/cancelOrder': () => import('./CancelledSamplePage.vue'),
} satisfies AreaRoutes
