import { either, number, numeric, optional, orNull, type Requests } from '../common/wire.ts'

/** A page of the reader's own list, or of somebody else's. */
const page = { pageNo: number, pageSize: number, userId: orNull(numeric), otherId: optional(numeric) }

export default {
  '/appUser/getMyShare': page,
  '/appUser/getMyCircleShare': page,
  '/appUser/getMyHelp': page,

  '/appUser/getMyCollection': {
    pageNo: number,
    pageSize: either(5, 8, 10),
    userId: orNull(numeric),
    // 0 Show posts, 1 circle items, 2 help questions.
    type: either(0, 1, 2),
    // 1 news, 2 seeding posts, 3 teaching articles, 4 atlas entries.
    sonType: either(1, 2, 3, 4),
  },
} satisfies Requests
