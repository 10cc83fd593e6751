import { forMembers } from '@/components/forMembers'
import type { AreaRoutes } from '@/routes'

export default {
  'pages_mine/myPets/myPets': () => import('./PetFormPage.vue'),
  'pages_mine/ChoicePetBreed/ChoicePetBreed': () => import('./KindPicker.vue'),
  'pages_mine/PetBreed/PetBreed': () => import('./BreedPicker.vue'),
  'pages_mine/myPetsInfo/myPetsInfo': forMembers(() => import('./PetHome.vue')),
  'pages_mine/myPetsRecord/myPetsRecord': forMembers(() => import('./RecordEditor.vue')),
  'pages_mine/myPetsInfo/myPetsEvent': forMembers(() => import('./KindRecords.vue')),
  'pages_mine/SetRemindPet/SetRemindPet': forMembers(() => import('./ReminderPage.vue')),
  'pages_mine/myPetsRecordList/weight_trend': forMembers(() => import('./WeightPage.vue')),
  'pages_mine/expenseRecord/expenseRecord': forMembers(() => import('./ExpenseLedger.vue')),
  'pages_mine/expenseRecord/expense': () => import('./SampleExpense.vue'),
  'pages_mine/expenseRecordNew/expenseRecordNew': () => import('./SampleExpenseForm.vue'),
  'pages_mine/myPetsRecordList/myPetsRecordList': () => import('./SampleRecords.vue'),
} satisfies AreaRoutes
