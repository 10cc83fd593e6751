import { either, number, numeric, type Requests, text } from '../common/wire.ts'

export default {
  '/appUser/AppMembersList': { type: 1 },
  '/appUser/openReturn': {},

  // An offer: 1 by Alipay, 2 by WeChat Pay.
  '/vip/appChongZhi': { id: numeric, isPayment: either(1, 2) },

  // It was paid to Apple.
  '/vip/appChongZhiIos': { id: numeric },

  // A month as 2026-03, or "" for all. 1 all, 2 gained, 3 spent.
  '/appTask/getPetFoodLog': { time: text, state: either(1, 2, 3), pageNo: number, pageSize: 15 },
} satisfies Requests
