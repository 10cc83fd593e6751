import { getCansLog } from '@/api/cans'
import { getServiceOrder } from '@/api/homeServices'
import { getOnceCards } from '@/api/onceCards'
import type { WireOrderLine } from '@/api/orderLines'
import { getOrders, type Order } from '@/api/orders'
import { type Belonging, isOrderPaid, purchaseKind, type PurchaseName } from '@/api/payments'
import { getOwnProfile } from '@/api/people'
import { getChanges, withIds } from '@/api/purse'
import { plainDate } from '@/common/dates'
import type { Id } from '@/common/id'
import { forThisPerson } from '@/common/person'
import { isOffline, isSignedOut, patience, pause, readAs, type Reply } from '@/common/reply'
import type { Cents } from '@/rules/money'

/** What is sent to buy something, but for the channel: its order needs these to be known again, and may have many more. */
export type Fields = object & {
  goods?: Pick<WireOrderLine, 'goodsId' | 'sukuId' | 'num'>[]
  /** The unpaid order that is paid. */
  orderId?: Id | null
  addressId?: Id
  goodsId?: Id
  sukuId?: Id
  itemId?: Id
  petId?: string
  startTime?: string
  serverTime?: string
  timeId?: Id
}

/** What has been tried to buy one thing. */
export interface Tried {
  kind: PurchaseName
  brings: Belonging
  /** All that was sent with the last new try. */
  sent: Fields
  /** Of what is counted: as how much it may stand in its log. */
  amounts?: Cents[]
  /** Every order that was placed for it. */
  orders: Id[]
  /** What was there before the last try; missing where the service didn't tell. */
  before?: Id[]
  /** Nobody knows yet what has become of the last try. */
  doubt?: Doubt
}

/** The request is on its way, or a payment sheet is open. Both may outlive the app, and end well all the same. */
interface Doubt {
  /** The order that is being paid, as soon as it is known. */
  order?: Id
  atSheet?: boolean
  /** There was an end, but nobody has heard which. */
  isLost?: boolean
}

/** How the service has it. */
export interface Standing {
  isPaid: boolean
  /** The order that is paid, or waits for it. */
  order?: Id
  /** The service doesn't tell what has become of the try in doubt. */
  isUnsure?: boolean
}

/** Something that somebody has bought or ordered. */
interface Bought {
  id: Id
  amount?: Cents
  /** Only orders can be there without being paid. */
  order?: { id: Id; state: 'waits' | 'closed' | 'paid'; isFor: (sent: Fields) => boolean }
}

/** Ids come as numbers from the service, and as texts from pages. */
const isSame = (one?: Id | null, other?: Id | null) => String(one) === String(other)
const inAnyOrder = (parts: unknown[]) => parts.map(String).toSorted().join()
const goodsOf = (goods: Fields['goods'] = []) =>
  inAnyOrder(goods.map(({ goodsId, sukuId, num }) => [goodsId, sukuId, num].join('/')))
const hourOf = (time: string, slot?: Id) => (time && Number(slot) ? `${plainDate(time)} ${slot}` : '')
const petsOf = (ids = '') => inAnyOrder(ids.split(','))

/** Whether it may be the order that these were sent for, as far as the lists tell. */
const isFor =
  ({ kind, wire }: Order) =>
  ({ goods, addressId, itemId, goodsId, petId, startTime = '', serverTime = startTime, timeId }: Fields = {}) => {
    if (kind === 'goods' || kind === 'package')
      return (
        goodsOf(wire.good.map(({ id, sukuId, num }) => ({ goodsId: id, sukuId, num }))) === goodsOf(goods) &&
        (kind === 'package' || isSame(wire.addressId, addressId))
      )
    return (
      (kind === 'home' ? isSame(wire.goodsId, goodsId) : isSame(wire.itemId, itemId)) &&
      hourOf(wire.serviceTime, wire.serviceTimeId) === hourOf(serverTime, timeId) &&
      petsOf(wire.petId) === petsOf(petId)
    )
  }

const states: Partial<Record<string, 'waits' | 'closed'>> = { toPay: 'waits', cancelled: 'closed' }

