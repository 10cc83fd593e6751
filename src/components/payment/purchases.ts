import { ref, watch } from 'vue'
import { getBookingTime, getOrderTimes } from '@/api/orders'
import { purchaseKind, type PurchaseName } from '@/api/payments'
import { personChanges } from '@/common/changes'
import { aDay, aMinute, toDate } from '@/common/dates'
import type { Id } from '@/common/id'
import { inTime, readAs } from '@/common/reply'
import { isMe, userId } from '@/common/session'
import { storage } from '@/common/storage'
import { randomId } from '@/platform/randomId'
import { isPaid, type Stage, stageAfter, type Step } from './stages'
import { hasOrder, isForSame, type Tried, type Wanted, withOrder } from './traces'

declare module '@/common/storage' {
  interface StoredValues {
    /** What people have begun to buy on this phone, each under his own id. */
    purchases: Purchase[]
  }
}

/**
 * Something that somebody buys, from his first try until it is paid. Each opened page that sells begins one of its own, and
 * another one for something else. An unpaid order's own page goes on with the one that has placed it, and so does whoever
 * orders a visit that he has put off.
 */
export interface Purchase extends Tried {
  id: string
  person: Id
  changed: number
  /** Orders whose answer was lost. Nobody can pay them here: the next try names them, or takes their place. */
  unheard?: Id[]
  /** Orders that nobody is paying, for certain: the next one takes their place. */
  closed?: Id[]
}

/** Payment companies and the service close what nobody has paid by then. */
export const payTime = 30 * aMinute

/** How long an order can still be paid; nothing where its own record doesn't tell, or it is too late. */
export async function timeToPay(kind: PurchaseName, order: Id) {
  const ask = () =>
    kind === 'booking'
      ? getBookingTime(order)
      : readAs(getOrderTimes(order, purchaseKind(kind).success!), ({ created }) => created)
  const created = await inTime(() => ask().outcome)
  const left = created.end === 'done' ? toDate(created.data).getTime() + payTime - Date.now() : 0
  // A phone's clock may be slow.
  return left > 0 ? Math.min(left, payTime) : undefined
}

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

/** What was tried for the same on other pages within the last half hour, unless its buyer knows that he has paid. */
export const findTwins = (wanted: Wanted, own?: string) =>
  ownPurchases().filter(
    (one) => one.id !== own && !isPaid(one) && Date.now() < one.changed + payTime && isForSame(one, wanted),
  )

/** The same hour at home, put off at another checkout: it stands once. Another hour may be another visit. */
export const findPutOff = (wanted: Wanted) =>
  findTwins(wanted).find(
    ({ sent: { goodsId, timeId }, orders, closed = [] }) =>
      goodsId && timeId && timeId === wanted.sent.timeId && hasOrder(closed, orders.at(-1)),
  )

/** What a step tells, beside the stage that it leads to. */
type News = Partial<Pick<Purchase, 'sent' | 'amounts' | 'unheard' | 'closed'>> & Pick<Stage, 'order' | 'before'>

/** Takes a purchase a step further, and keeps it with the orders that other pages have placed for it. Old ones are forgotten. */
export function notePurchase(
  purchase: Omit<Purchase, 'changed'>,
  step: Step,
  { order, before, ...news }: News = {},
): Purchase {
  const now = Date.now()
  const known = findPurchase(purchase.id) ?? purchase
  const orders = withOrder(known.orders, order)
  const others = all().filter(({ id, changed }) => id !== purchase.id && changed > now - aDay)
  // An order's own page may have found it before its checkout has heard of it. Once it is paid, both know.
  // A visit may have the same number as goods.
  const same = others.filter(({ kind, orders: own }) => kind === known.kind && own.some((one) => hasOrder(orders, one)))
  const stage = stageAfter(same.some(isPaid) ? 'paid' : step, purchase, known, { order, before })
  const changed = { ...known, ...news, stage, orders, changed: now }
  storage.set('purchases', [
    ...others.map((other) => (isPaid(changed) && same.includes(other) ? { ...other, stage } : other)),
    changed,
  ])
  changes.value++
  return changed
}

/** `order`: the one that `step` is about. */
export const beginPurchase = (
  begun: Pick<Purchase, 'kind' | 'brings' | 'sent' | 'orders' | 'closed'>,
  step: Step = 'begun',
  order?: Id,
) => notePurchase({ id: randomId(), person: userId()!, stage: { name: 'waiting' }, ...begun }, step, { order })

/** What nobody has heard of may come as long as its payment sheet counts. */
export const mayStillCome = ({ changed }: Pick<Purchase, 'changed'>) => Date.now() < changed + payTime
