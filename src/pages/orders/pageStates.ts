import type { GoodsOrderDetail } from '@/api/goodsOrders'
import type { OrderLine } from '@/api/orderLines'
import { isIn, type OrderState } from '@/rules/orderStates'

/** What the head of an order's page says once it has ended. */
type Ending = [title: string, text: string]
type Endings = Partial<Record<OrderState, Ending>>

const done: Ending = ['交易成功', '感谢您对Lunoria的信任，期待您再次选择']

const goodsEndings: Endings = {
  done,
  cancelled: ['交易已关闭', '再逛逛，下一件一定是有缘分的宝贝~'],
  refunding: ['您的退货申请正在处理中', '请等待平台处理'],
  refunded: ['您的退款申请已完成', '退回的罐头请到钱包内查看'],
}

/** A line that is given back is further than its order. */
export function endingOf(
  { orderState, state, isSentBack }: OrderLine,
  { isGroupBuy }: GoodsOrderDetail,
): Ending | undefined {
  const reached = isIn(state, 'refunding', 'refunded') ? state : orderState
  const ending = reached && !isSentBack ? goodsEndings[reached] : undefined
  return ending && reached === 'refunded' && isGroupBuy ? [ending[0], '款项已原路退回'] : ending
}

const isKept = ({ state }: Pick<OrderLine, 'state'>) => !isIn(state, 'cancelled', 'refunding', 'refunded')

/**
 * What of an order can still be given back. How far each line was, those that the page was opened with tell; a refund that
 * was asked for since, the order itself.
 */
export const returnable = ({ lines }: GoodsOrderDetail, handed: OrderLine[]) =>
  lines.filter(({ unitId, refundId }) => !refundId && handed.every((line) => line.unitId !== unitId || isKept(line)))

/** What can be done with an order, by its own state and that of the line that was opened. */
export const allows = ({ state, orderState }: OrderLine) => ({
  giveBack: isKept({ state }),
  delete: isIn(orderState ?? state, 'toPay', 'done', 'cancelled', 'refunded'),
  revoke: state === 'refunding',
  parcels: state !== 'cancelled',
})

const refunded: Ending = ['退款完成', done[1]]

export const homeEndings: Endings = {
  done,
  refunded,
  cancelled: ['交易已关闭', '不合适？再逛逛，我们期待您的下一次选择。'],
}

export const bookingEndings: Endings = {
  done,
  refunded,
  cancelled: ['您的订单已被商家取消', '退款将在1-3个工作日内退回，请耐心等候'],
  refunding: ['正在处理退款', '您的退款申请经平台核实后将于3个工作日内原路返回'],
}
