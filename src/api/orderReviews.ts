import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { readAs } from '@/common/readAs'
import { listOf, listOrNone, readRows, recordOf } from '@/common/read'

export interface OrderReview {
  of: 'goods' | 'service'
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
    appraiseType: of === 'goods' ? '1' : '2',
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
export interface WrittenReview {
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
    name: goodsName ?? '',
    picture: goodsImage ?? '',
    spec: wire.remarks ?? '',
    score: wire.senderScore ?? 0,
    text: wire.description ?? '',
    staffText: wire.senderAppraise ?? '',
    pictures: listOrNone(pictures).map(({ goodsUrl }) => goodsUrl),
    time: wire.createTime ?? '',
  }
}

/** After a lost answer: gives something if the review of these goods, or of this service, is there. */
export const findReview = ({ of, orderId, text }: OrderReview, goods: { name: string; spec: string }) =>
  readAs(
    getOrderReviews(orderId, of),
    (known) =>
      known.some((each) => each.name === goods.name && each.spec === goods.spec && each.text === text) || undefined,
  )

export const getOrderReviews = (orderId: Id, of: 'goods' | 'service') =>
  ajax.post(
    '/order/getOrderAppar',
    { orderId, type: of === 'goods' ? 1 : 2 },
    ({ date }: { date: WireOrderReview[] }) => readRows(listOf(date), readReview),
  )
