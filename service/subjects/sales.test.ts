/*
 * Prices lines with `priceList` and `charge`, sends orders through the endpoints, and compares
 * both with what the cart shows and the stock holds. The tests get their goods from the world of
 * the service and change offers, prices, stock and cans in place, so what the service answers next
 * follows from those changes. Amounts in the rules are in cents, while lines on the wire and a
 * person's cans are in yuan, hence the conversions with `toCents` and `fromCents`.
 */
import { beforeEach, expect, test } from 'vitest'
import type { WireCartLine } from '@/api/cart'
import type { WireOrderPreview } from '@/api/checkout'
import type { WireGoodsOrderDetail } from '@/api/goodsOrders'
import type { WireOrderLine } from '@/api/orderLines'
import type { WireOrderLists } from '@/api/orders'
import { fromCents, money, toCents } from '@/rules/money'
import { noOffer, partOf } from '@/rules/prices'
import { askAs } from '@tests/service'
import { plans } from '../demo/membership.ts'
import { addressesOf } from './addresses.ts'
import { found } from '../common/endpoint.ts'
import { findByName, findGoods, goodsOf, type Place, priceOf, unitIn } from './goods.ts'
import { createService } from '../index.ts'
import { factorOf, joinMembers } from './membership.ts'
import { bundlesOf, groupBuysOf } from './offers.ts'
import { cardsOnSale, findCard } from './onceCards.ts'
import { ordersOf } from './orders.ts'
import { cartOf, charge, priceList, putBackStock, takeStock } from './sales.ts'

/**
 * Replaced before each test, because the tests write to its world: a stock or an offer that one
 * has changed must not reach the next.
 */
let service: ReturnType<typeof createService>

beforeEach(() => {
  service = createService()
})

/**
 * Without an `orderType` and with one piece, a line can be read as part of a bundle by
 * `findBundle`. Tests that want the plain price pass `orderType: 1`, which rules that out.
 */
const lineOf = ({ goods, variant, unit }: Place, more: Partial<WireOrderLine> = {}): WireOrderLine => ({
  goodsId: goods.id,
  tasteId: variant.id,
  sukuId: unit.id,
  num: 1,
  ...more,
})

/**
 * Asks as the first person, whom the tests also take from `world.people` as `me`.
 */
const ask = async <Data>(path: string, body: object) => (await askAs(service, 0)(path, body)).data as Data

const readCart = async () =>
  (await ask<{ data: WireCartLine[] }>('/user/getMyShopping', { type: 1, pageSize: 99 })).data

// The forged prices are 0.01 and 0, yet the bowl must still cost more than 2000 cents. A running
// group buy is refused as well when its id comes with another unit than its own, since `readLine`
// compares the units.
test('prices that come along count for nothing; bundles and group buys have their own', () => {
  const { world } = service
  const bundle = found(bundlesOf(world)[0])
  const group = found(groupBuysOf(world)[0])
  const bed = findByName(world, '松果 慢食碗')
  const total = (...lines: WireOrderLine[]) => money(priceList(world, undefined, lines).total)

  expect(toCents(total(lineOf(bed, { spellPrice: 0.01, mailPrice: 0 })))).toBeGreaterThan(2000)
  expect(total(...bundle.of.map((place) => lineOf(place)))).toBe(money(bundle.price))
  expect(total(lineOf(group, { spellId: group.id, orderType: 3, spellPrice: 0.01 }))).toBe(money(group.price))
  expect(() => total(lineOf(bed, { spellId: group.id }))).toThrow('拼单已结束')
  expect(() => total(lineOf(bed, { num: -2 }))).toThrow('商品数量有误')
})

