/*
 * Names the two order lists and their tabs, and lists the extras a tab's cards offer for goods and
 * for services. An empty list, as for goods and services under `toSend`, leaves the cards with
 * what the order's own state allows.
 */
import type { OrderTab } from '@/rules/orderStates'
import type { Extra } from './actions'

interface Tab {
  name: string
  /** What the cards of this tab offer beyond what the order's own state allows. */
  goods: Extra[]
  service: Extra[]
}

export const lists = { goods: '线上商店', services: '服务订单' }

export const orderTabLooks: Record<OrderTab, Tab> = {
  all: { name: '全部', goods: ['review'], service: ['invoice', 'review', 'supplement', 'finish'] },
  toPay: { name: '待付款', goods: ['address', 'pay', 'cancel'], service: ['cancel', 'pay'] },
  toSend: { name: '待发货', goods: [], service: [] },
  toReceive: { name: '待收货', goods: ['receive'], service: [] },
  toServe: { name: '待服务', goods: [], service: ['visit', 'supplement', 'finish'] },
  toReview: { name: '待评价', goods: ['review'], service: ['review'] },
}
