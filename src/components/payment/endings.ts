import { watch } from 'vue'
import { noteStale } from '@/api/memory'
import { cancelUnpaidVisit } from '@/api/orders'
import { appleProducts, purchaseKind } from '@/api/payments'
import { personChanges, submissions } from '@/common/changes'
import type { Id } from '@/common/id'
import { keysOf } from '@/common/keysOf'
import { insist } from '@/common/reply'
import { type Paid, pages } from '@/components/pages'
import { explain, toast } from '@/platform/dialogs'
import { currentRoute, open } from '@/platform/navigation'
import { type Page, topPage } from '@/platform/navigation/pages'
import { onNetworkBack } from '@/platform/network'
import { deliver } from './appleReports'
import { keepAsking } from './keepAsking'
import { learnPaidTwice } from './otherPhones'
import { findPurchase, mayStillCome, notePurchase, ownPurchases, type Purchase } from './purchases'
import { isInDoubt, isLost, isPaid } from './stages'
import { askStanding, hasOrder, isNew, type Known, lookForEnd, saysPaid, type Standing, withOrder } from './traces'
import { paidTwice, told } from './words'

/** An open page that sells something. */
interface Seller {
  page: Page
  /** The purchase that it is about. */
  sells: () => string | undefined
  /** `isLate`: the person isn't paying at this moment. `isSettled`: nothing was left to pay, so no payment sheet opened. */
  tellPaid: (isLate: boolean, isSettled: boolean) => unknown
  /** The order waits. */
  tellUnpaid: () => void
  /** What an order's success page tells, where it is more than the kind. */
  success?: (isSettled: boolean) => Paid
}

/** In the order in which they were opened. */
export const sellers = new Set<Seller>()

/** Of several pages for one order the one on top tells how it ends. */
const sellerOf = (purchase: string) => [...sellers].findLast(({ sells }) => sells() === purchase)

/** The purchases that are being ordered just now, by their ids: whoever does that hears the end by himself. */
export const beingOrdered = new Set<string>()

/** Keeps how its last try has ended. */
export function noteStanding(purchase: Purchase, standing: Standing) {
  const { known, order } = standing
  const changed = notePurchase(purchase, saysPaid(standing) ? 'paid' : 'unpaid', {
    order,
    ...(known === 'placed' && { unheard: withOrder(purchase.unheard ?? [], order) }),
  })
  if (!saysPaid(standing)) return
  noteStale('money')
  submissions.value++
  // Another phone may have bought them from the cart.
  if (purchase.brings === 'goods') noteStale('cart')
  if (isAppointment(purchase)) endTwins(changed, order)
}

function tellNews(known: Known) {
  const { news } = told[known]
  if (news) toast(news, { duration: 3000 })
}

/** Tells it once, wherever the person is. */
export async function endPurchase(purchase: Purchase, standing: Standing, isLate = true) {
  // Whoever has signed out meanwhile hears of it when he is back.
  const now = findPurchase(purchase.id)
  if (!now || isPaid(now)) return
  const { known } = standing
  const { success: of } = purchaseKind(purchase.kind)
  const isSettled = purchase.stage.name === 'ordering'
  noteStanding(purchase, standing)
  const seller = sellerOf(purchase.id)
  if (known === 'paid' && seller && seller.page === topPage()) {
    if (of) open(pages.success(seller.success?.(isSettled) ?? { of }))
    else await seller.tellPaid(isLate, isSettled)
  } else if (saysPaid(standing)) {
    // On another page, he would take it for the success of what he does there.
    tellNews(known)
  } else if (seller && (known === 'waits' || known === 'placed')) seller.tellUnpaid()
  else if (isLost(purchase)) tellNews(known)
}

const isAppointment = ({ kind }: Purchase) => kind === 'homeService' || kind === 'booking'

/** Every try has placed an order of its own. Those of stores are closed by the service. */
export const closeVisits = (orders: Id[]) => Promise.all(orders.map((id) => insist(() => cancelUnpaidVisit(id))))

/** Its payment sheet was closed for certain, or has never opened: a visit then stands once, as it was last chosen. */
export function noteUnpaid(tried: Purchase) {
  if (tried.kind === 'homeService') closeVisits(tried.closed ?? [])
  return notePurchase(tried, 'unpaid', { closed: withOrder([], tried.stage.order) })
}

/** Another phone may have paid one of them, or yet another one in its place. */
async function endTwins(visit: Purchase, paid?: Id) {
  if (visit.kind === 'homeService') await closeVisits(visit.orders.filter((order) => !hasOrder([order], paid)))
  if (await learnPaidTwice(visit, withOrder([], paid))) explain({ content: paidTwice })
}

/** Asks until a purchase isn't in doubt any more, and tells its end. Gives whether that is known by now. */
export const followPurchase = (id: string) =>
  keepAsking(id, async () => {
    const purchase = findPurchase(id)
    if (!purchase || !isInDoubt(purchase)) return true
    const standing = await lookForEnd(purchase)
    // Where another try has begun meanwhile, this is no answer to it.
    const isOld = findPurchase(id)?.changed !== purchase.changed
    if (isOld || !standing) return false
    const { known, order } = standing
    if ((known === 'unheard' || known === 'untold') && mayStillCome(purchase)) return false
    if (known === 'placed' && !isLost(purchase)) return true
    if (known === 'placed' && isNew(purchase, standing) && !sellerOf(id)) {
      // Whoever orders the same again is asked first.
      notePurchase(purchase, 'sent', { order })
      tellNews(known)
    } else await endPurchase(purchase, standing)
    if (known === 'waits') followLate(id)
    return true
  })

/** An order that waits may still be paid by a payment whose answer was lost. */
const followLate = (id: string) =>
  keepAsking(`late ${id}`, async () => {
    const purchase = findPurchase(id)
    const isOver = purchase?.stage.name !== 'waiting' || !mayStillCome(purchase)
    return isOver || saysPaid(await tellIfPaid(purchase))
  })

/**
 * Asks about what waits, and tells the person where it is paid by now: on another page, on another phone, or after the
 * payment sheet was closed. Gives nothing where nobody answers.
 */
export async function tellIfPaid(purchase: Purchase) {
  const standing = await askStanding(purchase)
  if (standing && saysPaid(standing)) await endPurchase(purchase, standing)
  return standing
}

/** For whoever has gone on while his order was placed. He may have found it by now, and be paying it. */
export async function tellIfWaiting(purchase: Purchase) {
  const shown = findPurchase([...sellers].find(({ page }) => page === topPage())?.sells())
  const isShown = purchase.orders.some((order) => hasOrder(shown?.orders ?? [], order))
  if (!saysPaid(await tellIfPaid(purchase)) && !isShown) tellNews('waits')
}

/**
 * For the app's start, a new sign-in, and wherever orders are shown. It waits for the end of the splash: where the sign-in
 * has expired, that would take the sign-in page with it.
 */
export function followAll() {
  if (currentRoute() === pages.splash) return
  for (const one of ownPurchases()) {
    const { id, stage } = one
    if (beingOrdered.has(id)) continue
    // The app was ended before it heard of its order.
    if (stage.name === 'ordering' && !stage.order && !stage.isLost) notePurchase(one, 'lost')
    if (isInDoubt(one)) followPurchase(id)
    else if (stage.name === 'waiting' && mayStillCome(one)) tellIfPaid(one)
  }
  for (const kind of keysOf(appleProducts)) deliver(kind)
}

// Whoever was signed out or offline meanwhile still gets what he has paid for.
watch(personChanges, followAll)
onNetworkBack(followAll)
