import type { OrderState } from '@/rules/orderStates'

/** What a state is called, and the colours of its mark. */
interface StateMark {
  name: string
  tone: 'tone-due' | 'tone-active' | 'tone-review' | 'tone-done' | 'tone-ended'
}

export const stateMarks: Record<OrderState, StateMark> = {
  toPay: { name: '待付款', tone: 'tone-due' },
  toSend: { name: '待发货', tone: 'tone-active' },
  toReceive: { name: '待收货', tone: 'tone-active' },
  waiting: { name: '等待服务', tone: 'tone-active' },
  accepted: { name: '待服务', tone: 'tone-active' },
  serving: { name: '服务中', tone: 'tone-active' },
  toReview: { name: '待评价', tone: 'tone-review' },
  done: { name: '已完成', tone: 'tone-done' },
  cancelled: { name: '已取消', tone: 'tone-ended' },
  refunding: { name: '退款中', tone: 'tone-due' },
  refunded: { name: '已退款', tone: 'tone-ended' },
}

/** Nobody has paid for what was cancelled. */
const amountLabels = {
  goods: { toPay: '待付款 :', cancelled: '合计 :', paid: '实付 :' },
  service: { toPay: '待付款:', cancelled: '合计:', paid: '实付款:' },
  /** On the page of a service. */
  opened: { toPay: '待付：', cancelled: '合计：', paid: '实付：' },
}

/** What stands before the amount of an order. */
export const amountLabel = (kind: keyof typeof amountLabels, state?: OrderState) =>
  state ? amountLabels[kind][state === 'toPay' || state === 'cancelled' ? state : 'paid'] : ''
