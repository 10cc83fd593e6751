import type { WireGoodsOrderDetail } from '@/api/orders'
import { slots } from '@/common/slots'
import { lineState, type Order, postageLeft, stateOnWire } from './orders.ts'

export const serviceTime = ({ slot }: Order) => (slot ? `${slot.date} ${slots[slot.half - 1]?.startTime ?? ''}` : '')

/** A goods order by itself; of one variant only, when somebody wants to give that back. */
export function goodsOrderDetail(order: Order, variantId?: number | string): WireGoodsOrderDetail {
  const lines = order.lines.filter((line) => !variantId || line.variantId === Number(variantId))
  const { id = 0, name = '', phone = '', updateBy = '', detail = '' } = order.address ?? {}
  return {
    data: {
      orderNo: order.number,
      orderType: order.type,
      orderStatus: stateOnWire(order),
      realPrice: order.total,
      foodStamps: order.foodStamps,
      sendPrice: postageLeft(order),
      orderPrice: order.due,
      getScore: Math.round(order.total),
      getFood: Math.round(order.total),
      addressId: id,
    },
    sukuList: lines.map((line) => ({
      goodsId: line.goodsId,
      sukuId: line.variantId,
      spellId: order.type === 3 ? Number(order.extra.spellId) : undefined,
      name: line.name,
      suku: line.spec,
      picture: line.picture,
      createBy: line.pets,
      num: line.num,
      price: line.price,
      foodStamps: line.foodStamps,
      refundId: order.refunds.findLast((refund) => refund.line === line && refund.ended !== 'revoked')?.id,
      status: stateOnWire({ kind: 'goods', state: lineState(order, line) }),
    })),
    address: { id, name: name!, phone: phone!, updateBy: updateBy!, detail: detail! },
    picture: order.lines[0].picture,
  }
}
