import type { CheckoutGoods, GoodsPreview } from '@/api/checkout'
import type { Animal } from '@/api/goods'
import { accountOf, type OrderAccount, sumOf } from '@/api/orderAccount'
import type { OrderLine } from '@/api/orderLines'
import type { Cents, Currency } from '@/rules/money'

/** The three ways in which the goods checkout sells. */
type CheckoutKind = 'cans' | 'group' | 'package'

/** Where a kind differs from the others. */
export const kinds: Record<CheckoutKind, { badge: string; label: string; currency: Currency; confirm: string }> = {
  cans: { badge: '线上商店', label: '线上商店商品', currency: 'cans', confirm: '确认兑换' },
  group: { badge: '大厂拼单', label: '大厂拼单商品', currency: 'yuan', confirm: '确认支付' },
  package: { badge: '店铺套餐', label: '店铺套餐', currency: 'yuan', confirm: '立即支付' },
}

export function kindOf(line?: OrderLine, preview?: GoodsPreview): CheckoutKind {
  if (line?.isPackage) return 'package'
  return preview?.isGroupBuy || line?.isGroupBuy ? 'group' : 'cans'
}

/** For whom a doctor's package is. */
export function madeFor([animal, other]: Animal[]) {
  if (!animal || other) return '猫犬通用'
  return { dog: '汪星人专用', cat: '喵星人专用' }[animal]
}

/** Pet food stands behind everything else. */
export const inShownOrder = (goods: CheckoutGoods[]) => [
  ...goods.filter(({ isPetFood }) => !isPetFood),
  ...goods.filter(({ isPetFood }) => isPetFood),
]

/**
 * What an order comes to. The service says the sum: more may come off than the rows tell. The way of a package costs
 * nothing, as nobody brings it.
 */
export function checkoutAccount(preview: GoodsPreview, kind: CheckoutKind, postage: Cents): OrderAccount {
  const { count, original, petFood, memberDiscount, total } = preview
  const { label, currency } = kinds[kind]
  const { rows } = accountOf(
    count > petFood.count && { name: `${label} x${count - petFood.count}`, amounts: { [currency]: original } },
    petFood.count > 0 && {
      name: `粮票换购商品 x${petFood.count}`,
      amounts: { cans: petFood.price, stamps: petFood.stamps },
    },
    { name: '会员折扣', amounts: { [currency]: -memberDiscount }, decimals: 2 },
    kind !== 'package' && { name: '运费', amounts: { yuan: postage }, decimals: postage ? 2 : 1 },
  )
  return { rows, sum: sumOf([{ [currency]: total, stamps: petFood.stamps || undefined }, { yuan: postage }]) }
}
