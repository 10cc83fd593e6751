import { type AppleKind, appleProducts, reportApplePurchase } from '@/api/payments'
import type { Id } from '@/common/id'
import { isGuest, userId } from '@/common/session'
import { storage } from '@/common/storage'
import { useSubmit } from '@/common/submit'
import { confirm, showLoading, toast } from '@/platform/dialogs'
import { onShow } from '@/platform/navigation'
import { askPurchase, buyProduct, hasApplePurchase, type Purchase, requestProducts } from '@/platform/payment'
import type { Cents } from '@/rules/money'
import { useAskingOn } from './askingOn'
import { look } from './belongings'
import { findOut, type OpenPayment } from './openPayments'

declare module '@/common/storage' {
  interface StoredValues {
    /** What people have bought from Apple, until the service has heard of it. */
    unreportedPurchases: ApplePurchase[]
  }
}

interface ApplePurchase {
  userId: Id
  kind: AppleKind
  /** Of the offer. */
  id: Id
  /** How many cans it brings. */
  amount?: Cents
  /** Until it is known whether Apple has been paid. */
  asked?: Purchase
  /** A report has gone out. It names no payment and would count twice, so its trace is looked for before the next one. */
  report?: OpenPayment
}

/**
 * Buys from Apple, as iPhones must: `buy(place, offer)` takes the product at that place and reports the offer. `bought`
 * follows a report that the service has taken, perhaps of an earlier purchase.
 */
export function useApplePurchase(kind: AppleKind, bought: () => unknown) {
  const { ids } = appleProducts[kind]
  const all = () => storage.get('unreportedPurchases') ?? []
  const isOwn = (purchase: ApplePurchase) => purchase.kind === kind && String(purchase.userId) === String(userId())
  /** The person's oldest one. The next has to wait for it, so that their traces can be told apart. */
  const waiting = () => all().find(isOwn)

  /** Keeps what has become of it, or forgets it. */
  function note(changed?: ApplePurchase) {
    const purchases = all()
    const place = purchases.findIndex(isOwn)
    purchases.splice(place < 0 ? purchases.length : place, 1, ...(changed ? [changed] : []))
    storage.set('unreportedPurchases', purchases)
  }

  function arrive(isLate: boolean) {
    note()
    if (isLate) toast(kind === 'cans' ? '购买的罐头已到账' : '购买的会员已生效', { duration: 3000 })
    bought()
  }

  /** Tells the service of what Apple was paid for. Gives false where the network was lost. */
  const deliver = useAskingOn(async () => {
    for (let purchase = waiting(); purchase && !isGuest(); purchase = waiting()) {
      const { id, amount, asked, report } = purchase
      if (asked) {
        const result = await askPurchase(...asked)
        if (result === 'unknown') return false
        note(result === 'paid' ? { ...purchase, asked: undefined } : undefined)
        if (result !== 'paid') toast('上次的购买没有付款成功', { duration: 3000 })
        continue
      }
      const known = report && (await findOut(report))
      if (report && !known) return false
      if (known?.isPaid) {
        arrive(true)
        continue
      }
      const before = await look(kind, amount).outcome
      if (before.end !== 'done') return before.end === 'refused'
      note({ ...purchase, report: { brings: kind, amount, before: before.data, isAtSheet: true } })
      const { end } = await reportApplePurchase(kind, id).outcome
      // A refused one goes out again when the page next shows.
      if (end !== 'done') return end === 'refused'
      arrive(Boolean(report))
    }
    return true
  })

  const buy = useSubmit(
    async (_, place: number, { id, cans: amount }: { id: Id; cans?: Cents }) => {
      const product = ids[place]
      if (!product || !hasApplePurchase()) return
      if (waiting()) return deliverOrTell()
      const hideLoading = showLoading('苹果验证中，请稍候', { mask: true })
      try {
        await requestProducts(ids)
      } catch (problem) {
        hideLoading()
        return toast(`获取支付通道失败：${(problem as Error).message}`)
      }
      const asked: Purchase = [product, `userId:${userId()}`, String(Date.now())]
      const purchase = { userId: userId()!, kind, id, amount }
      note({ ...purchase, asked })
      const result = await buyProduct(...asked)
      hideLoading()
      if (result === 'paid') note(purchase)
      else if (result !== 'unknown') {
        note()
        return confirm({ content: '支付失败', showCancel: false })
      }
      await deliverOrTell()
    },
    { members: true },
  )

  /** Tells the person where his purchase is, unless it has arrived. */
  async function deliverOrTell() {
    const isLost = !(await deliver())
    const left = waiting()
    if (!left) return
    const state = left.asked ? '正在确认支付结果' : '您已经付款，到账后会告诉您，请不要重复购买'
    toast(isLost ? `网络出错，${state}` : state, { duration: 3000 })
  }

  onShow(() => void (buy.busy.value || deliver()))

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
