/*
 * Describes a request for one level, 1 to 6, and one without fields.
 */
import { either, type Requests } from '../common/wire.ts'

export default {
  '/appUser/getUserLevelPower': { level: either(1, 2, 3, 4, 5, 6) },
  '/appTask/getAchieveTask': {},
} satisfies Requests
