import { either, numeric, type Requests } from '../common/wire.ts'

/** 20 a week, 21 a year. */
const plan = either(20, 21)

export default {
  '/vip/getVipList': {},

  // 1 a once card, 2 a membership.
  '/vip/buyVip': { id: numeric, type: either(1, 2) },

  // 1 Alipay, 2 WeChat Pay.
  '/vip/buyAppVip': { id: plan, isPayment: either(1, 2) },
  '/vip/buyAppAppleVip': { id: plan },

  '/appUser/UserAppMembers': {},
  '/appUser/editUserAppMembers': { id: numeric },

  // The coupons of the month go by a number, the gifts for a level by a text.
  '/user/getMyPresent': { type: either(2, '1') },
  '/user/activePresent': { id: numeric },
} satisfies Requests
