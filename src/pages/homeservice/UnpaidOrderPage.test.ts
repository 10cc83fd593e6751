/*
 * Opens the payment form of a home order in two ways: to pay an unpaid order, or to add something
 * to a visit that is being served. openForm picks and prepares the order in the demo world before
 * the app starts, holds back the order's record until the form has asked for it, and hands over
 * the app with the live order. The tests then tap through the form and compare the sums on the
 * page, the requests sent and the state of that same order object. Some change the world or the
 * answers halfway, to see what the form does with news.
 */
import { expect, test } from 'vitest'
import type { WireOrderLine } from '@/api/orderLines'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { fromCents } from '@/rules/money'
import { addressesOf } from '@service/subjects/addresses'
import { memberFactor } from '@service/demo/membership'
import { found } from '@service/common/endpoint'
import { findUnit } from '@service/subjects/goods'
import { renewalOf } from '@service/subjects/membership'
import { type Order, ordersOf } from '@service/subjects/orders'
import { purseOf } from '@service/subjects/purse'
import type { World } from '@service/common/world'
import { openApp, settled, until } from '@tests/kit'
import { askAs } from '@tests/service'

const create = '/order/createAppServerOrder'

/** The form that pays the first demo order that fits, or adds to it. */
async function openForm(
  use: 'pay' | 'add',
  fits: (order: Order) => boolean,
  prepare?: (order: Order, world: World) => void,
) {
  let order!: Order
  let release!: () => void
  const app = await openApp(pages.threePartyAgreement, {
    clock: '2026-12-24 10:00',
    before: ({ world, hold }) => {
      // The hold must be set before the form opens, since the form asks for the record at once.
      release = hold('/user/getServiceOrderById')
      order = ordersOf(world, world.people[0]).find((each) => each.kind === 'home' && fits(each))!
      // Coupons would lower the expected sums. They go before prepare runs, so a test may still
      // put its own there.
      purseOf(world, world.people[0]).coupons = []
      prepare?.(order, world)
    },
  })
  const { goodsId, unitId, num } = order.lines[0]
  // What the order list would hand over: only the date comes from the order, while the start of
  // 11:00 is fixed here.
  const line: WireOrderLine = {
    goodsId,
    sukuId: unitId,
    num,
    isServicesGoods: 1,
    orderId: order.id,
    petId: order.pets.join(),
    addressId: order.address?.id,
    serviceTime: `${order.slot!.date} 11:00`,
    serviceTimeId: 5,
  }
  app.open(pages.unpaidOrder([line], use === 'add'))
  // Every question is answered with yes, unless a test sets another answer afterwards.
  confirm.answer(async () => true)
  // Until its extras are known, it can't be paid without them.
  await until(() => expect(app.sent('/user/getServiceOrderById')).toHaveLength(1))
  // While the record is held back, the form must not offer a sum to pay.
  await app.gone('支付：')
  release()
  return { app, order }
}

test('an unpaid order comes back with its extras; when its time has run out, it is ordered anew and has a new one', async () => {
  const walk = { goodsId: 1111116, unitId: 111111600 }
  const extras = { serviceOne: 0, serviceOneNum: 2, serviceTwo: 0, serviceTwoNum: 3 }
  const { app } = await openForm(
    'pay',
    ({ state }) => state === 'toPay',
    (order) => {
      Object.assign(order.lines[0], walk)
      // Of half an hour, 29 minutes and 57 seconds have gone, which leaves the three seconds that
      // payBefore grants. Both fields have to agree.
      order.created = Date.now() - (29 * 60 + 57) * 1000
      order.payBefore = Date.now() + 3000
      order.extra.extras = { ...extras, serviceTwoName: '加一只大狗', serviceOnePrice: 0 }
    },
  )
  // A walk for 36, two small dogs for 20 and three big ones for 30 each, for a member.
  await app.see('增加服务x5 ￥130.00')
  // 36 + 2 × 20 + 3 × 30 = 166, and 166 × 0.88 = 146.08.
  await app.see('￥146.08')
  await app.see('0 : 03')
  // Longer than the three seconds left, so the order runs out while the form is open.
  await app.wait(4000)
  await app.see('0 : 00')
  await app.tap(/^增加一只大型犬增/)
  // The tap takes the big dogs away again: 36 + 40 = 76, and 76 × 0.88 = 66.88.
  await app.see('￥66.88')

  await app.tap(/^豆豆/)
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.tap('确认支付')
  await app.find('确认付款')
  // A full half hour shows that a new order is being paid, not the one that ran out. A few seconds
  // may have passed already.
  await app.see(/(30 : 00|29 : 5\d) 付款倒计时/)
})

