import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

declare module '@/common/events' {
  interface AppEvents {
    /** A goods order was cancelled or deleted: its id. */
    gengxin: [orderId: number]
    /** The details of a review were left: cans for it. */
    tanchuang: [unused: 0]
    /** The after-sale list leads back to this section of the Mine tab. */
    changButton: [section: 1]
  }
}

type Id = string | number

/** The states of goods orders and of their lines. */
export const goodsState = {
  toPay: 1,
  toSend: 2,
  toReceive: 3,
  toReview: 4,
  done: 5,
  cancelled: 6,
  refunding: 7,
  refunded: 8,
}

/** The states of services: at home, in a store, from a doctor. */
export const serviceState = {
  toPay: 1,
  waiting: 2,
  accepted: 3,
  serving: 4,
  toReview: 5,
  done: 6,
  cancelled: 7,
  refunding: 8,
  refunded: 9,
}

/** One line of a goods order in the order centre. */
export interface GoodsLine {
  id: number
  sukuId: number
  num: number
  price: number
  /** 0 when it costs none. */
  foodStamps: number
  picture: string
  /** The picture of the variant, in spite of its name. */
  sukuName: string
  /** 1 for dogs, 2 for cats, 3 for both. */
  creteBy: number
  name: string
  des: string
  tasteId: number
  tasteName: string
  /** The line's own state, on the scale of goods orders. */
  state: number
}

export interface GoodOrder {
  orderId: number
  /** One of `goodsState`. */
  orderState: number
  /** 3 a group buy, 6 a store package, anything else ordinary goods. */
  orderType: number
  totalNum: number
  /** In yuan for a group buy, in cans for everything else. */
  totalPrice: number
  MailMoney: number
  addressId: number
  AddressDetail: string
  tickets: { id: number }[]
  appraiseCount: number
  refundId?: number
  refundMessage?: { logisticsCompany: string; logisticsNumber: string }
  spellMessage?: { id: number }
  good: GoodsLine[]
}

/** One line of a doctor package. */
export interface PackageLine extends Omit<GoodsLine, 'foodStamps' | 'state' | 'price'> {
  goodsImage: string
  /** 1 for dogs, 2 for cats, anything else for both. */
  serviceOrderType: number
  storeId: number
  realPrice: number
}

interface AnyServiceOrder {
  id: number
  orderId: number
  /** One of `serviceState`. */
  state: number
  num: number
  totalNum: number
  totalPrice: number | string
  tickets: { id: number }[]
  orderNo: string
  time: string
  finshTime: string
  MailMoney: number
  storeId?: number
  storeName?: string
  storePhone?: string
  serviceTime: string
  serviceTimeId: number
  /** The address of the service, or of the store. */
  Detail: string
  addressId: number
  /** Ids, joined with commas. */
  petId: string
  refundId?: number
}

export interface HomeOrder extends AnyServiceOrder {
  serviceOrderType: 1
  goodsId: number
  tasteId: number
  sukuId: number
  good: { name: string; des: string; sukuName: string; picture: string }
}

export interface BookingOrder extends AnyServiceOrder {
  serviceOrderType: 2
  /** 1 somebody comes, 2 in the store. */
  serviceType: 1 | 2
  itemId: number
  itemName: string
}

export interface PackageOrder extends AnyServiceOrder {
  serviceOrderType: 3
  good: PackageLine[]
  doctorCancel?: { cancelNum: string }
}

export type ServiceOrder = HomeOrder | BookingOrder | PackageOrder

export interface OrderLists {
  goodOrder: GoodOrder[]
  serviceOrder: ServiceOrder[]
  page: { totalPage: number }
}

export interface OrderQuery {
  state: number
  type: number
  pageNo: number
  condition: string
  pageSize: number
}

export const getMyOrder = (query: OrderQuery) => ajax.post<OrderLists>('/user/getMyOrder', query)

