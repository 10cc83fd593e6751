import { either, number, type Requests } from '../common/wire.ts'

export default {
  // 1 the parks that the reader has joined, 3 his replies, 4 what he has read.
  '/appUser/getMyCircleMessage': { type: either(1, 3, 4), pageNo: number, pageSize: 10 },

  '/appCircle/deleteMyHistory': { ids: [number] },
} satisfies Requests
