/*
 * Plays the checkout from the first tap to the paid order, against a service whose world holds
 * cans, stock, coupons and orders. openCheckout prepares a buyer and a page, and its helpers go as
 * far as the payment choice or an unpaid order. Many tests then change something behind the page's
 * back, such as an address, a cancellation or a payment, and check that the buyer neither pays
 * twice nor gets a second order. What counts is mostly the difference in the world, not only the
 * text on the screen.
 */
import { expect, test } from 'vitest'
import type { WireOrderLine } from '@/api/orderLines'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { pressBack, relaunch } from '@/platform/navigation'
import { noOffer } from '@/rules/prices'
import { found } from '@service/common/endpoint'
import { createService } from '@service/index'
import { addGoods, findByName, findUnit } from '@service/subjects/goods'
import { renewalOf } from '@service/subjects/membership'
import { moveOrders } from '@service/subjects/orderProgress'
import { cancelOrder, deleteOrder, ordersOf, settle } from '@service/subjects/orders'
import { purseOf, usableCoupons } from '@service/subjects/purse'
import { openApp, settled, until } from '@tests/kit'
import { askAs } from '@tests/service'

const create = '/order/createAppOrder'
const bakedFood = 601
/** Of two bags, for a member and for everybody else. */
const [price, fullPrice] = [190, 216]

/** A checkout of two pieces of one goods, with what its buyer has and what is in stock. */
async function openCheckout(line: Partial<WireOrderLine> = {}, { isMember = true } = {}) {
  // The line given by a test is spread over these values, so it can replace the goods or the way
  // they are paid.
  const goods = { goodsId: bakedFood, num: 2, isServicesGoods: 2, orderType: 1 } as const
  const app = await openApp(pages.checkout([{ ...goods, ...line }]), {
    clock: '2026-12-24 10:00',
    before({ world }) {
      // The first person is the buyer. 1000 cans cover two bags at either price, 190 or 216.
      const [person] = world.people
      person.cans = 1000
      if (isMember) return
      renewalOf(world, person).isOn = false
      person.memberUntil = 0
    },
  })
  const { world } = app.service
  const [buyer] = world.people
  // Orders that the buyer had before are remembered by identity, so placed() returns only those
  // made from this page.
  const known = new Set(ordersOf(world, buyer))
  const { unit } = findUnit(world, { goodsId: line.goodsId ?? bakedFood })
  // Taken once the page is open. The changes are what has gone since: 1000 cans before and 810
  // after give 190.
  const before = { cans: buyer.cans, stock: unit.stock, coupons: usableCoupons(world, buyer).length }
  const placed = () => ordersOf(world, buyer).filter((order) => !known.has(order))
  /** What has changed since the page opened, and the states of the orders placed from it. */
  const changes = () => ({
    orders: placed().map(({ state }) => state),
    cans: before.cans - buyer.cans,
    stock: before.stock - unit.stock,
    coupons: before.coupons - usableCoupons(world, buyer).length,
  })
  // Every question the app asks from here on is answered with yes.
  confirm.answer(async () => true)
  await app.see('确认兑换')
  // Goes only as far as the choice of payment. The order itself is sent by 确认支付.
  const toPayment = async () => {
    await app.tap('确认兑换')
    await app.see('选择支付方式')
  }
  /** The order is placed, and its payment sheet closed. */
  async function leaveUnpaid() {
    await toPayment()
    await app.tap('确认支付')
    await app.see('确认付款')
    // Closes the sheet without paying. The order stays behind as toPay.
    pressBack()
  }
  return { app, buyer, placed, changes, toPayment, leaveUnpaid }
}

