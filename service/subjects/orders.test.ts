/*
 * Leads orders through paying, sending, refunds, rewards and notices in a whole local service,
 * with a clock that the tests set by hand. place creates an order and records which of its hooks
 * run; its pass moves the clock and then lets moveOrders catch up. Service, world and buyer are
 * made anew before each test, so what one test spends or breaks doesn't reach the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cansForReview } from '@/rules/cans'
import { askAs } from '@tests/service'
import { found } from '../common/endpoint'
import { findUnit } from './goods'
import { priceVisit } from './homeServices'
import { createService, type LocalService } from '../index'
import { renewalOf } from './membership'
import { noticesOf } from './notices'
import { type GroupBuy, groupBuysOf, groupStatus, isFull } from './offers'
import {
  cancelOrder,
  createOrder,
  deleteOrder,
  finishOrder,
  type Order,
  type OrderLine,
  ordersOf,
  payOrder,
} from './orders'
import { moveOrders } from './orderProgress'
import { rewardReview } from './orderRewards'
import { purseOf, usableCoupons } from './purse'
import { lineState, requestRefund, revokeRefund } from './refunds'
import type { Person, World } from '../common/world'

let service: LocalService
let world: World
let buyer: Person

beforeEach(() => {
  // Only Date is replaced, so promises and real timers still run for the tests that await a
  // request. The clock stands still until a test sets it, which is why exact times can be
  // compared. It has to be set before the service is created, whose demo data takes its dates from
  // now.
  vi.useFakeTimers({ now: new Date('2026-12-24 10:00'), toFake: ['Date'] })
  service = createService()
  ;({ world } = service)
  buyer = world.people[1]
})
afterEach(() => void vi.useRealTimers())

/**
 * The cast lets a line go without its other fields. 10_00 is ten yuan or ten cans, in cents.
 */
const line = (name: string) => ({ name, price: 10_00, num: 1 }) as OrderLine

/**
 * Whatever is given replaces the defaults, as it is spread last. The hooks write into `told` in
 * the order they run; a refund of the whole order has no line and would read "refunded undefined".
 */
function place(given: Partial<Order> = {}) {
  const told: string[] = []
  const order = createOrder(
    world,
    buyer,
    { kind: 'goods', lines: [line('球'), line('绳')], total: 20_00, ...given },
    {
      paid: () => told.push('paid'),
      cancelled: () => told.push('cancelled'),
      refunded: (_, { line }) => told.push(`refunded ${line?.name}`),
    },
  )
  // However long the jump, orders are moved just once, at its end. What needs two rounds needs two
  // calls.
  const pass = (minutes: number) => {
    vi.setSystemTime(Date.now() + minutes * 60_000)
    moveOrders(world)
    return order.state
  }
  return { order, told, pass }
}

test('an order is cancelled when its time is over, and what it held is given back once', () => {
  const { order, told, pass } = place({ postage: 8_00 })
  // The postage is still due in yuan, so this begins a payment without completing it, and the
  // order stays unpaid.
  const late = payOrder(world, order)
  expect(late).toMatchObject({ orderId: order.id, pay: {} })
  expect(pass(29)).toBe('toPay')
  // 29 and 1 make 30 minutes: the deadline itself is already too late, as moveOn compares with >=.
  expect(pass(1)).toBe('cancelled')
  expect(() => payOrder(world, order)).toThrow('已自动取消')
  expect(() => cancelOrder(world, order)).toThrow('订单已不能取消')
  // The refused second cancelling hasn't run the hook again.
  expect(told).toEqual(['cancelled'])
})

test('what happens while nobody asks is told as of then', async () => {
  const { order } = place()
  payOrder(world, order)
  // Nobody moves the orders for five hours after this. The request then finds that 5 h 1 min have
  // passed since payment, and moveOn counts back to one minute after it, for the parcel and its
  // notice alike.
  const sent = Date.now() + 60_000
  vi.setSystemTime(sent + 5 * 3_600_000)
  await askAs(service, 0)('/appUser/getAppMessage')
  const news = noticesOf(world, buyer).find(({ title }) => title?.startsWith('包裹已发出'))
  expect([news?.time, order.parcels[0]?.sent]).toEqual([sent, sent])
})

test('goods are sent after a minute; each line is refunded by itself, and what has arrived goes back first', () => {
  const { order, told, pass } = place()
  expect(payOrder(world, order)).toMatchObject({ code: 20 })
  expect(pass(1)).toBe('toReceive')
  finishOrder(world, order)

  const ask = (place: number) =>
    requestRefund(world, order, { line: order.lines[place], reason: '不喜欢', pictures: [], price: 10_00 })
  const ball = ask(0)
  expect(() => ask(0)).toThrow('已申请过退款')
  // Even an hour doesn't end this refund: the goods have arrived, so it waits for the parcel back.
  expect(pass(60)).toBe('toReview')
  expect(lineState(order, order.lines[0])).toBe('refunding')
  ball.returned = { company: '顺丰', number: '1', time: Date.now() }
  // One line is refunded, but the other is still kept, so the order as a whole goes on.
  expect(pass(3)).toBe('toReview')
  ask(1).returned = { company: '顺丰', number: '2', time: Date.now() }
  expect(pass(3)).toBe('refunded')
  expect(told).toEqual(['paid', 'refunded 球', 'refunded 绳'])
})

