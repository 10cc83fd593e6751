import type { Cents } from '@/rules/money'
import type { Goods, Place } from './goods.ts'
import type { OrderLine } from './orders.ts'

/** A package is bought with all that it holds. */
const contentsOf = ({ variants }: Goods) => variants.flatMap(({ units }) => units.map(({ spec }) => spec)).join('、')

/** A unit of goods as an order keeps it, whatever happens to the goods later. `price` is that of the whole line. */
export const boughtLine = (
  { goods, variant, unit }: Place,
  { num, price, stamps = 0 }: { num: number; price: Cents; stamps?: number },
): OrderLine => ({
  goodsId: goods.id,
  unitId: unit.id,
  variantId: variant.id,
  variantName: variant.name,
  name: goods.name,
  spec: goods.shelf === 'package' ? contentsOf(goods) : unit.spec,
  picture: unit.picture,
  num,
  price,
  foodStamps: stamps,
  pets: goods.animals,
})
