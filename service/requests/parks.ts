import { either, number, numeric, optional, orNull, type Requests, text } from '../common/wire.ts'

const reader = orNull(numeric)

export default {
  '/appCircle/getSonCircleList': { pageNo: number, pageSize: 10, condition: text, userId: reader },

  '/appCircle/getSonCircleById': { userId: reader, id: numeric },

  '/appCircle/getSonCircleByIdList': {
    pageNo: number,
    pageSize: 10,
    condition: text,
    userId: reader,
    id: numeric,
    // 1 the newest, 2 the hottest, 3 the best.
    type: either(1, 2, 3),
  },

  // Joins the park, or leaves it.
  '/appCircle/exitSonCircle': { id: numeric },

  // `otherId`: whose parks the reader wants to see.
  '/appCircle/getUserAppJoinType': { userId: reader, otherId: optional(numeric) },
} satisfies Requests
