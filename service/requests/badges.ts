import { numeric, orNull, type Requests } from '../common/wire.ts'

export default {
  // A guest has no id.
  '/appUser/getAppMessage': { userId: orNull(numeric) },
} satisfies Requests
