import { ajax } from '@/common/ajax'

export interface OrderReview {
  description: string
  sendScore: number
  sendAppraise: string
  /** 1 goods, 2 services. */
  appraiseType: string
  orderId: number
  goodsId: number
  picture: string[]
}

export const reviewOrder = (review: OrderReview) => ajax.post('/order/orderAppraise', review)

export interface OrderReviewRow {
  goodsImage: string
  goodsName: string
  goodsAppraise: {
    /** The variant of goods, or the item of a service. */
    remarks: string
    createTime: string
    senderScore: number
    senderAppraise: string
    description: string
  }
  pictures: { goodsUrl: string }[]
}

export const getOrderReviews = (orderId: string, type: string) =>
  ajax.post<{ date: OrderReviewRow[] }>('/order/getOrderAppar', { orderId, type })
