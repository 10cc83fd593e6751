/*
 * Turns orders as the service keeps them into the shapes that the app reads; nothing here writes
 * to an order. A goods order gets its detail with the state and refund of each line, while
 * services share one set of fields and add those of their kind. States, rewards and refunds are
 * worked out at each call, so a reply shows the order as it stands then.
 */
import type { WireGoodsOrderDetail } from '@/api/goodsOrders'
import type { WireServiceOrder } from '@/api/orders'
import type { Id } from '@/common/id'
import { postageLeft, serviceTime, yuanOf } from './orderAccounts.ts'
import { lineState, type Order, type OrderLine, refundOf, rewardFor, stateOnWire } from './orders.ts'
import { timeOnWire } from './time.ts'

/** Goods of the same name differ by their group, as "鸡肉 2kg". */
export const fullSpec = ({ groupName, spec }: OrderLine) => `${groupName} ${spec}`.trim()

/**
 * A goods order by itself; of one variant only, when somebody wants to give that back. `postage`: what comes back for the
 * way with a refund that exists.
 */
export function goodsOrderDetail(order: Order, variantId?: Id, postage?: number): WireGoodsOrderDetail {
  // The id may come as text, hence the conversion. Without one all lines stay. It narrows only the
  // list of lines: total, reward and picture below are still those of the whole order.
  const lines = order.lines.filter((line) => !variantId || line.variantId === Number(variantId))
  const { address } = order
  // A given postage counts even when it is 0, as ?? passes over null and undefined alone.
  // Otherwise a single variant shows what is left of the postage, the whole order all of it.
  return {
    data: {
      orderNo: order.number,
      orderType: order.type,
      orderStatus: stateOnWire(order),
      realPrice: order.total,
      foodStamps: order.foodStamps,
      sendPrice: postage ?? (variantId ? postageLeft(order) : order.postage),
      orderPrice: yuanOf(order),
      getScore: rewardFor(order),
      getFood: rewardFor(order),
      addressId: address?.id ?? 0,
    },
    sukuList: lines.map((line) => ({
      goodsId: line.goodsId,
      sukuId: line.variantId,
      spellId: order.type === 3 ? Number(order.extra.spellId) : undefined,
      name: line.name,
      suku: fullSpec(line),
      picture: line.picture,
      createBy: line.pets,
      num: line.num,
      price: line.price,
      foodStamps: line.foodStamps,
      refundId: refundOf(order, line)?.id,
      status: stateOnWire({ kind: 'goods', state: lineState(order, line) }),
    })),
    address: {
      id: address?.id ?? 0,
      name: address?.name ?? '',
      phone: address?.phone ?? '',
      updateBy: address?.updateBy ?? '',
      detail: address?.detail ?? '',
    },
    picture: order.lines[0].picture,
  }
}

/** What the order centre reads of a line, whatever it belongs to. */
export const lineOnWire = (line: OrderLine) => ({
  id: line.goodsId,
  sukuId: line.variantId,
  num: line.num,
  picture: line.picture,
  sukuName: line.variantPicture,
  creteBy: line.pets,
  name: line.name,
  des: line.spec,
  tasteId: line.groupId,
  tasteName: line.groupName,
})

/**
 * Requests are appended as they come, so the last one that isn't revoked is the latest, whichever
 * line it is for.
 */
export const lastRefund = (order: Order) => order.refunds.findLast(({ ended }) => ended !== 'revoked')
export const pieces = (order: Order) => order.lines.reduce((sum, { num }) => sum + num, 0)

/** An order of a service as lists show it. */
export function serviceOrder(order: Order): WireServiceOrder {
  const [line] = order.lines
  // `num` is of the first line, `totalNum` of all: lines of 2 and 3 pieces give 2 and 5. The
  // buyer's address goes before the store's. A missing slot, address or refund is sent as 0.
  const common = {
    id: order.id,
    orderId: order.id,
    state: stateOnWire(order),
    num: line.num,
    totalNum: pieces(order),
    totalPrice: order.total,
    tickets: order.invoices,
    orderNo: order.number,
    time: timeOnWire(order.created),
    finshTime: timeOnWire(order.finishedAt),
    MailMoney: order.postage,
    storeId: order.store?.id,
    storeName: order.store?.name,
    storePhone: order.store?.phone,
    serviceTime: serviceTime(order),
    serviceTimeId: order.slot?.half ?? 0,
    Detail: order.address ? `${order.address.updateBy}${order.address.detail}` : (order.store?.address ?? ''),
    addressId: order.address?.id ?? 0,
    petId: order.pets.join(),
    refundId: lastRefund(order)?.id ?? 0,
  }
  // An order that doesn't say `atHome` counts as a visit to the store, 2.
  if (order.kind === 'booking')
    return {
      ...common,
      serviceOrderType: 2,
      serviceType: order.atHome ? 1 : 2,
      itemId: line.goodsId,
      itemName: line.name,
    }
  // A package lists all its lines. Its voucher exists only once `settle` has run, so an unpaid one
  // has no `doctorCancel`.
  if (order.kind === 'package')
    return {
      ...common,
      serviceOrderType: 3,
      good: order.lines.map((each) => ({
        ...lineOnWire(each),
        goodsImage: each.picture,
        serviceOrderType: each.pets,
        storeId: order.store?.id ?? 0,
        realPrice: each.price,
      })),
      doctorCancel: order.voucher ? { cancelNum: order.voucher } : undefined,
    }
  // Whatever is neither booking nor package ends here, so callers must pass no goods order.
  return {
    ...common,
    serviceOrderType: 1,
    goodsId: line.goodsId,
    tasteId: line.groupId,
    sukuId: line.variantId,
    good: { name: line.name, des: line.spec, sukuName: line.variantPicture, picture: line.picture },
  }
}
