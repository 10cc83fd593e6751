import type { Ref } from 'vue'
import { purchaseKind } from '@/api/payments'
import type { Id } from '@/common/id'
import { confirm, type Question, toast } from '@/platform/dialogs'
import { endPurchase, noteStanding } from './endings'
import { hearFate } from './otherPhones'
import { doubtOf, type PaymentNotices } from './paymentNotices'
import { findPurchase, mayStillCome, notePurchase, type Purchase } from './purchases'
import { isInDoubt, isLost } from './stages'
import { askFate, askStanding, type Fate, hasOrder, lookForEnd, saysPaid, type Standing } from './traces'
import { fates, told } from './words'

/** 'stop': the person knows why, or doesn't want more. */
type Step = 'goOn' | 'stop'

interface Selling {
  /** The purchase of this page, by its id. */
  ownId: Ref<string | undefined>
  notices: PaymentNotices
  /** Whoever has closed the choice of the channel, and then says that he wants it, does. */
  wantAgain: () => void
  /** Orders the same on another page. Otherwise this one does. */
  orderAnew?: () => unknown
}

/** What has become of earlier tries is cleared up before more is paid: with the service, and else with the person. */
export function useEarlierTries({ ownId, notices, wantAgain, orderAnew }: Selling) {
  const { fate, doubtShown } = notices

  async function ask(question: Question) {
    const isWanted = await confirm(question)
    if (isWanted) wantAgain()
    return isWanted
  }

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
    if (isInDoubt(purchase)) await notices.followDoubt(purchase)
    else toast('网络出错，请重试')
    return 'stop'
  }

  function clearOwn(purchase: Purchase, standing: Standing) {
    // He has deleted it.
    if (standing.known === 'missing' && standing.order) return tellFate('closed')
    // The same order is paid next, and nobody can pay that twice.
    const isSafe = standing.order && purchaseKind(purchase.kind).order?.isNamedAgain
    return goOnAfter(purchase, standing, isSafe ? undefined : doubtLeft(purchase, standing))
  }

  async function clearTwin(purchase: Purchase, standing: Standing): Promise<Step> {
    const { order } = standing
    // The app may have found it, and been ended before its buyer could hear of it.
    const isUnheard = standing.known === 'waits' && hasOrder(purchase.unheard ?? [], order)
    const known = isUnheard ? 'placed' : standing.known
    if (saysPaid(standing)) {
      noteStanding(purchase, standing)
      return (await ask(told[known].question!)) ? 'goOn' : 'stop'
    }
    const isOwn = order && hasOrder(findPurchase(ownId.value)?.orders ?? [], order)
    const isOver = known === 'placed' && (await askFate(purchase, [order!])).fate
    const question = isOwn || isOver ? undefined : (told[known].question ?? doubtLeft(purchase, standing))
    const step = await goOnAfter(purchase, standing, question)
    // A log doesn't tell whose line is whose: what comes from now on belongs to the next one.
    if (step === 'goOn') notePurchase(purchase, 'begun')
    return step
  }

  /** Asked as long as it may still be paid, for all that anybody knows, and wherever nobody tells whether it is. */
  function doubtLeft(purchase: Purchase, { known }: Standing) {
    if (known === 'untold') return told.untold.question
    return known === 'unheard' && mayStillCome(purchase) ? doubtOf(purchase).question : undefined
  }

  /** Asks first, where there is a question. It may have been paid while the person was thinking. */
  async function goOnAfter(purchase: Purchase, known: Standing, question?: Question): Promise<Step> {
    const isAsked = question && !saysPaid(known)
    if (isAsked && !(await ask(question))) return 'stop'
    const standing = (isAsked && (await askStanding(purchase))) || known
    if (!findPurchase(purchase.id)) return 'stop'
    if (!saysPaid(standing)) {
      if (isInDoubt(purchase)) noteStanding(purchase, standing)
      return 'goOn'
    }
    toast('付款已经成功')
    await endPurchase(purchase, standing)
    return 'stop'
  }

  /**
   * Nothing is ordered anew without a word where the earlier order is over, unless it was to give way to another one.
   * `heard`: what was asked about it already.
   */
  async function clearOrder(purchase: Purchase, heard?: ReturnType<typeof hearFate>): Promise<Step> {
    return tellFate(purchase.orders.length ? await (heard ?? hearFate(purchase)) : undefined)
  }

  function tellFate(known?: Fate) {
    fate.value = known
    return known ? offerAnew(fates[known].question) : 'goOn'
  }

  async function offerAnew(question: Question): Promise<Step> {
    const isWanted = await ask(question)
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