/** Cancels an unpaid order and deletes a finished one. Counts 1 goods, 2 services. */
export const cancelOrder = (id: Id, orderType: 1 | 2) => ajax.post('/order/cancelOrder', { id, orderType })

/** Counts 1 services, 2 goods. */
export const updateOrderStatus = (orderId: Id, orderType: 1 | 2, status: number) =>
  ajax.post('/order/updateOrderStatus', { orderId, orderType, status })

export const editStoreOrderStatus = (orderId: Id, status: number) =>
  ajax.post('/appStore/editStoreOrderStatus', { orderId, userId: userId(), status })

export const editStoreGoodsStatus = (orderId: Id, status: number) =>
  ajax.post('/appStore/editStoreGoodsStatus', { orderId, userId: userId(), status })

/** A goods order on the pages that show it alone. */
export interface GoodsOrderDetail {
  data: {
    orderNo: string
    orderType: number
    orderStatus: number
    realPrice: number
    foodStamps: number
    sendPrice: number
    /** What an invoice is issued for. */
    orderPrice: number
    getScore: number
    getFood: number
    addressId: number
  }
  sukuList: DetailLine[]
  address: { id: number; name: string; phone: string; updateBy: string; detail: string }
  picture: string
}

export interface DetailLine {
  goodsId: number
  sukuId: number
  spellId?: number
  name: string
  suku: string
  picture: string
  createBy: number
  num: number
  price: number
  foodStamps: number
  refundId?: number
  /** On the scale of goods orders. */
  status: number
}

/** With `sukuId` the line of that variant comes first. */
export const getGoodsOrder = (orderId: Id, sukuId?: Id) =>
  ajax.post<GoodsOrderDetail>('/order/getGoodsOrder', { orderId, sukuId })

/** A home service on the refund pages. */
export interface ServerOrderDetail {
  picture: string
  name: string
  tasteName: string
  sukuName: string
  realMoney: number
  /** What comes back after the fee for a late change. */
  refundMoney: number
  orderStatus: number
  /** The once card that paid. */
  cardId: number | ''
}

export const getServerOrder = (orderId: Id) => ajax.post<ServerOrderDetail>('/order/getServerOrder', { orderId })

export interface OrderTimes {
  orderSn: string
  creatTime: string
  paymentTime: string
  deliveryTime: string
  turnoverTime: string
}

/** Counts 1 goods, doctor packages among them, and 2 services. */
export const getOrderTimes = (orderId: Id, type: 1 | 2) =>
  ajax.post<{ date: OrderTimes; payment: string }>('/order/orderTime', { orderId, type })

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

export const addRefundOrder = (request: RefundRequest) => ajax.post('/order/addRefundOrder', request)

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
  serverOrder?: ServerOrderDetail
}

export const getRefundOrder = (refundId: Id) => ajax.post<RefundRecord>('/order/getRefundOrder', { refundId })

export const undoRefundOrder = (refundId: Id) => ajax.post('/order/undoRefundOrder', { refundId })

export const addRefundLogNum = (refundId: string, logisticsCompany: string, logisticsNumber: string) =>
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

export const getMyRefund = () =>
  ajax.post<{ order: RefundEntry[] }>('/user/getMyRefund', { pageNo: 1, condition: '', pageSize: 100 })

export interface ReviewRequest {
  description: string
  sendScore: number
  sendAppraise: string
  /** 1 goods, 2 services. */
  appraiseType: string
  orderId: number
  goodsId: number
  picture: string[]
}

export const orderAppraise = (review: ReviewRequest) => ajax.post('/order/orderAppraise', review)

export interface ReviewRow {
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

export const getOrderAppar = (orderId: string, type: string) =>
  ajax.post<{ date: ReviewRow[] }>('/order/getOrderAppar', { orderId, type })

/** The running group buys; the page that asks shows none of them yet. */
export const getGoodsSpellList = () => ajax.post('/goods/getGoodsSpellList')