test('a lost network and a refused order cost nothing, and a double tap buys once', async () => {
  const { app, changes, toPayment } = await openCheckout()
  const nothing = { cans: 0, stock: 0, coupons: 0, orders: [] }
  await toPayment()
  for (const fail of ['drop', 'refuse'] as const) {
    app.service[fail](create)
    // The requests are counted before each try, so the loop sees that every failure cost exactly
    // one.
    const sent = app.sent(create).length
    await app.tap('确认支付')
    await until(() => expect(app.sent(create)).toHaveLength(sent + 1))
    // After a lost answer the order is looked for.
    await app.gone(/正在支付|正在确认/)
    expect(changes()).toEqual(nothing)
  }

  const release = app.service.hold(create)
  // The button is looked up once and clicked twice in a row, with nothing awaited in between. Both
  // clicks fall before the held answer, when a second order could slip through.
  const button = await app.find('确认支付')
  button.click()
  button.click()
  release()
  await app.tap('确认付款')
  await until(() => expect(changes()).toEqual({ cans: price, stock: 2, coupons: 0, orders: ['toSend'] }))
  await app.wait(1000)
  await app.at(pages.success({ of: 'goods', isFromHospital: false }))
  // One dropped, one refused, and a single one for the double tap.
  expect(app.sent(create)).toHaveLength(3)
  // Going back leads to the checkout of an order that is paid, which must not offer to buy again.
  app.back()
  await app.see('不用再付款')
  await app.gone('确认兑换')
})

test('a closed payment sheet leaves one unpaid order, which a later try or a restarted app pays', async () => {
  const { app, placed, changes, toPayment, leaveUnpaid } = await openCheckout()
  // 216 less the 26 of the member's discount is the 190 that is paid.
  const account = '线上商店商品 x2 216 会员折扣 -26'
  await app.see(account)
  await toPayment()
  // Placing the order takes the two bags from the stock, but the cans go only with the payment. A
  // second round has to find the same order and leave all of this as it is.
  for (let tries = 0; tries < 2; tries++) {
    await app.tap('确认支付')
    await app.see('确认付款')
    pressBack()
    await app.wait(500)
    await app.tap('继续支付')
    expect(changes()).toEqual({ cans: 0, stock: 2, coupons: 0, orders: ['toPay'] })
  }

  // The order is made two minutes older, so that 28 of its 30 minutes are left further down.
  placed()[0]!.created -= 120_000
  // After a relaunch the page remembers nothing, and the order can only be reached through the
  // order list.
  relaunch(pages.orderCentre('goods', 'toPay'))
  await app.see(`待付款 : ${price}`)
  await app.tap('付款')
  await app.see(account)
  await leaveUnpaid()
  await app.see('支付剩余时间28分')
  await app.tap('继续支付')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await until(() => expect(changes()).toEqual({ cans: price, stock: 2, coupons: 0, orders: ['toSend'] }))
})

test('an order that turns out to be paid while its buyer tries again is not placed a second time', async () => {
  const { app, placed, leaveUnpaid } = await openCheckout()
  await leaveUnpaid()
  await app.tap('继续支付')
  // The page is stopped in the middle of its second try, while it waits for this answer.
  const release = app.service.hold('/order/gotoAppOrder')
  await app.tap('确认支付')
  await until(() => expect(app.service.held).toBe(1))
  // The payment is booked in the world behind the page's back. The online event then makes the
  // page look at its order again, and the held answer, which comes last, must not start another
  // order.
  settle(app.service.world, found(placed()[0]), 'alipay')
  dispatchEvent(new Event('online'))
  await app.see('付款成功')
  release()
  await settled(500)
  expect(placed().map(({ state }) => state)).toEqual(['toSend'])
})

test('who wants it sent elsewhere after a closed payment sheet pays the same order', async () => {
  const { app, placed, leaveUnpaid } = await openCheckout()
  await leaveUnpaid()
  await app.see('继续支付')
  app.open(pages.addresses)
  await app.tap(/^苏妈妈/)
  await app.tap('继续支付')
  await app.see('￥12.00')
  await app.tap('确认支付')
  // A changed address puts the sum before the buyer once more, so 确认支付 is needed a second time
  // before the payment sheet comes.
  await app.see('￥12.00')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await app.see('付款成功')
  // A single entry with the new name shows that the address of the waiting order was changed, and
  // that no other order was placed.
  expect(placed().map(({ state, address }) => [state, address?.name])).toEqual([['toSend', '苏妈妈']])
})

