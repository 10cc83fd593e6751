/*
 * Lets two people trade at random and checks after each step that no money appears or vanishes.
 * fast-check supplies pairs of numbers: the first picks the person, the second one of the deeds
 * that are open to him at that moment. startBuying works out those deeds from the state of his
 * orders, his commission and his open bills. trade carries one out, lets the orders move on and
 * compares what was paid, refunded and earned with what the purses and orders hold.
 */
import fc from 'fast-check'
import { afterEach, expect, test, vi } from 'vitest'
import { aDay, aMinute } from '@/common/dates'
import { fromCents } from '@/rules/money'
import { isIn } from '@/rules/orderStates'
import { buyerAt, expectExplained } from '@tests/trade'
import { addClaim } from './claims'
import { found, Refusal } from '../common/endpoint'
import { createService, type LocalService } from '../index'
import { moneyKept } from './orderAccounts'
import { moveOrders } from './orderProgress'
import { addReview, finishOrder, type Order, ordersOf } from './orders'
import { billsOf } from './payments'
import { balanceOf, purseOf, spend } from './purse'
import { requestRefund } from './refunds'

// A failing run leaves trade with the clock still faked, so it is put back here.
afterEach(() => void vi.useRealTimers())

type Deed = [name: string, act: () => unknown]

/**
 * Spread into a list, this adds the deeds or nothing, so an impossible deed is never on offer.
 */
const when = (isPossible: unknown, ...deeds: Deed[]) => (isPossible ? deeds : [])

/**
 * Moves the faked date alone; orders react to it when trade calls moveOrders.
 */
const wait = (time: number) => vi.setSystemTime(Date.now() + time)

/** Somebody who has no money but what he earns, and buys services. */
function startBuying(service: LocalService, position: number) {
  const { world } = service
  const person = found(world.people[position])
  const { ask, pay, visit, booking } = buyerAt(service, position)
  const has = (holding: 'money' | 'commission') => balanceOf(world, person, holding)
  // Both holdings are emptied first, so that whatever is in them later comes from the deeds of
  // this run.
  spend(world, person, { money: has('money'), commission: has('commission') }, '花完')
  const { length: earlier } = purseOf(world, person).movements
  // Earlier orders are told apart by identity. Their money isn't in the sums, so they have to stay
  // out of orders() as well.
  const old = new Set(ordersOf(world, person))
  const orders = () => ordersOf(world, person).filter((order) => order.paidAt && !old.has(order))
  const bills: object[] = []

  async function buy(asked: Promise<{ data?: { pay?: object } }>) {
    const { data } = await asked
    // An answer without data or without pay leaves nothing to be paid here.
    if (data?.pay) await pay(data.pay)
  }

  /** He may pay for this later. */
  async function add(orderId: number) {
    // The bill is only kept here. The deed 'pay' takes the latest one later, perhaps after its
    // order has been given back.
    const { data } = await ask('/order/FillingMoney', { orderId, bgMoney: 30, remakes: '补差' })
    if (data && data.code !== 20) bills.push(data)
  }

  // An order in any other state, such as 'refunding', offers no deed of its own.
  function deedsWith(order: Order) {
    const { id, state, kind, lines } = order
    const review = { line: lines[0], score: 5, text: '好', staffText: '', pictures: [] }
    const isServed = state === 'toReview'
    const isToCome = isIn(state, 'waiting', 'accepted')
    return [
      ...when(isToCome, [`finish ${id}`, () => finishOrder(world, order)]),
      ...when(isServed, [`review ${id}`, () => addReview(order, review)]),
      ...when(isServed && kind === 'home', [`add to ${id}`, () => add(id)]),
      ...when(isServed && kind === 'booking', ['wait for days', () => wait(8 * aDay)]),
      ...when(isToCome || isServed, [
        `give back ${id}`,
        () => requestRefund(world, order, { reason: '不想要了', pictures: [], price: order.total }),
      ]),
    ]
  }

  return {
    person,
    orders,
    has,
    // New movements are expected in front, so cutting the last `earlier` entries leaves those of
    // this run; `earlier` has to be above 0, because slice(0, -0) is empty. Only gains in
    // commission are added up, so converting it later doesn't lower the sum.
    earned: () =>
      purseOf(world, person)
        .movements.slice(0, -earlier)
        .reduce((sum, { holding, amount }) => (holding === 'commission' && amount > 0 ? sum + amount : sum), 0),
    /** All that he can do now. */
    deeds() {
      // Something new can be bought only while no order offers a deed. So the list is never empty:
      // there are either deeds with orders or the two purchases.
      const withOrders = orders().flatMap(deedsWith)
      const convert = () => ask('/order/commitRebate', { type: 1, money: fromCents(has('commission')) })
      return [
        ...when(!withOrders.length, ['book', () => buy(booking())], ['visit', () => buy(visit())]),
        ...when(
          orders().some(({ state }) => state === 'refunding'),
          ['wait', () => wait(5 * aMinute)],
        ),
        ...when(has('commission'), ['convert', convert]),
        ...when(bills.length, ['pay', () => pay(found(bills.pop()))]),
        ...withOrders,
      ]
    },
  }
}

