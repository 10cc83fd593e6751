/*
 * Lets people ask for refunds, follow them, send goods back and withdraw. A refund of goods
 * concerns one line of an order, while one of a service has no line and concerns the whole order;
 * nearly every answer branches on that. Refunds are stored with their orders, so a person's
 * refunds are gathered from his orders, and this lookup also keeps others from reaching them.
 * Amounts stay in cents until they are written out.
 */
import type { WireGoodsOrderDetail } from '@/api/goodsOrders'
import type { getHomeOrder, WireHomeOrderDetail } from '@/api/homeOrders'
import type {
  askForRefund,
  getRefund,
  sendReturnParcel,
  WireRefund,
  WireRefundEntry,
  withdrawRefund,
} from '@/api/refunds'
import type { SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import { fromCents, toCents } from '@/rules/money'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { moneyFor, serviceBack, serviceTime } from '../subjects/orderAccounts.ts'
import { goodsOrderDetail } from '../subjects/orderDetails.ts'
import { findOrder, type Order, type OrderLine, ordersOf, type Refund, stateOnWire } from '../subjects/orders.ts'
import { lineState, refundOf, refundStep, requestRefund, revokeRefund } from '../subjects/refunds.ts'
import { timeOnWire } from '../common/time.ts'
import type { Person } from '../common/world.ts'

/**
 * The app's numbers for the steps that `refundStep` names.
 */
const stepsOnWire = { examining: 1, underWay: 2, refunded: 3, awaitsReturn: 4 }

/**
 * Bookings and other services share number 2.
 */
const orderTypeOf = ({ kind }: Order) => (kind === 'goods' ? 1 : 2)

/** What was bought, as a refund names it: of an hour at a store that store, too. */
const titleOf = ({ kind, store }: Order, { name, spec }: OrderLine) =>
  kind === 'booking' && store ? { name: store.name, spec: name } : { name, spec }

function serverOrderDetail(order: Order): WireHomeOrderDetail {
  const [line] = order.lines
  // Takes the amounts of the refund if there is one, else what `serviceBack` works out for the
  // order, so the page can show a sum before a refund is asked for.
  const { price, postage } = refundOf(order, line) ?? serviceBack(order)
  const { name, spec } = titleOf(order, line)
  return {
    picture: line.picture,
    name,
    // Services have no flavours.
    tasteName: '',
    sukuName: spec,
    realMoney: fromCents(moneyFor(order)),
    refundMoney: fromCents(price + postage),
    orderStatus: stateOnWire(order),
    cardId: order.extra.cardId ? Number(order.extra.cardId) : '',
  }
}

/** The line alone, with how far it is by itself. */
function refundedGoods(order: Order, line: OrderLine): WireGoodsOrderDetail {
  const detail = goodsOrderDetail(order, line.unitId)
  // The line's state is put in the place of an order's, because lines of one order can be at
  // different points of their refunds.
  const status = stateOnWire({ kind: 'goods', state: lineState(order, line) })
  // Copies the list and its entries, so the detail that was passed in is not changed.
  return { ...detail, sukuList: detail.sukuList.map((each) => ({ ...each, status })) }
}

function entry(refund: Refund): WireRefundEntry {
  const { order } = refund
  // Refunds of services have no line of their own; the order's first one lends its name, picture
  // and number.
  const line = refund.line ?? order.lines[0]
  const address = order.address
  const { name, spec } = titleOf(order, line)
  // `state` is that of the refunded line where there is one, while `orderState` is that of the
  // whole order. Without a delivery address `AddressDetail` stays empty, but `Detail` falls back
  // on the store's address.
  return {
    refundId: refund.id,
    orderId: order.id,
    orderType: orderTypeOf(order),
    state: refund.line ? stateOnWire({ kind: 'goods', state: lineState(order, line) }) : stateOnWire(order),
    refundPrice: fromCents(refund.price + refund.postage),
    name,
    des: spec,
    num: line.num,
    sukuName: line.picture,
    picture: line.picture,
    goodsId: line.goodsId,
    sukuId: line.unitId,
    tasteId: line.variantId,
    tasteName: line.variantName,
    foodStamps: line.foodStamps,
    creteBy: line.pets,
    addressId: address?.id ?? 0,
    AddressDetail: address ? `${address.updateBy}${address.detail}` : '',
    orderState: stateOnWire(order),
    MailMoney: fromCents(order.postage),
    logisticsCompany: refund.returned?.company ?? '',
    logisticsNumber: refund.returned?.number ?? '',
    goodsName: name,
    goodsUrl: line.picture,
    serviceTime: serviceTime(order),
    Detail: address ? `${address.updateBy}${address.detail}` : (order.store?.address ?? ''),
    serviceTimeId: order.slot?.half ?? 0,
    petId: order.pets.join(),
  }
}

const refunds: Area = (world) => {
  // `flatMap` builds a new array, so sorting newest first does not disturb the refunds kept with
  // the orders.
  const refundsOf = (me: Person) =>
    ordersOf(world, me)
      .flatMap((order) => order.refunds)
      .sort((one, other) => other.time - one.time)
  // Searches the person's own refunds, so somebody else's id ends like an unknown one.
  const ownRefund = (me: Person, id: Id) => found(refundsOf(me).find((refund) => refund.id === Number(id)))

  // The list leaves out withdrawn refunds and stops at the newest 100. `ownRefund` has neither
  // limit, so an older or withdrawn one can still be opened by its id.
  return {
    '/user/getMyRefund': forSignedIn((_, me) => ({
      order: refundsOf(me)
        .filter(({ ended }) => ended !== 'revoked')
        .slice(0, 100)
        .map(entry),
    })),

    '/order/getServerOrder': forSignedIn(({ orderId }: SentBy<typeof getHomeOrder>, me) =>
      serverOrderDetail(findOrder(world, me, orderId)),
    ),

    '/order/addRefundOrder': forSignedIn((body: SentBy<typeof askForRefund>, me) => {
      const order = findOrder(world, me, body.orderId)
      if (!body.message) refuse('请填写退款原因')
      const line =
        order.kind === 'goods' ? found(order.lines.find(({ unitId }) => unitId === Number(body.sukuId))) : undefined
      // Without a parcel number this gives the falsy value itself, which is why it becomes
      // undefined further down.
      const returned = body.logisticsNumber && {
        company: String(body.logisticsCompany),
        number: String(body.logisticsNumber),
        time: Date.now(),
      }
      // The price comes from the order, not from the request. For goods the request's sum sets
      // just the postage: 25 yuan asked for a line of 2000 cents leaves 500 for the way, and 18
      // yuan leaves 0.
      requestRefund(world, order, {
        line,
        reason: String(body.message),
        pictures: body.imageList.map(String),
        price: line?.price ?? order.total,
        // Goods that were paid in cans come back by one number all the same: what is more than their price is for the way.
        postage: line && Math.max(0, toCents(body.price) - line.price),
        returned: returned || undefined,
      })
    }),

    '/order/getRefundOrder': forSignedIn(({ refundId }: SentBy<typeof getRefund>, me): WireRefund => {
      const refund = ownRefund(me, refundId)
      const { order, line } = refund
      // Either `goodsOrder` or `serverOrder` is filled, depending on whether the refund has a
      // line.
      return {
        refundStatus: stepsOnWire[refundStep(refund)],
        orderType: orderTypeOf(order),
        message: refund.reason,
        orderSn: refund.number,
        createTime: timeOnWire(refund.time),
        price: fromCents(refund.price + refund.postage),
        refundImages: refund.pictures,
        goodsOrder: line && refundedGoods(order, line),
        serverOrder: line ? undefined : serverOrderDetail(order),
      }
    }),

    '/order/addRefundLogNum': forSignedIn((body: SentBy<typeof sendReturnParcel>, me) => {
      const { refundId, logisticsCompany, logisticsNumber } = body
      const refund = ownRefund(me, refundId)
      // A parcel is accepted at this one step, and both company and number are needed before the
      // refund is touched.
      if (refundStep(refund) !== 'awaitsReturn') refuse('现在不能填写退货快递')
      if (!logisticsCompany || !logisticsNumber) refuse('请填写退货快递')
      refund.returned = { company: logisticsCompany, number: logisticsNumber, time: Date.now() }
    }),

    '/order/undoRefundOrder': forSignedIn(({ refundId }: SentBy<typeof withdrawRefund>, me) =>
      revokeRefund(world, ownRefund(me, refundId)),
    ),
  }
}

export default refunds
