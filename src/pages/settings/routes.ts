import type { AreaRoutes } from '@/routes'

export default {
  'pages_mine/address_management/address_management': () => import('./AddressBook.vue'),
  'pages_mine/newAddress/newAddress': () => import('./AddressForm.vue'),
  'pages_mine/addNewCompany/addNewCompany': () => import('./CompanyForm.vue'),
} satisfies AreaRoutes