test('what never came is paid back without a parcel; until then its order can’t be deleted', () => {
  const { order, pass } = place()
  payOrder(world, order)
  pass(1)
  // Asked for before the order is finished, so no parcel back is needed, and finishing it
  // afterwards doesn't change that.
  requestRefund(world, order, { line: order.lines[0], reason: '快递丢了', pictures: [], price: 10_00 })
  finishOrder(world, order)
  // Set by hand, so that the running refund is what stands in the way of deleting.
  order.state = 'done'
  expect(() => deleteOrder(order)).toThrow('退款结束后')
  pass(3)
  expect(lineState(order, order.lines[0])).toBe('refunded')
  deleteOrder(order)
  expect(ordersOf(world, buyer)).not.toContain(order)
})

test('what was refunded before the parcel left stays out of it', () => {
  const { order, pass } = place()
  payOrder(world, order)
  requestRefund(world, order, { line: order.lines[0], reason: '买错了', pictures: [], price: 10_00 })
  // moveOrders looks at an order before its refunds. The round that ends the refund has therefore
  // already held the order back, and the next one sends it.
  expect(pass(3)).toBe('toSend')
  expect(pass(1)).toBe('toReceive')
  expect(order.parcels.map(({ lines }) => lines)).toEqual([[order.lines[1]]])
  finishOrder(world, order)
  // The reward is named after the first line that is kept, so not after the refunded 球.
  expect(purseOf(world, buyer).movements[0]?.name).toBe('绳')
  expect(noticesOf(world, buyer).map(({ title }) => title)).toContain('包裹已发出：绳')
})

test('a coupon comes back with all that it sent, before that has left, and a redeemed voucher is worth no money', () => {
  const coupon = { id: 1, kind: 'postage', name: '包邮券', worth: 10_00, ends: Infinity, used: false } as const
  const coupons = purseOf(world, buyer).coupons
  // Empties the purse's own list in place, so that this coupon is the only one the checks below
  // can find.
  coupons.splice(0, Infinity, coupon)
  const { order, pass } = place({ couponId: coupon.id })
  payOrder(world, order)
  expect(usableCoupons(world, buyer)).toEqual([])
  for (const line of order.lines) {
    requestRefund(world, order, { line, reason: '买错了', pictures: [], price: 10_00 })
    // In the second round this also shows that the first line's refund alone hasn't brought the
    // coupon back.
    expect(usableCoupons(world, buyer)).toEqual([])
    pass(3)
  }
  expect(order.state).toBe('refunded')
  expect(usableCoupons(world, buyer)).toHaveLength(1)

  const treatment = place({ kind: 'package', lines: [line('体检')], state: 'toReview' }).order
  expect(() => requestRefund(world, treatment, { reason: '不想要了', pictures: [], price: 20_00 })).toThrow('已核销')
})

test('whoever gives back what he has bought keeps nothing that it has brought him', () => {
  // The balance covers the whole price, so nothing is due on a payment sheet and paying completes
  // at once.
  const { order, pass } = place({ kind: 'booking', lines: [line('洗澡')], total: 100_00, fromBalance: 100_00 })
  const purse = purseOf(world, buyer)
  purse.money = 100_00
  const owned = () => [buyer.growth, purse.grain, buyer.cans]
  const before = owned()
  payOrder(world, order)
  finishOrder(world, order)
  rewardReview(world, order, order.lines[0])
  // 100 yuan bring 100 growth points and 100 grain; the first review adds 10 cans.
  expect(owned()).toEqual(before.map((amount, place) => amount + [100, 100, 10][place]!))
  requestRefund(world, order, { reason: '没有去', pictures: [], price: 100_00 })
  expect(pass(3)).toBe('refunded')
  expect(owned()).toEqual(before)
  // No "refund" takes anything away.
  expect(purse.movements.filter(({ name, amount }) => name.endsWith('退款') && amount < 0)).toEqual([])

  // He spends it first: the next order makes up for it.
  const visit = () => place({ kind: 'home', lines: [line('洗澡')], total: 100_00, state: 'waiting' })
  // The reward of 100 grain is gone when the refund wants it back, so 100 stay owed. The second
  // visit's 100 go towards that and leave 0; the third's are his to keep.
  const first = visit()
  finishOrder(world, first.order)
  purse.grain = 0
  requestRefund(world, first.order, { reason: '没有来', pictures: [], price: 100_00 })
  expect(first.pass(3)).toBe('refunded')
  finishOrder(world, visit().order)
  expect(purse.grain).toBe(0)
  finishOrder(world, visit().order)
  expect(purse.grain).toBe(100)
})