test('an unpaid order whose address is gone asks for one, and goes nowhere until then', async () => {
  const { app, placed, toPayment, leaveUnpaid } = await openCheckout()
  await leaveUnpaid()
  await app.see('继续支付')
  // The address is deleted by a request past the page, while the unpaid order still refers to it.
  await askAs(app.service, 0)('/order/deleteUserAddress', { id: found(placed()[0]).address!.id })
  relaunch(pages.orderCentre('goods', 'toPay'))
  await app.tap('付款')
  await app.see('选择收货地址')
  await app.tap('确认兑换')
  await app.see('请选择地址')
  // The one request is that of the original order. The tap without an address has sent nothing.
  expect(app.sent(create)).toHaveLength(1)

  await app.tap('选择收货地址')
  await app.tap(/^苏妈妈/)
  await toPayment()
  await app.tap('确认支付')
  await app.tap('确认付款')
  await app.see('付款成功')
  expect(placed().map(({ state, address }) => [state, address?.name])).toEqual([['toSend', '苏妈妈']])
})

test('a bundle that was cancelled costs the same when it is ordered again, and goes where its buyer wants it by now', async () => {
  const app = await openApp(pages.bundle(3001), { before: ({ world }) => void (world.people[0].cans = 1000) })
  const { world } = app.service
  confirm.answer(async () => true)
  await app.tap('一起购买')
  await app.see('确认兑换')
  // The total is read from the page, so the later checks compare with whatever the bundle cost at
  // first. exec gives null without a match, which is turned into undefined for found.
  const [sum] = found(/合计：\s*\d+/.exec(app.screen.innerText) ?? undefined)
  await app.tap('确认兑换')
  await app.tap('确认支付')
  await app.see('确认付款')
  pressBack()
  await app.see('继续支付')
  relaunch(pages.orderCentre('goods', 'toPay'))
  await app.tap('付款')
  await app.see(sum)
  // The address is changed on the unpaid order, and the new one has to survive the cancellation as
  // well.
  await app.tap(/^苏禾/)
  await app.tap(/^苏妈妈/)
  await app.see('苏妈妈')
  cancelOrder(world, found(ordersOf(world, world.people[0])[0]))
  // Stands for the app coming back to the foreground, upon which the page notices that its order
  // was cancelled.
  document.dispatchEvent(new Event('visibilitychange'))
  await app.tap('重新下单')
  await app.gone('订单已取消')
  await app.see(sum)
  await app.see('苏妈妈')
})

test('an order that nobody pays gives its goods back', async () => {
  const { app, changes, toPayment } = await openCheckout()
  await toPayment()
  await app.tap('确认支付')
  await app.see('确认付款')
  // One minute more than the 30 an order may wait. moveOrders then brings the orders up to the
  // time of the clock.
  await app.wait(31 * 60_000)
  moveOrders(app.service.world)
  expect(changes()).toMatchObject({ stock: 0, coupons: 0, orders: ['cancelled'] })
})

test('a free-postage coupon outlives the membership, is used once, and leaves nothing to pay in money', async () => {
  const { app, changes } = await openCheckout({}, { isMember: false })
  await app.see('￥8.00')
  await app.tap(/可用2张/)
  await app.tap('会员包邮券剩余2张')
  // Closing the list of coupons discards the tick, so confirming it afterwards without a new one
  // leaves the postage at 8 yuan.
  await app.tap('关闭')
  await app.tap(/可用2张/)
  await app.tap('确定')
  // A tick that was left is none.
  await app.see('￥8.00')
  await app.tap(/可用2张/)
  await app.tap('会员包邮券剩余2张')
  await app.tap('确定')
  await app.see('￥0.0')
  // With the postage gone and enough cans there is nothing left to pay in money, so this tap buys
  // at once and no payment choice appears.
  await app.tap('确认兑换')
  await until(() => expect(changes()).toEqual({ cans: fullPrice, stock: 2, coupons: 1, orders: ['toSend'] }))
  await app.wait(1000)
  await app.at(pages.success({ of: 'goods', isFromHospital: false }))
  expect(app.sent(create)[0]).toMatchObject({ postage: 0, getPoint: fullPrice, remark: '备注', isPayment: 1 })
})

