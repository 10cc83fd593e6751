/** The states of service orders that the order pages tell apart. */
export const state = { toPay: 1, done: 6, cancelled: 7, refunding: 8, refunded: 9 } as const

type Words = [title: string, text: string]

const thanks = '感谢您对Lunoria的信任，期待您再次选择'
const ended: Record<number, Words> = {
  [state.done]: ['交易成功', thanks],
  [state.refunded]: ['退款完成', thanks],
}

export const homeEndings: Record<number, Words | undefined> = {
  ...ended,
  [state.cancelled]: ['交易已关闭', '不合适？再逛逛，我们期待您的下一次选择。'],
}

export const bookingEndings: Record<number, Words | undefined> = {
  ...ended,
  [state.cancelled]: ['您的订单已被商家取消', '退款将在1-3个工作日内退回，请耐心等候'],
  [state.refunding]: ['正在处理退款', '您的退款申请经平台核实后将于3个工作日内原路返回'],
}
