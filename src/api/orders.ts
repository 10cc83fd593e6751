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

export type Id = string | number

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
export interface OrderedGoods {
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

export interface GoodsOrder {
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
  good: OrderedGoods[]
}

/** One line of a doctor package. */
export interface PackageLine extends Omit<OrderedGoods, 'foodStamps' | 'state' | 'price'> {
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
  goodOrder: GoodsOrder[]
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

export const getOrders = (query: OrderQuery) => ajax.post<OrderLists>('/user/getMyOrder', query)

/** Cancels an unpaid order and deletes a finished one. Counts 1 goods, 2 services. */
export const cancelOrder = (id: Id, orderType: 1 | 2) => ajax.post('/order/cancelOrder', { id, orderType })

/** Counts 1 services, 2 goods. */
export const setOrderState = (orderId: Id, orderType: 1 | 2, status: number) =>
  ajax.post('/order/updateOrderStatus', { orderId, orderType, status })

export const setBookingState = (orderId: Id, status: number) =>
  ajax.post('/appStore/editStoreOrderStatus', { orderId, userId: userId(), status })

export const setPackageState = (orderId: Id, status: number) =>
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
export interface HomeOrderDetail {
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

export const getHomeOrder = (orderId: Id) => ajax.post<HomeOrderDetail>('/order/getServerOrder', { orderId })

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

/** How many orders and things wait in each of the person's lists. */
export interface OrderCounts {
  payNum: number
  goodsPayNum: number
  servicePayNum: number
  serviceNum: number
  sendNum: number
  receiveNum: number
  appraiseNum: number
  goodsAppraiseNum: number
  serviceAppraiseNum: number
  diagnosisNum: number
  backNum: number
  collectionNum: number
}

export const countOrders = () => ajax.post<OrderCounts>('/user/userServiceNum', { userId: userId() })
