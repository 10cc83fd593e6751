import { computed, type Ref, watch } from 'vue'
import { goodsAccount, type GoodsOrderDetail } from '@/api/goodsOrders'
import { type OrderLine } from '@/api/orderLines'
import {
  findWithdrawal,
  getReturnsOf,
  isPostageTaken,
  type Refund,
  type RefundEntry,
  refundLine,
  withdrawRefund,
} from '@/api/refunds'
import type { Id } from '@/common/id'
import { useRecord } from '@/common/record'
import { useSubmit } from '@/common/submit'
import { pages } from '@/components/pages'
import { confirm, toast } from '@/platform/dialogs'
import { open, redirect } from '@/platform/navigation'
import { isGivenBack } from '@/rules/orderStates'
import { changeOrRenew } from './actions'

/** The store has sent the goods. */
export const hasLeft = ({ state }: GoodsOrderDetail) => state !== 'toPay' && state !== 'toSend'

/**
 * What would come back for the first line. What was paid for the way comes with it until the goods have left, unless
 * another line of the order has taken it along.
 */
export function useGoodsRefund(orderId: Id, order: Ref<GoodsOrderDetail | undefined>) {
  const { data: isTaken, loading, load } = useRecord(() => isPostageTaken(orderId))
  load()
  watch(order, (_, earlier) => earlier && load())
  return computed(() => {
    if (!order.value) return
    const { lines, postage } = order.value
    if (hasLeft(order.value)) return goodsAccount(lines[0].paid)
    return loading.value ? undefined : goodsAccount(lines[0].paid, isTaken.value ? 0 : postage)
  })
}

/** How the refunds of an order stand; nothing until that is known. `handed`: how far its lines were. */
export function useReturns(orderId: Id, order: Ref<GoodsOrderDetail | undefined>, handed: OrderLine[]) {
  const isMarked = handed.some(({ state }) => isGivenBack(state))
  const { data, missing, load } = useRecord(() => getReturnsOf(orderId, order.value!, isMarked))
  watch(order, load)
  return computed(() => (missing.value ? { returns: [], awaited: undefined } : data.value))
}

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

/**
 * Asks whether a refund request is to be taken back, and leads to the orders once it is. `renew` shows how it stands where
 * that was refused: the money may have come meanwhile.
 */
export function useWithdrawal(
  refund: () => { id: Id; asked: Parameters<typeof findWithdrawal>[1]; of: Refund['of'] },
  { renew, stands }: { renew: () => unknown; stands?: () => boolean },
) {
  const withdraw = useSubmit(async ({ send, leave }) => {
    const { id, asked, of } = refund()
    await send(() => withdrawRefund(id), {
      refused: '没有撤销成功，请重试',
      isGone: () => findWithdrawal(id, asked),
    })
    toast('已撤销退款', { duration: 1000 })
    // Nobody comes back to a page that says it is under way.
    leave(() => redirect(pages.orderCentre(of === 'goods' ? 'goods' : 'services')))
  })
  return () => confirm({ content: '确定要撤销退款吗？', action: () => changeOrRenew(withdraw, renew), stands })
}
