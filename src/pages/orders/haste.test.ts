/*
 * Lists four forms for outliveHaste, each with two values to write and a way to read back what the
 * service holds. The pages are built from orders and refunds that the service itself lists, so the
 * cases depend on its data having an order or refund that fits.
 */
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'
import type { askAs } from '@tests/service'

type Ask = ReturnType<typeof askAs>

interface WireOrder {
  orderId: number
  good: { sukuId: number; state: number }[]
}

/**
 * The state is the place of a tab in the menus, counted from 1: for goods (type 2), 4 is 待收货 and 5
 * is 待评价, while for services (type 3) 4 is 待评价. Only the first 50 orders are seen.
 */
async function ordersIn(ask: Ask, type: 2 | 3, state: number) {
  const { data } = await ask('/user/getMyOrder', { type, state, pageNo: 1, pageSize: 50, condition: '' })
  return type === 2 ? data.goodOrder : data.serviceOrder
}

/** Its first goods can still be given back. */
async function sentOrder(ask: Ask): Promise<WireOrder> {
  const orders: WireOrder[] = await ordersIn(ask, 2, 4)
  return orders.find(({ good }) => good[0]!.state === 3)!
}

const refundsFrom = async (ask: Ask) => (await ask('/user/getMyRefund')).data.order

/** The latest review of any order. */
const reviewOf = (type: 2 | 3) => async (ask: Ask) => {
  // Goods orders are numbered by orderId and services by id, hence the fallback below.
  const orders: { orderId?: number; id: number }[] = await ordersIn(ask, type, 1)
  const reviews = await Promise.all(
    orders.map(({ orderId, id }) => ask('/order/getOrderAppar', { orderId: orderId ?? id })),
  )
  const all = reviews.flatMap(({ data }) => data.date.map((review: { goodsAppraise: object }) => review.goodsAppraise))
  // The times are compared as text, newest first. Without a single review this throws.
  return all.sort((one, other) => other.createTime.localeCompare(one.createTime))[0].description
}

outliveHaste([
  {
    name: 'a review of goods',
    // An order of one goods has one field whose label ends in 的评价, so the pattern is unambiguous.
    async on(ask) {
      const orders: WireOrder[] = await ordersIn(ask, 2, 5)
      return pages.review(
        orders.find(({ good }) => good.length === 1)!,
        'goods',
      )
    },
    write: (app, text) => app.type(/的评价$/, text),
    send: '发表评价',
    values: ['很香', '很脆'],
    path: '/order/orderAppraise',
    held: reviewOf(2),
    once: true,
  },
  {
    name: 'a review of a service',
    on: async (ask) =>
      pages.review(
        (await ordersIn(ask, 3, 4)).find((order: { serviceOrderType: number }) => order.serviceOrderType === 1),
        'service',
      ),
    // Only the words on the service vary, as they are what is read back as the description.
    async write(app, text) {
      await app.type('对服务人员的评价', '很耐心')
      await app.type('对服务的评价', text)
    },
    send: '发表评价',
    values: ['洗得很干净', '洗得很香'],
    path: '/order/orderAppraise',
    held: reviewOf(3),
    once: true,
  },
  {
    name: 'a refund request',
    async on(ask) {
      const { orderId, good } = await sentOrder(ask)
      return pages.goodsRefund(orderId, good[0]!.sukuId)
    },
    async write(app, reason) {
      await app.type('退货原因', reason)
      await app.see('实付')
    },
    send: '提交申请',
    values: ['尺寸不对', '颜色不对'],
    path: '/order/addRefundOrder',
    // Reads the refund that the service lists first, so the new request has to stand on top.
    async held(ask) {
      const [{ refundId }] = await refundsFrom(ask)
      return (await ask('/order/getRefundOrder', { refundId })).data.message
    },
    once: true,
  },
  {
    name: 'a parcel that goes back to the store',
    async on(ask) {
      const refunds: { refundId: number; name: string }[] = await refundsFrom(ask)
      const { refundId } = refunds.find(({ name }) => name.includes('蓬松护毛素'))!
      return pages.refundDetails(refundId, [{ goodsId: 1, num: 1, logisticsCompany: '', logisticsNumber: '' }])
    },
    async write(app, number) {
      await app.type('物流公司：', '顺丰')
      await app.type('快递单号：', number)
    },
    send: '确认提交',
    values: ['SF1', 'SF2'],
    path: '/order/addRefundLogNum',
    // Looks the refund up by the same name as above, so both steps concern one parcel.
    held: async (ask) =>
      (await refundsFrom(ask)).find(({ name }: { name: string }) => name.includes('蓬松护毛素')).logisticsNumber,
    once: true,
  },
])
