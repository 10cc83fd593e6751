/*
 * Words the steps of an order as notices for its buyer and hands them to `notify`, which drops
 * them when he has switched off kind 3.
 */
import { notify } from './notices.ts'
import { serviceTime } from './orderAccounts.ts'
import type { Order, OrderKind, OrderLine } from './orders.ts'
import type { World } from './world.ts'

const paid: Record<OrderKind, string> = {
  goods: '付款成功，宝贝马上出发',
  home: '预约成功',
  booking: '预约成功',
  package: '付款成功，到店出示核销码即可使用',
}

const titles = {
  paid: ({ kind }: Order) => paid[kind],
  sent: () => '包裹已发出',
  awaitsReturn: () => '商店已同意退货，请寄回商品',
  refunded: () => '退款已完成',
}

/** The list of notices shows their titles alone: each says what it is about. */
export function tellOf(world: World, order: Order, event: keyof typeof titles, line: OrderLine = order.lines[0]) {
  // Only the paid notice names the hour; for the others the trim below removes the space left
  // over.
  const time = event === 'paid' ? serviceTime(order) : ''
  const title = `${titles[event](order)}：${line.name} ${time}`.trim()
  notify(world, { to: order.buyer, kind: 3, title, content: `${line.name} ${line.spec}` })
}
