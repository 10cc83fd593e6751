/*
 * Maps the addresses of the home service pages to loaders that import a page when they are called.
 * The checkout and the unpaid order go through the wrapper for signed-in people, and two addresses
 * share one agreement page.
 */
import { forSignedIn } from '@/components/forSignedIn'
import { legalPage } from '@/components/legalText'
import type { AreaRoutes } from '@/routes'

const serviceAgreement = legalPage('Lunoria上门服务协议', () => import('./texts/serviceAgreement.txt?raw'))

export default {
  'pages/dropService/subscribe/subscribe': () => import('./HomeServicePage.vue'),
  'pages_shoppingCart/buyServices/buyServices': forSignedIn(() => import('./HomeCheckoutPage.vue')),
  'pages_shoppingCart/buyServices/attention/attention': serviceAgreement,
  'pages/dropService/service_agreement/service_agreement': serviceAgreement,
  'pages_shoppingCart/selectTime/selectTime': () => import('./VisitTimePage.vue'),
  'pages_shoppingCart/editService/editService': forSignedIn(() => import('./UnpaidOrderPage.vue')),
} satisfies AreaRoutes
