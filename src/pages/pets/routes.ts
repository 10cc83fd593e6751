/*
 * Pairs page paths with functions that import a page component, so a component starts loading only
 * when its function is called. Some loaders are wrapped in forSignedIn and the others are plain.
 * The path and the component's file name are independent of each other, so renaming a component
 * changes only the import.
 */
import { forSignedIn } from '@/components/forSignedIn'
import type { AreaRoutes } from '@/routes'

/**
 * `satisfies` checks the table against AreaRoutes but keeps its exact keys in the type.
 */
export default {
  'pages_mine/myPets/myPets': () => import('./PetFormPage.vue'),
  'pages_mine/ChoicePetBreed/ChoicePetBreed': () => import('./KindPickerPage.vue'),
  'pages_mine/PetBreed/PetBreed': () => import('./BreedPickerPage.vue'),
  'pages_mine/myPetsInfo/myPetsInfo': forSignedIn(() => import('./PetPage.vue')),
  'pages_mine/myPetsRecord/myPetsRecord': forSignedIn(() => import('./RecordFormPage.vue')),
  'pages_mine/myPetsInfo/myPetsEvent': forSignedIn(() => import('./KindRecordsPage.vue')),
  'pages_mine/SetRemindPet/SetRemindPet': forSignedIn(() => import('./ReminderPage.vue')),
  'pages_mine/myPetsRecordList/weight_trend': forSignedIn(() => import('./unlinked/WeightPage.vue')),
  'pages_mine/expenseRecord/expenseRecord': forSignedIn(() => import('./ExpensesPage.vue')),
  'pages_mine/expenseRecord/expense': () => import('./unlinked/SampleExpensePage.vue'),
  'pages_mine/expenseRecordNew/expenseRecordNew': () => import('./unlinked/SampleExpenseFormPage.vue'),
  'pages_mine/myPetsRecordList/myPetsRecordList': () => import('./unlinked/SampleRecordsPage.vue'),
} satisfies AreaRoutes
