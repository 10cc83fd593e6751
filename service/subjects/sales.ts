import type { WireOrderLine } from '@/api/orderLines'
import type { Cents } from '@/rules/money'
import { freePieces, lineAmount, memberReduction, partOf, type PricedLine, sharesOf, totalOf } from '@/rules/prices'
import { demoCart, demoCartPetFood, demoFavourites } from '../demo/shelves.ts'
import { boughtLine } from './bought.ts'
import { countOf, found, refuse } from '../common/endpoint.ts'
import { findByName, findUnit, type Goods, type Place, priceOf, wholeCans } from './goods.ts'
import { factorOf } from './membership.ts'
import { bundlesOf, findGroupBuy, type GroupBuy, groupStatus } from './offers.ts'
import { kept, type Person, type World } from '../common/world.ts'

/** What the price rules need to know about some pieces of a unit. */
const priced = (place: Place, count: number): PricedLine => ({
  isPetFood: place.goods.shelf === 'petFood',
  count,
  price: priceOf(place),
  discounted: partOf(place.unit.price, place.goods.offer.discount),
  offer: place.goods.offer,
})

/** What comes off, as every record of goods tells it. */
export const offerOnWire = ({ offer }: Goods) => ({
  goodsDiscount: offer.discount,
  discountNumber: offer.discountFrom,
  marketingTool: { half: 1, free: 2, none: 0 }[offer.promotion ?? 'none'],
  marketingNumber: offer.promotionPieces,
})

export interface CartEntry extends Place {
  id: number
  num: number
  checked: boolean
}

/** What a cart can still take of a line. */
export const countLeft = ({ num, unit }: CartEntry) => Math.min(num, unit.stock)

/** Whoever has a cart: a guest is known by his device. */
export type Owner = Person | string

export const cartOf = ownList((world) => [
  ...demoCart.map((line) => demoEntry(world, line)),
  ...demoCartPetFood.map((line) => demoEntry(world, line, 'petFood')),
])

export const favouritesOf = ownList((world) => demoFavourites.map((name) => demoEntry(world, [name, 1, false])))

/** A list of lines for everybody; that of the first demo person is filled. */
function ownList(fill: (world: World) => CartEntry[]) {
  const lists = kept(() => new Map<Owner, CartEntry[]>())
  return (world: World, owner: Owner = '') => {
    const list = lists(world).get(owner) ?? (owner === world.people[0] ? fill(world) : [])
    lists(world).set(owner, list)
    return list
  }
}

const demoEntry = (
  world: World,
  [name, num, checked]: (typeof demoCart)[number],
  shelf?: Goods['shelf'],
): CartEntry => ({
  ...findByName(world, name, shelf),
  id: ++world.lastId,
  num,
  checked,
})

/**
 * Lines under one coupon stand together. The last one stands for it, and counts only where it is ticked: so no unticked one
 * comes after those that are.
 */
export const grouped = (cart: CartEntry[]) =>
  cart.flatMap((entry) => {
    const members = linesUnder(entry.goods.coupon, cart)
    if (!members.length) return [entry]
    const last = members.findLast(({ checked }) => checked) ?? members.at(-1)
    return members[0] === entry ? members.toSorted((one, other) => Number(one === last) - Number(other === last)) : []
  })

/** The lines that count toward a coupon. The last one stands for it. */
const linesUnder = <Line extends Place>(coupon: Goods['coupon'], lines: Line[]) =>
  coupon ? lines.filter(({ goods }) => goods.coupon === coupon) : []

function couponShare<Line extends Place>(line: Line, lines: Line[]): PricedLine['coupon'] {
  const { coupon } = line.goods
  if (!coupon) return undefined
  return { ...coupon, isLast: linesUnder(coupon, lines).at(-1) === line }
}

/** Some pieces of a line of the cart, with what its coupon asks for. */
export const pricedInCart = (entry: CartEntry, cart: CartEntry[], count: number): PricedLine => ({
  ...priced(entry, count),
  coupon: couponShare(entry, cart),
})

/** A line as it is sold. */
export interface SoldLine extends Place {
  /** As the buyer handed it over. */
  line: WireOrderLine
  num: number
  /** So many more for nothing. */
  free: number
  priced: PricedLine
  /** All its pieces: in cans for goods of the store and pet food, in yuan for the rest. */
  amount: Cents
  /** Its part of what is paid in the end, not yet rounded. */
  share: number
  stamps: number
  group?: GroupBuy
}

/**
 * What a checkout charges for the lines that it was handed: by their ids and counts alone, never by a price that came
 * along. `original` is the total of the cart, with every promotion taken off; `discount` is a member's.
 */
