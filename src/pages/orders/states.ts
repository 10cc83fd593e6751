/** What a state is called, and the colours of its mark. */
export interface OrderStateMark {
  name: string
  tone: 'tone-due' | 'tone-active' | 'tone-review' | 'tone-done' | 'tone-ended'
}

const toPay: OrderStateMark = { name: '待付款', tone: 'tone-due' }
const active = (name: string): OrderStateMark => ({ name, tone: 'tone-active' })
const endings: OrderStateMark[] = [
  { name: '待评价', tone: 'tone-review' },
  { name: '已完成', tone: 'tone-done' },
  { name: '已取消', tone: 'tone-ended' },
  { name: '退款中', tone: 'tone-due' },
  { name: '已退款', tone: 'tone-ended' },
]

/** States are numbered from 1, those of goods and of services apart. */
const marks = {
  goods: [toPay, active('待发货'), active('待收货'), ...endings],
  service: [toPay, active('等待服务'), active('待服务'), active('服务中'), ...endings],
}

export const markOf = (kind: keyof typeof marks, state: number): OrderStateMark | undefined => marks[kind][state - 1]

const amounts = { goods: ['待付款 :', '实付 :'], service: ['待付款:', '实付款:'] }

/** What stands before the amount of an order. */
export const amountLabel = (kind: keyof typeof amounts, state: number) => amounts[kind][state === 1 ? 0 : 1]
