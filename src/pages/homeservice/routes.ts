import { forMembers } from '@/components/forMembers'
import type { AreaRoutes } from '@/routes'

export default {
  'pages_shoppingCart/buyServices/buyServices': forMembers(() => import('./HomeCheckoutPage.vue')),
  'pages_shoppingCart/buyServices/attention/attention': () => import('./AgreementPage.vue'),
  'pages/dropService/service_agreement/service_agreement': () => import('./AgreementPage.vue'),
  'pages_shoppingCart/selectTime/selectTime': () => import('./VisitTimePage.vue'),
  'pages_shoppingCart/editService/editService': forMembers(() => import('./UnpaidOrderPage.vue')),
} satisfies AreaRoutes
