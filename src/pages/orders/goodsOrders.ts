/*
 * Describes what a goods order offers and where a tap on it leads. Each action tests the order,
 * and often the extras its tab grants, and then either opens a page or makes a change: a question,
 * a request, and a look-up of the state that the request should have brought about.
 */
import BagIcon from '~icons/solar/bag-4-bold-duotone'
import StoreIcon from '~icons/solar/shop-2-bold-duotone'
import GroupIcon from '~icons/solar/users-group-rounded-bold-duotone'
import {
  findGoodsOrder,
  type GoodsOrder,
  linesToPay,
  linesToShow,
  moveGoodsOrder,
  type OrderedGoods,
} from '@/api/goodsOrders'
import { cancelOrder, findDeletedOrder } from '@/api/orders'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'
import type { OrderAction, OrderLook } from './actions'

export const goodsKinds: Record<GoodsOrder['sort'], OrderLook> = {
  goods: { name: '商品订单', icon: BagIcon },
  group: { name: '拼团订单', icon: GroupIcon },
  package: { name: '店铺套餐', icon: StoreIcon },
}

const payOrder = (order: GoodsOrder) => open(pages.checkout(linesToPay(order)))

/** The order's page is about one of its goods. */
export function openGoodsOrder(order: GoodsOrder, goods: OrderedGoods) {
  // An unpaid order goes to the checkout as a whole, so the goods that were tapped don't matter
  // here.
  if (order.state === 'toPay') payOrder(order)
  else open(pages.goodsOrder(linesToShow(order, goods)))
}

export const goodsActions: OrderAction<GoodsOrder>[] = [
  {
    name: '查看发票',
    isOffered: ({ invoiceId }) => invoiceId !== undefined,
    open: ({ id, invoiceId }) => open(pages.invoiceStatus(invoiceId, { of: 'goods', orderId: id }, true)),
  },
  {
    name: '取消订单',
    // The sort is tested outside the brackets, so a group order isn't offered this even where its
    // tab grants 'cancel'.
    isOffered: ({ state, sort }, extras) => (extras.includes('cancel') || state === 'toPay') && sort !== 'group',
    change: {
      question: '确定要取消这个订单吗？',
      send: ({ id }) => cancelOrder(id, 'goods'),
      isDone: ({ id }) => findGoodsOrder(id, 'cancelled'),
      isLast: true,
    },
  },
  {
    name: '修改地址',
    isOffered: ({ state }, extras) => extras.includes('address') || state === 'toPay',
    open: ({ addressId }) => open(pages.addressForm(addressId, { isOrders: true })),
  },
  {
    name: '查看评价',
    isOffered: ({ state, reviews }) => state === 'done' && reviews > 0,
    open: ({ id }) => open(pages.reviewDetails({ of: 'goods', orderId: id })),
  },
  {
    name: '评价',
    isMain: true,
    reward: '得罐头',
    // Needs both the extra and the state, unlike paying or receiving, where either is enough.
    isOffered: ({ state }, extras) => extras.includes('review') && state === 'toReview',
    // What was written waits on the page of this very order, however many of its reviews have arrived since.
    open: ({ wire }) => open(pages.review({ ...wire, appraiseCount: 0 }, 'goods')),
  },
  {
    name: '付款',
    isMain: true,
    isOffered: ({ state }, extras) => extras.includes('pay') || state === 'toPay',
    open: payOrder,
  },
  {
    name: '确认收货',
    isMain: true,
    isOffered: ({ state }, extras) => extras.includes('receive') || state === 'toReceive',
    change: {
      question: '确认已经收到货了吗？',
      send: ({ id }) => moveGoodsOrder(id, 'toReview'),
      // An order that has already gone on to 'done' counts as received too.
      isDone: ({ id }) => findGoodsOrder(id, 'toReview', 'done'),
      next: (host) => host.show('goods', 'toReview'),
    },
  },
  {
    name: '删除订单',
    // One review or one line under refund is enough to withhold this.
    isOffered: ({ state, reviews, goods }) =>
      state === 'done' && reviews === 0 && goods.every((each) => each.state !== 'refunding'),
    change: {
      question: '是否删除此订单？',
      // Deleting sends the same request as cancelling; only the look-up below differs.
      send: ({ id }) => cancelOrder(id, 'goods'),
      isDone: ({ id }) => findDeletedOrder(id, 'goods'),
      isLast: true,
    },
  },
]
