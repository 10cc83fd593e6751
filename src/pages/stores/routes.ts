/*
 * Leads the page paths of this area to their components. Each component stands behind a function,
 * so its code is loaded when that function is called and not with this table. Both search paths
 * lead to the same page. `satisfies` checks the table against the shared type and keeps its exact
 * keys.
 */
import type { AreaRoutes } from '@/routes'

export default {
  'pages/dropService/dropService': () => import('./ServiceTab.vue'),
  'pages/dropService/city/city': () => import('./CityPickerPage.vue'),
  'pages/dropService/store_detail/store_detail': () => import('./StorePage.vue'),
  'pages/dropService/store_detail/store_photo': () => import('./AlbumPage.vue'),
  'pages/dropService/map/map': () => import('./StoreMapPage.vue'),
  'pages/dropService/store_detail/storeCommentDetail/storeCommentDetail': () => import('./StoreReviewsPage.vue'),
  'pages/dropService/store_detail/storeComment/storeComment': () => import('./StoreReviewFormPage.vue'),
  'pages/dropService/reserveTime/reserveTime': () => import('./SlotPage.vue'),
  'pages/dropService/sureOder/sureOder': () => import('./BookingPage.vue'),
  'pages/dropService/Search/Search': () => import('./StoreSearchPage.vue'),
  'pages/dropService/Search_Info/Search_Info': () => import('./StoreSearchPage.vue'),
} satisfies AreaRoutes
