/*
 * Lists, counts, shows and moves orders of every kind. A request names a list or a state by
 * number, and the tables at the top turn it into order kinds, states and permitted steps. Moving
 * an order goes through mover, which finds the person's order, looks up the step for its kind and
 * runs it. The steps change the order itself, so the lists, the counts and the status check see
 * the result at the next request.
 */
import type { getGoodsOrder, moveGoodsOrder, WireGoodsOrder } from '@/api/goodsOrders'
import type {
  cancelOrder as askToCancel,
  getOrders,
  getOrderTimes,
  moveServiceOrder,
  WireOrderCounts,
  WireOrderLists,
  WireOrderTimes,
} from '@/api/orders'
import type { isOrderPaid } from '@/api/payments'
import type { SentBy } from '@/common/ajax'
import { isMeantBy } from '@/common/typed'
import { fromCents } from '@/rules/money'
import { isIn, type OrderState } from '@/rules/orderStates'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { dueOf, isInCans, postageOf } from '../subjects/orderAccounts.ts'
import { goodsOrderDetail, lastRefund, lineOnWire, pieces, serviceOrder } from '../subjects/orderDetails.ts'
import {
  cancelOrder,
  deleteOrder,
  findOrder,
  finishOrder,
  type Order,
  type OrderKind,
  ordersOf,
  statesOf,
  stateOnWire,
  boughtPackagesOf,
} from '../subjects/orders.ts'
import { lineState, requestRefund } from '../subjects/refunds.ts'
import { favouritesOf } from '../subjects/sales.ts'
import { collectedStores } from '../subjects/stores.ts'
import { narrowsDown, search } from '../common/search.ts'
import { timeOnWire } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

/** Kinds of order by the number that the status check gives them; doctor packages are bought like goods. */
const checkedKinds: Record<number, OrderKind[]> = { 1: ['goods', 'package'], 2: ['home'], 3: ['booking'] }

/**
 * Three states under one number in the list of services, and under one count, serviceNum, in
 * countOrders. Change both together, or the badge and its list drift apart.
 */
const underWay: OrderState[] = ['waiting', 'accepted', 'serving']
const toReview: OrderState[] = ['toReview']

/** What the order list shows for its `type`, and for its `state` from 2 on; 1 shows every state. */
const lists: Record<number, { shows: (order: Order) => boolean; states: Record<number, OrderState[]> }> = {
  1: { shows: () => true, states: { 5: toReview, 6: toReview } },
  2: {
    // The numbers are particular to each list: state 4 is toReceive for goods, but toReview for
    // services.
    shows: ({ kind }) => kind === 'goods',
    states: { 2: ['toPay'], 3: ['toSend'], 4: ['toReceive'], 5: toReview },
  },
  3: { shows: ({ kind }) => kind !== 'goods', states: { 2: ['toPay'], 3: underWay, 4: toReview } },
}

/** People remember what they have bought, and not its whole name. */
const holds = (order: Order, words: string) => {
  // The order number counts in the first check only; the search sees just the store, names and
  // specs. It runs on a list of this one order, so any hit means that the order matches.
  const texts = [order.store?.name ?? '', ...order.lines.flatMap(({ name, spec }) => [name, spec])]
  if (isMeantBy(words, order.number, ...texts)) return true
  return narrowsDown(words) && search([order], words, () => ({ name: '', texts })).length > 0
}

function goodsOrder(order: Order): WireGoodsOrder {
  // Without a refund the id goes out as 0 and refundMessage stays undefined. The state of each
  // line is worked out by itself, because one line may be in a refund while the rest of the order
  // isn't.
  const refund = lastRefund(order)
  return {
    orderId: order.id,
    orderState: stateOnWire(order),
    orderType: order.isGroupBuy ? 3 : 1,
    totalNum: pieces(order),
    totalPrice: fromCents(order.total),
    MailMoney: fromCents(postageOf(order)),
    addressId: order.address?.id ?? 0,
    AddressDetail: `${order.address?.updateBy ?? ''}${order.address?.detail ?? ''}`,
    tickets: order.invoices,
    appraiseCount: order.reviews.length,
    refundId: refund?.id ?? 0,
    refundMessage: refund && {
      logisticsCompany: refund.returned?.company ?? '',
      logisticsNumber: refund.returned?.number ?? '',
    },
    spellMessage: order.isGroupBuy ? { id: Number(order.extra.spellId) } : undefined,
    good: order.lines.map((line) => ({
      ...lineOnWire(line),
      price: fromCents(line.price),
      foodStamps: line.foodStamps,
      state: stateOnWire({ kind: 'goods', state: lineState(order, line) }),
    })),
  }
}

