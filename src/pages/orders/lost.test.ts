/*
 * Lists changes to orders and refunds for outliveLosses, each with the steps up to its last
 * button, the path of its request, and what the page shows once it is done. The count asks the
 * service itself how often the change took effect, so it must grow by one with each success. Some
 * cases first alter the orders in the service's world, which has to happen before the page asks
 * for them.
 */
import { pages } from '@/components/pages'
import type { Destination } from '@/platform/navigation/route'
import { found } from '@service/common/endpoint'
import { type Order, ordersOf } from '@service/subjects/orders'
import type { TestApp } from '@tests/kit'
import { outliveLosses } from '@tests/lost'
import { readText } from '@tests/person'
import type { askAs } from '@tests/service'

type Ask = ReturnType<typeof askAs>

const refunds = pages.afterSale
const status = '/order/updateOrderStatus'

/**
 * Gives the order as the service's world holds it for its first person, so that a case can alter
 * it in place.
 */
const mine = ({ service: { world } }: TestApp, fits: (order: Order) => boolean) =>
  found(ordersOf(world, world.people[0]).find(fits))

/**
 * State 1 is the tab of all orders, so an order stays in the count when its state changes. Only
 * the first 100 are seen.
 */
async function listed(ask: Ask, type: 2 | 3) {
  const { data } = await ask('/user/getMyOrder', { type, state: 1, pageNo: 1, pageSize: 100 })
  return type === 2 ? data.goodOrder : data.serviceOrder
}

/**
 * Goods orders tell their state as orderState, services as plain state.
 */
const goodsIn = (state: number) => async (ask: Ask) =>
  (await listed(ask, 2)).filter(({ orderState }: { orderState: number }) => orderState === state).length

const servicesIn = (wanted: number) => async (ask: Ask) =>
  (await listed(ask, 3)).filter(({ state }: { state: number }) => state === wanted).length

/** Opens the question of an order's button. */
const askFor = (list: Destination, button: string) => async (app: TestApp) => {
  app.open(list)
  await app.tap(button)
}

const refundsOf = async (ask: Ask) => (await ask('/user/getMyRefund')).data.order

outliveLosses([
  {
    name: 'a cancelled order',
    open: askFor(pages.orderCentre('goods', 'toPay'), '取消订单'),
    send: '确定',
    path: '/order/cancelOrder',
    count: goodsIn(6),
    done: '这里还没有订单',
    once: true,
  },
  {
    name: 'a deleted order',
    // Only a finished order offers to be deleted, so the first goods order is made one before the
    // list opens.
    async open(app) {
      // The latest stands on top.
      Object.assign(
        mine(app, ({ kind }) => kind === 'goods'),
        { state: 'done' },
      )
      await askFor(pages.orderCentre('goods'), '删除订单')(app)
    },
    send: '确定',
    path: '/order/cancelOrder',
    // Negative, so that a deletion raises the count: from five orders to four it goes from -5 to
    // -4.
    count: async (ask) => -(await listed(ask, 2)).length,
    // Nothing new appears after a deletion, so the name of the goods has to be gone from the
    // screen.
    done: ({ screen }) => !readText(screen).includes('折叠随行水杯'),
    once: true,
  },
  {
    name: 'a confirmed receipt',
    open: askFor(pages.orderCentre('goods', 'toReceive'), '确认收货'),
    send: '确定',
    path: status,
    count: goodsIn(4),
    done: '得罐头',
    once: true,
  },
  {
    name: 'a cancelled service',
    open: askFor(pages.orderCentre('services', 'toPay'), '取消订单'),
    send: '确定',
    path: status,
    count: servicesIn(7),
    done: '订单已取消',
    once: true,
  },
  {
    name: 'a booking that is given back',
    open: askFor(pages.orderCentre('services', 'toServe'), '退款'),
    send: '确定',
    path: '/appStore/editStoreOrderStatus',
    count: servicesIn(8),
    done: '退款中',
    once: true,
  },
  {
    name: 'reviews of the same goods in two sizes',
    // Makes the second line the same goods in another size, with its own unitId. Both fields then
    // have the same label, so the second is found by its place among the text areas.
    async open(app) {
      const order = mine(app, ({ state, lines }) => state === 'toReview' && lines.length === 2)
      const [big] = order.lines
      order.lines[1] = { ...big, unitId: big.unitId + 1, spec: '旅行装' }
      app.open(pages.orderCentre('goods', 'toReview'))
      await app.tap(/^评价/, 1)
      await app.type(`${big.name}的评价`, '很香')
      const other = found(app.screen.querySelectorAll('textarea')[1])
      other.value = '小的也很香'
      // Setting a value by script fires no event, so without this one the form wouldn't learn of
      // the text.
      other.dispatchEvent(new InputEvent('input'))
    },
    send: '发表评价',
    path: '/order/orderAppraise',
    async count(ask) {
      const orders: { orderId: number }[] = await listed(ask, 2)
      const reviews = await Promise.all(orders.map(({ orderId }) => ask('/order/getOrderAppar', { orderId })))
      const texts = reviews.map(({ data }) =>
        data.date.map(({ goodsAppraise }: { goodsAppraise: { description: string } }) => goodsAppraise.description),
      )
      // Counts an order only if it holds both texts once and in this order. Reviews that arrived
      // twice would join to four texts and not match.
      return texts.filter((each) => each.join() === '很香,小的也很香').length
    },
    done: '评价完成',
    once: true,
  },
  {
    name: 'a review of a service',
    async open(app) {
      app.open(pages.orderCentre('services', 'toReview'))
      await app.tap(/^评价/)
      await app.type('对服务人员的评价', '很耐心')
      await app.type('对服务的评价', '洗得很干净')
    },
    send: '发表评价',
    path: '/order/orderAppraise',
    count: servicesIn(6),
    done: '评价完成',
    once: true,
  },
  {
    name: 'a refund request',
    async open(app) {
      const { id: orderId, lines, refunds: earlier } = mine(app, ({ parcels }) => parcels.length === 2)
      // Picks a line for which no refund has been asked yet, compared as the very same object.
      const line = found(lines.find((each) => !earlier.some((refund) => refund.line === each)))
      app.open(pages.goodsRefund(orderId, line.unitId))
      await app.type('退货原因', '尺寸不对')
      await app.see(line.name)
    },
    send: '提交申请',
    path: '/order/addRefundOrder',
    count: async (ask) => (await refundsOf(ask)).length,
    done: ({ route }) => route === refunds,
  },
  {
    name: 'a parcel that goes back to the store',
    async open(app) {
      app.open(refunds)
      await app.tap(/蓬松护毛素/)
      await app.type('物流公司：', '顺丰')
      await app.type('快递单号：', 'SF1234567890')
    },
    send: '确认提交',
    path: '/order/addRefundLogNum',
    // Counts the refunds that have a parcel number; an empty one is left out.
    count: async (ask) =>
      (await refundsOf(ask)).filter(({ logisticsNumber }: { logisticsNumber: string }) => logisticsNumber).length,
    done: ({ route }) => route === refunds,
    once: true,
  },
  {
    name: 'a refund request that is taken back',
    async open(app) {
      app.open(refunds)
      await app.tap(/羽毛逗猫棒/)
      await app.tap('撤销退款')
    },
    send: '确定',
    path: '/order/undoRefundOrder',
    // Negative for the same reason as with deleted orders: a request that is taken back leaves the
    // list.
    count: async (ask) => -(await refundsOf(ask)).length,
    // Any page of the orders will do, whichever tab it opens on.
    done: ({ route }) => route.startsWith(pages.anyOrders),
    once: true,
  },
])
