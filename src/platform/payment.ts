import { ability } from './ability'
import { askService } from './askService'
import { systemInfo } from './device'
import { toast } from './dialogs'
import { topPage } from './navigation/pages'
import { ask } from './sheets/sheet'

export type PaymentChannel = 'alipay' | 'wxpay' | 'appleiap'
/**
 * 'unopened': no payment sheet has opened, so nobody has paid, and whoever is still there knows why. 'unknown': the phone
 * hasn't heard how it has ended, and it may have been paid.
 */
export type PaymentResult = 'paid' | 'cancelled' | 'failed' | 'unopened' | 'unknown'

export interface Bill {
  title: string
  /** In yuan, as "128.00". */
  amount: string
}

/** Opens the channel's payment sheet for an order, if its payer still wants it by then. The order goes through whole. */
export const pay = ability((channel: 'alipay' | 'wxpay', order: unknown, isWanted?: () => boolean) =>
  settle({ channel, order }, undefined, isWanted),
)

interface Product extends Bill {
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

/** What Apple is told: the product, whose purchase it is, and a mark by which it can be asked about later. */
export type ProductRequest = [productId: string, userTag: string, mark: string]

const writePurchase = ([productId, userTag, mark]: ProductRequest) => ({
  channel: 'appleiap' as const,
  order: { productId, userTag, mark },
})

/** What a payment company is asked about: an order with information from the service, or a purchase from Apple. */
export type PaymentQuestion = { channel: 'alipay' | 'wxpay'; order: unknown } | ReturnType<typeof writePurchase>

/** Buys one of the requested products. `agreed`: from now on Apple may take the money, whatever the phone still hears. */
export const buyProduct = ability((...[productId, userTag, mark, agreed]: [...ProductRequest, agreed?: () => void]) =>
  settle(writePurchase([productId, userTag, mark]), agreed),
)

const askBill = (question: PaymentQuestion, refused?: (reason: string) => undefined) =>
  askService<Bill & { isPaid: boolean }>('/pay/order', question, refused)

/** Asks Apple how a purchase has ended, over a restart too. */
export const askPurchase = ability(async (...purchase: ProductRequest): Promise<PaymentResult> => {
  const bill = await askBill(writePurchase(purchase))
  if (!bill) return 'unknown'
  return bill.isPaid ? 'paid' : 'failed'
})

/** An order may have been cancelled, or its time taken, a moment ago. */
function tell(reason: string) {
  if (reason) toast(reason)
  return false
}

/** Nothing comes where the network is lost. */
const loadSheet = () => import('./sheets/PaymentSheet.vue').catch(() => undefined)

async function settle(question: PaymentQuestion, agreed = () => {}, isWanted = () => true): Promise<PaymentResult> {
  const page = topPage()
  let problem = '网络出错，请重试'
  const [bill, sheet] = await Promise.all([askBill(question, (reason) => void (problem = reason)), loadSheet()])
  // It would open over whatever its payer does now.
  if (topPage() !== page || !isWanted()) return 'unopened'
  if (!bill || !sheet) {
    tell(problem)
    return 'unopened'
  }
  if (!(await ask<true>(async () => sheet, { channel: question.channel, bill }))) return 'cancelled'
  agreed()
  const isSettled = await askService<boolean>('/pay/settle', question, tell)
  // Only the answer may have been lost, or it was paid before.
  if (!isSettled && !(await askBill(question))?.isPaid) return isSettled === false ? 'failed' : 'unknown'
  // The company's own word. Some pages say nothing after it.
  toast(`已付款￥${bill.amount}`)
  return 'paid'
}
