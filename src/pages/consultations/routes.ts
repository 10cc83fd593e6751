/*
 * Ties the page paths of consultations and medical reports to components that load when they are
 * first needed. Six of the seven are wrapped in forSignedIn. The log of reports is wrapped in
 * forDoctors instead, as its rows come from what a doctor has treated.
 */
import { forDoctors, forSignedIn } from '@/components/forSignedIn'
import type { AreaRoutes } from '@/routes'

export default {
  'pages/Pets_medicine/Pets_medicine': forSignedIn(() => import('./CaseFormPage.vue')),
  'pages/instantMSG_doctor/instantMSG_doctor': forSignedIn(() => import('./ConsultationPage.vue')),
  'pages/shopping/petdoctor/petdoctor': forSignedIn(() => import('./ConsultationsPage.vue')),
  'pages/shopping/petdoctor/petdoctor_Info/petdoctor_Info': forSignedIn(
    () => import('./unlinked/ConsultationWithReportsPage.vue'),
  ),
  'pages/shopping/petdoctor/diagnosis_report/diagnosis_report': forSignedIn(() => import('./MedicalReportPage.vue')),
  'pages/shopping/petdoctor/diagnosis_report/Add_notes/Add_notes': forSignedIn(() => import('./RemarksPage.vue')),
  'pages_order/treatment_order/treatment_report': forDoctors(() => import('./ReportLogPage.vue')),
} satisfies AreaRoutes
