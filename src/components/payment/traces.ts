import { getCansLog } from '@/api/cans'
import { getServiceOrder } from '@/api/homeServices'
import { getOnceCards } from '@/api/onceCards'
import type { WireOrderLine } from '@/api/orderLines'
import { getAllOrders, type Order } from '@/api/orders'
import { type Belonging, isOrderPaid, type PurchaseName } from '@/api/payments'
import { getOwnProfile } from '@/api/people'
import { getBalances, getStored } from '@/api/purse'
import { aDay, fullDate, plainDate, toDate } from '@/common/dates'
import { type Id, isSameId } from '@/common/id'
import { forThisPerson } from '@/common/person'
import { Refused } from '@/common/read'
import { patience, pause } from '@/common/patience'
import {
  answered,
  askOn,
  endOfDoubt,
  inTime,
  isOffline,
  isSignedOut,
  mayPass,
  readAs,
  type Reply,
} from '@/common/reply'
import { type Cents, toCents } from '@/rules/money'
import { isCalledOff, type OrderState } from '@/rules/orderStates'
import { isInDoubt, isLost, type Stage } from './stages'

type Unit = Pick<WireOrderLine, 'sukuId'>

/** What is sent to buy something, but for the channel: its order needs these to be known again, and may have many more. */
export type Fields = object & {
  goods?: Unit[]
  /** The same as their page was opened with them: `goods` are in the service's own words, which may have other ids. */
  units?: Unit[]
  /** A service at home. */
  goodsId?: Id
  /** A store's. */
  itemId?: Id
  /** The pets of either, separated by commas, and when it begins, with its half hour: stores call the day otherwise. */
  petId?: string
  startTime?: string
  serverTime?: string
  timeId?: Id
  /** The unpaid order that is paid, or the visit that something is added to. */
  orderId?: Id | null
}

/** What somebody wants to buy. */
export interface Wanted {
  brings: Belonging
  /** All that was sent with the last try. */
  sent: Fields
}

/** What has been tried to buy one thing. */
export interface Tried extends Wanted {
  kind: PurchaseName
  /** By how much there may be more of what is counted. Of a membership its days. */
  amounts?: Cents[]
  /** Every order that was placed for it. */
  orders: Id[]
  stage: Stage
}

/**
 * What is known of a try. The table in `words.ts` has what its buyer reads.
 *
 *     paid       it is paid, or nothing was left to pay
 *     found      its payment sheet was closed, and as much has come all the same, perhaps by another phone
 *     waits      its order is there, and can be paid
 *     placed     the same, and its buyer doesn't know of it yet
 *     missing    nothing has come about, or nothing that could still be paid
 *     unheard    it may still be paid, for all that the service tells
 *     untold     it may be paid already: the service doesn't tell
 */
export type Known = 'paid' | 'found' | 'waits' | 'placed' | 'missing' | 'unheard' | 'untold'

export interface Standing {
  known: Known
  /** The order that is paid, or waits for it. */
  order?: Id
}

export const saysPaid = (standing?: Standing) => standing?.known === 'paid' || standing?.known === 'found'

/** An order, or the sum that grows by whatever else is bought. */
export interface Bought {
  /** Of what is counted: how much there is in all. */
  id: Id
  /** Only orders can be there without being paid. */
  order?: Wanted & { id: Id; kind: PurchaseName; state?: OrderState }
}

/** The goods or the service that is bought. */
function thingsOf({ brings, sent }: Wanted) {
  const { goods, units = [], itemId, goodsId, orderId } = sent
  if (goods) return [...goods, ...units].flatMap(({ sukuId }) => (sukuId ? `unit ${sukuId}` : []))
  if (itemId) return [`item ${itemId}`]
  return [goodsId ? `service ${goodsId}` : `${brings} ${orderId ?? ''}`]
}

/** For which pets a visit is, on which day, and at which half hour, as far as that is told: lists may have a time in words. */
function visitOf({ sent: { petId, startTime, serverTime, timeId } }: Wanted) {
  const time = toDate(startTime || serverTime || '')
  const pets = String(petId ?? '').match(/\d+/g) ?? []
  return [pets.sort().join(), time.getTime() && plainDate(time), Number(timeId)]
}

const agree = (facts: unknown[], others: unknown[]) =>
  facts.every((fact, place) => !fact || !others[place] || fact === others[place])

function isSameThing(one: Wanted, other: Wanted) {
  const things = thingsOf(other)
  return thingsOf(one).some((thing) => things.includes(thing))
}

/** An order of the lists holds all that was sent, and no more: no list tells by its order which was placed when. */
function isOrderOf(wanted: Wanted, order: Wanted) {
  const { goods = [], units = goods } = wanted.sent
  const things = thingsOf(order)
  const hasAll = (all: Unit[]) => all.every(({ sukuId }) => things.includes(`unit ${sukuId}`))
  return (
    isSameThing(wanted, order) &&
    things.every((thing) => thingsOf(wanted).includes(thing)) &&
    (hasAll(goods) || hasAll(units)) &&
    agree(visitOf(wanted), visitOf(order))
  )
}

