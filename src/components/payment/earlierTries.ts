import type { Ref } from 'vue'
import { purchaseKind } from '@/api/payments'
import type { Id } from '@/common/id'
import { confirm, type Question, toast } from '@/platform/dialogs'
import { endingOf, endPurchase, noteStanding } from './endings'
import { hearFate } from './otherPhones'
import { doubtOf, type PaymentNotices } from './paymentNotices'
import { findPurchase, isUnderWay, notePurchase, type Purchase } from './purchases'
import { askFate, askStanding, isLost, lookForEnd, type Standing } from './traces'
import { fates, twins } from './words'

/** 'stop': the person knows why, or doesn't want more. */
type Step = 'goOn' | 'stop'

interface Selling {
  /** The purchase of this page, by its id. */
  ownId: Ref<string | undefined>
  notices: PaymentNotices
  /** Orders the same on another page. Otherwise this one does. */
  orderAnew?: () => unknown
}

/** What has become of earlier tries is cleared up before more is paid: with the service, and else with the person. */
export function useEarlierTries({ ownId, notices, orderAnew }: Selling) {
  const { fate, doubtShown } = notices

  /** A try of this page, or for the same on another one. */
  async function clearUp(purchase: Purchase): Promise<Step> {
    // Whoever has signed out meanwhile hears of it when he is back.
    if (!findPurchase(purchase.id)) return 'stop'
    if (isLost(purchase)) notices.showDoubt(purchase)
    const standing = await lookForEnd(purchase)
    if (standing) {
      doubtShown.value = false
      return purchase.id === ownId.value ? clearOwn(purchase, standing) : clearTwin(purchase, standing)
    }
    if (purchase.stage.name === 'waiting') toast('网络出错，请重试')
    else await notices.followDoubt(purchase)
    return 'stop'
  }

  const clearOwn = (purchase: Purchase, standing: Standing) =>
    goOnAfter(purchase, standing, doubtLeft(purchase, standing, purchaseKind(purchase.kind).order?.isNamedAgain))

  async function clearTwin(purchase: Purchase, standing: Standing): Promise<Step> {
    if (standing.isPaid) {
      noteStanding(purchase, standing)
      return (await confirm(endingOf(purchase, standing) === 'found' ? twins.found : twins.paid)) ? 'goOn' : 'stop'
    }
    // Nobody has seen this order come about.
    const isNews = purchase.stage.name === 'ordering' && standing.order
    const waits = isNews && !(await askFate(purchase, [standing.order!])).fate
    const step = await goOnAfter(purchase, standing, waits ? twins.waits : doubtLeft(purchase, standing))
    // A log doesn't tell whose line is whose: what comes from now on belongs to the next one.
    if (step === 'goOn') notePurchase(purchase, { stage: { name: 'waiting' } })
    return step
  }

  /**
   * Asked where the service can't tell how it ends: the try has left no trace, or its payment sheet may still be open.
   * `isNamedAgain`: the same order is paid next, and nobody can pay that twice.
   */
  function doubtLeft(purchase: Purchase, { isUnsure, order }: Standing, isNamedAgain = false) {
    const isSafe = order && (isNamedAgain || purchase.stage.name === 'ordering')
    return isUnsure || (isUnderWay(purchase) && !isSafe) ? doubtOf(purchase).question : undefined
  }

  /** Asks first, where there is a question. It may have been paid while the person was thinking. */
  async function goOnAfter(purchase: Purchase, known: Standing, question?: Question): Promise<Step> {
    const isAsked = question && !known.isPaid
    if (isAsked && !(await confirm(question))) return 'stop'
    const standing = (isAsked && (await askStanding(purchase))) || known
    if (!findPurchase(purchase.id)) return 'stop'
    if (!standing.isPaid) {
      noteStanding(purchase, standing)
      return 'goOn'
    }
    toast('付款已经成功')
    await endPurchase(purchase, standing)
    return 'stop'
  }

  /** Nothing is ordered anew without a word where the earlier order is over. */
  async function clearOrder(purchase: Purchase): Promise<Step> {
    fate.value = purchase.orders.length ? await hearFate(purchase) : undefined
    return fate.value ? offerAnew(fates[fate.value].question) : 'goOn'
  }

  async function offerAnew(question: Question): Promise<Step> {
    const isWanted = await confirm(question)
    if (isWanted && !orderAnew) {
      ownId.value = fate.value = undefined
      return 'goOn'
    }
    notices.closeSheets()
    if (isWanted) orderAnew?.()
    return 'stop'
  }

  /** The service takes no money for the order that was named. */
  async function tellRefused(purchase: Purchase, order: Id, reason: string) {
    const text = reason || purchaseKind(purchase.kind).refused!
    fate.value = await hearFate(purchase, [order])
    // Its price or the person's cans have changed. Of a booking, the hour is gone.
    if (purchase.kind === 'goods' && !fate.value) return toast(text)
    if (orderAnew) return offerAnew({ content: text, confirmText: '重新下单' })
    notices.closeSheets()
    ownId.value = undefined
    toast(text, { duration: 3000 })
  }

  return { clearUp, clearOrder, tellRefused }
}
