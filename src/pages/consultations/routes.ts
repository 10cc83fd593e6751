import { forMembers } from '@/components/forMembers'
import type { AreaRoutes } from '@/routes'

export default {
  'pages/Pets_medicine/Pets_medicine': forMembers(() => import('./CaseForm.vue')),
  'pages/instantMSG_doctor/instantMSG_doctor': forMembers(() => import('./ConsultationPage.vue')),
  'pages/shopping/petdoctor/petdoctor': forMembers(() => import('./ConsultationsPage.vue')),
  'pages/shopping/petdoctor/petdoctor_Info/petdoctor_Info': forMembers(() => import('./ConsultationWithReports.vue')),
  'pages/shopping/petdoctor/diagnosis_report/diagnosis_report': forMembers(() => import('./ReportPage.vue')),
  'pages/shopping/petdoctor/diagnosis_report/Add_notes/Add_notes': forMembers(() => import('./RemarksForm.vue')),
  'pages_order/treatment_order/treatment_report': forMembers(() => import('./ReportLog.vue')),
} satisfies AreaRoutes
