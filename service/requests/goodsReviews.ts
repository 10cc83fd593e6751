import { either, number, numeric, optional, type Requests } from '../common/wire.ts'

export default {
  // The lists say whether they want all (0) or those with pictures (1).
  '/goods/getGoodsAppraise': {
    id: numeric,
    pageNo: number,
    pageSize: number,
    type: 0,
    state: optional(either(0, 1)),
  },

  // Deletes the reader's own.
  '/goods/editGoodsAppraise': { id: number },
} satisfies Requests
