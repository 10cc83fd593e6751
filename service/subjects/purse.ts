import { demoCoupons } from '../demo/coupons.ts'
import { refuse } from '../common/endpoint.ts'
import { clock, dayEnd } from '../common/time.ts'
import { kept, keptForEach, type Person, type World } from '../common/world.ts'

/** What people pay with. Stored value and commission count in cents, food stamps, pet grain and cans by the piece. */
type Holding = 'money' | 'commission' | 'stamps' | 'grain' | 'cans'
export type Amounts = Partial<Record<Holding, number>>

/** Why a balance changed, where its history tells more than that something came or went. */
export type MovementKind = 'service' | 'refund' | 'exchange'

/** One line of a balance's history. */
export interface Movement {
  holding: Holding
  /** Negative where it was spent. */
  amount: number
  name: string
  time: number
  kind?: MovementKind
}

export interface Coupon {
  id: number
  /** Sends goods free of postage, or lowers the price of a service at home. */
  kind: 'postage' | 'service'
  name: string
  /** Below 1 a factor on the price, else the cents that are taken off. */
  worth: number
  ends: number
  used: boolean
}

export const newCoupon = (
  world: World,
  { kind, name, worth }: Pick<Coupon, 'kind' | 'name' | 'worth'>,
  lastDay: number,
): Coupon => ({ id: ++world.lastId, kind, name, worth, ends: dayEnd(lastDay), used: false })

/** A card with a number of uses of one service. */
export interface OnceCard {
  id: number
  goodsId: number
  /** Which size or length of it the card pays for, as "30分钟". */
  spec: string
  name: string
  description: string
  picture: string
  uses: number
  ends: number
  /** The latest first. */
  log: CardChange[]
}

export interface CardChange {
  change: number
  name: string
  time: number
  /** The visit was called off, and its use given back. */
  isVoid?: boolean
}

/** What a person owns, but for the cans, which stand on the person. */
export const purseOf = keptForEach((person, world) => ({
  money: 0,
  commission: 0,
  stamps: 0,
  grain: 0,
  coupons: demoCoupons(person, world),
  onceCards: [] as OnceCard[],
  /** Every change of a balance, the latest first. */
  movements: [] as Movement[],
}))

/** Ids of those who came by a promotion. What they store brings them twice the food stamps. */
export const promoted = kept(() => new Set<number>())

export const usableCoupons = (world: World, person: Person, kind?: Coupon['kind']) =>
  purseOf(world, person).coupons.filter(
    (coupon) => !coupon.used && coupon.ends > clock() && (!kind || coupon.kind === kind),
  )

const names: Record<Holding, string> = {
  money: '余额',
  commission: '佣金',
  stamps: '粮票',
  grain: '宠粮',
  cans: '罐头',
}

/** The record that holds the balance under its name. */
const holderOf = (world: World, person: Person, holding: Holding): Partial<Record<Holding, number>> =>
  holding === 'cans' ? person : purseOf(world, person)

export const balanceOf = (world: World, person: Person, holding: Holding) =>
  holderOf(world, person, holding)[holding] ?? 0

const entriesOf = (amounts: Amounts) => (Object.entries(amounts) as [Holding, number][]).filter(([, amount]) => amount)

/** Gives a person money or goods' worth; `name` stands in the history. */
export function give(world: World, person: Person, amounts: Amounts, name: string, kind?: MovementKind) {
  const { movements } = purseOf(world, person)
  for (const [holding, amount] of entriesOf(amounts)) {
    holderOf(world, person, holding)[holding] = balanceOf(world, person, holding) + amount
    movements.unshift({ holding, amount, name, time: clock(), kind })
  }
}

/** Refuses where a person can't pay this. */
export function mustHave(world: World, person: Person, costs: Amounts) {
  for (const [holding, cost] of entriesOf(costs)) {
    // What is no number must not pass for a price.
    if (!(cost > 0)) refuse('金额有误')
    if (balanceOf(world, person, holding) < cost) refuse(`${names[holding]}不足`)
  }
}

/** Takes all of it, or refuses and takes nothing. */
export function spend(world: World, person: Person, costs: Amounts, name: string, kind?: MovementKind) {
  mustHave(world, person, costs)
  const taken = entriesOf(costs).map(([holding, cost]) => [holding, -cost])
  give(world, person, Object.fromEntries(taken), name, kind)
}

/** Takes back what was given as a present, as far as it is still there. */
export function takeBack(world: World, person: Person, amounts: Amounts, name: string) {
  const left = entriesOf(amounts).map(([holding, amount]) => [
    holding,
    -Math.min(amount, balanceOf(world, person, holding)),
  ])
  give(world, person, Object.fromEntries(left), name)
}
