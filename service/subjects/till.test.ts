/*
 * These tests play the service through the endpoints that the app calls, and look into its world
 * for what the answers don't tell. Each test has a service of its own, so orders, purses and
 * prices that it changes don't reach the next one. The clock stands still unless a test moves it,
 * and several tests compare what holds before and after that. Money in the world is counted in
 * cents, so 100_00 is 100 yuan, while some endpoints take and give yuan.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { invoiceKind } from '@/api/invoices'
import { fromCents, yuan } from '@/rules/money'
import { askAs } from '@tests/service'
import { buyerAt } from '@tests/trade'
import { demoDoctor } from '../demo/redemptions'
import { found } from '../common/endpoint'
import { findByName } from './goods'
import { createService, type LocalService } from '../index'
import { groupBuysOf, groupStatus, isFull } from './offers'
import { allOrders, createOrder, type Order, type OrderLine } from './orders'
import { requestRefund } from './refunds'
import { packagesOf } from './packages'
import { purseOf } from './purse'

let service: LocalService

beforeEach(() => {
  // Only Date is faked, so promises and timers run as usual and awaiting a request doesn't hang.
  // The service is created after this, so that its demo data is reckoned from the same morning.
  vi.useFakeTimers({ now: new Date('2026-12-24 10:00'), toFake: ['Date'] })
  service = createService()
})
afterEach(() => void vi.useRealTimers())

/** Orders goods or a package, pays what there is to pay, and gives the order. */
async function buy(position: number, ...goods: object[]) {
  // A refused order gives its message instead of an order, which is why callers cast the result.
  // Without a bill in the answer nothing is paid.
  const buyer = buyerAt(service, position)
  const { msg, data } = await buyer.goods(...goods)
  if (!data) return msg as string
  if (data.pay) await buyer.pay(data.pay)
  return found(allOrders(service.world).find(({ id }) => id === data.orderId))
}

/**
 * Moving the clock runs nothing by itself, so a request follows, at which the service can act on
 * the new time.
 */
const pass = async (minutes: number) => {
  vi.setSystemTime(Date.now() + minutes * 60_000)
  await askAs(service)('/appTask/getTaskList')
}

test('nobody gets the price of a group without a group', async () => {
  const group = found(groupBuysOf(service.world).find((each) => groupStatus(each) === 'running' && !isFull(each)))
  // `need` and `now` are copies from before the first order, while `group.now` further down is
  // read afresh.
  const { goods, unit, need, now } = group
  const line = (num: number) => ({ goodsId: goods.id, sukuId: unit.id, num, orderType: 3, spellId: group.id })
  const bowl = findByName(service.world, '松果 慢食碗')
  const plain = { goodsId: bowl.goods.id, sukuId: bowl.unit.id, num: 1, orderType: 1 }
  // Both orders of the lines are tried, so a check that looks at the first line alone would fail.
  for (const lines of [
    [plain, line(1)],
    [line(1), plain],
  ])
    expect(await buy(1, ...lines)).toBe('拼单商品和店铺套餐请单独购买')

  // The three orders together would just fill the group. With 10 needed and 3 there, they are 1, 5
  // and 1; once the 5 are given back, 3 + 2 = 5 remain.
  const mine = (await buy(1, line(1))) as Order
  const others = (await buy(2, line(need - now - 2))) as Order
  const giveBack = { orderId: others.id, sukuId: unit.id, message: '不想要了', imageList: [] }
  expect(await askAs(service, 2)('/order/addRefundOrder', giveBack)).toMatchObject({ code: 0 })
  await buy(1, line(1))
  await pass(5)
  expect([group.now, mine.state]).toEqual([now + 2, 'toSend'])

  // This takes all the places that are left, 5 in that example, and from then on giving back is
  // refused.
  const last = (await buy(2, line(need - group.now))) as Order
  expect(await askAs(service, 2)('/order/addRefundOrder', { ...giveBack, orderId: last.id })).toMatchObject({
    msg: '拼单已成功，非质量问题不支持退款',
  })
})

test('whoever sends his goods farther away pays for that way, whichever bill he pays', async () => {
  const ask = askAs(service, 0)
  const [near, , far] = (await ask('/order/getAddressList')).data.data
  const bowl = findByName(service.world, '松果 慢食碗')
  // With an `orderId` the same order is placed again, for another address. Each call gives a bill
  // of its own, so an older bill can still be sent to `settle`.
  const place = async (addressId: number, orderId?: number) => {
    const goods = [{ goodsId: bowl.goods.id, sukuId: bowl.unit.id, num: 1, orderType: 1 }]
    return (await ask('/order/createAppOrder', { goods, addressId, orderId, isPayment: 1 })).data
  }
  const settle = async (order: object) => (await ask('/pay/settle', { channel: 'alipay', order })).msg
  const first = await place(near.id)
  const second = await place(far.id, first.orderId)
  expect(await settle(first.pay)).toBe('价格有变化，请重新确认')
  // The address changes after the second bill was made, so that bill no longer fits either, and
  // only a third one goes through.
  await ask('/order/addUserAddress', { ...far, updateBy: '西藏自治区拉萨市城关区', reginCode: '540102' })
  const [, , moved] = (await ask('/order/getAddressList')).data.data
  expect((await ask('/order/getGoodsOrder', { orderId: first.orderId })).data.data.sendPrice).toBe(moved.remarks)
  expect(await settle(second.pay)).toBe('收货地址有变化，请重新确认')
  expect(await settle((await place(far.id, first.orderId)).pay)).toBe('success')
})

