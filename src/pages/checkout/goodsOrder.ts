import { type GoodsState, isIn, type OrderState } from '@/rules/orderStates'

/** What the head of an order's page says once it has ended. */
export const endings: Partial<Record<OrderState, [title: string, text: string]>> = {
  done: ['交易成功', '感谢您对Lunoria的信任，期待您再次选择'],
  cancelled: ['交易已关闭', '再逛逛，下一件一定是有缘分的宝贝~'],
  refunding: ['您的退货申请正在处理中', '请等待平台处理'],
  refunded: ['您的退款申请已完成', '退回的罐头请到钱包内查看'],
}

/** What can be done with an order, by the state of its first line. */
export const allows = (state?: GoodsState) => ({
  delete: isIn(state, 'toPay', 'done', 'cancelled', 'refunded'),
  revoke: state === 'refunding',
  afterSale: !isIn(state, 'cancelled', 'refunding', 'refunded'),
  parcels: state !== 'cancelled',
})
