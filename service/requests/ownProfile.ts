import { either, number, optional, orNull, type Requests, text } from '../common/wire.ts'

export default {
  '/appUser/updateAppUserInfo': {
    name: text,
    // 0 female, 1 male, 2 not told.
    gender: either(0, 1, 2),
    des: text,
    // Whoever has told none sends back what the service has said.
    birthday: optional(orNull(text)),
    city: optional(orNull(text)),
  },

  '/appUser/getUserHeadImgList': {},

  // The worn head, unless another was chosen. No pendant: the worn one stays. The worn one's own id takes it off.
  '/appUser/updateUserHeader': { portraitId: optional(number), decorationId: orNull(number) },
} satisfies Requests
