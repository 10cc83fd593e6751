import type { OrderState } from '@/rules/orderStates'

type Endings = Partial<Record<OrderState, [title: string, text: string]>>

const thanks = '感谢您对Lunoria的信任，期待您再次选择'
const ended: Endings = {
  done: ['交易成功', thanks],
  refunded: ['退款完成', thanks],
}

/** Nobody has paid for what was cancelled. */
const amountLabels: Partial<Record<OrderState, string>> = { toPay: '待付：', cancelled: '合计：' }

/** What stands before the amount of an order. */
export const amountLabel = (state: OrderState = 'toPay') => amountLabels[state] ?? '实付：'

export const homeEndings: Endings = {
  ...ended,
  cancelled: ['交易已关闭', '不合适？再逛逛，我们期待您的下一次选择。'],
}

export const bookingEndings: Endings = {
  ...ended,
  cancelled: ['您的订单已被商家取消', '退款将在1-3个工作日内退回，请耐心等候'],
  refunding: ['正在处理退款', '您的退款申请经平台核实后将于3个工作日内原路返回'],
}
