/*
 * Stamps each list of texts with its kind and joins them with the research sketches; `createItem`
 * numbers ids from 8001 in this order.
 */
import { researchSketches } from '../research.ts'
import { ofKind } from './item.ts'
import { news } from './news.ts'
import { parkPosts } from './parkPosts.ts'
import { questions } from './questions.ts'
import { seeding } from './seeding.ts'

export const itemSketches = [
  ...ofKind('news', news),
  ...ofKind('parkPost', parkPosts),
  ...ofKind('seeding', seeding),
  ...ofKind('question', questions),
  ...researchSketches,
]