test('who becomes a member on the way finds his coupon, and pays what waits as it stands', async () => {
  const { app, buyer, placed, toPayment, leaveUnpaid } = await openCheckout({}, { isMember: false })
  // Without coupons at the start, the one found later can only come from the membership bought on
  // the way.
  purseOf(app.service.world, buyer).coupons.length = 0
  await leaveUnpaid()
  await app.tap('继续支付')
  pressBack()

  await app.tap(/^优惠券/)
  await app.tap('去购买')
  await app.tap('立即开通')
  await app.tap('确认支付')
  await app.tap('确认付款')
  await app.see('支付成功')
  app.back()
  await app.see(/可用\d张优惠券/)
  // The waiting order keeps the price it was placed at, 216 and not the member's 190, though its
  // buyer is a member by now.
  await app.see(`合计：${fullPrice}`)
  await toPayment()
  await app.tap('确认支付')
  await app.tap('确认付款')
  // The world counts in hundredths, so 216 is stored as 21600.
  await until(() => expect(placed()).toMatchObject([{ state: 'toSend', total: fullPrice * 100 }]))
})

test('the goods go to the address that is shown, and where another is the default by now, the buyer sees it first', async () => {
  const { app, placed, toPayment } = await openCheckout()
  app.open(pages.addresses)
  await app.see('苏妈妈')
  const save = app.service.hold('/order/addUserAddress')
  await app.tap(/^苏妈妈/)
  await until(() => expect(app.service.held).toBe(1))
  // The new default is saved, but the list that would tell the page about it is refused. The page
  // goes on showing the old address, 东大街.
  app.service.refuse('/order/getAddressList')
  save()
  await app.see('东大街')
  await toPayment()
  await app.tap('确认支付')
  // Before ordering, the page learns of the other default. It shows that address with its postage
  // and sends nothing until the buyer taps again.
  await app.see('文三路')
  await app.see('￥12.00')
  expect(app.sent(create)).toEqual([])
  await app.tap('确认支付')
  await app.see('确认付款')
  expect(placed().map(({ address }) => address?.name)).toEqual(['苏妈妈'])
})

test('without an address nothing is sent, and too few cans lead to the recharge', async () => {
  const { app, buyer } = await openCheckout()
  const addresses = '/order/getAddressList'
  // There is an address here, but none is the default, so the tap leads to the list of addresses.
  // With an empty list it leads to the form for a new one.
  app.service.answer(addresses, { data: [{ id: 9, isActive: 0 }] })
  buyer.cans = 10
  // Opening another page and coming back makes the checkout ask for cans and addresses again. The
  // prepared answer is set anew before each return.
  app.open(pages.threePartyAgreement)
  app.back()
  await app.see('购买罐头')
  await app.tap('选择收货地址')
  await app.at(pages.addresses)
  app.service.answer(addresses, { data: [] })
  app.back()
  await app.see('购买罐头')
  await app.tap('选择收货地址')
  await app.at(pages.addressForm())
  app.service.answer(addresses, { data: [] })
  app.back()
  await app.see('购买罐头')
  // Both the cans and the address are missing, and the cans come first. Only with 1000 cans does
  // the page ask for the address.
  await app.tap('确认兑换')
  await app.at(pages.cans)
  buyer.cans = 1000
  app.service.answer('/order/getAddressList', { data: [] })
  app.back()
  await app.gone('购买罐头')
  await app.tap('确认兑换')
  await app.see('请选择地址')
  expect(app.sent(create)).toEqual([])
})