const listOrders = (list: 'goods' | 'services') =>
  readAs(getOrders({ list, tab: 'all', words: '', page: 1 }), ({ rows }) =>
    rows.map(({ id, order }): Bought => ({
      id,
      order: { id: order.id, state: states[order.state ?? ''] ?? 'paid', isFor: isFor(order) },
    })),
  )

const readGains = (lines: { amount: Cents }[]) =>
  withIds(lines).map(({ id }, place): Bought => ({ id, amount: lines[place]!.amount }))

/** Where a purchase shows up, the newest first. */
const lists: Record<Belonging, (sent: Fields) => Reply<Bought[]>> = {
  goods: () => listOrders('goods'),
  services: () => listOrders('services'),
  // The visit costs more than before.
  supplements: ({ orderId }) => readAs(getServiceOrder(orderId!), ({ total }) => [{ id: total }]),
  // Without a month, as one may end while somebody pays.
  money: () =>
    readAs(getChanges('money', { page: 1 }), ({ rows }) =>
      readGains(rows.flatMap((month) => month.rows).filter(({ kind }) => kind === 'in')),
    ),
  cans: () =>
    readAs(getCansLog(1, { month: '', direction: 'gains' }), ({ rows }) =>
      readGains(rows.flatMap((month) => month.rows)),
    ),
  // Each one ends later than the one before.
  membership: () => readAs(getOwnProfile(), ({ memberUntil: id }) => (id ? [{ id }] : [])),
  cards: () => readAs(getOnceCards({ inForce: true }), (cards) => cards.map(({ id }) => ({ id }))),
}

export const look = ({ brings, sent }: Pick<Tried, 'brings' | 'sent'>) => lists[brings](sent)

/** Whether nobody can pay an order any more that hasn't been paid. */
export async function isClosed(tried: Tried, id?: Id) {
  const seen = await look(tried).outcome
  return seen.end === 'done' && seen.data.some(({ order }) => order?.state === 'closed' && isSame(order.id, id))
}

/** Gives nothing where nobody answers. */
export async function askStanding(tried: Tried): Promise<Standing | undefined> {
  const { kind, orders, before, amounts, sent, doubt } = tried
  const checks = await Promise.all(
    orders.map(async (order) => ({ order, outcome: await isOrderPaid(kind, order).outcome })),
  )
  const paid = checks.find(({ outcome }) => outcome.end === 'done' && outcome.data)
  if (paid) return { isPaid: true, order: paid.order }
  if (checks.some(({ outcome }) => outcome.end === 'lost' || isSignedOut(outcome))) return

  const isTold = purchaseKind(kind).order ? !doubt || doubt.order : !doubt && !before
  if (isTold) return { isPaid: false, order: orders.at(-1) }
  const seen = await look(tried).outcome
  if (isOffline(seen) || isSignedOut(seen)) return
  if (seen.end !== 'done' || !before) return { isPaid: false, order: orders.at(-1), isUnsure: Boolean(doubt) }
  const found = seen.data.find(
    ({ id, amount, order }) =>
      !before.includes(id) && (!amounts || amounts.includes(amount!)) && (!order || order.isFor(sent)),
  )
  const isPaid = Boolean(found) && (!found?.order || found.order.state === 'paid')
  return { isPaid, order: found?.order?.state === 'closed' ? undefined : found?.order?.id }
}

export const hasOrder = (orders: Id[], id?: Id | null) => orders.some((order) => isSame(order, id))
export const withOrder = (orders: Id[], id?: Id) =>
  id === undefined || hasOrder(orders, id) ? orders : [...orders, id]

/** A try has come about: there is an order that nobody knew of. */
export const isNew = ({ orders }: Tried, { order }: Standing) => order !== undefined && !hasOrder(orders, order)

/**
 * Asks the service about all that was tried. Where a try is in doubt, "it isn't there" counts after some six seconds, as
 * with payment sheets: a service may do its work after the line was cut.
 */
export async function findOut(tried: Tried) {
  const isSamePerson = forThisPerson()
  let standing: Standing | undefined
  for (const wait of [0, ...patience.waits]) {
    if (wait) await pause(wait)
    if (!isSamePerson()) return
    standing = await askStanding(tried)
    if (standing && (!tried.doubt?.isLost || standing.isPaid || isNew(tried, standing))) break
  }
  return standing
}
