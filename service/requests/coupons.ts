import { either, type Requests } from '../common/wire.ts'

export default {
  // Coupons: 0 those that can be used, 3 the others. 2 once cards: 1 in force, 2 no longer.
  '/user/getMyCoupon': either({ type: 0, state: 1 }, { type: 3, state: 1 }, { type: 2, state: 2, isDel: either(1, 2) }),
} satisfies Requests
