/*
 * Maps the addresses of the atlas, the teaching articles, the festivals and the footprints to
 * loaders that import a page when they are called. Four of the pages lie in the folder for
 * unlinked ones, but have addresses like the rest.
 */
import type { AreaRoutes } from '@/routes'

/**
 * The check at the end compares the shape with AreaRoutes and still keeps the exact addresses in
 * the type, which an annotation would widen.
 */
export default {
  'pages/salon/pet_Atlas/pet_Atlas': () => import('./AtlasPage.vue'),
  'pages/salon/pet_Atlas/Category_Atlas/Category_Atlas': () => import('./ClassPage.vue'),
  'pages/salon/pet_Atlas/pet_advice/pet_advice': () => import('./AdvicePage.vue'),
  'pages/salon/pet_Atlas/atlas_article/atlas_article': () => import('./EntryPage.vue'),
  'pages/salon/pet_Atlas/atlas_Author/atlas_Author': () => import('./ContributorsPage.vue'),
  'pages/salon/pet_rare/pet_rare': () => import('./unlinked/RarePetsPage.vue'),
  'pages/salon/studyZoom/studyZoom': () => import('./DirectionPage.vue'),
  'pages/salon/StudyMain/StudyMain': () => import('./TeachingArticlePage.vue'),
  'pages/salon/pet_era/pet_festival': () => import('./FestivalsPage.vue'),
  'pages/salon/pet_era/add_festival': () => import('./FestivalFormPage.vue'),
  'pages/salon/pet_era/pet_era': () => import('./unlinked/FootprintsPage.vue'),
  'pages/salon/pet_era/eraIn': () => import('./unlinked/FootprintPage.vue'),
  'pages/salon/pet_era/add_deeds': () => import('./unlinked/FootprintFormPage.vue'),
} satisfies AreaRoutes
