import type { WireGoodsOrder, WireOrderLists, WireOrderTimes } from '@/api/orders'
import { type Area, type Body, forMembers, paged, refuse } from '../endpoint.ts'
import { groupsOf } from '../offers.ts'
import { goodsOrderDetail, lastRefund, lineOnWire, pieces, serviceOrder } from '../orderDetails.ts'
import {
  cancelOrder,
  findOrder,
  finishOrder,
  lineState,
  type Order,
  type OrderKind,
  ordersOf,
  type OrderState,
  requestRefund,
  stateOnWire,
} from '../orders.ts'
import { timeOnWire } from '../time.ts'
import type { World } from '../world.ts'

/** Kinds of order by the number that the status check gives them; doctor packages are bought like goods. */
const checkedKinds: Record<number, OrderKind[]> = { 1: ['goods', 'package'], 2: ['home'], 3: ['booking'] }

const underWay: OrderState[] = ['paid', 'accepted', 'serving']
const toReview: OrderState[] = ['toReview']

/** What the order list shows for its `type`, and for its `state` from 2 on; 1 shows every state. */
const lists: Record<number, { shows: (order: Order) => boolean; states: Record<number, OrderState[]> }> = {
  1: { shows: () => true, states: { 5: toReview, 6: toReview } },
  2: {
    shows: ({ kind }) => kind === 'goods',
    states: { 2: ['toPay'], 3: ['toSend'], 4: ['toReceive'], 5: toReview },
  },
  3: { shows: ({ kind }) => kind !== 'goods', states: { 2: ['toPay'], 3: underWay, 4: toReview } },
}

/** People leave out the blanks of a name, or its capitals. */
const plain = (text: string) => text.replaceAll(/\s/g, '').toLowerCase()

const holds = (order: Order, words: string) =>
  [order.number, order.store?.name ?? '', ...order.lines.flatMap(({ name, spec }) => [name, spec])].some((text) =>
    plain(text).includes(plain(words)),
  )

function goodsOrder(order: Order): WireGoodsOrder {
  const refund = lastRefund(order)
  return {
    orderId: order.id,
    orderState: stateOnWire(order),
    orderType: order.type,
    totalNum: pieces(order),
    totalPrice: order.total,
    MailMoney: order.postage,
    addressId: order.address?.id ?? 0,
    AddressDetail: `${order.address?.updateBy ?? ''}${order.address?.detail ?? ''}`,
    tickets: order.invoices,
    appraiseCount: order.reviews.length,
    refundId: refund?.id ?? 0,
    refundMessage: refund && {
      logisticsCompany: refund.returned?.company ?? '',
      logisticsNumber: refund.returned?.number ?? '',
    },
    spellMessage: order.type === 3 ? { id: Number(order.extra.spellId) } : undefined,
    good: order.lines.map((line) => ({
      ...lineOnWire(line),
      price: line.price,
      foodStamps: line.foodStamps,
      state: stateOnWire({ kind: 'goods', state: lineState(order, line) }),
    })),
  }
}

const payments = { alipay: '支付宝支付', wxpay: '微信支付', balance: '余额支付' }

type Step = (world: World, order: Order) => void

const step =
  (from: OrderState, to: OrderState): Step =>
  (_, order) => {
    if (order.state !== from) refuse('订单状态已变化')
    order.state = to
  }
const refundWhole: Step = (world, order) =>
  void requestRefund(world, order, { reason: '买家申请退款', pictures: [], price: order.total })

/** What a buyer may do to an order of each kind, by the state that he asks for. Everything else is refused. */
const steps: Record<OrderKind, Record<number, Step>> = {
  goods: { 4: finishOrder, 5: step('toReview', 'done') },
  home: { 7: cancelOrder, 4: step('accepted', 'serving'), 5: finishOrder },
  booking: { 5: finishOrder, 8: refundWhole },
  package: { 8: refundWhole },
}

const orders: Area = (world) => {
  const moveTo = (...kinds: OrderKind[]) =>
    forMembers(({ orderId, status }: Body, me) => {
      const order = findOrder(world, me, orderId)
      const take = kinds.includes(order.kind) && steps[order.kind][status]
      if (!take) refuse('订单状态已变化')
      take(world, order)
    })
  const moveGoods = moveTo('goods')
  const moveHome = moveTo('home')

  return {
    '/user/getMyOrder': forMembers(({ state, type, pageNo, pageSize, condition = '' }, me): WireOrderLists => {
      const list = lists[type] ?? refuse('参数错误')
      const states = list.states[state]
      const found = ordersOf(world, me).filter(
        (order) => list.shows(order) && (!states || states.includes(order.state)) && holds(order, condition),
      )
      const { rows, page } = paged(found, { pageNo, pageSize })
      return {
        goodOrder: rows.filter(({ kind }) => kind === 'goods').map(goodsOrder),
        serviceOrder: rows.filter(({ kind }) => kind !== 'goods').map(serviceOrder),
        page,
      }
    }),

    /** 2 means paid, however far the order has gone since. */
    '/order/checkOrderStatus': forMembers(({ orderId, type }, me) => {
      const order = findOrder(world, me, orderId)
      return { status: order.paidAt && checkedKinds[type]?.includes(order.kind) ? 2 : 1 }
    }),

    /** Cancels what isn't paid yet; what has ended leaves the person's lists. */
    '/order/cancelOrder': forMembers(({ id }, me) => {
      const order = findOrder(world, me, id)
      if (['done', 'cancelled', 'refunded'].includes(order.state)) order.isHidden = true
      else cancelOrder(world, order)
    }),

    '/order/updateOrderStatus': (body, me) => (Number(body.orderType) === 2 ? moveGoods : moveHome)(body, me),
    '/appStore/editStoreOrderStatus': moveTo('booking'),
    '/appStore/editStoreGoodsStatus': moveTo('package'),

    '/order/getGoodsOrder': forMembers(({ orderId, sukuId }, me) =>
      goodsOrderDetail(findOrder(world, me, orderId), sukuId),
    ),

    '/goods/getGoodsSpellList': () => ({
      data: groupsOf(world).map(({ id, goods, price }) => ({ id, name: goods.name, price })),
    }),

    '/order/orderTime': forMembers(({ orderId }, me): WireOrderTimes => {
      const order = findOrder(world, me, orderId)
      return {
        date: {
          orderSn: order.number,
          creatTime: timeOnWire(order.created),
          paymentTime: timeOnWire(order.paidAt),
          deliveryTime: timeOnWire(order.parcels[0]?.sent),
          turnoverTime: timeOnWire(order.finishedAt),
        },
        payment: order.paidWith ? payments[order.paidWith] : '',
      }
    }),
  }
}

export default orders
