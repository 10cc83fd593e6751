import { forSignedIn } from '@/components/forSignedIn'
import type { AreaRoutes } from '@/routes'

// The forms stay open for whoever is signed out over them: what he has filled in waits until he signs in again.
export default {
  'pages/dropService/addShop/addShop': () => import('./AddStorePage.vue'),
  'pages/dropService/addShop/addInfo': () => import('./MerchantAgreementPage.vue'),
  'pages/dropService/map/complaint/complaint': () => import('./ReportStorePage.vue'),
  'pages/mine/myStore/myStoreInfo': () => import('./OwnStorePage.vue'),
  'pages/mine/myStore/myStore': forSignedIn(() => import('./MyStorePage.vue')),
  'pages/mine/myStore/BindMyStore': forSignedIn(() => import('./FindMyStorePage.vue')),
  'pages/mine/myStore/updataStoreImg': () => import('./ClaimStorePage.vue'),
} satisfies AreaRoutes
