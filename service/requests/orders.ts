import { either, number, numeric, optional, type Requests, text } from '../common/wire.ts'

export default {
  '/user/getMyOrder': either(
    // By tabs, of goods (2) and of services (3). The words may be none.
    { type: 2, state: either(1, 2, 3, 4, 5), pageNo: number, condition: text, pageSize: 10 },
    { type: 3, state: either(1, 2, 3, 4), pageNo: number, condition: text, pageSize: 10 },
    // All that wait for a review (6), or those of a tab after a change.
    { type: 1, state: either(1, 2, 3, 4, 5, 6), pageNo: 1, condition: '', pageSize: 100 },
  ),

  '/user/userServiceNum': { userId: numeric },

  // 1 goods, 2 a service at home, 3 a booking with a store.
  '/order/checkOrderStatus': { orderId: numeric, type: either(1, 2, 3) },

  // 1 goods, 2 a service. What has ended is deleted.
  '/order/cancelOrder': { id: numeric, orderType: either(1, 2) },

  '/order/updateOrderStatus': either(
    // A service at home: somebody came (4), it is done (5), it is cancelled (7).
    { orderId: numeric, orderType: 1, status: either(4, 5, 7) },
    // Goods: received (4), reviewed (5).
    { orderId: numeric, orderType: 2, status: either(4, 5) },
  ),

  // A booking: done (5), or given back (8), as a doctor's package can be.
  '/appStore/editStoreOrderStatus': { orderId: numeric, userId: numeric, status: either(5, 8) },
  '/appStore/editStoreGoodsStatus': { orderId: numeric, userId: numeric, status: 8 },

  // With the unit that is to come first.
  '/order/getGoodsOrder': { orderId: numeric, sukuId: optional(numeric) },

  // 1 goods, 2 a service; as text from the page behind an invoice.
  '/order/orderTime': { orderId: numeric, type: either(1, 2, '1', '2') },
} satisfies Requests
