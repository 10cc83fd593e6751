import { ability } from './ability'
import { systemInfo } from './device'
import { toast } from './dialogs'
import { ask } from './sheets/sheet'
import { askService } from './askService'

export type PaymentChannel = 'alipay' | 'wxpay' | 'appleiap'
export type PaymentResult = 'paid' | 'cancelled' | 'failed'

export interface Bill {
  title: string
  /** In yuan, as "128.00". */
  amount: string
}

/** Opens the channel's payment sheet for an order. The service has made the order information; it goes through whole. */
export const pay = ability((channel: 'alipay' | 'wxpay', order: unknown) => settle(channel, order))

export interface Product extends Bill {
  id: string
}

/** Whether this device sells through Apple. */
export const hasApplePurchase = ability(() => systemInfo().platform === 'ios')

/** Asks Apple for its products, which must come before a purchase. Rejects with Apple's own message. */
export const requestProducts = ability(async (ids: string[]): Promise<Product[]> => {
  const products = await askService<Product[]>('/pay/products', { ids })
  if (!products?.length) throw new Error('无法连接到 App Store')
  return products
})

/** Buys one of the requested products; the tag tells the service whose purchase it is. */
export const buyProduct = ability((productId: string, userTag: string) => settle('appleiap', { productId, userTag }))

async function settle(channel: PaymentChannel, order: unknown): Promise<PaymentResult> {
  const askBill = () => askService<Bill & { isPaid?: boolean }>('/pay/order', { channel, order })
  const bill = await askBill()
  if (!bill) return 'failed'
  const agreed = await ask<true>(() => import('./sheets/PaymentSheet.vue'), { channel, bill })
  if (!agreed) return 'cancelled'
  // Where the answer is lost, the bill tells whether it was paid.
  const isPaid = (await askService('/pay/settle', { channel, order })) ?? (await askBill())?.isPaid
  if (!isPaid) return 'failed'
  // The company's own word. Some pages say nothing after it.
  toast(`已付款￥${bill.amount}`)
  return 'paid'
}
