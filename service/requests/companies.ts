import { asReceived, number, type Requests, text } from '../common/wire.ts'

export default {
  '/user/getMyCompany': {},

  // `remake` is the tax number.
  '/user/addMyCompany': { name: text, remake: text, address: text, default: 0 },

  // The whole record. With a `delFalg` of 2 it is deleted.
  '/user/editMyCompany': asReceived({ id: number, name: text, remake: text, address: text }),
} satisfies Requests
