/*
 * Maps the page addresses of the shopping area to loaders, so that the code of a page is fetched
 * by a dynamic import when its loader runs. The two pages of rules have no component here:
 * `legalPage` gets a title and a loader for the raw text.
 */
import { legalPage } from '@/components/legalText'
import type { AreaRoutes } from '@/routes'

/**
 * `satisfies` checks the map against `AreaRoutes` and still keeps the literal addresses in the
 * exported type.
 */
export default {
  'pages/shopping/shopping': () => import('./ShoppingTab.vue'),
  'pages/shopping/product/product': () => import('./GoodsPage.vue'),
  'pages/shopping/collocation/collocation': () => import('./BundlePage.vue'),
  'pages/shopping/evaluate/evaluate': () => import('./GoodsReviewsPage.vue'),
  'pages/shopping/food_stamps/food_stamps': () => import('./StampStorePage.vue'),
  'pages/shopping/food_rules/food_rulus': legalPage('粮票规则', () => import('./texts/stampRules.txt?raw')),
  'pages/shopping/spell/spell': () => import('./GroupBuysPage.vue'),
  'pages/shopping/spell/SpellRule/SpellRule': legalPage('拼单玩法', () => import('./texts/groupRules.txt?raw')),
  'pages/shopping/goods_spell/goods_spell': () => import('./GroupGoodsPage.vue'),
  'pages/shopping/single/single': () => import('./CouponGoodsPage.vue'),
  'pages/myShoppingCart/myShoppingCart': () => import('./CartPage.vue'),
  'pages/shoppingCart/shoppingCart': () => import('./SecondCartPage.vue'),
} satisfies AreaRoutes
