import { type AppleKind, appleProducts } from '@/api/payments'
import type { Id } from '@/common/id'
import { userId } from '@/common/session'
import { useSubmit } from '@/common/submit'
import { confirm, showLoading, toast } from '@/platform/dialogs'
import { onShow } from '@/platform/navigation'
import { buyProduct, hasApplePurchase, type ProductRequest, requestProducts } from '@/platform/payment'
import type { Cents } from '@/rules/money'
import { deliver, noteApplePurchase, waitingPurchase } from './appleReports'

/** Buys from Apple, as iPhones must: `buy(place, offer)` takes the product at that place and reports the offer. */
export function useApplePurchase(kind: AppleKind) {
  const { ids } = appleProducts[kind]

  const buy = useSubmit(
    async (_, place: number, { id, cans, days }: { id: Id; cans?: Cents; days?: number }) => {
      const product = ids[place]
      if (!product || !hasApplePurchase()) return
      if (waitingPurchase(kind)) return deliverOrTell()
      const hideLoading = showLoading('苹果验证中，请稍候', { mask: true })
      try {
        await requestProducts(ids)
      } catch (problem) {
        hideLoading()
        return toast(`获取支付通道失败：${(problem as Error).message}`)
      }
      const request: ProductRequest = [product, `userId:${userId()}`, String(Date.now())]
      const purchase = { userId: userId()!, kind, id, amount: cans ?? days, request }
      noteApplePurchase(kind, { ...purchase, isUnsure: true })
      const result = await buyProduct(...request)
      hideLoading()
      if (result === 'paid') noteApplePurchase(kind, purchase)
      else if (result !== 'unknown') {
        noteApplePurchase(kind)
        return result === 'unopened' || confirm({ content: '支付失败', showCancel: false })
      }
      await deliverOrTell()
    },
    { signedIn: true },
  )

  /** Tells the person where his purchase is, unless it has arrived. */
  async function deliverOrTell() {
    const isLost = !(await deliver(kind, false))
    const left = waitingPurchase(kind)
    if (!left) return
    const state = left.isUnsure ? '正在确认支付结果' : '您已经付款，到账后会告诉您，请不要重复购买'
    toast(isLost ? `网络出错，${state}` : state, { duration: 3000 })
  }

  onShow(() => void (buy.busy.value || deliver(kind)))

  return buy
}

/** Nothing that the app sells through Apple can be restored. */
export function restorePurchases() {
  const hideLoading = showLoading()
  setTimeout(() => {
    hideLoading()
    toast('没有找到可恢复购买项', { duration: 2000 })
  }, 1000)
}