// The buyer is priced first as he is, then after joining one plan after the other, so each
// comparison is made with the factor that he has at that moment.
test('no set, group buy, food stamp or card ever makes anything dearer, for anybody, in any number', () => {
  const { world } = service
  const groups = groupBuysOf(world)
  const places = [...bundlesOf(world).flatMap(({ of }) => of), ...groups]
  for (const { unit } of places) unit.stock = 99
  const buyer = found(world.people[11])
  for (const plan of [undefined, ...plans]) {
    if (plan) joinMembers(world, buyer, plan, { renews: false })
    const cost = (...lines: WireOrderLine[]) => charge(world, buyer, lines).total
    for (const num of [1, 2, 3, 6]) {
      // The same goods at the price of the cart: `orderType: 1` keeps one piece of each part from
      // being taken for the bundle it is compared with.
      const inCart = (place: Place) => lineOf(place, { num, orderType: 1 })
      for (const { of } of bundlesOf(world)) {
        const set = cost(...of.map((place) => lineOf(place)))
        const names = of.map(({ goods }) => goods.name).join('+')
        // A bundle is recognised only with one piece of each part, so three sets are three orders:
        // 3 times the set against one cart with 3 of each.
        expect(num * set, `${num} ${names}, ${plan?.name}`).toBeLessThan(cost(...of.map(inCart)))
      }
      // The price of a group buy is taken as it stands, because `priceList` uses a factor of 1 as
      // soon as one line belongs to a group.
      for (const group of groups)
        expect(num * group.price, `${num} ${group.goods.name}, ${plan?.name}`).toBeLessThan(cost(inCart(group)))
    }
    // `behind` leads to the goods that the pet food is measured against; the one is sold with
    // `orderType: 2`, the other with 1.
    for (const food of goodsOf(world).filter(({ behind }) => behind)) {
      const [withStamps, without] = [unitIn(food), unitIn(findGoods(world, found(food.behind)))]
      const price = cost(lineOf(withStamps, { orderType: 2 }))
      expect(price, `${food.name}, ${plan?.name}`).toBeLessThan(cost(lineOf(without, { orderType: 1 })))
    }
    // A card has to beat as many single visits as it has uses, at the price that this buyer pays
    // as a member.
    for (const { goodsId, spec, choices } of cardsOnSale)
      for (const { id, uses } of choices) {
        const visit = findGoods(world, goodsId).variants[0]?.units.find((unit) => unit.spec === spec)
        const { name, price } = findCard(world, buyer, id)
        const visits = uses * partOf(found(visit).price, factorOf(world, buyer))
        expect(price, `${uses} ${name}, ${plan?.name}`).toBeLessThan(visits)
      }
  }
})

// The coupon asks for a minimum, `from`. Two beds stay below it and cost their full price, three
// reach it, and so do two beds with a blanket, as lines with the same coupon are counted together.
// `off` is taken once per coupon, not per line.
test('what is promised for enough of something holds for whoever buys it at once, too', () => {
  const { world } = service
  const bed = findByName(world, '团团 四季通用宠物窝')
  const blanket = findByName(world, '团团 保暖绒毯')
  // Should the bed have no coupon, `from` is 0 and the check that two beds stay below it fails, so
  // the test can't pass without one.
  const { from = 0, off = 0 } = bed.goods.coupon ?? {}
  const original = (...lines: WireOrderLine[]) => priceList(world, undefined, lines).original
  expect(2 * bed.unit.price).toBeLessThan(from)
  expect(original(lineOf(bed, { num: 2 }))).toBe(2 * bed.unit.price)
  expect(original(lineOf(bed, { num: 3 }))).toBe(3 * bed.unit.price - off)
  expect(original(lineOf(bed, { num: 2 }), lineOf(blanket))).toBe(2 * bed.unit.price + blanket.unit.price - off)
})

