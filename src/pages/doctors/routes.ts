/*
 * Ties the paths of this area to their pages. The imports stand inside functions, so a page's code
 * is loaded when it is needed and not with this table.
 */
import { forDoctors, forSignedIn } from '@/components/forSignedIn'
import type { AreaRoutes } from '@/routes'

/**
 * forDoctors and forSignedIn set a condition on who gets in; a bare import sets none. `satisfies`
 * checks the table and keeps its exact paths as the type.
 */
export default {
  'pages/Famous_doctor/pet_doctor': () => import('./DoctorsPage.vue'),
  'pages/Famous_doctor/doctorSearch/doctorSearch': () => import('./DoctorSearchPage.vue'),
  'pages/Famous_doctor/expert_details': () => import('./DoctorPage.vue'),
  'pages/Famous_doctor/product': () => import('./PackagePage.vue'),
  'pages/mine/myGoodsBag/myGoodsBag': forDoctors(() => import('./PackagesPage.vue')),
  'pages/mine/toAddSetPages/toAddSetPages': forDoctors(() => import('./PackageFormPage.vue')),
  'pages_order/treatment_order/treatment_order': forSignedIn(() => import('./BoughtPackagesPage.vue')),
  'pages_order/treatment_order/treatment_msg': forSignedIn(() => import('./BoughtPackagePage.vue')),
  'pages/Famous_doctor/search': () => import('./unlinked/SampleSearchPage.vue'),
  'pages/Famous_doctor/hospital_details': () => import('./unlinked/SampleHospitalPage.vue'),
  'pages_order/treatment_order/treatment_message': () => import('./unlinked/SampleOrderPage.vue'),
} satisfies AreaRoutes