const payments = { alipay: '支付宝支付', wxpay: '微信支付', balance: '余额支付', cans: '罐头支付', card: '次卡支付' }

function paymentOf(order: Order) {
  // The order of the checks matters. Unpaid comes first, then cans if no money is due besides
  // them. A once card is named only when the total is 0: with a cardId and 500 cents still to pay,
  // the way of that payment is shown.
  if (!order.paidWith) return '未付款'
  if (isInCans(order) && !dueOf(order)) return payments.cans
  return order.extra.cardId && !order.total ? payments.card : payments[order.paidWith]
}

type Step = (world: World, order: Order) => void

/**
 * Makes a step that does nothing but change the state, and only from one given state. Steps that
 * need more work have functions of their own.
 */
const step =
  (from: OrderState, to: OrderState): Step =>
  (_, order) => {
    // Refused before anything is written, so a repeated request can't move the order twice: after
    // toReview to done, the same step finds done and stops.
    if (order.state !== from) refuse('订单状态已变化')
    order.state = to
  }
/**
 * Asks for the order's whole total at once, for bookings and packages. `void` drops the result, as
 * a Step returns nothing.
 */
const refundWhole: Step = (world, order) =>
  void requestRefund(world, order, { reason: '买家申请退款', pictures: [], price: order.total })

/** What a buyer may do to an order of each kind, by the state that he asks for. Everything else is refused. */
const steps: Record<OrderKind, { [To in OrderState]?: Step }> = {
  goods: { toReview: finishOrder, done: step('toReview', 'done') },
  home: { cancelled: cancelOrder, serving: step('accepted', 'serving'), toReview: finishOrder },
  booking: { toReview: finishOrder, refunding: refundWhole },
  package: { refunding: refundWhole },
}

/** Each number is how many rows of the list behind it wait for something. */
function countOrders(world: World, me: Person): WireOrderCounts {
  const all = ordersOf(world, me)
  const goods = all.filter(({ kind }) => kind === 'goods')
  // Everything that isn't goods, the same split as in the lists for types 2 and 3.
  const services = all.filter(({ kind }) => kind !== 'goods')
  const count = (list: typeof all, ...states: OrderState[]) => list.filter(({ state }) => states.includes(state)).length
  // Kept apart because the two numbers are sent singly and as a sum: 2 goods orders and 1 service
  // to pay give a payNum of 3.
  const [goodsPayNum, servicePayNum] = [count(goods, 'toPay'), count(services, 'toPay')]
  const [goodsAppraiseNum, serviceAppraiseNum] = [count(goods, 'toReview'), count(services, 'toReview')]
  // backNum counts refunds and not orders, so an order with two open refunds adds 2. Of the
  // collected stores only the number is used, which is why the place given is just 0, 0.
  return {
    goodsPayNum,
    servicePayNum,
    payNum: goodsPayNum + servicePayNum,
    serviceNum: count(services, 'waiting', 'accepted', 'serving'),
    sendNum: count(goods, 'toSend'),
    receiveNum: count(goods, 'toReceive'),
    goodsAppraiseNum,
    serviceAppraiseNum,
    appraiseNum: goodsAppraiseNum + serviceAppraiseNum,
    diagnosisNum: boughtPackagesOf(world, me, false).length,
    backNum: all.flatMap(({ refunds }) => refunds).filter(({ ended }) => !ended).length,
    collectionNum: favouritesOf(world, me).length + collectedStores(world, me, { latitude: 0, longitude: 0 }).length,
  }
}

