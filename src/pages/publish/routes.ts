/*
 * Maps the addresses of the publishing pages to their components. Each one is imported by a
 * function, so its code loads when the page is asked for and not with this table. The draft box is
 * wrapped in forSignedIn.
 */
import { forSignedIn } from '@/components/forSignedIn'
import type { AreaRoutes } from '@/routes'

export default {
  'pages/share/post/post': () => import('./PostEditorPage.vue'),
  'pages/share/post/post_raise/post_raise': () => import('./GuideStepPage.vue'),
  'pages/share/post/post_identify/post_identify': () => import('./IdentifyStepPage.vue'),
  'pages/share/post/post_caogao/post_caogao': forSignedIn(() => import('./DraftsPage.vue')),
  'pages/share/post_Category/post_Category': () => import('./CategoryPickerPage.vue'),
  'pages/share/post_label_Search/post_label_Search': () => import('./unlinked/LabelSearchPage.vue'),
  'pages/share/share_post/share_post': () => import('./unlinked/ModeChooserPage.vue'),
  'pages/subNVue/postPop/postPop': () => import('./unlinked/ItemChooserPage.vue'),
} satisfies AreaRoutes
