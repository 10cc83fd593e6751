import { either, type Requests } from '../common/wire.ts'

export default {
  // 1 the next member day, 2 the present one, 3 those before.
  '/goods/getWenShop': { type: either(1, 2, 3), pageNo: 1, pageSize: 10 },
} satisfies Requests
