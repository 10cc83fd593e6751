import { file, numeric, type Requests, text } from '../common/wire.ts'

export default {
  '/appUser/checkUserIsRale': {},

  // Yuan, as typed.
  '/appUser/userWithdrawal': { bankId: numeric, money: numeric },

  '/appUser/checkUserIdCard': { idCardNum: text, name: text },
  '/appUser/checkUserFace': { file, type: '3' },

  // The token is that of the face that was found.
  '/appUser/userRale': { faceToken: text, name: text, idCard: text },
} satisfies Requests
