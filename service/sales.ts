import {
  type Cents,
  lineAmount,
  lineReduction,
  memberReduction,
  money,
  partOf,
  type PricedLine,
  shownPrice,
  toCents,
} from '@/common/prices'
import type { OrderLine } from '@/common/shopArray'
import { demoCart, demoCartPetFood, demoFavourites } from './demo/shelves.ts'
import { countOf, refuse } from './endpoint.ts'
import { findByName, findUnit, type Goods, type Place } from './goods.ts'
import { bundlesOf, findGroup, type GroupBuy, groupStatus } from './offers.ts'
import { kept, type Person, type World } from './world.ts'

/** What a member pays of a price in cans. */
export const memberFactor = 0.88

/** What the price rules need to know about some pieces of a unit. A discount from the first piece on is in the price. */
export function priced({ goods, unit }: Place, num: number): PricedLine {
  const { goodsDiscount, discountNumber, marketingTool, marketingNumber } = goods
  return {
    orderType: goods.sort === 'petFood' ? 2 : 1,
    num,
    ordPrice: Number(money(shownPrice(unit.price, goods))),
    preferentialPrice: Number(money(partOf(toCents(unit.price), goodsDiscount))),
    goodsDiscount: discountNumber > 1 ? goodsDiscount : 1,
    discountNumber,
    marketingTool,
    marketingNumber,
  }
}

export interface CartEntry extends Place {
  id: number
  num: number
  checked: boolean
}

/** A person's cart; all guests share one. */
export const cartOf = ownList((world) => [
  ...demoCart.map((line) => demoEntry(world, line)),
  ...demoCartPetFood.map((line) => demoEntry(world, line, 'petFood')),
])

export const favouritesOf = ownList((world) => demoFavourites.map((name) => demoEntry(world, [name, 1, false])))

/** A list of lines for everybody; that of the first demo person is filled. */
function ownList(fill: (world: World) => CartEntry[]) {
  const lists = kept(() => new Map<number, CartEntry[]>())
  return (world: World, me?: Person) => {
    const owner = me?.id ?? 0
    const list = lists(world).get(owner) ?? (me === world.people[0] ? fill(world) : [])
    lists(world).set(owner, list)
    return list
  }
}

const demoEntry = (world: World, [name, num, checked]: (typeof demoCart)[number], sort?: Goods['sort']): CartEntry => ({
  ...findByName(world, name, sort),
  id: ++world.lastId,
  num,
  checked,
})

/** How far the lines under one coupon have come: what is missing, below 0 once the threshold is passed. */
export function fullReduction({ from, off }: NonNullable<Goods['coupon']>, lines: (Place & { num: number })[]) {
  const sum = lines.reduce((all, line) => all + lineAmount(priced(line, line.num)), 0)
  const missing = toCents(from) - sum
  return { needEnough: Number(money(missing)), getFull: missing <= 0, resMoney: off }
}

/** A line as it is sold. */
export interface SoldLine extends Place {
  /** As the buyer handed it over. */
  line: OrderLine
  num: number
  /** All its pieces: in cans for goods of the store and pet food, in yuan for the rest. */
  amount: Cents
  stamps: number
  group?: GroupBuy
}

/**
 * What a checkout charges for the lines that it was handed: by their ids and counts alone, never by a price that came
 * along. `original` is the total of the cart, with every promotion taken off; `discount` is a member's.
 */
export function priceList(world: World, me: Person | undefined, shopArray: OrderLine[]) {
  const lines = shopArray.map((line) => readLine(world, line))
  const bundle = findBundle(world, lines)
  if (bundle) shareBundlePrice(lines, toCents(bundle.price))
  const hasOffer = Boolean(bundle) || lines.some(({ group }) => group)
  const off = hasOffer ? 0 : promotions(world, me, lines)
  const sumOf = (some: SoldLine[]) => some.reduce((sum, { amount }) => sum + amount, 0)
  const forMembers = sumOf(lines.filter(({ goods }) => goods.sort === 'store')) - off
  const discount = me?.isMember && !hasOffer ? memberReduction(forMembers, memberFactor) : 0
  const original = sumOf(lines) - off
  return { lines, original, discount, total: original - discount }
}

function readLine(world: World, line: OrderLine): SoldLine {
  const place = findUnit(world, line)
  const num = countOf(line.num)
  const group = findGroup(world, line.spellId)
  if (line.spellId && (group?.unit !== place.unit || groupStatus(group) !== 1)) refuse('拼单已结束')
  const amount = group ? toCents(group.price) * num : lineAmount(priced(place, num))
  return { ...place, line, num, amount, stamps: place.unit.stamps * num, group }
}

/** Half prices, and coupons whose last line in the cart is bought too. */
function promotions(world: World, me: Person | undefined, lines: SoldLine[]) {
  const cart = cartOf(world, me).map((entry) => lines.find(({ line }) => line.id === entry.id) ?? entry)
  return lines.reduce((off, sold) => {
    const { coupon } = sold.goods
    const members = cart.filter(({ goods }) => coupon && goods.coupon === coupon)
    const full = coupon && members.at(-1) === sold ? fullReduction(coupon, members) : {}
    return off + lineReduction({ ...priced(sold, sold.num), ...full })
  }, 0)
}

/** A bundle comes as two plain lines that don't name it. */
const findBundle = (world: World, lines: SoldLine[]) =>
  bundlesOf(world).find(
    ({ of }) =>
      lines.length === 2 &&
      lines.every(({ line, num, unit }) => !line.orderType && num === 1 && of.some((place) => place.unit === unit)),
  )

/** Each part shows without its fraction; only one of them has any, so that they add up. */
function shareBundlePrice([one, two]: SoldLine[], price: Cents) {
  one.amount = Math.round(partOf(price, one.amount / (one.amount + two.amount)) / 100) * 100
  two.amount = price - one.amount
}

/** Takes everything out of stock, or refuses and takes nothing. What was bought from the cart leaves it. */
export function takeStock(world: World, me: Person | undefined, lines: OrderLine[]) {
  const wanted = lines.map((line) => ({ unit: findUnit(world, line).unit, count: countOf(line.num) }))
  const isShort = wanted.some(({ unit }) => {
    const pieces = wanted.reduce((sum, each) => sum + (each.unit === unit ? each.count : 0), 0)
    return pieces > unit.stock
  })
  if (isShort) refuse('商品库存不足')
  moveStock(world, lines, 1)
  const cart = cartOf(world, me)
  cart.splice(0, cart.length, ...cart.filter(({ id }) => !lines.some((line) => line.id === id)))
}

export const giveBack = (world: World, lines: OrderLine[]) => moveStock(world, lines, -1)

function moveStock(world: World, lines: OrderLine[], way: 1 | -1) {
  for (const line of lines) {
    const { goods, unit } = findUnit(world, line)
    const count = countOf(line.num) * way
    unit.stock -= count
    goods.sold += count
    const group = findGroup(world, line.spellId)
    if (group) group.now += count
  }
}
