import type { AreaRoutes } from '@/routes'

export default {
  'pages/shopping/shopping': () => import('./ShoppingTab.vue'),
  'pages/shopping/product/product': () => import('./GoodsPage.vue'),
  'pages/shopping/collocation/collocation': () => import('./BundlePage.vue'),
  'pages/shopping/evaluate/evaluate': () => import('./GoodsReviewsPage.vue'),
  'pages/shopping/food_stamps/food_stamps': () => import('./StampStorePage.vue'),
  'pages/shopping/food_rules/food_rulus': () => import('./StampRulesPage.vue'),
  'pages/shopping/spell/spell': () => import('./GroupBuysPage.vue'),
  'pages/shopping/spell/SpellRule/SpellRule': () => import('./GroupRulesPage.vue'),
  'pages/shopping/goods_spell/goods_spell': () => import('./GroupGoodsPage.vue'),
  'pages/shopping/single/single': () => import('./CouponGoodsPage.vue'),
  'pages/myShoppingCart/myShoppingCart': () => import('./CartPage.vue'),
  'pages/shoppingCart/shoppingCart': () => import('./SecondCartPage.vue'),
} satisfies AreaRoutes
