import { forDoctors, forMembers } from '@/components/forMembers'
import type { AreaRoutes } from '@/routes'

export default {
  'pages/Pets_medicine/Pets_medicine': forMembers(() => import('./CaseFormPage.vue')),
  'pages/instantMSG_doctor/instantMSG_doctor': forDoctors(() => import('./ConsultationPage.vue')),
  'pages/shopping/petdoctor/petdoctor': forDoctors(() => import('./ConsultationsPage.vue')),
  'pages/shopping/petdoctor/petdoctor_Info/petdoctor_Info': forDoctors(
    () => import('./unlinked/ConsultationWithReportsPage.vue'),
  ),
  'pages/shopping/petdoctor/diagnosis_report/diagnosis_report': forDoctors(() => import('./MedicalReportPage.vue')),
  'pages/shopping/petdoctor/diagnosis_report/Add_notes/Add_notes': forMembers(() => import('./RemarksPage.vue')),
  'pages_order/treatment_order/treatment_report': forDoctors(() => import('./ReportLogPage.vue'), { only: true }),
} satisfies AreaRoutes
