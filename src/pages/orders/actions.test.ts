/*
 * Checks without a screen which buttons an order card offers. Each row gives an order as the
 * service sends it; it is read by the app's own reader, the actions are filtered with `isOffered`,
 * and their names are joined into one text. That text also fixes the order of the buttons, and an
 * empty one means that none is offered.
 */
import { expect, test } from 'vitest'
import { readGoodsOrder, type WireGoodsOrder } from '@/api/goodsOrders'
import { readServiceOrder, type WireServiceOrder } from '@/api/orders'
import type { OrderTab } from '@/rules/orderStates'
import { goodsActions } from './goodsOrders'
import { kindOfService } from './serviceOrders'
import { orderTabLooks } from './tabs'

const goods = { orderType: 1, tickets: [], appraiseCount: 0, good: [{ id: 1 }] } as unknown as WireGoodsOrder
const invoiced = { tickets: [{ id: 1 }] }

// `tab` brings in the extras of a list. The same order in state 4 offers nothing on 待发货, the
// default, but 评价 on the list of those to review.
test.each<[title: string, order: Partial<WireGoodsOrder>, offered: string, tab?: OrderTab]>([
  ['unpaid', { orderState: 1 }, '取消订单 修改地址 付款'],
  ['unpaid group buy', { orderState: 1, orderType: 3 }, '修改地址 付款'],
  ['paid, with an invoice', { orderState: 2, ...invoiced }, '查看发票'],
  ['sent', { orderState: 3 }, '确认收货'],
  ['to review', { orderState: 4 }, ''],
  ['to review, on a list for it', { orderState: 4 }, '评价', 'toReview'],
  ['reviewed', { orderState: 5, appraiseCount: 2 }, '查看评价'],
  ['finished without a review', { orderState: 5 }, '删除订单'],
  ['finished, with a refund under way', { orderState: 5, good: [{ ...goods.good[0]!, state: 7 }] }, ''],
  ['refunded', { orderState: 8 }, ''],
  ['paid, on the list of unpaid ones', { orderState: 2 }, '取消订单 修改地址 付款', 'toPay'],
])('a goods order that is %s offers its buttons', (_, wire, offered, tab = 'toSend') => {
  // The row is spread last, so it replaces the fields of the ordinary order above.
  const order = readGoodsOrder({ ...goods, orderId: 1, ...wire })
  const names = goodsActions
    .filter(({ isOffered }) => isOffered(order, orderTabLooks[tab].goods))
    .map(({ name }) => name)
  expect(names.join(' ')).toBe(offered)
})

const wires = {
  home: { serviceOrderType: 1, totalPrice: 68, good: {} },
  booking: { serviceOrderType: 2 },
  package: { serviceOrderType: 3, orderId: 1, good: [{}] },
}

// One row checks several states of one kind. State 3 at home offers 开具发票 on `all` but 确认上门 on
// `toServe`, and no invoice at a price of 0.
test.each<[kind: keyof typeof wires, states: Record<number, string>, tab: OrderTab, more?: object]>([
  [
    'home',
    {
      1: '取消订单 付款',
      3: '开具发票',
      4: '开具发票 服务完成 补差',
      5: '开具发票 补差 评价',
      6: '开具发票 查看评价 补差',
      7: '',
      8: '',
    },
    'all',
  ],
  ['home', { 3: '确认上门', 4: '服务完成 补差' }, 'toServe'],
  ['home', { 2: '查看发票', 9: '' }, 'all', invoiced],
  ['home', { 3: '' }, 'all', { totalPrice: 0 }],
  ['booking', { 1: '付款', 2: '退款 服务完成', 5: '退款 评价', 6: '', 7: '', 8: '', 9: '' }, 'all'],
  [
    'package',
    { 1: '付款', 2: '查看核销码 退款', 5: '查看核销码 评价', 6: '', 7: '查看核销码 退款', 9: '查看核销码' },
    'all',
  ],
])('a service order (%s) offers what its state allows', (kind, states, tab, more) => {
  for (const [state, offered] of Object.entries(states)) {
    // `Object.entries` gives the keys as texts, so the state is turned back into a number.
    const order = readServiceOrder({ id: 1, state: Number(state), ...wires[kind], ...more } as WireServiceOrder)
    const names = kindOfService(order).actions.filter(({ isOffered }) => isOffered(order, orderTabLooks[tab].service))
    // The state stands on both sides so that a failure tells which one it was.
    expect([state, names.map(({ name }) => name).join(' ')]).toEqual([state, offered])
  }
})
