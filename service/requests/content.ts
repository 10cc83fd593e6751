import { numeric, optional, orNull, type Requests } from '../common/wire.ts'

export default {
  // 1 circle items, 2 Show posts, 4 store reviews, 5 atlas entries, 6 teaching articles.
  '/appCircle/exitCircleGive': { id: numeric, version: numeric, userId: optional(orNull(numeric)) },
  '/appCircle/editAppCollection': { id: numeric, version: numeric },
} satisfies Requests
