/*
 * Shapes one request, whose version may be number or string.
 */
import { either, numeric, orNull, type Requests } from '../common/wire.ts'

export default {
  '/appCircle/getCircleMessage': { id: numeric, version: either(1, 2, '1', '2'), userId: orNull(numeric) },
} satisfies Requests
