import { type Area, type Body, found } from '../endpoint.ts'
import { kept, type World } from '../world.ts'

export interface Bill {
  title: string
  /** In yuan, as "128.00". */
  amount: string
  /** What the service does once it is paid. */
  paid?: () => void
}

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

/** What waits to be paid, by the id in its payment information. */
const bills = kept(() => new Map<string, Bill>())

/** Makes the order information that the payment sheets take: `data` for Alipay, the record itself for WeChat Pay. */
export function createPayment(world: World, bill: Bill) {
  const id = `bill-${++world.lastId}`
  bills(world).set(id, bill)
  return {
    data: `out_trade_no=${id}&total_amount=${bill.amount}`,
    package: `prepay_id=${id}`,
    timeStamp: String(Math.floor(Date.now() / 1000)),
    nonceStr: id,
    paySign: 'demo',
  }
}

const payments: Area = (world) => {
  const billIdOf = (order: Body) => /bill-\d+/.exec(JSON.stringify(order))?.[0] ?? ''
  const billOf = ({ channel, order }: Body) =>
    found(channel === 'appleiap' ? products[order.productId] : bills(world).get(billIdOf(order)))

  return {
    '/pay/products': ({ ids }: { ids: string[] }) =>
      ids.filter((id) => id in products).map((id) => ({ id, ...products[id] })),
    '/pay/order'(body) {
      const { title, amount } = billOf(body)
      return { title, amount }
    },
    '/pay/settle'(body) {
      billOf(body).paid?.()
      bills(world).delete(billIdOf(body.order))
      return true
    },
  }
}

export default payments
