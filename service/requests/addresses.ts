import { either, number, numeric, optional, orNull, type Requests, text } from '../common/wire.ts'

export default {
  // The address book asks for all of them, a checkout for those that it can send to.
  '/order/getAddressList': { addressManage: optional(1) },

  '/order/getAddressById': { addressId: numeric },

  // The whole record. Without an id it is a new one, which has no postage and no owner yet.
  '/order/addUserAddress': {
    id: orNull(number),
    name: text,
    phone: text,
    updateBy: text,
    reginCode: text,
    detail: text,
    isActive: either(0, 1),
    remarks: orNull(numeric),
    createBy: orNull(number),
  },

  '/order/deleteUserAddress': { id: number },
} satisfies Requests
