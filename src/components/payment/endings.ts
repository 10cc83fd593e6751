import { watch } from 'vue'
import { noteStale } from '@/api/memory'
import { cancelUnpaidVisit } from '@/api/orders'
import { appleProducts, purchaseKind } from '@/api/payments'
import { personChanges } from '@/common/changes'
import type { Id } from '@/common/id'
import { keysOf } from '@/common/keysOf'
import { insist } from '@/common/reply'
import { type Paid, pages } from '@/components/pages'
import { explain, toast } from '@/platform/dialogs'
import { currentRoute, open } from '@/platform/navigation'
import { type Page, topPage } from '@/platform/navigation/pages'
import { onNetworkBack } from '@/platform/network'
import { deliver, waitingPurchase } from './appleReports'
import { keepAsking } from './keepAsking'
import { learnPaidTwice } from './otherPhones'
import { findPurchase, isUnderWay, notePurchase, ownPurchases, payTime, type Purchase, waitingAfter } from './purchases'
import {
  askStanding,
  hasOrder,
  isInDoubt,
  isLost,
  isNew,
  lookForEnd,
  type Stage,
  type Standing,
  withOrder,
} from './traces'
import { paidNews, twins } from './words'

/**
 * 'settled': nothing was left to pay, so no payment sheet opened. 'found': the sheet was closed unpaid, and a log tells of
 * such a payment all the same, perhaps by another phone. 'unpaid': the order is there, or a payment sheet was. 'missing':
 * nothing has come about, or nothing that could still be paid.
 */
export type Ending = 'paid' | 'settled' | 'found' | 'unpaid' | 'missing'

export function endingOf({ kind, stage }: Purchase, { isPaid, order }: Standing): Ending {
  if (isPaid && stage.name === 'waiting' && !purchaseKind(kind).order) return 'found'
  if (isPaid) return stage.name === 'ordering' ? 'settled' : 'paid'
  return (purchaseKind(kind).order ? order : stage.name === 'paying') ? 'unpaid' : 'missing'
}

/** An open page that sells something. */
interface Seller {
  page: Page
  /** `isLate`: the person isn't paying at this moment. */
  tell: (ending: Ending, isLate: boolean) => unknown
  /** What an order's success page tells, where it is more than the kind. */
  success?: (isSettled: boolean) => Paid
  /** The purchase that it is about. */
  sells: () => string | undefined
}

/** In the order in which they were opened. */
export const sellers = new Set<Seller>()

/** Of several pages for one order the one on top tells how it ends. */
const sellerOf = (purchase: string) => [...sellers].findLast(({ sells }) => sells() === purchase)

/** The purchases that are being ordered just now, by their ids: whoever does that hears the end by himself. */
export const beingOrdered = new Set<string>()

/** Keeps how its last try has ended. */
export function noteStanding(purchase: Purchase, { isPaid, order }: Standing) {
  const stage: Stage = isPaid ? { name: 'paid' } : waitingAfter(purchase)
  const changed = notePurchase(purchase, { stage, orders: order ? [order] : [] })
  if (!isPaid) return
  noteStale('money')
  if (isAppointment(purchase)) endTwins(changed, order)
}

const tellOrderWaits = () => toast('刚才的订单还没付款，可以到订单中心查看', { duration: 3000 })

/** Tells it once, wherever the person is. */
export async function endPurchase(purchase: Purchase, standing: Standing, isLate = true) {
  const known = findPurchase(purchase.id)
  // Whoever has signed out meanwhile hears of it when he is back.
  if (!known || known.stage.name === 'paid') return
  const { isPaid } = standing
  const ending = endingOf(purchase, standing)
  const { order: ofOrders, success: of } = purchaseKind(purchase.kind)
  noteStanding(purchase, standing)
  const seller = sellerOf(purchase.id)
  // On another page, he would take it for the success of what he does there.
  if (ending === 'found') toast(paidNews.found, { duration: 3000 })
  else if (isPaid && seller?.page !== topPage()) toast(paidNews.paid, { duration: 3000 })
  else if (isPaid && of) open(pages.success(seller?.success?.(ending === 'settled') ?? { of }))
  else if (seller) await seller.tell(ending, isLate)
  else if (!isLost(purchase)) return
  else if (ending === 'missing') toast('上次的订单没有成功，请重新提交', { duration: 3000 })
  else if (ofOrders) tellOrderWaits()
  else toast('上次的付款没有成功', { duration: 3000 })
}

const isAppointment = ({ kind }: Purchase) => kind === 'homeService' || kind === 'booking'

/** Every try has placed an order of its own. Those of stores are closed by the service. */
async function closeTwins({ orders }: Purchase, paid?: Id) {
  const others = orders.filter((order) => !hasOrder([order], paid))
  await Promise.all(others.map((id) => insist(() => cancelUnpaidVisit(id))))
}

/** Another phone may have paid one of them, or yet another one in its place. */
async function endTwins(visit: Purchase, paid?: Id) {
  if (visit.kind === 'homeService') await closeTwins(visit, paid)
  if (await learnPaidTwice(visit, withOrder([], paid))) explain({ content: twins.both })
}

/** Asks until a purchase isn't in doubt any more, and tells its end. Gives whether that is known by now. */
export const followPurchase = (id: string) =>
  keepAsking(id, async () => {
    const purchase = findPurchase(id)
    if (!purchase || !isInDoubt(purchase)) return true
    const standing = await lookForEnd(purchase)
    // Where another try has begun meanwhile, this is no answer to it.
    const isOld = findPurchase(id)?.changed !== purchase.changed
    if (isOld || !standing || standing.isUnsure) return false
    const { isPaid, order } = standing
    const isThere = isNew(purchase, standing)
    if (!isPaid && isThere && !sellerOf(id)) {
      // Nobody has seen this order come about. Whoever orders the same again is asked first.
      notePurchase(purchase, { orders: [order!], stage: { name: 'ordering', order } })
      tellOrderWaits()
      return false
    }
    if (!isPaid && !isThere && isUnderWay(purchase)) return false
    await endPurchase(purchase, standing)
    return true
  })

/**
 * Asks about what waits, and tells the person where it is paid by now: on another page, on another phone, or after the
 * payment sheet was closed. Gives nothing where nobody answers.
 */
export async function tellIfPaid(purchase: Purchase) {
  const standing = await askStanding(purchase)
  if (standing?.isPaid) await endPurchase(purchase, standing)
  return standing
}

/**
 * For the app's start, a new sign-in, and wherever orders are shown. It waits for the end of the splash: where the sign-in
 * has expired, that would take the login page with it.
 */
export function followAll() {
  if (currentRoute() === pages.splash) return
  for (const one of ownPurchases()) {
    const { id, stage, changed } = one
    if (beingOrdered.has(id)) continue
    // The app was ended before it heard of its order.
    if (stage.name === 'ordering' && !stage.order && !stage.isLost)
      notePurchase(one, { stage: { ...stage, isLost: true } })
    if (isInDoubt(one)) followPurchase(id)
    else if (stage.name === 'waiting' && Date.now() < changed + payTime) tellIfPaid(one)
  }
  for (const kind of keysOf(appleProducts).filter(waitingPurchase)) deliver(kind)
}

// Whoever was signed out or offline meanwhile still gets what he has paid for.
watch(personChanges, followAll)
onNetworkBack(followAll)
