import { numeric, type Requests, text } from '../common/wire.ts'

export default {
  '/user/getMyBankCard': {},
  '/user/getBankList': {},

  // The first six digits tell the bank.
  '/appUser/searchBank': { cardNum: text },

  // The bank's id and name, and the whole number. The holder isn't told.
  '/appUser/addUserBank': { id: numeric, bankName: text, cardNum: text },
} satisfies Requests