/** The same, and no visit for another pet or on another day. */
export const isSameDay = (one: Wanted, other: Wanted) =>
  isSameThing(one, other) && agree(visitOf(one).slice(0, 2), visitOf(other))

/**
 * Whether the same is bought, from whatever page and in whatever number, and whatever its hour, price or place is now. Only
 * at home, another pet or another day makes it something else.
 */
export const isForSame = (one: Wanted, other: Wanted) =>
  other.sent.goodsId ? isSameDay(one, other) : isSameThing(one, other)

/** How each kind of order was bought. */
const boughtAs = { goods: 'goods', package: 'goods', home: 'homeService', booking: 'booking' } as const

/** What an order was sent with, as far as the lists tell. */
function sentFor({ kind, wire }: Order): Fields {
  if (kind === 'goods' || kind === 'package') return { goods: wire.good.map(({ sukuId }) => ({ sukuId })) }
  const { petId, serviceTime: startTime, serviceTimeId: timeId } = wire
  return { ...(kind === 'home' ? { goodsId: wire.goodsId } : { itemId: wire.itemId }), petId, startTime, timeId }
}

const listOrders = (list: 'goods' | 'services') =>
  readAs(getAllOrders(list), (rows) =>
    rows.map(({ id, order }): Bought => ({
      id,
      order: { id: order.id, kind: boughtAs[order.kind], state: order.state, brings: list, sent: sentFor(order) },
    })),
  )

/** Where a purchase shows up. Of what is counted, no log tells one line from another: only the whole does. */
const lists: Record<Belonging, (sent: Fields) => Reply<Bought[]>> = {
  goods: () => listOrders('goods'),
  services: () => listOrders('services'),
  // Each one ends later than the one before.
  membership: () => readAs(getOwnProfile(), ({ memberUntil: id }) => (id ? [{ id }] : [])),
  // The visit costs more than before.
  supplements: ({ orderId }) => readAs(getServiceOrder(orderId!), ({ total }) => [{ id: total }]),
  // What has come this month: it may be spent meanwhile. Commission that moves into the balance isn't paid in.
  money: () => {
    const balances = getBalances()
    return askOn(getStored(), (stored) => readAs(balances, ({ commission }) => [{ id: stored + toCents(commission) }]))
  },
  cans: () =>
    readAs(getCansLog(1, { month: fullDate(new Date()).slice(0, 7), direction: 'gains' }), ({ rows }) => [
      { id: rows[0]?.gained ?? 0 },
    ]),
  // What is bought may be added to a card that is there.
  cards: () =>
    readAs(getOnceCards({ inForce: true }), (cards) => [{ id: cards.reduce((sum, card) => sum + card.visitsLeft, 0) }]),
}

export const listBought = ({ brings, sent }: Wanted) => lists[brings](sent)

/**
 * Whether there is more by what was bought, and by nothing else. A membership also grows by itself, and by what other phones
 * buy; its month may have 28 days.
 */
function isAsMuch({ brings, amounts, stage }: Tried, was?: Id, now?: Id) {
  if (brings === 'membership') {
    const [start, end] = [was, now].map((time) => toDate(String(time ?? '')).getTime())
    return Boolean(now) && (!was || end! - start! > Math.max(0, (amounts?.[0] ?? 0) - 3) * aDay)
  }
  const more = Number(now) - Number(was)
  // A reward may have come with what was paid to Apple, and that counts twice if the service is told twice.
  if (brings === 'cans' && stage.name === 'ordering') return more >= Math.min(...(amounts ?? [1]))
  return amounts ? amounts.includes(more) : more > 0
}

/** What was bought and wasn't there before. Gives nothing where that can't be told from whatever else has changed. */
function findNew(tried: Tried, rows: Bought[]) {
  const { before } = tried.stage
  if (!before) return
  if (tried.brings === 'goods' || tried.brings === 'services')
    return rows.filter(({ id, order }) => !before.includes(id) && order && isOrderOf(tried, order))
  const [was, now] = [before[0], rows[0]?.id]
  // Nobody promises that a visit tells what was added to it later.
  if (was === now) return tried.brings === 'supplements' ? undefined : []
  if (isAsMuch(tried, was, now)) return rows
  // The cans of a month only grow: where fewer have come, they were earned.
  return tried.brings === 'cans' && Number(now) > Number(was) ? [] : undefined
}

export const hasOrder = (orders: Id[], id?: Id | null) => orders.some((order) => isSameId(order, id))
export const withOrder = (orders: Id[], id?: Id) =>
  id === undefined || hasOrder(orders, id) ? orders : [...orders, id]

/** Of orders that nobody can pay any more. 'replaced': the same visit was paid by another order. */
export type Fate = 'closed' | 'replaced'

type Ordered = Pick<Tried, 'kind' | 'orders'>

const isPaid = (state?: OrderState) => state !== undefined && state !== 'toPay' && !isCalledOff(state)

/** A visit may have the same number as a booking. */
const ownOf = ({ kind, orders }: Ordered, rows: Bought[]) =>
  rows.flatMap(({ order }) => (order?.kind === kind && hasOrder(orders, order.id) ? [order] : []))

