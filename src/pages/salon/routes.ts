/*
 * Ties page paths to the components that show them. Each entry is a function around a dynamic
 * import, so a page's code is loaded only when the function is called.
 */
import type { AreaRoutes } from '@/routes'

/**
 * The satisfies at the end checks the table against AreaRoutes but keeps its exact keys in the
 * type. The vote page is listed here although its path lies outside pages/salon.
 */
export default {
  'pages/salon/salon': () => import('./SalonTab.vue'),
  'pages/salon/salon_search/salon_search': () => import('./SalonSearchPage.vue'),
  'pages/salon/all_salon/all_salon': () => import('./ParksPage.vue'),
  'pages/salon/all_salon/park_search': () => import('./ParkSearchPage.vue'),
  'pages/salon/zoo_info/zoo_info': () => import('./ParkPage.vue'),
  'pages/salon/My_salon/My_salon': () => import('./CreateParkPage.vue'),
  'pages/salon/Post_help/Post_help': () => import('./HelpFormPage.vue'),
  'pages/salon/category_assess/Category_assess': () => import('./CategoryPage.vue'),
  'pages/salon/banner_description/banner_description': () => import('./ColumnStoryPage.vue'),
  'pages/salon/banner_descriptionSr/banner_descriptionSr': () => import('./CansStoryPage.vue'),
  'pages/salon/banner_descriptionSSr/banner_descriptionSSr': () => import('./ExchangeStoryPage.vue'),
  'pages/rectification_plan/rectification_plan': () => import('./VotePage.vue'),
} satisfies AreaRoutes
