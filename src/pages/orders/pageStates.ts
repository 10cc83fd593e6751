import type { GoodsOrderDetail } from '@/api/goodsOrders'
import type { OrderLine } from '@/api/orderLines'
import type { Return } from '@/api/refunds'
import { isSameId } from '@/common/id'
import { isCalledOff, isIn, type OrderState } from '@/rules/orderStates'

/** What the head of an order's page says. */
export interface News {
  title: string
  text: string
}
type Endings = Partial<Record<OrderState, News>>

const thanks = '感谢您对Lunoria的信任，期待您再次选择'
const done: News = { title: '交易成功', text: thanks }

export const goodsEndings: Endings = {
  done,
  cancelled: { title: '交易已关闭', text: '再逛逛，下一件一定是有缘分的宝贝~' },
  refunding: { title: '您的退货申请正在处理中', text: '请等待平台处理' },
  refunded: { title: '您的退款申请已完成', text: '退回的罐头请到钱包内查看' },
}

/**
 * What of an order can still be given back. How far each line was, those that the page was opened with tell; a refund that
 * was asked for since, the refund itself.
 */
export const returnable = ({ lines }: GoodsOrderDetail, handed: OrderLine[], returns: Return[]) =>
  lines.filter(
    ({ unitId }) =>
      returns.every((each) => each.unitId !== unitId) &&
      handed.every(
        (line) => line.orderState !== 'cancelled' && !(isSameId(line.unitId, unitId) && isCalledOff(line.state)),
      ),
  )

/** What can be done with an order, by its own state and that of the line that was opened. */
export const allows = ({ state, orderState }: OrderLine) => ({
  delete: isIn(orderState ?? state, 'toPay', 'done', 'cancelled', 'refunded'),
  revoke: state === 'refunding',
  parcels: state !== 'cancelled',
})

const refunded: News = { title: '退款完成', text: thanks }

export const homeEndings: Endings = {
  done,
  refunded,
  cancelled: { title: '交易已关闭', text: '不合适？再逛逛，我们期待您的下一次选择。' },
}

export const bookingEndings: Endings = {
  done,
  refunded,
  cancelled: { title: '您的订单已被商家取消', text: '如已付款，退款将在1-3个工作日内退回，请耐心等候' },
  refunding: { title: '正在处理退款', text: '您的退款申请经平台核实后将于3个工作日内原路返回' },
}
