import type { OrderLine } from '@/common/shopArray'
import type { CheckoutGoods, OrderPreview } from '@/api/checkout'

/** The three ways in which the goods checkout sells. */
export type OrderKind = 'cans' | 'group' | 'package'

/** Where a kind differs from the others. */
export const kinds: Record<OrderKind, { badge: string; label: string; inCans: boolean; confirm: string }> = {
  cans: { badge: '线上商店', label: '线上商店商品', inCans: true, confirm: '确认兑换' },
  group: { badge: '大厂拼单', label: '大厂拼单商品', inCans: false, confirm: '确认支付' },
  package: { badge: '店铺套餐', label: '店铺套餐', inCans: false, confirm: '立即支付' },
}

export function kindOf([first]: (OrderLine | undefined)[], preview?: Pick<OrderPreview, 'data'>): OrderKind {
  if (Number(first?.goodsType) === 4) return 'package'
  return Number(preview?.data[0]?.orderType) === 3 || first?.spellId ? 'group' : 'cans'
}

/** Numbers may come as text, and the postage may be missing. */
export const numberOf = (value?: number | string | null) => Number(value) || 0

export const piecesOf = (lines: CheckoutGoods[]) => lines.reduce((sum, { num }) => sum + numberOf(num), 0)

const animals: Record<number, string> = { 1: '汪星人专用', 2: '喵星人专用' }
export const madeFor = (pets?: number) => animals[pets ?? 0] ?? '猫犬通用'

/** Pet food stands behind everything else. */
export const inShownOrder = (lines: CheckoutGoods[]) => [
  ...lines.filter(({ orderType }) => orderType === 1 || orderType === 3),
  ...lines.filter(({ orderType }) => orderType === 2),
]