// With a total of 0 the order earns no grain, but the review of a home visit doesn't depend on the
// price. For a booking or a package it would be capped at 0.
test('a visit that a card has paid for brings as many cans for its review as any other', () => {
  const { order } = place({ kind: 'home', lines: [line('洗澡')], total: 0 })
  payOrder(world, order)
  finishOrder(world, order)
  const before = buyer.cans
  rewardReview(world, order, order.lines[0])
  expect(buyer.cans).toBe(before + cansForReview)
})

test('a group buy is sent once its group is full; its money comes back when it never is, and others begin', () => {
  // Two groups are needed: one gets filled, the other runs out of time.
  const [group, other] = groupBuysOf(world).filter((each) => groupStatus(each) === 'running' && !isFull(each))
  const buy = ({ id }: GroupBuy) => {
    const placed = place({ isGroupBuy: true, lines: [line('猫粮')], total: 0, extra: { spellId: id } })
    payOrder(world, placed.order)
    return placed
  }
  const sent = buy(found(group))
  expect(sent.pass(60)).toBe('toSend')
  // Ends because paying counts the pieces into the group.
  while (!isFull(found(group))) buy(found(group))
  expect(sent.pass(1)).toBe('toReceive')

  const failed = buy(found(other))
  // By now the group has been begun anew, moved on by whole weeks and under a new id. The order
  // still belongs to the old one, which keeps its end and so has failed.
  vi.setSystemTime(found(other).end + 30 * 24 * 3_600_000)
  expect(groupBuysOf(world).some((each) => groupStatus(each) === 'running')).toBe(true)
  expect(failed.pass(1)).toBe('refunding')
  expect(() => revokeRefund(world, found(failed.order.refunds[0]))).toThrow('拼单没有成功')
  expect(noticesOf(world, buyer)[0]?.title).toContain('拼单没有成功')
  expect(failed.pass(3)).toBe('refunded')
})

test('what goes wrong with one order, or one member, fails nobody’s request', async () => {
  // Keeps the expected errors out of the test's output and lets the last line check that they were
  // logged.
  const log = vi.spyOn(console, 'error').mockReturnValue()
  const [group] = groupBuysOf(world).filter((each) => groupStatus(each) === 'running' && !isFull(each))
  // Without any line, the notice about sending has no name to read and throws.
  Object.assign(place({ state: 'toSend', paidAt: 1 }).order, { lines: [] })
  Object.assign(renewalOf(world, buyer), { isOn: true, plan: { days: 1 } })
  buyer.memberUntil = Date.now()
  const both = place({ isGroupBuy: true, total: 0, extra: { spellId: found(group).id } })
  payOrder(world, both.order)

  // The end itself no longer belongs to the running time; a millisecond later the group has surely
  // failed.
  vi.setSystemTime(found(group).end + 1)
  const { data } = await askAs(service)('/appUser/appLogin', { type: 1, phone: buyer.phone, password: buyer.password })
  expect(data).toMatchObject({ code: 200 })
  expect(both.pass(3)).toBe('refunded')
  // A failed group asks for a refund line by line, hence two entries.
  expect(both.told).toEqual(['paid', 'refunded 球', 'refunded 绳'])
  expect(log).toHaveBeenCalled()
})

test('what happens to an order is told, also to new people', () => {
  const titles = () => noticesOf(world, buyer).flatMap(({ kind, title }) => (kind === 'service' ? [title] : []))
  // Cuts the stored list itself, so that the titles compared below come from this test alone.
  noticesOf(world, buyer).length = 0
  const { order, pass } = place()
  payOrder(world, order)
  pass(1)
  finishOrder(world, order)
  requestRefund(world, order, { line: order.lines[0], reason: '不喜欢', pictures: [], price: 10_00 })
  pass(1)
  const [news] = noticesOf(world, buyer)
  // isToDo is asked anew each time: it turns false as soon as the parcel back is entered, without
  // a new notice.
  expect(news?.isToDo?.()).toBe(true)
  found(order.refunds[0]).returned = { company: '顺丰', number: '1', time: Date.now() }
  expect(news?.isToDo?.()).toBe(false)
  pass(3)
  // The newest stands first.
  expect(titles()).toEqual(['退款已完成：球', '请寄回退货：球', '包裹已发出：球', '付款成功：球'])
  payOrder(world, place({ kind: 'booking', slot: { date: '2030-12-28', half: 15 }, total: 0 }).order)
  // Half 15 begins at 16:00, and the title leaves out the year.
  expect(titles()[0]).toBe('预约成功 12-28 16:00：球')
})

test('what the demo person still has to pay for a visit is what its page asks for', () => {
  const [owner] = world.people
  // This order comes with the demo data. Its stored total has to agree with what priceVisit works
  // out now for the same goods, unit and number.
  const visit = found(ordersOf(world, owner).find(({ kind, state }) => kind === 'home' && state === 'toPay'))
  const [{ goodsId, unitId, num }] = visit.lines
  const { total } = priceVisit(world, owner, findUnit(world, { goodsId, sukuId: unitId }), num)
  expect(visit.total).toBe(total)
  expect(usableCoupons(world, owner, 'service')).not.toEqual([])
})