export function priceList(world: World, me: Person | undefined, shopArray: WireOrderLine[]) {
  const lines = shopArray.map((line) => readLine(world, line))
  // What is promised for goods holds however they are bought.
  for (const line of lines) if (!line.group) line.priced.coupon = couponShare(line, lines)
  const bundle = findBundle(world, lines)
  if (bundle) shareBundlePrice(lines, bundle.price)
  const isGroupBuy = lines.some(({ group }) => group)
  const hasOffer = Boolean(bundle) || isGroupBuy
  const sumOf = (some: SoldLine[]) => some.reduce((sum, { amount }) => sum + amount, 0)
  const original = hasOffer ? sumOf(lines) : totalOf(lines.map(({ priced: line }) => line)).amount
  const forSignedIn = original - sumOf(lines.filter(({ goods }) => goods.shelf !== 'online'))
  const factor = isGroupBuy ? 1 : factorOf(world, me)
  const discount = memberReduction(forSignedIn, factor)
  const shares = hasOffer ? lines.map(({ amount }) => amount) : sharesOf(lines.map(({ priced: line }) => line))
  lines.forEach((line, place) => {
    line.share = found(shares[place]) * (line.goods.shelf === 'online' ? factor : 1)
  })
  return { lines, original, discount, total: original - discount }
}

/** What lines cost: what is shown is what is charged. */
export function charge(world: World, me: Person, shopArray: WireOrderLine[]) {
  const { lines, original, total } = priceList(world, me, shopArray)
  const isInCans = lines.every(({ goods, group }) => !group && goods.shelf !== 'package')
  const charged = (amount: Cents) => (isInCans ? wholeCans(amount) : amount)
  return {
    lines,
    isInCans,
    original: charged(original),
    total: charged(total),
    stamps: lines.reduce((sum, { stamps }) => sum + stamps, 0),
  }
}

/** The lines as an order keeps them. What was paid for the whole is shared among them, and all shares add up to it. */
export function boughtLines(total: Cents, lines: SoldLine[], isInCans: boolean) {
  const sum = lines.reduce((all, { share }) => all + share, 0) || 1
  const least = isInCans ? 100 : 1
  let [counted, shared] = [0, 0]
  return lines.map((line) => {
    const before = shared
    counted += line.share
    shared = Math.round((total * counted) / sum / least) * least
    const { num, amount: listed, stamps, free } = line
    return { ...boughtLine(line, { num, price: shared - before, stamps, free }), listed }
  })
}

function readLine(world: World, line: WireOrderLine): SoldLine {
  const place = findUnit(world, line)
  const num = countOf(line.num)
  const group = findGroupBuy(world, line.spellId)
  if (line.spellId && (group?.unit !== place.unit || groupStatus(group) !== 'running')) refuse('拼单已结束')
  const price = priced(place, num)
  const amount = group ? group.price * num : lineAmount(price)
  const [free, stamps] = [group ? 0 : freePieces(price), place.unit.stamps * num]
  return { ...place, line, num, free, priced: price, amount, share: amount, stamps, group }
}

/** A bundle comes as two plain lines that don't name it. */
const findBundle = (world: World, lines: SoldLine[]) =>
  bundlesOf(world).find(
    ({ of }) =>
      lines.length === of.length &&
      lines.every(({ line, num }) => !line.orderType && num === 1) &&
      of.every((place) => lines.some(({ unit }) => unit === place.unit)),
  )

/** Each part shows without its fraction; only one of them has any, so that they add up. */
function shareBundlePrice(lines: SoldLine[], price: Cents) {
  const apart = lines.reduce((sum, { amount }) => sum + amount, 0)
  let rest = price
  for (const line of lines) {
    const share = Math.round(partOf(price, line.amount / apart) / 100) * 100
    line.amount = line === lines.at(-1) ? rest : share
    rest -= line.amount
  }
}

/** Takes everything out of stock, or refuses and takes nothing. What was bought from the cart leaves it, piece by piece. */
export function takeStock(world: World, me: Person | undefined, lines: WireOrderLine[]) {
  const wanted = lines.map((line) => ({ ...findUnit(world, line), count: countOf(line.num) }))
  const short = wanted.filter(({ unit }) => {
    const pieces = wanted.reduce((sum, each) => sum + (each.unit === unit ? each.count : 0), 0)
    return pieces > unit.stock
  })
  const names = new Set(short.map(({ goods, unit }) => `${goods.name}（剩余${unit.stock}件）`))
  if (names.size) refuse(`商品库存不足：${[...names].join('、')}`)
  const cart = cartOf(world, me)
  for (const entry of cart) {
    const line = lines.find(({ id }) => id === entry.id)
    if (!line) continue
    // Another size than the cart's was chosen for the whole line.
    const isWhole = Number(line.sukuId) !== entry.unit.id
    entry.num = isWhole ? 0 : countLeft(entry) - countOf(line.num)
  }
  cart.splice(0, cart.length, ...cart.filter(({ num }) => num > 0))
  moveStock(world, lines, 1)
}

export const putBackStock = (world: World, lines: WireOrderLine[]) => moveStock(world, lines, -1)

function moveStock(world: World, lines: WireOrderLine[], way: 1 | -1) {
  for (const line of lines) {
    const { goods, unit } = findUnit(world, line)
    const count = countOf(line.num) * way
    unit.stock -= count
    goods.sold += count
  }
}
