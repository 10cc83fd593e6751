import { either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

/** 1 a private chat, 2 a consultation. */
const version = either(1, 2)

/** 1 a text, 2 a picture, 3 a voice: its address, "?" and its whole seconds. */
const type = either('1', '2', '3')

export default {
  'GET /exchange/sendOne': either(
    { otherId: numeric, message: text, type, version: '1', repostId: '0' },
    // A doctor may also ask for the pet's data (4), and a text may point to a medical report.
    { otherId: numeric, message: text, type: either(type, '4'), version: '2', repostId: numeric },
  ),

  // Somebody can talk to a doctor in private too: just the one chat has been read.
  'GET /exchange/checkMessage': { otherId: numeric, version: either('1', '2') },

  '/appUser/getAppChatBySendUser': {
    userId: numeric,
    // The other person.
    sendUserId: numeric,
    pageNo: number,
    pageSize: 10,
    version,
  },

  '/appUser/getUserHead': { hesId: numeric },
  // Null once the sign-in has expired.
  '/appUser/getAppChatList': { userId: orNull(numeric), version },

  // What owners have asked a doctor.
  '/appUser/getDoctorAppChatList': { userId: orNull(numeric), version: 2 },

  // 1 turns the pin over, 2 deletes the chat from the person's own list.
  '/appUser/editAppChat': { version, roomId: number, type: either(1, 2) },

  '/appUser/checkUserHashChat': { otherId: numeric },
  '/appUser/allRead': { version },
} satisfies Requests
