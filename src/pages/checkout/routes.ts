import type { AreaRoutes } from '@/routes'

export default {
  'pages_shoppingCart/order/order': () => import('./CheckoutPage.vue'),
} satisfies AreaRoutes
