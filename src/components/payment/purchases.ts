import { ref, watch } from 'vue'
import { noteStale } from '@/api/memory'
import { moveServiceOrder } from '@/api/orders'
import { appleProducts, purchaseKind, type PurchaseName } from '@/api/payments'
import { personChanges } from '@/common/changes'
import type { Id } from '@/common/id'
import { keysOf } from '@/common/keysOf'
import { isMe } from '@/common/session'
import { storage } from '@/common/storage'
import { type Paid, pages } from '@/components/pages'
import { toast } from '@/platform/dialogs'
import { open } from '@/platform/navigation'
import { onNetworkBack } from '@/platform/network'
import { deliver, waitingPurchase } from './appleReports'
import { keepAsking } from './keepAsking'
import { askStanding, findOut, hasOrder, isNew, type Standing, type Tried, withOrder } from './standing'

declare module '@/common/storage' {
  interface StoredValues {
    /** What people have begun to buy on this phone, each under his own id. */
    purchases: Purchase[]
  }
}

/**
 * Something that somebody buys, from his first try until it is paid. It belongs to him, not to a page: the checkout, the
 * order's own page, the order centre and the app's next start go by the same record.
 */
export interface Purchase extends Tried {
  id: string
  person: Id
  isPaid?: boolean
  /** What an order's success page tells. */
  success?: Paid
  changed: number
}

const minute = 60_000
const day = 24 * 60 * minute
/** Payment companies and the service close what nobody has paid by then. */
const payTime = 30 * minute

const changes = ref(0)
watch(personChanges, () => changes.value++, { flush: 'sync' })
storage.onOtherWindow('purchases', () => changes.value++)

const all = () => storage.get('purchases') ?? []

export function ownPurchases() {
  void changes.value
  return all().filter(({ person }) => isMe(person))
}

export const findPurchase = (id?: string) => ownPurchases().find((one) => one.id === id)
export const purchaseOf = (kind: PurchaseName, order: Id) =>
  ownPurchases().find((one) => one.kind === kind && hasOrder(one.orders, order))

/** Keeps what is known of a purchase now. Old ones are forgotten. */
export function notePurchase(purchase: Omit<Purchase, 'changed'>, change: Partial<Purchase> = {}): Purchase {
  const now = Date.now()
  const changed = { ...(findPurchase(purchase.id) ?? purchase), ...change, changed: now }
  const others = all().filter(({ id, changed }) => id !== purchase.id && changed > now - day)
  storage.set('purchases', [...others, changed])
  changes.value++
  return changed
}

/** It may still be paid where nothing can be heard of it, as on a sheet that was left open. */
export const isUnderWay = ({ doubt, changed }: Purchase) =>
  doubt !== undefined && !doubt.isLost && Date.now() < changed + payTime

/**
 * 'settled': nothing was left to pay, so no payment sheet opened. 'unpaid': the order is there, or a payment sheet was.
 * 'missing': nothing has come about, or nothing that could still be paid.
 */
export type Ending = 'paid' | 'settled' | 'unpaid' | 'missing'

function endingOf({ kind, doubt }: Purchase, { isPaid, order }: Standing): Ending {
  if (isPaid) return doubt?.atSheet ? 'paid' : 'settled'
  return (purchaseKind(kind).order ? order : doubt?.atSheet) ? 'unpaid' : 'missing'
}

/** How open pages tell the end of what they sell. `isLate`: the person isn't paying at this moment. */
type Teller = (ending: Ending, isLate: boolean) => unknown
export const tellers = new Map<string, Teller>()

/** Tells it once, wherever the person is. */
export async function end(purchase: Purchase, standing: Standing, isLate = true) {
  const known = findPurchase(purchase.id)
  // Whoever has signed out meanwhile hears of it when he is back.
  if (!known || known.isPaid) return
  const { isPaid, order } = standing
  const { kind, orders, success, doubt } = purchase
  const ending = endingOf(purchase, standing)
  const { order: ofOrders } = purchaseKind(kind)
  notePurchase(purchase, { doubt: undefined, isPaid, orders: withOrder(orders, order) })
  const tell = tellers.get(purchase.id)
  if (isPaid) {
    noteStale('money')
    // Where an order can be named it has no twins. Other ones close by themselves in half an hour.
    if (kind === 'homeService')
      for (const twin of orders.filter((id) => String(id) !== String(order)))
        moveServiceOrder({ id: Number(twin), kind: 'home' }, 'cancelled')
  }
  if (isPaid && ofOrders) open(pages.success(success ?? { of: ofOrders.success }))
  else if (tell) await tell(ending, isLate)
  else if (isPaid) toast('刚才的付款已经成功', { duration: 3000 })
  else if (doubt?.isLost && ending === 'missing') toast('刚才的订单没有成功，请重新提交', { duration: 3000 })
  else if (doubt?.isLost)
    toast(ofOrders ? '刚才的订单还没付款，可以到订单中心查看' : '刚才的付款没有成功', { duration: 3000 })
}

/** Asks until a purchase isn't in doubt any more, and tells its end. Gives whether that is known by now. */
export const clearUp = (id: string) =>
  keepAsking(id, async () => {
    const purchase = findPurchase(id)
    if (!purchase?.doubt) return true
    const standing = await findOut(purchase)
    if (!standing || standing.isUnsure) return false
    if (!standing.isPaid && !isNew(purchase, standing) && isUnderWay(purchase)) return false
    await end(purchase, standing)
    return true
  })

/** Asks about orders that wait: they may have been paid on another page, or another phone. Gives whether they aren't. */
export async function isUnpaid(purchase: Purchase) {
  const standing = await askStanding(purchase)
  if (standing?.isPaid) await end(purchase, standing)
  return standing?.isPaid === false
}

/** For the app's start, a new sign-in, and wherever orders are shown. */
export function followAll() {
  for (const purchase of ownPurchases()) {
    if (purchase.doubt) clearUp(purchase.id)
    else if (!purchase.isPaid && Date.now() < purchase.changed + payTime) isUnpaid(purchase)
  }
  for (const kind of keysOf(appleProducts).filter(waitingPurchase)) deliver(kind)
}

// Whoever was signed out or offline meanwhile still gets what he has paid for.
watch(personChanges, followAll)
onNetworkBack(followAll)
