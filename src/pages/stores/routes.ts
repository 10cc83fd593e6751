import type { AreaRoutes } from '@/routes'

export default {
  'pages/dropService/dropService': () => import('./ServiceTab.vue'),
  'pages/dropService/city/city': () => import('./CityPicker.vue'),
} satisfies AreaRoutes
