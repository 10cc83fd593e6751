import { type Area, type Body, found } from '../endpoint.ts'
import { type Bill, billsOf } from '../payments.ts'
import type { Person } from '../world.ts'

const products = new Map<unknown, Omit<Bill, 'payer'>>([
  ['LNCAN_008', { title: '罐头 80 个', amount: '8.00' }],
  ['LNCAN_02', { title: '罐头 180 个', amount: '18.00' }],
  ['LNCAN_03', { title: '罐头 300 个', amount: '30.00' }],
  ['LNCAN_04', { title: '罐头 680 个', amount: '68.00' }],
  ['LNCAN_05', { title: '罐头 1280 个', amount: '128.00' }],
  ['LNCAN_06', { title: '罐头 3280 个', amount: '328.00' }],
  ['LNVIP', { title: 'Lunoria 会员周卡', amount: '6.00' }],
  ['LunoriaVIP_4', { title: 'Lunoria 会员年卡', amount: '128.00' }],
])

/** Plays the payment sheets of Alipay, WeChat Pay and the App Store. */
const payments: Area = (world) => {
  const billIdOf = (order: Body) => /bill-[\da-f-]+/.exec(JSON.stringify(order))?.[0] ?? ''

  function ownBill({ channel, order }: Body, me?: Person): Omit<Bill, 'payer'> {
    if (channel === 'appleiap') return found(products.get(order.productId))
    const bill = billsOf(world).get(billIdOf(order))
    return found(bill?.payer === me?.id ? bill : undefined)
  }

  return {
    '/pay/products': ({ ids }: { ids: string[] }) =>
      ids.flatMap((id) => (products.has(id) ? { id, ...products.get(id)! } : [])),
    '/pay/order'(body, me) {
      const { title, amount } = ownBill(body, me)
      return { title, amount }
    },
    '/pay/settle'(body, me) {
      ownBill(body, me).paid?.()
      billsOf(world).delete(billIdOf(body.order))
      return true
    },
  }
}

export default payments
