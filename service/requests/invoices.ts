import { either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

/** Without an `id` it is applied for anew. */
const application = {
  id: orNull(number),
  invoiceType: '增值税电子普通发票',
  invoiceTutle: text,
  defaultTitle: number,
  emali: text,
  orderId: numeric,
  // '1' goods, '2' a service.
  orderType: either('1', '2'),
}

export default {
  '/order/addTicket': either(
    { ...application, heardType: 1, invoiceNum: text, bank: text, bankUsername: text, address: text, iphone: text },
    // A person has no company.
    { ...application, heardType: 2, invoiceNum: '', bank: '', bankUsername: '', address: '', iphone: '' },
  ),

  '/order/getTicket': { id: numeric },
  '/order/deleteTicket': { id: numeric },
} satisfies Requests
