import { type AppleKind, appleProducts, reportApplePurchase } from '@/api/payments'
import type { Id } from '@/common/id'
import { userId } from '@/common/session'
import { storage } from '@/common/storage'
import { useSubmit } from '@/common/submit'
import { confirm, hideLoading, showLoading, toast } from '@/platform/dialogs'
import { buyProduct, hasApplePurchase, requestProducts } from '@/platform/payment'

/**
 * Buys from Apple, as iPhones must: `buy(place, id)` takes the product at that place and reports the offer with that id.
 * `bought` follows a report that the service has taken, perhaps of an earlier purchase.
 */
export function useApplePurchase(kind: AppleKind, bought: () => unknown) {
  const { ids } = appleProducts[kind]

  /**
   * A refused report waits on the phone for its owner: the money is gone. One whose answer was lost isn't sent again, since
   * it names no payment and would count twice.
   */
  async function report(id: Id) {
    const owner = userId()!
    const reply = reportApplePurchase(kind, id)
    reply.catch(() => {})
    const { accepted, unclear } = await reply.outcome
    if (accepted) bought()
    else if (!unclear)
      storage.set('unreportedPurchases', [...(storage.get('unreportedPurchases') ?? []), { userId: owner, kind, id }])
  }

  const waiting = storage.get('unreportedPurchases') ?? []
  const own = waiting.filter((purchase) => purchase.userId === userId() && purchase.kind === kind)
  if (own.length) {
    storage.set(
      'unreportedPurchases',
      waiting.filter((purchase) => !own.includes(purchase)),
    )
    own.forEach(({ id }) => report(id))
  }

  return useSubmit(
    async (_, place: number, id: Id) => {
      const product = ids[place]
      if (!product || !hasApplePurchase()) return
      showLoading('苹果验证中，请稍候', { mask: true })
      try {
        await requestProducts(ids)
      } catch (problem) {
        hideLoading()
        return toast(`获取支付通道失败：${(problem as Error).message}`)
      }
      const result = await buyProduct(product, `userId:${userId()}`)
      hideLoading()
      if (result === 'paid') await report(id)
      else await confirm({ content: '支付失败', showCancel: false })
    },
    { members: true },
  )
}

/** Nothing that the app sells through Apple can be restored. */
export function restorePurchases() {
  showLoading()
  setTimeout(() => {
    hideLoading()
    toast('没有找到可恢复购买项', { duration: 2000 })
  }, 1000)
}
