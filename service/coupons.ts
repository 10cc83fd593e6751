import type { Coupon } from './purse.ts'

const uses = { postage: '线上商店兑换商品时可用', service: '仅限上门服务' }

function tellWorth({ kind, worth }: Coupon) {
  if (kind === 'postage') return '包邮'
  return worth < 1 ? `${Math.round(worth * 100) / 10}折` : `￥${worth}`
}

/** The picture of a coupon says what it is worth, and for what. */
export const couponPicture = (coupon: Coupon) =>
  `/content/coupons/${tellWorth(coupon)}_${coupon.name}_${uses[coupon.kind]}.png`
