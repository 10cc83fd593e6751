import { either, type Requests, text } from '../common/wire.ts'

export default {
  '/appUser/checkPhoneCode': { phone: text, telCode: text },
  '/appUser/checkPassword': { phone: text, password: text },

  // The new number, and the code that was sent to it. Nothing proves the old one here.
  '/appUser/updateUserPhone': { phone: text, telCode: text },

  '/appUser/appRegister': { phone: text, password: text },
  '/appUser/updateMasterId': { masterId: text },
  '/appUser/bindWx': { wxCode: text },

  // Closes the account. Signing out sends nothing.
  '/appUser/logout': {},

  // 1 an opinion, 2 a fault, 3 something else.
  '/appRules/editAppOpinion': { type: either(1, 2, 3), des: text, images: [text], phone: text },

  '/appUser/appComment': {},
} satisfies Requests