type Move = SentBy<typeof moveGoodsOrder | typeof moveServiceOrder>

const orders: Area = (world) => {
  // Makes the handler for one kind of order. An order of another kind is refused even if it
  // belongs to the person, so each address moves its own kind alone.
  const mover = (kind: OrderKind) =>
    forSignedIn(({ orderId, status }: Move, me) => {
      const order = findOrder(world, me, orderId)
      // `status` counts from 1 in the list of states of this kind. 0 or a number past the end
      // gives undefined, and is refused below like a state without a step.
      const to = statesOf(kind)[status - 1]
      // Checks just the state asked for. Whether the order may leave its present state is up to
      // the step, as in step() above.
      const take = order.kind === kind && to && steps[kind][to]
      if (!take) refuse('订单状态已变化')
      take(world, order)
    })
  const moveGoods = mover('goods')
  const moveHome = mover('home')

  return {
    '/user/getMyOrder': forSignedIn((asked: SentBy<typeof getOrders>, me): WireOrderLists => {
      const { state, type, condition = '' } = asked
      const list = lists[type] ?? refuse('参数错误')
      // Undefined for a number that the list doesn't name, such as 1; then the state isn't looked
      // at.
      const states = list.states[state]
      const found = ordersOf(world, me).filter(
        (order) => list.shows(order) && (!states || states.includes(order.state)) && holds(order, condition),
      )
      // Paged before the split by kind, so both lists share one page: of 10 rows, 7 may be goods
      // and 3 services. Splitting first would give each list its own paging.
      const { rows, page } = paged(found, asked)
      return {
        goodOrder: rows.filter(({ kind }) => kind === 'goods').map(goodsOrder),
        serviceOrder: rows.filter(({ kind }) => kind !== 'goods').map(serviceOrder),
        page,
      }
    }),

    '/user/userServiceNum': forSignedIn((_, me) => countOrders(world, me)),

    /** 2 means paid, however far the order has gone since. */
    '/order/checkOrderStatus': forSignedIn(({ orderId, type }: SentBy<typeof isOrderPaid>, me) => {
      const order = findOrder(world, me, orderId)
      // The type has to fit the kind of the order too: a paid goods order asked for with type 3
      // still gets 1.
      return { status: order.paidAt && type && checkedKinds[type]?.includes(order.kind) ? 2 : 1 }
    }),

    /** Cancels what isn't paid yet; what has ended leaves the person's lists. */
    '/order/cancelOrder': forSignedIn(({ id }: SentBy<typeof askToCancel>, me) => {
      const order = findOrder(world, me, id)
      // One request does two things. The three ended states lead to deleteOrder, any other state
      // to cancelOrder, whether the order is paid or not.
      if (isIn(order.state, 'done', 'cancelled', 'refunded')) deleteOrder(order)
      else cancelOrder(world, order)
    }),

    '/order/updateOrderStatus': (body: Move, me) =>
      ('orderType' in body && Number(body.orderType) === 2 ? moveGoods : moveHome)(body, me),
    '/appStore/editStoreOrderStatus': mover('booking'),
    '/appStore/editStoreGoodsStatus': mover('package'),

    '/order/getGoodsOrder': forSignedIn(({ orderId, sukuId }: SentBy<typeof getGoodsOrder>, me) =>
      goodsOrderDetail(findOrder(world, me, orderId), sukuId),
    ),

    '/order/orderTime': forSignedIn(({ orderId }: SentBy<typeof getOrderTimes>, me): WireOrderTimes => {
      const order = findOrder(world, me, orderId)
      // The delivery time is that of the first parcel, even if the order was sent in several.
      return {
        date: {
          orderSn: order.number,
          creatTime: timeOnWire(order.created),
          paymentTime: timeOnWire(order.paidAt),
          deliveryTime: timeOnWire(order.parcels[0]?.sent),
          turnoverTime: timeOnWire(order.finishedAt),
        },
        payment: paymentOf(order),
      }
    }),
  }
}

export default orders
