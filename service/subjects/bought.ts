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
