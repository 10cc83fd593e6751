import type { GoodsOrderDetail, HomeOrderDetail, Id } from './orders'
import { ajax } from '@/common/ajax'

export interface RefundRequest {
  orderId: string
  message: string
  /** 1 goods, 2 services. */
  orderType: string
  imageList: string[]
  logisticsCompany: string
  logisticsNumber: string
  price: number
  sukuId?: string
}

export const askForRefund = (request: RefundRequest) => ajax.post('/order/addRefundOrder', request)

export interface RefundRecord {
  /** 1 being examined, 4 the goods may be sent back, anything else under way. */
  refundStatus: number
  /** 1 goods, 2 services. */
  orderType: 1 | 2
  message: string
  orderSn: string
  createTime: string
  price: number
  refundImages: string[]
  goodsOrder?: GoodsOrderDetail
  serverOrder?: HomeOrderDetail
}

export const getRefund = (refundId: Id) => ajax.post<RefundRecord>('/order/getRefundOrder', { refundId })

export const withdrawRefund = (refundId: Id) => ajax.post('/order/undoRefundOrder', { refundId })

export const tellReturnParcel = (refundId: string, logisticsCompany: string, logisticsNumber: string) =>
  ajax.post('/order/addRefundLogNum', { refundId, logisticsCompany, logisticsNumber })

/** A refund in the after-sale list. */
export interface RefundEntry {
  refundId: number
  orderId: number
  orderType: 1 | 2
  /** On the scale of goods orders or of service orders. */
  state: number
  refundPrice: number
  name: string
  des: string
  num: number
  sukuName: string
  picture: string
  goodsId: number
  sukuId: number
  tasteId: number
  tasteName: string
  foodStamps: number
  creteBy: number
  addressId: number
  AddressDetail: string
  orderState: number
  MailMoney: number
  /** Empty until the goods are on their way back. */
  logisticsCompany: string
  logisticsNumber: string
  goodsName: string
  goodsUrl: string
  serviceTime: string
  Detail: string
  serviceTimeId: number
  petId: string
}

export const getRefunds = () =>
  ajax.post<{ order: RefundEntry[] }>('/user/getMyRefund', { pageNo: 1, condition: '', pageSize: 100 })
