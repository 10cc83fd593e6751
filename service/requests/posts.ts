import { either, number, numeric, optional, orNull, type Requests, text } from '../common/wire.ts'

export default {
  '/appCircle/getAppPatList': {
    pageNo: number,
    pageSize: either(5, 10),
    condition: text,
    // 0 the followed people's, 1 the hottest, 2 the last commented, 3 the newest. The share tab says 1 for the followed ones.
    type: either(0, 1, 2, 3),
    state: 1,
    userId: orNull(numeric),
    // For the local service alone, which couldn't tell those from the hottest.
    feed: optional('followed'),
  },

  '/appCircle/postAppPatById': { id: numeric },
  '/appCircle/getAppPatById': { id: numeric, userId: orNull(numeric) },

  '/appCircle/createAppPat': {
    id: orNull(numeric),
    title: text,
    value: text,
    address: text,
    // Joined by commas.
    labels: text,
    images: [{ type: either(1, 2), url: text }],
  },

  // 1 turns it private or public again, 2 deletes it.
  '/appUser/editMyShareStatus': { id: numeric, type: either(1, 2) },
} satisfies Requests
