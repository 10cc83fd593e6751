import { either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

const query = {
  pageNo: number,
  pageSize: number,
  condition: text,
  // 1 the usual order, 2 the hottest, 3 the newest.
  sort: either(1, 2, 3),
  sonId: 0,
  state: 1,
}

export default {
  '/appCircle/getAppCircleList': either(
    // 2 news, 3 seeding posts with their category or 0, 5 help questions, 6 teaching articles.
    { ...query, type: either(2, 3, 5, 6), sonTypeId: number, userId: orNull(numeric) },
    // The search finds teaching articles among the atlas entries, by `sonMenu` 2.
    { ...query, type: either(2, 3, 4, 5), sonTypeId: 0, sonMenu: either(1, 2) },
    // The teaching articles of a research direction.
    { type: 6, petId: numeric, pageNo: number, pageSize: 10 },
  ),

  '/appCircle/getGrassCircleList': { type: 2, sonTypeId: number },
  '/appCircle/getNews': {},

  // The reader's id, which a guest lacks.
  '/appCircle/getAppCircle': { id: numeric, userId: orNull(numeric) },

  '/appCircle/getCircleSolve': { id: numeric },

  // The answer that solves the question.
  '/appCircle/circleSolve': { replyId: number },

  '/appCircle/deleteMyCircle': { id: numeric },
} satisfies Requests
