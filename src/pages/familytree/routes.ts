import { forMembers } from '@/components/forMembers'
import type { AreaRoutes } from '@/routes'

export default {
  'pages/familyTree/familyTree': () => import('./FamilyTreePage.vue'),
  'pages/familyTree/addRelative/addRelative': forMembers(() => import('./AddRelativePage.vue')),
  'pages/familyTree/addRelativePet/addRelativePet': forMembers(() => import('./RelativePetPage.vue')),
  'pages/familyTree/setFamilyPet/setFamilyPet': forMembers(() => import('./CreateTreePage.vue')),
  'pages/familyTree/wanfa/wanfa': () => import('./TreeGuidePage.vue'),
} satisfies AreaRoutes
