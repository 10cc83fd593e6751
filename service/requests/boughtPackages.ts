import { either, number, numeric, orNull, type Requests } from '../common/wire.ts'

export default {
  // 1 what is still to be redeemed, 2 what has been.
  // `userId` is null once the sign-in has expired.
  '/user/getMyDiagnosisOrder': { pageSize: 10, pageNo: number, userId: orNull(numeric), state: either(1, 2) },
} satisfies Requests