test('neither a coupon nor a bundle is worth more to whoever sends a line twice', async () => {
  const { world } = service
  const [me] = world.people
  const total = (...lines: WireOrderLine[]) => priceList(world, me, lines).original
  // `toSorted` makes a new list, which leaves the order of the bundle's own parts alone.
  const dear = found(bundlesOf(world)[0]?.of.toSorted((one, other) => other.unit.price - one.unit.price)[0])
  // Two lines can match a bundle in number, but the same unit twice lacks the other part, so the
  // bundle price doesn't apply.
  expect(total(lineOf(dear), lineOf(dear))).toBe(2 * total(lineOf(dear)))

  const { goods, unit } = findByName(world, '松果 慢食碗')
  goods.offer = noOffer
  // Five yuan off from one yuan on: a single piece is enough, so a coupon that counted per line
  // would show at once.
  goods.coupon = { id: 7, from: 1_00, off: 5_00 }
  const picked = { goodsId: goods.id, sukuId: unit.id, goodsNum: 1, shoppingType: 1 }
  await ask('/goods/addUserShopPing', picked)
  const line = found((await readCart()).find(({ name }) => name === goods.name))
  // The same object is handed over three times. `readLine` builds a new line from each, and
  // `couponShare` compares those, so just the third stands for the coupon: 5 yuan come off, not
  // 15.
  expect(total(line, line, line)).toBe(3 * unit.price - 5_00)
})

test('each line of an order keeps what was paid for it, whatever has come off', async () => {
  const { world } = service
  const [me] = world.people
  const ask = askAs(service, 0)
  me.cans = 9999
  const place = async (...lines: WireOrderLine[]) => {
    await ask('/order/createAppOrder', { goods: lines, addressId: found(addressesOf(world, me)[0]).id })
    // Relies on the newest order being the first in the list.
    const { total, lines: bought } = found(ordersOf(world, me)[0])
    return { total, prices: bought.map(({ price }) => price) }
  }
  const half = findByName(world, '山野 雨衣')
  // Spreads `noOffer` into a new object, since the constant is shared and must not be written to.
  half.goods.offer = { ...noOffer, promotion: 'half', promotionPieces: 2 }
  half.unit.price = 100_00
  const plain = findByName(world, '松果 慢食碗')
  plain.goods.offer = noOffer
  plain.unit.price = 50_00
  const stamps = findByName(world, '麦田 幼犬奶糕粮', 'petFood')
  const factor = factorOf(world, me)

  // The raincoats come to 100 + 50 yuan with the second at half price, the two bowls to 50 + 50 in
  // a single line. Both are reduced by the member's factor; pet food isn't, as `priceList` applies
  // the factor to the `online` shelf alone.
  const { total, prices } = await place(
    lineOf(half, { num: 2, orderType: 1 }),
    lineOf(plain, { orderType: 1 }),
    lineOf(stamps, { orderType: 2 }),
    lineOf(plain, { orderType: 1 }),
  )
  // The same in two lines is one thing to give back.
  expect(prices).toEqual([150_00 * factor, 100_00 * factor, priceOf(stamps)])
  // `boughtLines` rounds the running sum and takes differences, so no cent gets lost: 100 cents
  // over three equal shares end at 33, 67 and 100, which gives 33, 34 and 33.
  expect(prices.reduce((sum, price) => sum + price, 0)).toBe(total)
})

test('what comes for nothing is named from the checkout on, until the parcel is there', async () => {
  const { world } = service
  const [me] = world.people
  me.cans = 9999
  const raincoat = findByName(world, '山野 雨衣')
  // With `promotionPieces` at 2, five pieces bring two more for nothing. Nine in stock are enough
  // for all seven.
  raincoat.goods.offer = { ...noOffer, promotion: 'free', promotionPieces: 2 }
  raincoat.unit.stock = 9
  const goods = [lineOf(raincoat, { num: 5, orderType: 1 })]
  const preview = await ask<Partial<WireOrderPreview>>('/order/gotoAppOrder', { shopArray: goods })
  await ask('/order/createAppOrder', { goods, addressId: found(addressesOf(world, me)[0]).id })
  const orders = await ask<WireOrderLists>('/user/getMyOrder', { state: 1, type: 2 })
  const { orderId, good } = found(orders.goodOrder[0])
  const { sukuList } = await ask<WireGoodsOrderDetail>('/order/getGoodsOrder', { orderId })
  // The preview, the list of orders and the order itself must each end with the same words; a
  // record that is absent fails too, being undefined.
  for (const text of [preview.gslist?.[0]?.des, good[0]?.des, sukuList[0]?.suku]) expect(text).toMatch(/，送2件$/)
})

