/*
 * Gives `outliveLosses` two actions to try: applying for an invoice and cancelling an unpaid goods
 * order. Each case brings the app to its last tap, then names the button that sends, the path it
 * calls and what shows that it is done. `count` asks the service's own list of orders, so the
 * result is judged by what was stored and not by the page.
 */
import { pages } from '@/components/pages'
import { linkTo } from '@/platform/navigation/route'
import { found } from '@service/common/endpoint'
import { type Order, ordersOf } from '@service/subjects/orders'
import type { TestApp } from '@tests/kit'
import { outliveLosses } from '@tests/lost'

type Listed = { orderState: number; tickets: [] }
type Ask = (path: string, body: object) => Promise<{ data: Record<'goodOrder' | 'serviceOrder', Listed[]> }>

const findOrder = ({ service: { world } }: TestApp, fits: (order: Order) => unknown) =>
  found(ordersOf(world, world.people[0]).find(fits))

/** Of how many orders this is true. */
const countOrders = (list: 'goodOrder' | 'serviceOrder', fits: (order: Listed) => unknown) => async (ask: Ask) => {
  // The list takes 2 for goods and 3 for services, while a ticket request's `orderType` has 1 and
  // 2 for them.
  const type = list === 'goodOrder' ? 2 : 3
  const { data } = await ask('/user/getMyOrder', { state: 1, type, pageNo: 1, pageSize: 100, condition: '' })
  return data[list].filter(fits).length
}

outliveLosses([
  {
    name: 'an application for an invoice',
    async open(app) {
      // The order must have no invoice yet, or the application wouldn't raise the count.
      const { id } = findOrder(app, ({ kind, paidAt, invoices }) => kind === 'home' && paidAt && !invoices.length)
      app.open(pages.invoice({ of: 'service', orderId: id }))
      await app.see('￥')
      await app.type('发票抬头', '苏禾')
      await app.tap('提交申请')
    },
    send: '确认提交',
    path: '/order/addTicket',
    count: countOrders('serviceOrder', ({ tickets }) => tickets.length),
    done: '申请中',
  },
  {
    name: 'a cancelled order',
    async open(app) {
      const { id, lines, address } = findOrder(app, ({ kind, state }) => kind === 'goods' && state === 'toPay')
      const { goodsId } = lines[0]
      const line = { goodsId, num: 1, orderId: id, addressId: address!.id, orderStatus: 1, state: 1 }
      app.open(pages.goodsOrder([line]))
      await app.tap('删除订单')
    },
    send: /^删除$/,
    path: '/order/cancelOrder',
    count: countOrders('goodOrder', ({ orderState }) => orderState === 6),
    done: ({ route }) => route === linkTo(pages.orderCentre('goods', 'toPay')),
    once: true,
  },
])
