/*
 * Describes a log read by `id` in pages of 10, and a request without fields.
 */
import { number, numeric, type Requests } from '../common/wire.ts'

export default {
  '/user/getMyCardLog': { id: numeric, pageSize: 10, pageNo: number },
  '/goods/getCardShop': {},
} satisfies Requests
