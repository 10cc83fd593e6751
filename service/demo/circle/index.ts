import { researchSketches } from '../research.ts'
import { ofKind } from './item.ts'
import { news } from './news.ts'
import { parkPosts } from './parkPosts.ts'
import { questions } from './questions.ts'
import { seeding } from './seeding.ts'

export const itemSketches = [
  ...ofKind(2, news),
  ...ofKind(1, parkPosts),
  ...ofKind(3, seeding),
  ...ofKind(5, questions),
  ...researchSketches,
]
