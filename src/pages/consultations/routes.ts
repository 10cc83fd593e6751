import { forDoctors, forMembers } from '@/components/forMembers'
import type { AreaRoutes } from '@/routes'

export default {
  'pages/Pets_medicine/Pets_medicine': forMembers(() => import('./CaseFormPage.vue')),
  'pages/instantMSG_doctor/instantMSG_doctor': forMembers(() => import('./ConsultationPage.vue')),
  'pages/shopping/petdoctor/petdoctor': forMembers(() => import('./ConsultationsPage.vue')),
  'pages/shopping/petdoctor/petdoctor_Info/petdoctor_Info': forMembers(
    () => import('./unlinked/ConsultationWithReportsPage.vue'),
  ),
  'pages/shopping/petdoctor/diagnosis_report/diagnosis_report': forMembers(() => import('./MedicalReportPage.vue')),
  'pages/shopping/petdoctor/diagnosis_report/Add_notes/Add_notes': forMembers(() => import('./RemarksPage.vue')),
  'pages_order/treatment_order/treatment_report': forDoctors(() => import('./ReportLogPage.vue')),
} satisfies AreaRoutes
