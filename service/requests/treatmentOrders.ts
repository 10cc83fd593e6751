import { either, number, numeric, type Requests } from '../wire.ts'

export default {
  // 1 what is still to be redeemed, 2 what has been.
  '/user/getMyDiagnosisOrder': { pageSize: 10, pageNo: number, userId: numeric, state: either(1, 2) },
} satisfies Requests
