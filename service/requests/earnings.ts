import { either, number, type Requests, text } from '../common/wire.ts'

export default {
  // 1 looks a voucher up, 2 redeems it.
  '/appStore/editCancelStore': { cancelCode: text, type: either(1, 2) },

  // The days are written as 2026-03-09, or "" for no bound.
  '/appStore/getCancelLog': { pageNo: number, pageSize: 10, condition: text, startTime: text, endTime: text },

  // A month as 2026-03, or "" for all. 0 all, 1 earned, 2 spent.
  '/appStore/getEarningsLog': { pageNo: number, pageSize: 10, time: text, type: either(0, 1, 2) },
} satisfies Requests