const sumOf = <Row>(rows: Iterable<Row>, read: (row: Row) => number) =>
  [...rows].reduce((sum, row) => sum + read(row), 0)

async function trade(choices: [who: number, what: number][]) {
  // Only Date is faked, so promises and real timers go on working while the deeds are awaited.
  vi.useFakeTimers({ now: new Date('2026-12-24 10:00'), toFake: ['Date'] })
  const service = createService()
  const { world } = service
  // They book in a store that belongs to one of them.
  addClaim(world, { owner: world.people[1].id, store: 1, licence: '' })
  wait(aMinute)
  const buyers = [startBuying(service, 0), startBuying(service, 1)]
  const story: string[] = []

  for (const [who, what] of choices) {
    const deeds = found(buyers[who]).deeds()
    // The remainder turns any number into a valid place: with five deeds, 99 picks the one at
    // index 4.
    const [name, act] = found(deeds[what % deeds.length])
    // Noted before the deed is done, so the message of a failed check ends with the step that
    // caused it.
    story.push(`${who}: ${name}`)
    try {
      await act()
    } catch (error) {
      // The service may refuse a deed, and the books have to balance after that too. Any other
      // error fails the test.
      if (!(error instanceof Refusal)) throw error
    }
    // Has to come before the sums, because a deed may only have moved the clock, and the orders
    // follow here.
    moveOrders(world)

    const orders = buyers.flatMap((buyer) => buyer.orders())
    // Only toPayer of a completed refund leaves the books. If 100 was paid, 40 went back to the
    // payer and 5 was earned, purses and orders together must hold 65.
    const refunds = orders.flatMap((order) => order.refunds).filter(({ ended }) => ended === 'refunded')
    const earned = sumOf(buyers, (buyer) => buyer.earned())
    // Counts the paid bills of the whole world, so both buyers have to be in the other sums.
    const paid = sumOf(billsOf(world).values(), ({ isPaid, amount }) => (isPaid ? amount : 0))
    const told = story.join('\n')
    buyers.forEach(({ person }) => expectExplained(world, person))
    // Whatever they have paid and earned is still there, or was spent on what they keep.
    expect(sumOf(buyers, ({ has }) => has('money') + has('commission')) + sumOf(orders, moneyKept), told).toBe(
      paid - sumOf(refunds, ({ toPayer }) => toPayer) + earned,
    )
    // Commission may not exceed what the bookings still keep, so giving a booking back mustn't
    // leave more earned than was kept.
    const booked = orders.filter(({ kind }) => kind === 'booking')
    expect(earned, told).toBeLessThanOrEqual(sumOf(booked, moneyKept))
    // Of a visit that somebody has had and complains of, only its way is kept.
    for (const order of orders.filter(
      ({ kind, state, finishedAt }) => kind === 'home' && state === 'refunded' && finishedAt,
    ))
      expect(moneyKept(order), told).toBeLessThanOrEqual(order.postage)
  }
}

test('whatever people buy, add, convert and give back, the books are balanced after each step', async () => {
  // Without bias the numbers aren't drawn towards small or extreme ones, so late places in the
  // list of deeds get their turn as well. The fixed seed repeats the same ten stories on each run.
  const choices = fc.array(fc.noBias(fc.tuple(fc.nat(1), fc.nat(99))), { minLength: 40, maxLength: 60 })
  await fc.assert(fc.asyncProperty(choices, trade), { seed: 1, numRuns: 10 })
})
