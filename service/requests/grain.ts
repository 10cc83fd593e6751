/*
 * Describes two list requests, both fixed to page 1, of 10 and 3 rows.
 */
import type { Requests } from '../common/wire.ts'

export default {
  '/goods/getFoodShop': { pageNo: 1, pageSize: 10 },
  '/user/foodExchangeLog': { pageNo: 1, pageSize: 3 },
} satisfies Requests