test('whoever adds a dog to a walk pays for the dog, and not for the walk again', async () => {
  const { app, order } = await openForm('add', ({ state }) => state === 'serving')
  const { total } = order
  await app.see('支付：￥0.00')
  await app.tap(/^增加一只中小型犬增/)
  // One small dog for 20 at the member's factor of 0.88. The walk itself was paid before and adds
  // nothing.
  await app.see('支付：￥17.60')
  await app.tap('确认支付')
  await app.see('付款成功')
  await app.gone('服务已预约')
  const { world } = app.service
  const [buyer] = world.people
  // The balance of 40.00 covers the 17.60, so no payment sheet comes up and 22.40 stays.
  expect(purseOf(world, buyer).money).toBe(22_40)
  expect(order).toMatchObject({ total: total + 17_60, state: 'serving' })
  // The request carries yuan, while purse and order count in cents. No order is created, because
  // extras alone belong to the visit.
  expect(app.sent('/order/FillingMoney')).toEqual([{ orderId: order.id, bgMoney: 17.6, remakes: '数量补差' }])
  expect(app.sent(create)).toEqual([])
  app.open(pages.serviceRefund(order.id))
  await app.see('数量补差￥17.60')
})

test('an addition whose answer is lost isn’t paid anew without a word where the visit tells nothing of it', async () => {
  const { app, order } = await openForm('add', ({ state }) => state === 'serving')
  const record = '/user/getServiceOrderById'
  const { data } = await askAs(app.service, 0)(record, { id: order.id })
  // The record is frozen as it was before the addition, so asking for it again can't tell whether
  // the lost request got through.
  app.service.answer(record, data, { always: true })
  app.service.lose('/order/FillingMoney')
  const asked: string[] = []
  // push returns the new length: the first question is agreed to, and the second, the warning of a
  // double payment, is declined.
  confirm.answer(async ({ content = '' }) => asked.push(content) < 2)
  await app.tap(/^增加一只中小型犬增/)
  await app.tap('确认支付')
  await until(() => expect(asked.at(-1)).toContain('再提交可能会重复'))
})

test('an unpaid order whose record is refused can be paid as its line tells', async () => {
  const app = await openApp(pages.threePartyAgreement)
  const [buyer] = app.service.world.people
  // Without a balance the whole sum goes through the payment sheet, which the last tap confirms.
  purseOf(app.service.world, buyer).money = 0
  const { id, slot, lines } = found(
    ordersOf(app.service.world, buyer).find(({ kind, state }) => kind === 'home' && state === 'toPay'),
  )
  const [{ goodsId, unitId: sukuId, num }] = lines
  const line = { goodsId, sukuId, num, isServicesGoods: 1, orderId: id } as const
  // Refused each time, so the form has nothing but the line it was opened with.
  app.service.refuse('/user/getServiceOrderById', { always: true })
  confirm.answer(async () => true)
  app.open(pages.unpaidOrder([{ ...line, serviceTime: `${found(slot).date} 11:00`, serviceTimeId: 5 }]))
  for (const name of [/^豆豆/, '我已阅读并同意', '确认预约', '确认支付', '确认付款']) await app.tap(name)
  await app.see('付款成功')
})

