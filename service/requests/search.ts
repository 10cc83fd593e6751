import { either, type Requests, text } from '../common/wire.ts'

/** 1 stores, 2 doctors, 3 the salon, 4 Show posts, 5 parks, 6 labels. */
const type = either(1, 2, 3, 4, 5, 6)

export default {
  '/appCircle/getSearchList': { type },
  '/appCircle/getTimelySearch': { type, condition: text },
} satisfies Requests
