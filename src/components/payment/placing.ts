import type { Reply } from '@/common/ajax'
import { readAs } from '@/common/readAs'
import type { Submission } from '@/common/submit'
import { getOrders, moveServiceOrder } from '@/api/orders'
import { buy, type Channel, type Purchase, purchaseKind, type PurchaseName } from '@/api/payments'

type OrderId = NonNullable<Purchase['orderId']>
type Find = () => Reply<Purchase | undefined>

/**
 * Hands purchases to the service, each once. After a lost answer, an order that wasn't in the person's list before is the
 * one that was sent; the page goes on with it. `find` does the same for purchases that are no orders.
 */
export function usePlacing(kind: PurchaseName, list: () => 'goods' | 'services', find?: Find) {
  const { order, lookAt, refused } = purchaseKind(kind)
  // Where the balance pays nothing, nothing is bought before the payment sheet opens.
  const sending = { refused, lookAt, repeatable: !lookAt }
  const before = new Set<OrderId>()
  let listed: Promise<boolean> | undefined
  /** Nobody knows yet what has become of the last purchase. */
  let isUnclear = false
  /** The orders of this page that aren't paid. */
  const unpaid = new Set<OrderId>()

  const askOrders = () =>
    readAs(getOrders({ list: list(), tab: 'all', words: '', page: 1 }), ({ rows }) => rows.map(({ order }) => order))

  async function look() {
    const reply = askOrders()
    reply.then(
      (orders) => orders.forEach(({ id }) => before.add(id)),
      () => {},
    )
    return (await reply.outcome).accepted
  }

  /** Has the list ready by the time that something is bought. */
  function prepare() {
    if (order && !isUnclear) listed = look()
  }

  const findOrder: Find = () =>
    readAs(askOrders(), (orders) => {
      const order = orders.find(({ id }) => !before.has(id))
      return order && { orderId: order.id, isSettled: !['toPay', 'cancelled'].includes(order.state) }
    })

  async function finder() {
    if (!order) return find
    if (await (listed ??= look())) return findOrder
    listed = undefined
  }

  function request(fields: object, channel: Channel) {
    const reply = buy(kind, fields, channel)
    reply.outcome.then(({ unclear }) => (isUnclear = Boolean(unclear && lookAt)))
    return reply
  }

  /** Fields with an `orderId` pay an order that exists. */
  async function place(send: Submission['send'], fields: { orderId?: OrderId | null }, channel: Channel) {
    const find = await finder()
    if (fields.orderId) before.delete(fields.orderId)
    let purchase = isUnclear && find ? await send(find(), { lookAt }) : undefined
    purchase ??= await send(request(fields, channel), { ...sending, find })
    isUnclear = false
    if (!purchase.isSettled && !purchase.bill) {
      // It is there, but what the payment sheet needs was lost with the answer.
      const { orderId } = purchase
      unpaid.add(orderId!)
      purchase = await send(request(order?.canBeNamed ? { ...fields, orderId } : fields, channel), sending)
    }
    if (purchase.orderId) unpaid.add(purchase.orderId)
    unpaid.forEach((id) => before.add(id))
    return purchase
  }

  /** Once an order is paid, those in whose place it stands are cancelled. What can't be cancelled closes by itself. */
  function settle(paid?: OrderId, replaced?: OrderId) {
    const others = [...unpaid, replaced].filter((id) => id && id !== paid)
    if (order && !order.canBeNamed)
      for (const id of others) moveServiceOrder({ id: Number(id), kind: 'home' }, 'cancelled').catch(() => {})
    unpaid.clear()
  }

  return { prepare, place, settle }
}
