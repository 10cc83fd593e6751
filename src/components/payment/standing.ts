import { type Belonging, isOrderPaid, purchaseKind, type PurchaseName } from '@/api/payments'
import type { Id } from '@/common/id'
import { isOffline, isSignedOut, patience, pause } from '@/common/reply'
import { type Bought, look } from './belongings'

/** All that was tried to buy one thing. */
export interface Tried {
  kind: PurchaseName
  brings: Belonging
  /** The goods and their units, the hour, or how much: by this, a try whose answer was lost is known again. */
  content: string
  /** Every order that was placed for it. */
  orders: Id[]
  /** Nobody knows yet what has become of the last try. */
  doubt?: Doubt
}

/** The request is on its way, or a payment sheet is open. Both may outlive the app, and end well all the same. */
interface Doubt {
  /** What was there already; missing where the service didn't tell. */
  before?: Id[]
  atSheet?: boolean
  /** There was an end, but nobody has heard which. */
  isLost?: boolean
}

/** How the service has it. */
export interface Standing {
  isPaid: boolean
  /** The order that is paid, or waits for it. */
  order?: Id
  /** None of its orders can be paid any more. */
  isClosed?: boolean
  /** The service doesn't tell what has become of the try in doubt. */
  isUnsure?: boolean
}

/** Gives nothing where nobody answers. */
export async function askStanding({ kind, brings, content, orders, doubt }: Tried): Promise<Standing | undefined> {
  const checks = await Promise.all(
    orders.map(async (order) => ({ order, outcome: await isOrderPaid(kind, order).outcome })),
  )
  const paid = checks.find(({ outcome }) => outcome.end === 'done' && outcome.data)
  if (paid) return { isPaid: true, order: paid.order }
  if (checks.some(({ outcome }) => outcome.end === 'lost' || isSignedOut(outcome))) return

  const { order: ofOrders } = purchaseKind(kind)
  const latest = { isPaid: false, order: orders.at(-1) }
  // The service itself tells of an order that is named to it whether it can be paid.
  if (ofOrders && (doubt ? doubt.atSheet : ofOrders.canBeNamed)) return latest
  const seen = await look(brings).outcome
  if (isOffline(seen) || isSignedOut(seen)) return
  if (seen.end !== 'done') return { ...latest, isUnsure: Boolean(doubt) }
  const isOwn = ({ id, content: had, order }: Bought) =>
    (order && hasOrder(orders, order.id)) || (had === content && doubt?.before && !doubt.before.includes(id))
  const own = seen.data.filter(isOwn)
  const settled = own.find(({ order }) => !order || order.state === 'paid')
  if (settled) return { isPaid: true, order: settled.order?.id }
  const waiting = own.find(({ order }) => order?.state === 'waits')?.order?.id
  return { isPaid: false, order: waiting, isClosed: own.length > 0 && !waiting }
}

/** Ids come as numbers from the service, and as texts from pages. */
export const hasOrder = (orders: Id[], id: Id) => orders.some((order) => String(order) === String(id))
export const withOrder = (orders: Id[], id?: Id) =>
  id === undefined || hasOrder(orders, id) ? orders : [...orders, id]

/** A try has come about: there is an order that nobody knew of. */
export const isNew = ({ orders }: Tried, { order }: Standing) => order !== undefined && !hasOrder(orders, order)

/**
 * Asks the service about all that was tried. Where a try is in doubt, "it isn't there" counts after some six seconds, as
 * with payment sheets: a service may do its work after the line was cut.
 */
export async function findOut(tried: Tried) {
  let standing: Standing | undefined
  for (const wait of [0, ...patience.waits]) {
    if (wait) await pause(wait)
    standing = await askStanding(tried)
    if (standing && (!tried.doubt?.isLost || standing.isPaid || isNew(tried, standing))) break
  }
  return standing
}
