import { either, numeric, optional, orNull, type Requests, text } from '../common/wire.ts'

/** The phone's push client, where it has one. */
const cid = optional(text)

export default {
  '/appUser/getPhoneCode': { phone: text },

  '/appUser/appLogin': either(
    { type: 1, phone: text, password: text, cid },
    // WeChat.
    { type: 2, wxCode: text, cid },
    { type: 3, phone: text, telCode: text },
    // The same, with the WeChat or Apple account that the phone is bound to.
    { type: 3, phone: text, telCode: text, cid, openid: text, isIOS: orNull(true) },
    // The number that the phone company has told.
    { type: 4, phone: text, cid },
    // Apple.
    { type: 5, identityToken: text, openId: text, cid },
  ),

  // 1 by the password until now, 2 by a code.
  '/appUser/updatePass': either(
    { type: 1, oldPassword: text, password: text, userId: orNull(numeric) },
    { type: 2, phone: text, telCode: text, password: text, userId: orNull(numeric) },
  ),

  '/appUser/userSelected': {
    // 0 female, 1 male, 2 not told.
    gender: either(0, 1, 2),
    // 1 a dog, 2 a cat, 3 something else.
    type: either(1, 2, 3),
    // Separated by commas.
    interests: text,
  },

  // 1: by a page of a promotion.
  '/user/register': { code: text, nickName: text, headUrl: text, promote: optional(1) },

  // As WeChat has encrypted it.
  '/user/getUserPhone': { data: text, iv: text },
} satisfies Requests
