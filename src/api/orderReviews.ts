import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { listOf, listOrNone, numberOf, readRows, recordOf, textOf } from '@/common/read'
import { answered, askOn } from '@/common/reply'
import { like, newIn } from '@/common/traces'
import { type OrderType, writeOrderType } from '@/rules/orderStates'
import { getServiceOrder } from './homeServices'

interface OrderReview {
  of: OrderType
  orderId: number
  goodsId: number
  score: number
  text: string
  /** About the people who came to serve. */
  staffText?: string
  pictures: string[]
}

export const reviewOrder = ({ of, orderId, goodsId, score, text, staffText = '', pictures }: OrderReview) =>
  ajax.post('/order/orderAppraise', {
    description: text,
    sendScore: score,
    sendAppraise: staffText,
    appraiseType: String(writeOrderType(of)),
    orderId,
    goodsId,
    picture: pictures,
  })

export interface WireOrderReview {
  goodsImage: string
  goodsName: string
  goodsAppraise: {
    /** The unit of goods, or the item of a service. */
    remarks: string
    createTime: string
    senderScore: number
    senderAppraise: string
    description: string
  }
  pictures: { goodsUrl: string }[]
}

/** A review as its writer reads it again. */
interface WrittenReview {
  name: string
  picture: string
  /** The unit of goods, or the item of a service. */
  spec: string
  score: number
  text: string
  staffText: string
  pictures: string[]
  time: string
}

function readReview({ goodsImage, goodsName, goodsAppraise, pictures }: WireOrderReview): WrittenReview {
  const wire = recordOf(goodsAppraise)
  return {
    name: textOf(goodsName),
    picture: textOf(goodsImage),
    spec: textOf(wire.remarks),
    score: numberOf(wire.senderScore),
    text: textOf(wire.description),
    staffText: textOf(wire.senderAppraise),
    pictures: listOrNone(pictures).map(({ goodsUrl }) => goodsUrl),
    time: textOf(wire.createTime),
  }
}

export const getOrderReviews = (orderId: Id, of: OrderType) =>
  ajax.post(
    '/order/getOrderAppar',
    { orderId, type: String(writeOrderType(of)) },
    ({ date }: { date: WireOrderReview[] }) => readRows(listOf(date), readReview),
  )

/**
 * For whoever is about to review a service: what he has written already, as far as the service tells. As long as the order
 * waits for a review, there is none.
 */
export const getEarlierReviews = (orderId: Id) => {
  const written = askOn(getServiceOrder(orderId), ({ state }) =>
    state === 'toReview' ? answered([]) : getOrderReviews(orderId, 'service'),
  )
  return askOn(written, answered, () => answered([]))
}

/** Where a review is found whose answer was lost. The others of its order are about other goods. */
export const newReviewOf = ({ orderId, of, ...written }: OrderReview) =>
  newIn(() => getOrderReviews(orderId, of), like(written, 'score', 'text'))
