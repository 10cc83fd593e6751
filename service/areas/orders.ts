import { type Area, forMembers } from '../endpoint.ts'
import { findOrder, type OrderKind } from '../orders.ts'

/** Kinds of order by the number that the status check gives them; doctor packages are bought like goods. */
const checkedKinds: Record<number, OrderKind[]> = { 1: ['goods', 'package'], 2: ['home'], 3: ['booking'] }

const orders: Area = (world) => ({
  /** 2 means paid, however far the order has gone since. */
  '/order/checkOrderStatus': forMembers(({ orderId, type }, me) => {
    const order = findOrder(world, me, orderId)
    return { status: order.paidAt && checkedKinds[type]?.includes(order.kind) ? 2 : 1 }
  }),
})

export default orders
