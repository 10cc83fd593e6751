import { numeric, orNull, type Requests } from '../wire.ts'

export default {
  // A guest has no id.
  '/appUser/getAppMessage': { userId: orNull(numeric) },

  // The notices of the phone were cleared.
  '/appUser/hasClean': {},
} satisfies Requests
