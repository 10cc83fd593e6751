/*
 * Gives the shape of the one request that rewards somebody.
 */
import { number, numeric, type Requests } from '../common/wire.ts'

export default {
  '/appUser/editExceptional': { exceptionalPrice: number, exceptionalUserId: number, version: 1, circleId: numeric },
} satisfies Requests