test('a visit that is called off late costs its part, though its buyer says that it has been', async () => {
  const { world } = service
  const slot = { date: '2026-12-24', half: 5 }
  const given = {
    kind: 'home',
    lines: [{ name: '遛狗', num: 1 } as OrderLine],
    total: 100_00,
    state: 'accepted',
  } as const
  // Half 5 starts at 9:00 + 4 × 30 minutes = 11:00, an hour from now. `as const` makes the lines
  // readonly, hence the new array.
  const visit = createOrder(world, found(world.people[1]), { ...given, lines: [given.lines[0]], slot, atHome: true })
  const ask = askAs(service, 1)
  for (const status of [4, 5]) await ask('/order/updateOrderStatus', { orderId: visit.id, orderType: 1, status })
  expect(visit.state).toBe('toReview')
  expect((await ask('/order/getServerOrder', { orderId: visit.id })).data.refundMoney).toBe(60)
  await pass(60)
  // At 11:00 the visit's time has come, and the whole 100 yuan can be asked back instead of 60.
  expect((await ask('/order/getServerOrder', { orderId: visit.id })).data.refundMoney).toBe(100)
})

test('a review brings the ten cans that the app tells of, but nothing for a free package or what is given back', async () => {
  const { world } = service
  const buyer = found(world.people[1])
  // Turns a person's id into the position that `buy` and `askAs` take: 1001 is position 0.
  const doctor = demoDoctor.person - 1001
  const pack = found(packagesOf(world, demoDoctor.store)[0])
  const packLine = { goodsId: pack.id, num: 1, goodsType: 4 }
  expect(await buy(doctor, packLine)).toBe('不能购买自己医院的套餐')

  const cans = () => buyer.cans
  const review = async ({ id, lines: [{ goodsId }] }: Order) =>
    askAs(service, 1)('/order/orderAppraise', { orderId: id, goodsId, description: '好', sendScore: 5, picture: [] })
  pack.whole.price = 0
  const free = (await buy(1, packLine)) as Order
  await askAs(service, doctor)('/appStore/editCancelStore', { type: 2, cancelCode: free.voucher })
  const before = cans()
  expect(await review(free)).toMatchObject({ code: 0 })
  expect(cans()).toBe(before)
  // The same lines, now with 8 yuan paid, bring the cans, so it is the price that made the
  // difference above.
  await review(createOrder(world, buyer, { kind: 'goods', lines: free.lines, total: 8_00, state: 'toReview' }))
  expect(cans()).toBe(before + 10)

  // He spends what the reviews bring before he gives his visits back.
  let earned = 0
  // The cans are emptied before each refund, so there is nothing left to take back. Three rewarded
  // reviews would add up to 30; the sum has to stay at 10.
  for (let time = 0; time < 3; time++) {
    const visit = createOrder(world, buyer, {
      kind: 'home',
      lines: free.lines,
      total: 100_00,
      state: 'toReview',
      finishedAt: 1,
    })
    buyer.cans = 0
    await review(visit)
    earned += cans()
    buyer.cans = 0
    requestRefund(world, visit, { reason: '不满意', pictures: [], price: 100_00 })
    await pass(5)
    expect(visit.state).toBe('refunded')
  }
  expect(earned).toBe(10)
})

test('an invoice tells what was paid in the end, whatever was added or has come back since', async () => {
  const { world } = service
  const ask = askAs(service, 0)
  const visit = found(allOrders(world).find(({ kind, state, total }) => kind === 'home' && state === 'done' && total))
  const wanted = { orderId: visit.id, invoiceType: invoiceKind, heardType: 2, invoiceTutle: '苏禾' }
  const { id } = (await ask('/order/addTicket', wanted)).data
  await pass(1)
  // Reads the invoice as its buyer would, by the file that its address names. When it is refused,
  // the message stands alone in the list.
  const look = async () => {
    const { msg, data } = await ask('/order/getTicket', { id })
    const name = data?.ticket.imageUrl.split('/').at(-1)
    return data ? [data.order.realPrice, await found(world.uploads.get(name)).file.text()] : [msg]
  }
  const paid = visit.total + visit.postage
  expect(await look()).toEqual([fromCents(paid), expect.stringContaining(yuan(paid))])
  purseOf(world, found(world.people[0])).money = 50_00
  await ask('/order/FillingMoney', { orderId: visit.id, bgMoney: 30, remakes: '面积补差' })
  // The string is used as a pattern, in which `.*` doesn't cross a line break: the addition and
  // the new total have to stand on one line.
  const more = [fromCents(paid + 30_00), expect.stringMatching(`面积补差￥30.00.*${yuan(paid + 30_00)}`)]
  expect(await look()).toEqual(more)
  await ask('/order/addRefundOrder', { orderId: visit.id, message: '没有打扫干净', imageList: [] })
  // Asking for a refund changes nothing yet; the invoice is void only once the money has gone
  // back, five minutes later.
  expect(await look()).toEqual(more)
  await pass(5)
  expect(await look()).toEqual(['订单已退款，发票已作废'])
})