test('who is no member pays for the way of another service that is added to a visit', async () => {
  const { app } = await openForm(
    'add',
    ({ state }) => state === 'serving',
    (order, world) => {
      const [buyer] = world.people
      renewalOf(world, buyer).isOn = false
      buyer.memberUntil = 0
      found(order.address).postage = 8_00
    },
  )
  await app.tap('修改补差项目')
  await app.tap('日常除菌')
  await app.tap(/^100m²以内/)
  // 168.00 for the service and 8.00 for the way.
  await app.see('支付：￥176.00 含上门费￥8.00')
  confirm.answer(async () => true)
  await app.tap('确认支付')
  await app.tap('确认支付')
  // The balance of 40.00 is used first: 176 − 40 = 136.
  await app.see('￥136.00')
})

test('what another phone adds to a visit isn’t taken for what was added here', async () => {
  // An empty purse forces the payment sheet open, which can then be left without paying.
  const { app, order } = await openForm(
    'add',
    ({ state }) => state === 'serving',
    (_, world) => void (purseOf(world, world.people[0]).money = 0),
  )
  const { total } = order
  const ask = askAs(app.service, 0)
  await app.tap(/^增加一只中小型犬增/)
  await app.tap('确认支付')
  await app.find('确认付款')
  // Another 30 yuan are added and settled while the sheet for 17.60 is still open here.
  const { data: bill } = await ask('/order/FillingMoney', { orderId: order.id, bgMoney: 30, remakes: '时间补差' })
  await ask('/pay/settle', { channel: 'wxpay', order: bill })
  app.back()
  // The order's total has grown, but by the other sum, so the form must not take its own addition
  // for paid.
  await app.see('支付失败')
  await app.gone('不用再付款')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await app.see('付款成功')
  // Both additions count once: 30.00 from the other phone and 17.60 from here.
  expect(order.total).toBe(total + 30_00 + 17_60)
})

test('a supplement changes the service, takes the pets and the place of the order and asks for no time', async () => {
  const { app, order } = await openForm(
    'add',
    ({ state }) => state === 'serving',
    // It has moved out of town since, and was deleted then.
    ({ address }, world) => {
      // The address book now differs from the order in every respect that could matter: another
      // place, a county that isn't served, and deleted.
      const moved = { detail: '9栋', reginCode: '110101', deleted: true, isActive: 0 }
      Object.assign(found(addressesOf(world, world.people[0]).find(({ id }) => id === address?.id)), moved)
    },
  )
  // The order keeps its own copy of the place, and that is what the form has to show.
  const place = found(order.address).detail!
  await app.see(place)
  await app.tap('确认支付')
  await app.see('请先选择要补差的项目')
  await app.tap('修改补差项目')
  await app.gone('传染病清除')
  // The next service chosen comes without units. The form must get over that and let another one
  // be chosen.
  app.service.answer('/goods/getGoodsSuku', { data: [] })
  await app.tap('除毛除螨')
  await settled()
  await app.tap('日常除菌')
  await app.tap(/^100m²以内/)
  await app.see('支付：￥168.00')
  await app.tap('确认支付')
  await app.see('选择支付方式')
  await app.tap('确认支付')
  await until(() => expect(app.sent(create)).toHaveLength(1))
  // Another service is an order of its own. It takes pets and address from the visit, has no time,
  // and -1 stands for an extra that isn't taken.
  expect(app.sent(create)[0]).toMatchObject({
    goodsId: 1111117,
    petId: order.pets.join(),
    addressId: order.address!.id,
    startTime: '',
    timeId: 0,
    serviceOne: -1,
    serviceTwo: -1,
  })
  await app.find('确认付款')
  const { world } = app.service
  const [first] = ordersOf(world, world.people[0])
  expect(first).toMatchObject({ state: 'toPay', address: { detail: place } })

  app.back()
  await app.tap('继续支付')
  await app.tap('关闭')
  await app.tap('修改补差项目')
  await app.tap('除毛除螨')
  await app.tap(/^3小时/)
  await app.tap('确认支付')
  await app.see('选择支付方式')
  await app.tap('确认支付')
  await app.find('确认付款')
  app.back()
  // Choosing a different service replaces the unpaid supplement, so the customer isn't left with
  // two to pay.
  await until(() => expect(first?.state).toBe('cancelled'))
  // Supplements are the home orders without a slot, since nobody chose a time for them.
  const supplements = ordersOf(world, world.people[0]).filter(({ kind, slot }) => kind === 'home' && !slot)
  const unpaid = supplements.filter(({ state }) => state === 'toPay')
  expect(unpaid).toMatchObject([{ lines: [{ name: '除毛除螨' }] }])
})

