import { either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

export default {
  '/appStore/getStoreAppraise': either(
    // A few for the store's page.
    { id: numeric, userId: orNull(numeric), type: 1 },
    { id: numeric, type: 2, pageNo: number, pageSize: 10 },
  ),

  '/appStore/editStoreAppraise': {
    id: null,
    storeId: numeric,
    // Of an order: 1 a booking, 2 a doctor's package.
    orderId: orNull(numeric),
    orderType: orNull(numeric),
    des: text,
    star: either(1, 2, 3, 4, 5),
    pictures: [text],
    // The video's address, or "".
    remake: text,
    delFlag: 1,
  },

  '/appStore/delStoreAppraise': { id: number },
} satisfies Requests
