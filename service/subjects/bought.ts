import type { Cents } from '@/rules/money'
import type { Goods, Place } from './goods.ts'
import type { OrderLine } from './orders.ts'

/** A package is bought with all that it holds. */
const contentsOf = ({ variants }: Goods) => variants.flatMap(({ units }) => units.map(({ spec }) => spec)).join('、')

/** What comes for nothing is named with what was bought, wherever somebody waits for it. */
export const withFree = (spec: string, { free }: Pick<OrderLine, 'free'>) => (free ? `${spec}，送${free}件` : spec)

/** A unit of goods as an order keeps it, whatever happens to the goods later. `price` is that of the whole line. */
export const boughtLine = (
  { goods, variant, unit }: Place,
  { num, price, stamps = 0, free = 0 }: { num: number; price: Cents; stamps?: number; free?: number },
): OrderLine => ({
  goodsId: goods.id,
  unitId: unit.id,
  variantId: variant.id,
  variantName: variant.name,
  name: goods.name,
  spec: goods.shelf === 'package' ? contentsOf(goods) : unit.spec,
  picture: unit.picture,
  num,
  free,
  price,
  foodStamps: stamps,
  pets: goods.animals,
})

/** Refunds and reviews name goods by their unit alone, so an order has one line of each. */
export function joinAlike(lines: OrderLine[]): OrderLine[] {
  const joined: OrderLine[] = []
  for (const line of lines) {
    const known = joined.find(({ unitId }) => unitId === line.unitId)
    if (!known) {
      joined.push({ ...line })
      continue
    }
    known.num += line.num
    known.price += line.price
    known.foodStamps += line.foodStamps
    known.free = (known.free ?? 0) + (line.free ?? 0)
    known.listed = (known.listed ?? 0) + (line.listed ?? 0)
  }
  return joined
}
