import { type AppleKind, appleProducts } from '@/api/payments'
import type { Id } from '@/common/id'
import { userId } from '@/common/session'
import { useSubmit } from '@/common/submit'
import { confirm, showLoading, toast } from '@/platform/dialogs'
import { onShow } from '@/platform/navigation'
import { buyProduct, hasApplePurchase, type ProductRequest, requestProducts } from '@/platform/payment'
import type { Cents } from '@/rules/money'
import {
  beginApplePurchase,
  deliver,
  hearFromApple,
  noteApplePurchase,
  unsurePurchases,
  waitingPurchase,
} from './appleReports'
import { doubts } from './words'

/** Buys from Apple, as iPhones must: `buy(place, offer)` takes the product at that place and reports the offer. */
export function useApplePurchase(kind: AppleKind) {
  const { ids } = appleProducts[kind]

  const buy = useSubmit(
    async (_, place: number, { id, cans, days }: { id: Id; cans?: Cents; days?: number }) => {
      const product = ids[place]
      if (!product || !hasApplePurchase()) return
      if (!(await isClear())) return
      const hideLoading = showLoading('苹果验证中，请稍候', { mask: true })
      try {
        await requestProducts(ids)
      } catch (problem) {
        hideLoading()
        return toast(`获取支付通道失败：${(problem as Error).message}`)
      }
      const request: ProductRequest = [product, `userId:${userId()}`, String(Date.now())]
      const purchase = { userId: userId()!, kind, id, amount: cans ?? days, request, isUnsure: true }
      beginApplePurchase(purchase)
      const agree = () => beginApplePurchase({ ...purchase, isAgreed: true, agreedAt: Date.now() })
      const result = await buyProduct(...request, agree)
      hideLoading()
      if (result === 'paid') noteApplePurchase(purchase, { isUnsure: false })
      else if (result !== 'unknown') {
        noteApplePurchase(purchase)
        return result === 'unopened' || confirm({ content: '支付失败', showCancel: false })
      }
      await deliverOrTell(false)
    },
    { signedIn: true },
  )

  const inDoubt = () => unsurePurchases(kind).find(({ isAgreed }) => isAgreed)

  /** Whether he may buy without paying twice, as far as Apple and he know. */
  async function isClear() {
    await hearFromApple(kind)
    if (waitingPurchase(kind)) return deliverOrTell(true)
    if (!inDoubt()) return true
    const isWanted = await confirm(doubts.paying.question)
    // It may have arrived while he was thinking.
    const doubted = inDoubt()
    if (!isWanted || !doubted) return false
    noteApplePurchase(doubted, { isAgreed: false })
    return true
  }

  /** Tells the person where his purchase is, unless it has arrived. */
  async function deliverOrTell(isLate: boolean) {
    const isLost = !(await deliver(kind, isLate))
    const paid = '您已经付款，到账后会告诉您，请不要重复购买'
    if (waitingPurchase(kind)) toast(isLost ? `网络出错，${paid}` : paid, { duration: 3000 })
    else if (inDoubt()) toast('网络出错，正在确认支付结果', { duration: 3000 })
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
