/*
 * Turns a stored order into the answers that the app reads: one shape for goods, three for
 * services, chosen by the order's kind. Nothing in the order is changed. Sums are held in cents
 * and leave through fromCents. Postage, reward and the money kept are worked out when asked for,
 * so they follow the refunds and, before payment, the address.
 */
import type { WireGoodsOrderDetail } from '@/api/goodsOrders'
import type { WireServiceOrder } from '@/api/orders'
import type { Id } from '@/common/id'
import { fromCents } from '@/rules/money'
import { withFree } from './bought.ts'
import { moneyKept, postageOf, serviceTime } from './orderAccounts.ts'
import { rewardFor } from './orderRewards.ts'
import { type Order, type OrderLine, stateOnWire } from './orders.ts'
import { refundOf } from './refunds.ts'
import { timeOnWire } from '../common/time.ts'

/** Goods of the same name differ by their group, as "鸡肉 2kg". */
export const fullSpec = (line: OrderLine) => withFree(`${line.variantName} ${line.spec}`.trim(), line)

/** A goods order by itself; of one variant only, when somebody wants to give that back. */
export function goodsOrderDetail(order: Order, unitId?: Id): WireGoodsOrderDetail {
  // The id may come as text, so it is made a number before comparing. Without one, all lines stay.
  // This narrows the list of goods alone: the sums below are still those of the whole order.
  const lines = order.lines.filter((line) => !unitId || line.unitId === Number(unitId))
  const { address } = order
  // realPrice is the full total, orderPrice the yuan that haven't come back. For goods of 20 cans
  // with 8 yuan postage they are 20 and 8, since cans don't count as money.
  return {
    data: {
      orderNo: order.number,
      orderType: order.isGroupBuy ? 3 : 1,
      orderStatus: stateOnWire(order),
      realPrice: fromCents(order.total),
      foodStamps: order.foodStamps,
      sendPrice: fromCents(postageOf(order)),
      orderPrice: fromCents(moneyKept(order)),
      getScore: rewardFor(order),
      getFood: rewardFor(order),
      addressId: address?.id ?? 0,
    },
    sukuList: lines.map((line) => ({
      goodsId: line.goodsId,
      sukuId: line.unitId,
      spellId: order.isGroupBuy ? Number(order.extra.spellId) : undefined,
      name: line.name,
      suku: fullSpec(line),
      picture: line.picture,
      createBy: line.pets,
      num: line.num,
      price: fromCents(line.price),
      foodStamps: line.foodStamps,
      refundId: refundOf(order, line)?.id,
    })),
    address: {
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
  sukuId: line.unitId,
  num: line.num,
  picture: line.picture,
  sukuName: line.picture,
  creteBy: line.pets,
  name: line.name,
  des: withFree(line.spec, line),
  tasteId: line.variantId,
  tasteName: line.variantName,
})

/**
 * A refund under way has no end yet and counts too; a revoked one is passed over. Undefined if
 * none is left.
 */
export const lastRefund = (order: Order) => order.refunds.findLast(({ ended }) => ended !== 'revoked')
export const pieces = (order: Order) => order.lines.reduce((sum, { num }) => sum + num, 0)

/** An order of a service as lists show it. */
export function serviceOrder(order: Order): WireServiceOrder {
  // Bookings and home visits are told by their first line alone; a package lists all its lines.
  const [line] = order.lines
  const common = {
    state: stateOnWire(order),
    totalPrice: fromCents(order.total),
    tickets: order.invoices,
    MailMoney: fromCents(postageOf(order)),
  }
  const store = { storeId: order.store?.id ?? 0, storeName: order.store?.name ?? '' }
  // Returns before the appointment is put together, as a package is sent without time or address.
  // Inside its goods, serviceOrderType carries the pets of the line, not the 3 above.
  if (order.kind === 'package')
    return {
      ...common,
      ...store,
      serviceOrderType: 3,
      orderId: order.id,
      totalNum: pieces(order),
      good: order.lines.map((each) => ({
        ...lineOnWire(each),
        goodsImage: each.picture,
        serviceOrderType: each.pets,
        storeId: store.storeId,
        realPrice: fromCents(each.price),
      })),
      doctorCancel: order.voucher ? { cancelNum: order.voucher } : undefined,
    }
  // Halves count from 1, so 0 says that no time is chosen, and serviceTime is then empty. Without
  // an address on the order, the place is the store's.
  const appointment = {
    ...common,
    id: order.id,
    num: line.num,
    serviceTime: serviceTime(order),
    serviceTimeId: order.slot?.half ?? 0,
    Detail: order.address ? `${order.address.updateBy}${order.address.detail}` : (order.store?.address ?? ''),
    addressId: order.address?.id ?? 0,
    petId: order.pets.join(),
  }
  if (order.kind === 'booking')
    return {
      ...appointment,
      ...store,
      storePhone: order.store?.phone ?? '',
      orderNo: order.number,
      time: timeOnWire(order.created),
      finshTime: timeOnWire(order.finishedAt),
      serviceOrderType: 2,
      serviceType: order.atHome ? 1 : 2,
      itemId: line.goodsId,
      itemName: line.name,
    }
  // Whatever is neither package nor booking ends here. A refundId of 0 also stands for refunds
  // that were all revoked.
  return {
    ...appointment,
    refundId: lastRefund(order)?.id ?? 0,
    serviceOrderType: 1,
    goodsId: line.goodsId,
    tasteId: line.variantId,
    sukuId: line.unitId,
    good: { name: line.name, des: line.spec, sukuName: line.picture, picture: line.picture },
  }
}
