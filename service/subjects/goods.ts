import type { WireOrderLine } from '@/api/orderLines'
import type { Id } from '@/common/id'
import type { Cents } from '@/rules/money'
import { type Offer, shownPrice } from '@/rules/prices'
import { createGoods } from '../demo/goods.ts'
import type { Opinion } from '../demo/opinions.ts'
import { demoPackages } from '../demo/packages.ts'
import { refuse } from '../common/endpoint.ts'
import { carnivalPrice, isCarnival } from './memberDay.ts'
import { kept, type World } from '../common/world.ts'

/** What can be bought: one size of one flavour. */
export interface Unit {
  id: number
  spec: string
  picture: string
  /** Of a can for goods of the store and pet food, of a yuan for all others. */
  price: Cents
  /** Food stamps on top. */
  stamps: number
  /** 0 where it never cost more. */
  oldPrice: Cents
  stock: number
}

/** A flavour or a colour. */
export interface Variant {
  id: number
  name: string
  pictures: string[]
  facts: Record<string, string>
  units: Unit[]
}

export interface Goods {
  id: number
  shelf: 'online' | 'petFood' | 'service' | 'package'
  name: string
  text: string
  /** Its place among the kinds, from 1; 0 for what the mall doesn't list. */
  kind: number
  brand: string
  /** 1 for dogs, 2 for cats, 3 for both. */
  animals: number
  sold: number
  isNew: boolean
  /** One below the other. */
  pictures: string[]
  variants: Variant[]
  /** The goods of the store behind pet food. */
  behind?: number
  offer: Offer
  /** The store that sells a package. */
  store?: number
  /** What a package costs, and what its parts would cost by themselves. */
  whole?: { price: Cents; worth: Cents }
  /** What people beyond this small world's orders write about it. */
  opinions?: Opinion[]
  /** Counts toward a coupon that takes something off from a sum on. */
  coupon?: { id: number; from: Cents; off: Cents }
}

const known = kept(() => new Map([...createGoods(), ...demoPackages()].map((goods) => [goods.id, goods])))

export const goodsOf = (world: World) => [...known(world).values()]

/** Goods of another area. Their ids, and those of their units, are theirs alone. */
export function addGoods(world: World, ...goods: Goods[]) {
  for (const each of goods) known(world).set(each.id, each)
}

/** What somebody has bought of it stays in his orders. */
export const removeGoods = (world: World, id: number) => void known(world).delete(id)

export const findGoods = (world: World, id: Id) => known(world).get(Number(id)) ?? refuse('商品已下架')

/** A unit with what it belongs to. */
export interface Place {
  goods: Goods
  variant: Variant
  unit: Unit
}

/** The unit that a line names; the first one where it names none. */
export const findUnit = (world: World, { goodsId, sukuId }: Pick<WireOrderLine, 'goodsId' | 'sukuId'>) =>
  unitIn(findGoods(world, goodsId), sukuId)

/** The first unit stands for its goods in lists. */
export function unitIn(goods: Goods, sukuId?: number): Place {
  for (const variant of goods.variants) {
    const unit = variant.units.find(({ id }) => !sukuId || id === Number(sukuId))
    if (unit) return { goods, variant, unit }
  }
  return refuse('商品规格已下架')
}

/** The picture of a flavour or colour. Only the first group of a package has any. */
export const pictureOf = ({ pictures: [picture = ''] }: Variant) => picture

/** What a piece costs before its offers. On member day, some pet food costs less. */
export const basePrice = ({ goods, unit }: Pick<Place, 'goods' | 'unit'>): Cents =>
  isCarnival(goods) ? carnivalPrice(unit.price) : unit.price

/** Nobody pays a part of a can. */
export const wholeCans = (price: Cents): Cents => Math.floor(price / 100) * 100

/** What a piece costs by itself. */
export function priceOf(place: Pick<Place, 'goods' | 'unit'>): Cents {
  const { goods } = place
  const price = shownPrice(goods.whole?.price ?? basePrice(place), goods.offer)
  return goods.shelf === 'online' ? wholeCans(price) : price
}

export function findByName(world: World, name: string, shelf: Goods['shelf'] = 'online'): Place {
  const goods = goodsOf(world).find((each) => each.name === name && each.shelf === shelf)
  return findUnit(world, { goodsId: goods?.id ?? 0 })
}
