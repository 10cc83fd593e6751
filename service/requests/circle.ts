import { number, numeric, orNull, type Requests } from '../common/wire.ts'

export default {
  // The reader's id, which a guest lacks.
  '/appCircle/getAppCircle': { id: numeric, userId: orNull(numeric) },

  '/appCircle/getCircleSolve': { id: numeric },

  // The answer that solves the question.
  '/appCircle/circleSolve': { replyId: number },
} satisfies Requests
