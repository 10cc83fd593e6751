/*
 * Fixes one list to its first six rows, and lets a GET carry just an id.
 */
import { numeric, type Requests } from '../common/wire.ts'

export default {
  '/goods/getCollocationList': { pageNo: 1, pageSize: 6, id: numeric },
  'GET /goods/queryCollocation': { id: numeric },
} satisfies Requests
