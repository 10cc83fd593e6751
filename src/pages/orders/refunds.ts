import type { OrderLine } from '@/api/orderLines'
import type { GoodsOrderDetail } from '@/api/goodsOrders'
import type { Refund } from '@/api/refunds'

/** The store has sent the goods. */
export const hasLeft = ({ state }: GoodsOrderDetail) => state !== 'toPay' && state !== 'toSend'

/** What comes back for the first line. The postage only until the goods have left. */
export const goodsRefund = (order: GoodsOrderDetail) => ({
  price: order.lines[0].price,
  currency: order.currency,
  postage: hasLeft(order) ? 0 : order.postage,
})

export function refundNotice(step: Refund['step'], returnParcel: OrderLine['returnParcel']) {
  if (step === 'awaitsReturn' && returnParcel === 'awaited')
    return { title: '商店已同意退货', text: '请退回货品并填写快递单号' }
  if (step === 'examining') return { title: '您的退货申请正在处理中', text: '请等待平台处理' }
  return { title: '退款中', text: '平台确认后退款将在1-3个工作日内原路退回' }
}
