import { ajax } from '@/common/ajax'
import { told } from '@/common/told'

/** What an order is created with, or paid again, answers. */
export interface OrderPay {
  orderId: number | string
  /** 20: nothing is left to pay. */
  code?: number
  pay?: PaymentInfo
}

/** Made by the service for the payment sheets: WeChat Pay takes all of it, Alipay its `data`. */
export interface PaymentInfo {
  data?: string
}

/** 1 Alipay, 2 WeChat Pay. */
export type Channel = 1 | 2

const slotRefused = '没有预约成功，请重试或换个时间'

/**
 * The kinds of orders that are paid in money, each with its wire names, its place in the order centre and what a person
 * reads when the service doesn't take the order.
 */
export const orderKinds = {
  goods: {
    path: '/order/createAppOrder',
    channelField: 'isPayment',
    status: 1,
    successType: 1,
    menu: 0,
    refused: '没有下单成功，请重试',
  },
  homeService: {
    path: '/order/createAppServerOrder',
    channelField: 'isPayment',
    status: 2,
    successType: 2,
    menu: 1,
    refused: slotRefused,
  },
  booking: {
    path: '/order/createAppStoreItemOrder',
    channelField: 'payType',
    status: 3,
    successType: 2,
    menu: 1,
    refused: slotRefused,
  },
} as const

export type OrderKind = keyof typeof orderKinds

export function createOrder(kind: OrderKind, fields: object, channel: Channel) {
  const { path, channelField, refused } = orderKinds[kind]
  return told(ajax.post<OrderPay>(path, { ...fields, [channelField]: channel }), refused)
}

/** Only the number 2 means paid. */
export const checkOrderStatus = (kind: OrderKind, orderId: OrderPay['orderId']) =>
  ajax.post<{ status: unknown }>('/order/checkOrderStatus', { orderId, type: orderKinds[kind].status })
