import { expect, test } from 'vitest'
import type { Extra } from './actions'
import type { BookingOrder, GoodsOrder, HomeOrder, PackageOrder, ServiceOrder } from '@/api/orders'
import { goodsActions, linesToPay, linesToShow } from './goodsOrders'
import { menus } from './menus'
import { kindOfService } from './serviceOrders'

const goods = { orderType: 1, tickets: [], appraiseCount: 0 } as unknown as GoodsOrder
const invoiced = { tickets: [{ id: 1 }] }

test.each<[title: string, order: Partial<GoodsOrder>, extras: Extra[], offered: string]>([
  ['unpaid', { orderState: 1 }, [], '取消订单 修改地址 付款'],
  ['unpaid group buy', { orderState: 1, orderType: 3 }, [], '修改地址 付款'],
  ['paid, with an invoice', { orderState: 2, ...invoiced }, [], '查看发票'],
  ['sent', { orderState: 3 }, [], '确认收货'],
  ['to review', { orderState: 4 }, [], ''],
  ['to review, on a list for it', { orderState: 4 }, ['review'], '评价'],
  ['reviewed', { orderState: 5, appraiseCount: 2 }, [], '查看评价'],
  ['finished without a review', { orderState: 5 }, [], '删除订单'],
  ['refunded', { orderState: 8 }, [], ''],
  ['paid, on the list of unpaid ones', { orderState: 2 }, menus[0].tabs[1].goods, '取消订单 修改地址 付款'],
])('a goods order that is %s offers its buttons', (_, order, extras, offered) => {
  const names = goodsActions
    .filter(({ isOffered }) => isOffered({ ...goods, ...order }, extras))
    .map(({ name }) => name)
  expect(names.join(' ')).toBe(offered)
})

const home = { serviceOrderType: 1, tickets: [] as { id: number }[] } as HomeOrder
const booking = { serviceOrderType: 2 } as BookingOrder
const doctor = { serviceOrderType: 3 } as PackageOrder
const everything = menus[1].tabs[0].service
const toServe = menus[1].tabs[2].service

test.each<[order: ServiceOrder, states: Record<number, string>, extras: Extra[]]>([
  [
    home,
    {
      1: '取消订单 付款',
      3: '开具发票',
      4: '开具发票 补差 服务完成',
      5: '开具发票 补差 评价',
      6: '开具发票 查看评价 补差',
      7: '',
      8: '',
    },
    everything,
  ],
  [home, { 3: '确认上门', 4: '补差 服务完成' }, toServe],
  [{ ...home, ...invoiced }, { 2: '查看发票', 9: '' }, everything],
  [booking, { 1: '付款', 2: '退款 服务完成', 5: '退款 评价', 6: '', 7: '', 8: '', 9: '' }, everything],
  [doctor, { 1: '付款', 2: '退款 查看核销码', 5: '查看核销码 评价', 6: '', 7: '退款 查看核销码', 9: '查看核销码' }, []],
])('a service order offers what its state allows', (order, states, extras) => {
  for (const [state, offered] of Object.entries(states)) {
    const now = { ...order, state: Number(state) }
    const names = kindOfService(now)!.actions.filter(({ isOffered }) => isOffered(now, extras))
    expect([state, names.map(({ name }) => name).join(' ')]).toEqual([state, offered])
  }
})

test('the lines of an order say what its next page needs', () => {
  const line = { id: 5, sukuId: 51, state: 3, foodStamps: 0 }
  const order = { ...goods, orderId: 7, orderState: 1, good: [line, { ...line, foodStamps: 2 }] } as GoodsOrder
  expect(linesToShow(order).map(({ orderType, state, orderId }) => [orderType, state, orderId])).toEqual([
    [1, 3, 7],
    [2, 3, 7],
  ])
  const group = { ...order, orderType: 3, totalPrice: 29.9, spellMessage: { id: 4001 } }
  expect(linesToPay(group)[0]).toMatchObject({ orderType: 3, spellId: 4001, goodsType: 1, spellPrice: 29.9 })
  expect(linesToPay(order)[0]).not.toHaveProperty('spellId')
})
