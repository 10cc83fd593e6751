import BagIcon from '~icons/solar/bag-4-bold-duotone'
import GroupIcon from '~icons/solar/users-group-rounded-bold-duotone'
import StoreIcon from '~icons/solar/shop-2-bold-duotone'
import { events } from '@/common/events'
import { type OrderLine, writeShopArray } from '@/common/shopArray'
import { open } from '@/platform/navigation'
import type { OrderAction, OrderKind } from './actions'
import { cancelOrder, getGoodsOrder, type GoodsOrder, setOrderState, goodsState } from '@/api/orders'
import { getRefund } from '@/api/refunds'
import { openRefundDetails, placeOf, waitFor } from './refunds'

const groupBuy = 3
export const isGroupBuy = ({ orderType }: Pick<GoodsOrder, 'orderType'>) => orderType === groupBuy

const kinds: Record<number, OrderKind> = {
  [groupBuy]: { name: '拼团订单', icon: GroupIcon },
  6: { name: '店铺套餐', icon: StoreIcon },
}
export const goodsKind: OrderKind = { name: '商品订单', icon: BagIcon }
export const kindOfGoods = (orderType: number) => kinds[orderType] ?? goodsKind

/** The order's lines as other pages take them. */
const linesOf = (order: GoodsOrder): OrderLine[] =>
  order.good.map((line) => ({
    goodsId: line.id,
    sukuId: line.sukuId,
    num: line.num,
    isServicesGoods: 2,
    goodsUrl: line.picture,
    sukuName: line.sukuName,
    createBy: line.creteBy,
    name: line.name,
    des: line.des,
    tasteName: line.tasteName,
    tasteId: line.tasteId,
    orderId: order.orderId,
    addressId: order.addressId,
    AddressDetail: order.AddressDetail,
    mailPrice: order.MailMoney,
    orderStatus: order.orderState,
  }))

export function linesToPay(order: GoodsOrder): OrderLine[] {
  const group = isGroupBuy(order) && {
    spellId: order.spellMessage?.id,
    goodsType: 1,
    spellPrice: order.totalPrice,
  }
  return linesOf(order).map((line) => ({ ...line, orderType: order.orderType as OrderLine['orderType'], ...group }))
}

export const linesToShow = (order: GoodsOrder): OrderLine[] =>
  linesOf(order).map((line, index) => {
    const { state, foodStamps } = order.good[index]
    return { ...line, state, orderType: foodStamps === 0 ? 1 : 2 }
  })

const payOrder = (order: GoodsOrder) => open('/pages_shoppingCart/order/order', writeShopArray(linesToPay(order)))

/** While the request is being examined, the order itself knows best where it goes. */
async function linesInRefund(order: GoodsOrder, refundId: number): Promise<OrderLine[] | undefined> {
  const [first, ...others] = linesToShow(order)
  const { refundStatus } = await waitFor(getRefund(refundId))
  if (refundStatus === 1) return [{ ...first, ...placeOf(await waitFor(getGoodsOrder(order.orderId))) }, ...others]
  if (first.state !== goodsState.refunding) return undefined
  // Empty texts say that nothing is on its way back yet; missing ones would count as a return.
  const { logisticsCompany = '', logisticsNumber = '' } = order.refundMessage ?? {}
  return [first, ...others].map((line) => ({ ...line, logisticsCompany, logisticsNumber }))
}

/** Where a tap on the goods leads. */
export function openGoodsOrder(order: GoodsOrder) {
  if (order.orderState === goodsState.toPay) payOrder(order)
  else if (order.orderState === goodsState.refunding && order.refundId)
    openRefundDetails(order.refundId, linesInRefund(order, order.refundId))
  else open('/pages_shoppingCart/orderMessage/orderMessage', writeShopArray(linesToShow(order)))
}

const leaveList = ({ orderId }: GoodsOrder) => events.emit('gengxin', orderId)

export const goodsActions: OrderAction<GoodsOrder>[] = [
  {
    name: '查看发票',
    isOffered: ({ tickets }) => tickets.length > 0,
    open: ({ tickets, orderId }) =>
      open('/pages_shoppingCart/invoiceDel1/invoiceDel1', { ticketId: tickets[0].id, orderId, type: 1, isOrder: true }),
  },
  {
    name: '取消订单',
    isOffered: (order, extras) =>
      (extras.includes('cancel') || order.orderState === goodsState.toPay) && !isGroupBuy(order),
    change: {
      question: '确定要取消这个订单吗？',
      send: ({ orderId }) => cancelOrder(orderId, 1),
      done: leaveList,
    },
  },
  {
    name: '修改地址',
    isOffered: ({ orderState }, extras) => extras.includes('address') || orderState === goodsState.toPay,
    open: ({ addressId }) => open('/pages_mine/newAddress/newAddress', { type: 1, id: addressId }),
  },
  {
    name: '查看评价',
    isOffered: ({ orderState, appraiseCount }) => orderState === goodsState.done && appraiseCount !== 0,
    open: ({ orderId }) => open('/pages_order/commentDetails/commentDetails', { orderId, type: 1 }),
  },
  {
    name: '评价',
    isMain: true,
    reward: '得罐头',
    isOffered: ({ orderState }, extras) => extras.includes('review') && orderState === goodsState.toReview,
    open: (order) => open('/pages_order/comment/comment', { orderType: 1, shopMsg: JSON.stringify(order) }),
  },
  {
    name: '付款',
    isMain: true,
    isOffered: ({ orderState }, extras) => extras.includes('pay') || orderState === goodsState.toPay,
    open: payOrder,
  },
  {
    name: '确认收货',
    isMain: true,
    isOffered: ({ orderState }, extras) => extras.includes('receive') || orderState === goodsState.toReceive,
    change: {
      question: '确认已经收到货了吗？',
      send: ({ orderId }) => setOrderState(orderId, 2, goodsState.toReview),
      done: (_, host) => host.show(0, 4),
    },
  },
  {
    name: '删除订单',
    isOffered: ({ orderState, appraiseCount }) => orderState === goodsState.done && appraiseCount === 0,
    change: {
      question: '是否删除此订单？',
      send: ({ orderId }) => cancelOrder(orderId, 1),
      done: leaveList,
    },
  },
]