/** Of two that the list has. */
const isSameHour = (one: Wanted, other: Wanted) =>
  isOrderOf(one, other) &&
  Number(one.sent.timeId) > 0 &&
  one.sent.timeId === other.sent.timeId &&
  one.sent.startTime === other.sent.startTime

/** What is paid of these orders, and of other visits to the same pets at the same hour: nobody wants two of those. */
const paidForSame = (tried: Ordered, rows: Bought[]) =>
  rows.flatMap(({ order }) => {
    const isSame = order && ownOf(tried, rows).some((own) => own === order || isSameHour(own, order))
    return isSame && isPaid(order.state) ? [order.id] : []
  })

function fateOf(tried: Ordered, rows: Bought[]): Fate | undefined {
  const own = ownOf(tried, rows)
  if (!own.length || !own.every(({ state }) => isCalledOff(state))) return
  return paidForSame(tried, rows).length ? 'replaced' : 'closed'
}

/** No fate where one of them may still be paid, as far as their list tells. */
export async function askFate(tried: Tried, orders = tried.orders) {
  const seen = await inTime(() => listBought(tried).outcome)
  const rows = seen.end === 'done' ? seen.data : []
  return { fate: fateOf({ ...tried, orders }, rows), rows }
}

/** What was paid for the same beside these orders: another phone pays an order of its own. */
export const paidBeside = (known: Id[], tried: Tried, rows: Bought[]) =>
  paidForSame(tried, rows).filter((id) => !hasOrder(known, id))

/**
 * Whether an order is paid, by its list; refused where that doesn't tell either. Nothing once its buyer has deleted it: that
 * isn't believed of what may just be paid.
 */
const isListedPaid = (tried: Tried, order: Id) =>
  readAs(listBought(tried), (rows) => {
    const [own] = ownOf({ ...tried, orders: [order] }, rows)
    if (own ? !own.state : isInDoubt(tried)) throw new Refused('')
    return own && isPaid(own.state)
  })

/** The orders tell by themselves whether they are paid, or else their list does. Gives nothing where nobody answers. */
export async function askStanding(tried: Tried): Promise<Standing | undefined> {
  const { kind, orders, stage } = tried
  const check = (order: Id) => askOn(isOrderPaid(kind, order), answered, () => isListedPaid(tried, order))
  const checks = await Promise.all(
    orders.map(async (order) => ({ order, outcome: await inTime(() => check(order).outcome) })),
  )
  const paid = checks.find(({ outcome }) => outcome.end === 'done' && outcome.data)
  if (paid) return { known: 'paid', order: paid.order }
  if (checks.some(({ outcome }) => mayPass(outcome) || isSignedOut(outcome))) return
  if (!stage.order && (isInDoubt(tried) || stage.before || stage.isLost)) return findInList(tried)

  const last = checks.at(-1)
  if (!last) return { known: 'missing' }
  const { order, outcome } = last
  if (outcome.end !== 'done') return { known: 'untold', order }
  // Its payment sheet may still be open somewhere.
  if (stage.name === 'paying' && !stage.isLost) return { known: 'unheard', order }
  if (outcome.data === undefined) return { known: 'missing', order }
  return { known: stage.name === 'ordering' ? 'placed' : 'waits', order }
}

/** Of what is no order yet, or never will be, only its list tells. */
async function findInList(tried: Tried): Promise<Standing | undefined> {
  const { stage } = tried
  const seen = await inTime(() => listBought(tried).outcome)
  if (isOffline(seen) || isSignedOut(seen)) return
  const fresh = seen.end === 'done' ? findNew(tried, seen.data) : undefined
  const found = fresh?.[0]
  if (found?.order) {
    const { id, state } = found.order
    return isCalledOff(state) ? { known: 'missing' } : { known: isPaid(state) ? 'paid' : 'placed', order: id }
  }
  const isTold = stage.before && seen.end === 'done'
  if (!isInDoubt(tried)) return { known: found ? 'found' : isTold ? 'missing' : 'untold' }
  if (found) return { known: 'paid' }
  // Nobody has paid before a payment sheet has opened. What has may come later.
  return { known: fresh && isLost(tried) && stage.name === 'ordering' ? 'missing' : 'unheard' }
}

/** A try has come about: there is an order that nobody knew of. */
export const isNew = ({ orders }: Tried, { order }: Standing) => order !== undefined && !hasOrder(orders, order)

/**
 * Asks the service about all that was tried. Of a try whose end is lost, "it isn't there" counts after some six seconds: a
 * service may do its work after the line was cut.
 */
export async function lookForEnd(tried: Tried) {
  const isSamePerson = forThisPerson()
  const end = endOfDoubt()
  let standing: Standing | undefined
  for (const wait of [0, ...patience.waits]) {
    if (wait) await pause(wait)
    if (!isSamePerson()) return
    const began = Date.now()
    standing = await askStanding(tried)
    if (standing && (!isLost(tried) || saysPaid(standing) || isNew(tried, standing))) break
    if ((standing ? began : Date.now()) >= end) break
  }
  return standing
}