test('the demo person has the cans for what is ticked in her cart', async () => {
  const { world } = service
  const [me] = world.people
  const ticked = (await readCart()).filter(({ checked }) => checked)
  // An empty list would cost nothing and pass the next check without proving anything.
  expect(ticked).not.toHaveLength(0)
  expect(priceList(world, me, ticked).total).toBeLessThanOrEqual(toCents(me.cans))
})

test('the cart takes off what the checkout does, whichever of its lines is ticked', async () => {
  const { world } = service
  const [me] = world.people
  const names = ['团团 四季通用宠物窝', '团团 保暖绒毯']
  const cart = cartOf(world, me)
  // Empties and refills the list in place, because `cartOf` hands out the very list that the
  // service keeps. `!id` ticks the line with id 0, the bed, and leaves the blanket unticked.
  cart.splice(0, Infinity, ...names.map((name, id) => ({ ...findByName(world, name), id, num: 3, checked: !id })))
  const lines = await readCart()
  const ticked = lines.filter(({ checked }) => checked)
  // Adds up the cart from what is on the wire: price times count, less `resMoney` where the
  // coupon's minimum is reached.
  const inCart = ticked.reduce((sum, { price, num, getFull, resMoney }) => {
    return sum + Number(price) * num - (getFull ? resMoney : 0)
  }, 0)
  expect(ticked).toHaveLength(1)
  expect(inCart).toBe(fromCents(priceList(world, undefined, ticked).original))
  // The ticked bed was put in first but has to come last, the way `grouped` sorts lines under one
  // coupon, because the last one stands for it.
  expect(lines.map(({ baseLine }) => baseLine)).toEqual([0, 1])
})

test('stock is taken whole or not at all, and what was bought leaves the cart', async () => {
  const { world } = service
  const [me] = world.people
  const cart = await readCart()
  const [one, two] = [found(cart[0]), found(cart[1])]
  const { unit } = findByName(world, one.name)
  const before = unit.stock

  // The first line alone could be had. `takeStock` looks at the whole list before it moves
  // anything, so the stock of the first must stay as it was.
  expect(() => takeStock(world, me, [one, { ...two, num: two.inventory + 1 }])).toThrow('商品库存不足')
  expect(unit.stock).toBe(before)

  takeStock(world, me, [one])
  expect(unit.stock).toBe(before - one.num)
  expect((await readCart()).map(({ id }) => id)).not.toContain(one.id)
  // Putting back moves stock alone; the line that left the cart doesn't return.
  putBackStock(world, [one])
  expect(unit.stock).toBe(before)

  // Another phone has added more meanwhile.
  found(cartOf(world, me).find(({ id }) => id === two.id)).num = two.num + 2
  // `two` still has the count from the first reading, so 2 of the pieces added since remain.
  takeStock(world, me, [two])
  expect((await readCart()).find(({ id }) => id === two.id)?.num).toBe(2)

  // Others have bought some of it meanwhile: nothing is left to take.
  const last = found(cartOf(world, me).find(({ id }) => id === two.id))
  // The entry holds 2 but one piece is left. `countLeft` takes the smaller number, so buying 1
  // leaves 1 - 1 = 0 and the line goes; reckoned from 2 it would stay.
  last.unit.stock = 1
  takeStock(world, me, [found((await readCart()).find(({ id }) => id === two.id))])
  expect((await readCart()).map(({ id }) => id)).not.toContain(two.id)
})
