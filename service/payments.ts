import { kept, type World } from './world.ts'

export interface Bill {
  title: string
  /** In yuan, as "128.00". */
  amount: string
  /** Nobody else settles it. */
  payer: number
  /** What the service does once it is paid. */
  paid?: () => void
}

/** What waits to be paid, by the id in its payment information. */
export const billsOf = kept(() => new Map<string, Bill>())

/** Makes the order information that the payment sheets take: `data` for Alipay, the record itself for WeChat Pay. */
export function createPayment(world: World, bill: Bill) {
  const id = `bill-${crypto.randomUUID()}`
  billsOf(world).set(id, bill)
  return {
    data: `out_trade_no=${id}&total_amount=${bill.amount}`,
    package: `prepay_id=${id}`,
    timeStamp: String(Math.floor(Date.now() / 1000)),
    nonceStr: id,
    paySign: 'demo',
  }
}
