import { day, either, number, numeric, optional, type Requests, text } from '../common/wire.ts'

export default {
  '/user/getUserBalance': {},

  '/user/myMoneyDetail': {
    // 1 stored value, 3 pet grain, 4 food stamps, 5 commission.
    type: either(1, 3, 4, 5),
    pageNo: number,
    pageSize: number,
    // Any day of the month that is meant. Without one, all months are.
    time: optional(day),
    // The filter's own words.
    menu: optional(text),
  },

  // Yuan, as chosen or typed: 1 into the stored value, 2 to a bank card.
  '/order/commitRebate': either({ type: 1, money: numeric }, { type: 2, money: numeric, bankId: numeric }),

  '/vip/chongZhi': { price: numeric, version: 1 },
  '/user/getMyWallet': {},
} satisfies Requests
