import { numeric, orNull, type Requests } from '../common/wire.ts'

export default {
  // A guest has no id.
  '/appUser/getAppMessage': { userId: orNull(numeric) },

  // The notices of the phone were cleared.
  '/appUser/hasClean': {},
} satisfies Requests
