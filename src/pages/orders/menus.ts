import type { Extra } from './actions'

interface Tab {
  name: string
  /** What the cards of this tab offer beyond what the order's own state allows. */
  goods: Extra[]
  service: Extra[]
}

const all: Tab = { name: '全部', goods: ['review'], service: ['invoice', 'review', 'supplement', 'finish'] }
const toPay: Tab = { name: '待付款', goods: ['address', 'pay', 'cancel'], service: ['cancel', 'pay'] }

interface Menu {
  name: string
  /** What the order list is asked for. A tab is asked for by its place, counted from 1. */
  type: number
  tabs: Tab[]
}

export const menus: Menu[] = [
  {
    name: '线上商店',
    type: 2,
    tabs: [
      all,
      toPay,
      { name: '待发货', goods: [], service: [] },
      { name: '待收货', goods: ['receive'], service: [] },
      { name: '待评价', goods: ['review'], service: [] },
    ],
  },
  {
    name: '服务订单',
    type: 3,
    tabs: [
      all,
      toPay,
      { name: '待服务', goods: [], service: ['visit', 'supplement', 'finish'] },
      { name: '待评价', goods: [], service: ['review'] },
    ],
  },
]
