import type { AreaRoutes } from '@/routes'

export default {
  'pages/share/post/post': () => import('./PostEditor.vue'),
  'pages/share/post/post_raise/post_raise': () => import('./GuideStep.vue'),
  'pages/share/post/post_identify/post_identify': () => import('./IdentifyStep.vue'),
  'pages/share/post/post_caogao/post_caogao': () => import('./DraftBox.vue'),
  'pages/share/post_Category/post_Category': () => import('./CategoryPicker.vue'),
  'pages/share/post_label_Search/post_label_Search': () => import('./LabelSearchPage.vue'),
  'pages/share/share_post/share_post': () => import('./ModeChooser.vue'),
  'pages/subNVue/postPop/postPop': () => import('./ItemChooser.vue'),
} satisfies AreaRoutes