test('cans that have come since the page was shown count', async () => {
  const { app, buyer, toPayment } = await openCheckout()
  buyer.cans = 10
  app.open(pages.threePartyAgreement)
  app.back()
  await app.see('购买罐头')
  // The page still believes in 10 cans. It has to ask again when tapped, and a lost answer must
  // lead to an error and not to the recharge.
  buyer.cans = 1000
  // Nobody is sent to buy more before the answer is there.
  app.service.drop('/order/gotoAppOrder', { always: true })
  await app.tap('确认兑换')
  await app.see('网络出错，请重试')
  app.service.heal('/order/gotoAppOrder')
  await toPayment()
})

test('whoever has deleted his order and lacks cans by now can buy them, and orders anew', async () => {
  const { app, buyer, placed, leaveUnpaid, toPayment } = await openCheckout()
  await leaveUnpaid()
  await app.tap('稍后再付')
  await app.at(pages.orderCentre('goods', 'toPay'))
  const order = found(placed()[0])
  // The order is cancelled and deleted in the world, so the checkout that still knows it has to
  // start over with a new one.
  cancelOrder(app.service.world, order)
  deleteOrder(order)
  buyer.cans = 10
  app.back()
  await app.tap('购买罐头')
  buyer.cans = 1000
  app.back()
  await toPayment()
  await app.tap('确认支付')
  await app.find('确认付款')
})

test('who lacks food stamps hears it from the service', async () => {
  // The id is needed before the app is open, so it is looked up in a service of its own. This
  // relies on both worlds giving the goods the same id.
  const food = findByName(createService().world, '咪语 鲜肉猫条', 'petFood')
  const line = { goodsId: food.goods.id, num: 2, isServicesGoods: 2, orderType: 2 } as const
  const { app, buyer, placed, toPayment } = await openCheckout(line)
  // The stamps are taken away after the page has loaded. The lack shows only when the order is
  // sent, and no order may remain from it.
  purseOf(app.service.world, buyer).stamps = 0
  await toPayment()
  await app.tap('确认支付')
  await app.see('粮票不足')
  expect(placed()).toEqual([])
})

test("a doctor's package is paid in yuan, goes to its store, and names it to the success page", async () => {
  const checkUp = { goodsId: 900, num: 1, goodsType: 4, isShop: 1, storeId: 3, isServicesGoods: 2 } as const
  const app = await openApp(pages.checkout([checkUp]), {
    clock: '2026-12-24 10:00',
    before: ({ world }) => {
      const { goods, variant, unit } = findUnit(world, { goodsId: bakedFood })
      // The package borrows a variant of existing goods and gets ids of its own. 399_00 is in
      // hundredths and shows as ￥399.00.
      const units = [{ ...unit, id: 9001, price: 399_00 }]
      addGoods(world, { ...goods, id: 900, shelf: 'package', offer: noOffer, variants: [{ ...variant, units }] })
    },
  })
  await app.see('安心宠物医院')
  await app.see('汪星人专用')
  await app.tap('立即支付')
  await app.tap('微信支付')
  await app.tap('确认支付')
  await app.see('￥399.00')
  await app.tap('确认付款')
  // The success page opens by itself some time after the payment, so the address is tried again
  // after each second.
  await until(async () => {
    await app.wait(1000)
    await app.at(pages.success({ of: 'package', isFromHospital: true, storeId: 3 }))
  })
  // The order carries the id of the store, 3, as its address and has no postage. isPayment is 2
  // here, where the order settled in cans alone had 1.
  expect(app.sent(create)[0]).toMatchObject({ addressId: 3, postage: 0, couponId: null, isPayment: 2 })
})

test('a link without goods says that nothing is there', async () => {
  // The address has no query at all, so the page must cope without any goods to read.
  const app = await openApp('/pages_shoppingCart/order/order')
  await app.see('没有加载出来')
  await app.gone('确认兑换')
})
