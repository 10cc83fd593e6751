import { numeric, orNull, type Requests } from '../common/wire.ts'

export default {
  '/appCircle/getCircleMessage': { id: numeric, version: numeric, userId: orNull(numeric) },
} satisfies Requests
