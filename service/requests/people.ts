import { either, number, numeric, optional, orNull, type Requests, text } from '../common/wire.ts'

export default {
  // The reader's own id, which a guest lacks; `otherId`: whom he wants to see.
  '/appUser/getUserMessage': { userId: orNull(numeric), otherId: optional(numeric) },

  // 1 adds the growth points.
  '/appUser/getAppUserMessage': { type: optional(1) },

  '/appUser/updateAppUserInfo': {
    name: text,
    // 0 female, 1 male, 2 not told.
    gender: either(0, 1, 2),
    des: text,
    // Whoever has told none sends back what the service has said.
    birthday: optional(orNull(text)),
    city: optional(orNull(text)),
  },

  // 1 those whom somebody follows, 2 his fans; without `otherId` the reader's own.
  '/appUser/getMyFocus': {
    state: either(1, 2),
    pageNo: number,
    pageSize: number,
    condition: text,
    otherId: optional(orNull(numeric)),
  },

  '/appUser/updateUserFocus': { id: numeric },
  '/appRules/editUserDarkRoom': { otherId: numeric },
  '/appRules/checkUserDarkRoom': { otherId: numeric },
  '/appUser/searchPerson': { pageNo: number, pageSize: number, condition: text },

  // The newcomer has answered his welcome.
  '/user/updateUserStatus': {},
} satisfies Requests
