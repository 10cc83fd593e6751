/*
 * Plays buyers against each other and against the clock to pin down when an unpaid order stops
 * being payable, and with which reason. Buyers are named by position, and the helpers place orders
 * and pay their bills through a service that is made anew for each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { aMinute } from '@/common/dates'
import { askAs } from '@tests/service'
import { buyerAt } from '@tests/trade'
import { createService, type LocalService } from '../index'
import { dayStart, inDays } from '../common/time'

let service: LocalService

beforeEach(() => {
  // Only Date is faked, so real timers still run while a test awaits the service; time moves by
  // setSystemTime.
  vi.useFakeTimers({ now: new Date('2026-12-24 10:00'), toFake: ['Date'] })
  service = createService()
})
afterEach(() => void vi.useRealTimers())

/** Each asks for the bill of an order that the person at this position places, or of the one that he names. */
const services = {
  booking: (position: number, orderId?: number) => buyerAt(service, position).booking({ orderId }),
  // More than anybody's balance pays.
  home: (position: number, daysAhead?: number) => buyerAt(service, position).visit({ goodsNum: 9 }, daysAhead),
}

const settleAs = (position: number, order: object) => buyerAt(service, position).pay(order)

test.each([
  {
    fate: 'its half hour is over',
    // Lands exactly on payBefore, 10:30 for an order of 10:00: the limit itself is already too
    // late.
    meet: () => vi.setSystemTime(Date.now() + 30 * 60_000),
    reason: '订单超过30分钟未付款，已自动取消，请重新下单',
  },
  {
    fate: 'it was cancelled',
    meet: (id: number) => askAs(service, 0)('/order/cancelOrder', { id }),
    reason: '订单已取消，请重新下单',
  },
  {
    fate: 'somebody else has paid for its time',
    // This payment also cancels the waiting order, yet the reason is the taken hour, because
    // mustBePayable asks isTaken before it looks for a cancelled state.
    meet: async (_: number, kind: keyof typeof services) => settleAs(1, (await services[kind](1)).data.pay),
    reason: '该时段已被预约',
  },
])('an order can’t be paid any more, and says why before the payment sheet opens: $fate', async ({ meet, reason }) => {
  // Both kinds share one service without disturbing each other, since isSameHour compares the kind
  // first.
  for (const kind of ['booking', 'home'] as const) {
    const { orderId, pay: order } = (await services[kind](0)).data
    await meet(orderId, kind)
    const ask = askAs(service, 0)
    const bill = { channel: 'alipay', order }
    expect(await ask('/pay/order', bill)).toMatchObject({ code: 1, msg: reason })
    expect(await ask('/pay/settle', bill)).toMatchObject({ code: 1, msg: reason })
    // Asking for a new bill must fail like paying the old one; only the booking helper can name an
    // existing order.
    if (kind === 'booking') expect(await services.booking(0, orderId)).toMatchObject({ code: 1, msg: reason })
  }
})

test.each(['booking', 'home'] as const)(
  'an order that waits is cancelled once somebody else pays for its hour: %s',
  async (kind) => {
    const { orderId } = (await services[kind](0)).data
    await settleAs(1, (await services[kind](1)).data.pay)
    const { data } = await askAs(service, 0)('/user/getMyOrder', { state: 1, type: 3, pageNo: 1, pageSize: 9 })
    expect(data.serviceOrder.find(({ id }: { id: number }) => id === orderId)).toMatchObject({ state: 7 })
  },
)

test('after midnight, a visit of that day is left to whoever has an unpaid order for it', async () => {
  // The visit is ordered at 23:59 for the next day. Two minutes later it is 00:01, so the same day
  // is now 0 days ahead.
  vi.setSystemTime(dayStart(inDays(1)) - aMinute)
  await services.home(0, 1)
  vi.setSystemTime(Date.now() + 2 * aMinute)
  expect(await services.home(0, 0)).toMatchObject({ code: 0 })
  expect(await services.home(1, 0)).toMatchObject({ msg: '上门服务要提前一天预约，请重新选择时间' })
})

test('an order is paid once, though it is paid on two phones', async () => {
  const { orderId, pay: first } = (await services.booking(0)).data
  // A second bill for the same order, which leaves the first one standing.
  const { pay: second } = (await services.booking(0, orderId)).data
  expect(await settleAs(0, second)).toMatchObject({ code: 0 })
  // The bill just paid is refused as well. Being paid is tested before isTaken, which would
  // otherwise find the order's own hour taken.
  for (const order of [first, second]) expect(await settleAs(0, order)).toMatchObject({ code: 1, msg: '订单已付过款' })
})