test('an unpaid order whose address is gone asks for one, and nobody comes to another that wasn’t chosen', async () => {
  const { app, order } = await openForm('pay', ({ state }) => state === 'toPay')
  const { world } = app.service
  const { detail } = found(order.address)
  await app.see(detail!)
  // Deleted behind the form's back, after it has shown the address. The form learns of it only
  // when it reads the address book again on paying.
  await askAs(app.service, 0)('/order/deleteUserAddress', { id: order.address!.id })
  await app.tap(/^豆豆/)
  await app.tap('我已阅读并同意')
  await app.tap('确认预约')
  await app.tap('确认支付')
  await app.see('请选择地址')
  await app.gone(detail!)
  // Nothing may be ordered before the customer has chosen a place himself, even though the address
  // book still has others.
  expect(app.sent(create)).toEqual([])

  const other = found(addressesOf(world, world.people[0]).find(({ deleted }) => !deleted))
  await app.tap('请选择地址')
  await app.tap(new RegExp(`^${other.name}`))
  await app.tap('确认预约')
  await app.tap('确认支付')
  await app.find('确认付款')
  expect(app.sent(create)).toMatchObject([{ addressId: other.id }])
})

test.each(['/order/gotoAppOrder', '/user/getServiceOrderById'])(
  'what an unpaid order earns is the same when the answer of %s comes last',
  async (late) => {
    const app = await openApp(pages.threePartyAgreement, { clock: '2026-12-24 10:00' })
    const { world } = app.service
    const order = found(
      ordersOf(world, world.people[0]).find(({ kind, state }) => kind === 'home' && state === 'toPay'),
    )
    const teeth = { goodsId: 1111113, unitId: 111111300 }
    const { goodsId, unitId, num } = Object.assign(order.lines[0], teeth)
    purseOf(world, world.people[0]).coupons = []
    order.extra.extras = { serviceOne: 0, serviceOneNum: 1, serviceTwo: -1, serviceTwoNum: 1 }
    const release = app.service.hold(late)
    confirm.answer(async () => true)
    const line: WireOrderLine = { goodsId, sukuId: unitId, num, isServicesGoods: 1, orderId: order.id }
    app.open(pages.unpaidOrder([{ ...line, serviceTime: `${found(order.slot).date} 11:00`, serviceTimeId: 5 }]))
    // Lets the other answer arrive first, so that the held one really is the last. Each of the two
    // paths takes its turn at being late.
    await app.wait(0)
    release()
    await app.see('增加服务x1')
    await app.tap(/^豆豆/)
    await app.tap('我已阅读并同意')
    await app.tap('确认预约')
    await app.tap('确认支付')
    // The same for two dogs of a member.
    const points = Math.floor(fromCents(findUnit(world, { goodsId }).unit.price) * 2 * memberFactor)
    // The order's own service counts once and the one extra pet once more, hence the factor of
    // two. Points are whole yuan, rounded down.
    await until(() => expect(app.sent(create)).toMatchObject([{ getPoint: points, getPetFoodNum: points }]))
    await app.find('确认付款')
  },
)
