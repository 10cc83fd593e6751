import { number, optional, orNull, type Requests } from '../common/wire.ts'

export default {
  '/appUser/getUserHeadImgList': {},

  // The worn head, unless another was chosen. No pendant: the worn one stays. The worn one's own id takes it off.
  '/appUser/updateUserHeader': { portraitId: optional(number), decorationId: orNull(number) },
} satisfies Requests
