import { type Area, type Body, found } from '../endpoint.ts'
import { type Bill, billsOf } from '../payments.ts'

const products: Record<string, Bill> = {
  LNCAN_008: { title: '罐头 80 个', amount: '8.00' },
  LNCAN_02: { title: '罐头 180 个', amount: '18.00' },
  LNCAN_03: { title: '罐头 300 个', amount: '30.00' },
  LNCAN_04: { title: '罐头 680 个', amount: '68.00' },
  LNCAN_05: { title: '罐头 1280 个', amount: '128.00' },
  LNCAN_06: { title: '罐头 3280 个', amount: '328.00' },
  LNVIP: { title: 'Lunoria 会员周卡', amount: '6.00' },
  LunoriaVIP_4: { title: 'Lunoria 会员年卡', amount: '128.00' },
}

/** Plays the payment sheets of Alipay, WeChat Pay and the App Store. */
const payments: Area = (world) => {
  const billIdOf = (order: Body) => /bill-\d+/.exec(JSON.stringify(order))?.[0] ?? ''
  const billOf = ({ channel, order }: Body) =>
    found(channel === 'appleiap' ? products[order.productId] : billsOf(world).get(billIdOf(order)))

  return {
    '/pay/products': ({ ids }: { ids: string[] }) =>
      ids.filter((id) => id in products).map((id) => ({ id, ...products[id] })),
    '/pay/order'(body) {
      const { title, amount } = billOf(body)
      return { title, amount }
    },
    '/pay/settle'(body) {
      billOf(body).paid?.()
      billsOf(world).delete(billIdOf(body.order))
      return true
    },
  }
}

export default payments
