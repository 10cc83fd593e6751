import { notify } from './notices.ts'
import { shortServiceTime } from './orderAccounts.ts'
import type { Order, OrderKind, OrderLine } from './orders.ts'
import type { World } from '../common/world.ts'

const paid: Record<OrderKind, string> = {
  goods: '付款成功',
  home: '预约成功',
  booking: '预约成功',
  package: '可到店使用',
}

const titles = {
  paid: ({ kind }: Order) => paid[kind],
  sent: () => '包裹已发出',
  groupFailed: () => '拼单没有成功，正在退款',
  awaitsReturn: () => '请寄回退货',
  refunded: () => '退款已完成',
}

/**
 * The list of notices shows their titles alone: what has happened, when to come, and what it is about.
 * `isToDo`: whether the buyer still has to do something.
 */
export function tellOf(
  world: World,
  order: Order,
  event: keyof typeof titles,
  line: OrderLine = order.lines[0],
  isToDo?: () => boolean,
) {
  const time = event === 'paid' ? shortServiceTime(order) : ''
  const title = `${titles[event](order)} ${time}`.trim()
  const content = `${line.name} ${line.spec}`
  notify(world, { to: order.buyer, kind: 'service', title: `${title}：${line.name}`, content, isToDo })
}
