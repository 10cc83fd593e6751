/*
 * Maps the paths of the family tree's pages to components that load on demand; three go through
 * forSignedIn, while the tree and its guide open without it.
 */
import { forSignedIn } from '@/components/forSignedIn'
import type { AreaRoutes } from '@/routes'

export default {
  'pages/familyTree/familyTree': () => import('./FamilyTreePage.vue'),
  'pages/familyTree/addRelative/addRelative': forSignedIn(() => import('./AddRelativePage.vue')),
  'pages/familyTree/addRelativePet/addRelativePet': forSignedIn(() => import('./RelativePetPage.vue')),
  'pages/familyTree/setFamilyPet/setFamilyPet': forSignedIn(() => import('./CreateTreePage.vue')),
  'pages/familyTree/wanfa/wanfa': () => import('./TreeGuidePage.vue'),
} satisfies AreaRoutes
