/*
 * Shows what a payment is for and settles it, for two kinds of payment. An App Store order names a
 * product and a mark, and is paid once a purchase with that mark is noted for the person. Orders
 * of the other channels carry the id of a bill that was created earlier, and settling such a bill
 * runs its `paid` callback, which delivers what was bought.
 */
import type { PaymentQuestion } from '@/platform/payment'
import { money } from '@/rules/money'
import { cansOffers } from '../demo/cans.ts'
import { plans } from '../demo/membership.ts'
import { type Area, found, refuse } from '../common/endpoint.ts'
import { type Bill, billsOf, isPaidToApple, notePurchase } from '../subjects/payments.ts'
import type { Person } from '../common/world.ts'

const products = new Map<unknown, Omit<Bill, 'payer'>>([
  ...cansOffers.map(({ product, cans, price }) => [product, { title: `罐头 ${cans} 个`, amount: price }] as const),
  ...plans.map(({ product, name, price }) => [product, { title: `Lunoria ${name}`, amount: price }] as const),
])

/** Plays the payment sheets of Alipay, WeChat Pay and the App Store. */
const payments: Area = (world) => {
  // Searches the order's whole JSON text, so the id is found at whatever depth a channel puts it:
  // an order holding "x=bill-12ab&y" gives "bill-12ab".
  const billIdOf = (order: unknown) => /bill-[\da-f-]+/.exec(JSON.stringify(order))?.[0] ?? ''

  function ownBill({ channel, order }: PaymentQuestion, me?: Person): Omit<Bill, 'payer'> {
    // The product is spread into a new object, so being paid for one person does not mark the
    // shared product table.
    if (channel === 'appleiap')
      return { ...found(products.get(order.productId)), isPaid: Boolean(me && isPaidToApple(world, me, order.mark)) }
    const bill = billsOf(world).get(billIdOf(order))
    // Somebody else's bill is treated just like one that does not exist.
    return found(bill?.payer === me?.id ? bill : undefined)
  }

  return {
    '/pay/products': ({ ids }: { ids: string[] }) =>
      ids.flatMap((id) => {
        // Unknown ids are dropped, so the answer can be shorter than the question.
        const product = products.get(id)
        return product ? { id, title: product.title, amount: money(product.amount) } : []
      }),
    '/pay/order'(question: PaymentQuestion, me) {
      const { title, amount, isPaid, check } = ownBill(question, me)
      if (!isPaid) check?.()
      return { title, amount: money(amount), isPaid: Boolean(isPaid) }
    },
    '/pay/settle'(question: PaymentQuestion, me) {
      if (question.channel === 'appleiap') {
        if (ownBill(question, me).isPaid) refuse('订单已付过款')
        notePurchase(world, me ?? refuse('请先登录'), question.order.productId, question.order.mark)
        return true
      }
      const bill = ownBill(question, me)
      if (bill.isPaid) refuse('订单已付过款')
      // `paid` comes before the flag: if it throws, the bill stays unpaid and can be settled
      // again.
      bill.paid?.()
      bill.isPaid = true
      return true
    },
  }
}

export default payments
