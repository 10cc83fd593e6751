import { type DetailLine, goodsAccount, type GoodsOrderDetail } from '@/api/goodsOrders'
import { type OrderLine } from '@/api/orderLines'
import { type Refund, type RefundEntry, refundLine } from '@/api/refunds'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'

/** The store has sent the goods. */
export const hasLeft = ({ state }: GoodsOrderDetail) => state !== 'toPay' && state !== 'toSend'

/** What a refund is asked for, in the order's currency. Postage comes back by itself. */
export const priceOf = ({ paid: { cans, yuan } }: DetailLine) => cans ?? yuan

/** What comes back for the first line. What was paid for the way only until the goods have left. */
export const goodsRefund = (order: GoodsOrderDetail) =>
  goodsAccount(order.lines[0].paid, hasLeft(order) ? 0 : order.postage)

export function refundNotice(
  step: Refund['step'],
  returnParcel: OrderLine['returnParcel'],
  of: Refund['of'] = 'goods',
) {
  if (step === 'awaitsReturn' && returnParcel === 'awaited')
    return { title: '商店已同意退货', text: '请退回货品并填写快递单号' }
  if (step === 'examining')
    return { title: `您的${of === 'goods' ? '退货' : '退款'}申请正在处理中`, text: '请等待平台处理' }
  return { title: '退款中', text: '平台确认后退款将在1-3个工作日内原路退回' }
}

export const openRefund = (entry: RefundEntry) => open(pages.refundDetails(entry.id, [refundLine(entry)]))
