import { either, number, numeric, type Requests, text } from '../common/wire.ts'

/** The parcel with which goods go back: two empty texts where there is none. */
const parcel = { logisticsCompany: text, logisticsNumber: text }

/** `price`: what was paid for a service; of goods what comes back, with the postage in it. */
const request = { orderId: numeric, message: text, imageList: [text], price: number, ...parcel }

export default {
  '/user/getMyRefund': { pageNo: 1, condition: '', pageSize: 100 },

  '/order/getServerOrder': { orderId: numeric },

  // One unit of an order of goods, or a whole service.
  '/order/addRefundOrder': either({ ...request, orderType: '1', sukuId: numeric }, { ...request, orderType: '2' }),

  '/order/getRefundOrder': { refundId: numeric },
  '/order/addRefundLogNum': { refundId: numeric, ...parcel },
  '/order/undoRefundOrder': { refundId: numeric },
} satisfies Requests
