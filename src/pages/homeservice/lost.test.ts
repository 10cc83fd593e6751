/*
 * Hands outliveLosses one action whose answer may get lost: deleting a home order that is done.
 * The case tells how to get to the question, which button sends the request, how to count its
 * effect on the service and where the app ends up.
 */
import { pages } from '@/components/pages'
import { linkTo } from '@/platform/navigation/route'
import { found } from '@service/common/endpoint'
import { ordersOf, stateOnWire } from '@service/subjects/orders'
import { outliveLosses } from '@tests/lost'

outliveLosses([
  {
    name: 'a deleted order',
    async open(app) {
      const { world } = app.service
      const order = found(
        ordersOf(world, world.people[0]).find(({ kind, state }) => kind === 'home' && state === 'done'),
      )
      const [{ goodsId, num }] = order.lines
      const line = { goodsId, num, isServicesGoods: 1, orderId: order.id, orderStatus: stateOnWire(order) } as const
      app.open(pages.homeOrder([line]))
      await app.tap('删除订单')
    },
    send: /^删除$/,
    path: '/order/cancelOrder',
    count: async (ask) => {
      const { data } = await ask('/user/getMyOrder', { state: 1, type: 3, pageNo: 1, pageSize: 100 })
      // Deleting shortens the list, so the negated length rises by one with each order that is
      // gone.
      return -data.serviceOrder.length
    },
    done: ({ route }) => route === linkTo(pages.orderCentre('services', 'toPay')),
    once: true,
  },
])
