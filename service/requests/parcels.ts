import { numeric, type Requests, text } from '../common/wire.ts'

export default {
  '/order/getGoodsOrderLogistics': { orderId: numeric },

  // The order, and one of its parcels.
  '/wuliu/getLogistics': { id: numeric, logisticsNo: text },
} satisfies Requests
