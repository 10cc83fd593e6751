import type { AreaRoutes } from '@/routes'

export default {
  'pages_shoppingCart/buyServices/buyServices': () => import('./HomeCheckout.vue'),
  'pages_shoppingCart/buyServices/attention/attention': () => import('./AgreementPage.vue'),
  'pages/dropService/service_agreement/service_agreement': () => import('./AgreementPage.vue'),
  'pages_shoppingCart/selectTime/selectTime': () => import('./SlotPicker.vue'),
  'pages_shoppingCart/editService/editService': () => import('./UnpaidOrder.vue'),
  'pages_shoppingCart/services_message/services_message': () => import('./HomeOrderPage.vue'),
  'pages_shoppingCart/ServiceItem_message/ServiceItem_message': () => import('./BookedPage.vue'),
} satisfies AreaRoutes
