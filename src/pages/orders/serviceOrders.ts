import type { Component } from 'vue'
import StoreIcon from '~icons/fluent-emoji-flat/convenience-store'
import HouseIcon from '~icons/fluent-emoji-flat/house-with-garden'
import CalendarIcon from '~icons/solar/calendar-mark-bold-duotone'
import HomeIcon from '~icons/solar/home-smile-bold-duotone'
import DoctorIcon from '~icons/solar/stethoscope-bold-duotone'
import { type OrderLine, writeShopArray } from '@/common/shopArray'
import { open } from '@/platform/navigation'
import type { OrderAction, OrderKind } from './actions'
import {
  type BookingOrder,
  setPackageState,
  setBookingState,
  type HomeOrder,
  type PackageOrder,
  type ServiceOrder,
  setOrderState,
  serviceState,
} from '@/api/orders'

/** How a service order of one kind looks on its card, where a tap on it leads, and what can be done with it. */
interface ServiceKind<Order> extends OrderKind {
  tag?: (order: Order) => string
  summary: (order: Order) => { picture?: string; icon?: Component; name: string; detail: string; num: number }
  open: (order: Order) => void
  actions: OrderAction<Order>[]
}

const { toPay, waiting, accepted, serving, toReview, done, cancelled, refunding, refunded } = serviceState

const homeLine = (order: HomeOrder): OrderLine => ({
  goodsId: order.goodsId,
  tasteId: order.tasteId,
  sukuId: order.sukuId,
  goodsName: order.good.name,
  goodsUrl: order.good.sukuName,
  shoppingType: 1,
  num: order.num,
  picture: order.good.picture,
  isServicesGoods: 1,
  des: order.good.des,
  serviceTime: order.serviceTime,
  Detail: order.Detail,
  addressId: order.addressId,
  serviceTimeId: order.serviceTimeId,
  orderId: order.id,
  mailPrice: order.MailMoney,
  orderType: 1,
  petId: order.petId,
})

/** `type`: 2 pays the order, 3 adds to it. */
const editHome = (order: HomeOrder, type: 2 | 3) =>
  open('/pages_shoppingCart/editService/editService', { ...writeShopArray([homeLine(order)]), type })

function openHome(order: HomeOrder) {
  const lines = writeShopArray([{ ...homeLine(order), orderStatus: order.state }])
  if (order.state === toPay) editHome(order, 2)
  else if (order.state === refunding)
    open('/pages_mine/refundDetails/refundDetails', { refundId: order.refundId, ...lines })
  else open('/pages_shoppingCart/services_message/services_message', lines)
}

const hasInvoice = ({ tickets }: HomeOrder) => tickets.length > 0
const canHaveInvoice = ({ state }: HomeOrder) => state >= waiting && state <= done

const home: ServiceKind<HomeOrder> = {
  name: '上门服务',
  icon: HomeIcon,
  summary: ({ good, num }) => ({ picture: good.sukuName, name: good.name, detail: `服务项目: ${good.des}`, num }),
  open: openHome,
  actions: [
    {
      name: '开具发票',
      isOffered: (order, extras) => extras.includes('invoice') && canHaveInvoice(order) && !hasInvoice(order),
      open: ({ id }) => open('/pages_shoppingCart/invoice/invoice', { orderId: id, type: 2, isOrder: true }),
    },
    {
      name: '查看发票',
      isMain: true,
      isOffered: (order, extras) => extras.includes('invoice') && canHaveInvoice(order) && hasInvoice(order),
      open: ({ id, tickets }) =>
        open('/pages_shoppingCart/invoiceDel1/invoiceDel1', {
          ticketId: tickets[0].id,
          orderId: id,
          type: 2,
          isOrder: true,
        }),
    },
    {
      name: '取消订单',
      isOffered: ({ state }, extras) => extras.includes('cancel') || state === toPay,
      change: {
        question: '确定要取消这个服务订单吗？',
        send: ({ id }) => setOrderState(id, 1, cancelled),
        done: (_, host) => host.reload(),
        next: () => open('/pages_mine/cancelPage/cancelPage'),
      },
    },
    {
      name: '确认上门',
      isOffered: ({ state }, extras) => extras.includes('visit') && state === accepted,
      change: {
        question: '服务人员已经上门了吗？',
        send: ({ id }) => setOrderState(id, 1, serving),
        done: (_, host) => host.show(1, 2),
      },
    },
    {
      name: '查看评价',
      isOffered: ({ state }) => state === done,
      open: ({ id }) => open('/pages_order/commentDetails/commentDetails', { orderId: id, type: 2 }),
    },
    {
      name: '补差',
      isOffered: ({ state }, extras) =>
        (extras.includes('supplement') && state === serving) || state === toReview || state === done,
      open: (order) => editHome(order, 3),
    },
    {
      name: '服务完成',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('finish') && state === serving,
      change: {
        question: '确认服务已经完成了吗？',
        send: ({ id }) => setOrderState(id, 1, toReview),
        done: (_, host) => host.show(1, 3),
      },
    },
    {
      name: '付款',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('pay') || state === toPay,
      open: (order) => editHome(order, 2),
    },
    {
      name: '评价',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('review') && state === toReview,
      open: (order) => open('/pages_order/comment/comment', { orderType: 2, shopMsg: JSON.stringify(order) }),
    },
  ],
}

const reviewStore = ({ storeId, storeName }: ServiceOrder, orderId: number, orderType: 1 | 2) =>
  open('/pages/dropService/store_detail/storeComment/storeComment', {
    id: storeId,
    name: storeName,
    orderId,
    orderType,
  })

const openBooking = (order: BookingOrder) =>
  open('/pages_shoppingCart/ServiceItem_message/ServiceItem_message', { serviceOrder: JSON.stringify(order) })

const booking: ServiceKind<BookingOrder> = {
  name: '店铺预约',
  icon: CalendarIcon,
  tag: ({ serviceType }) => (serviceType === 1 ? '上门' : '到店'),
  summary: ({ serviceType, storeName = '', itemName, num }) => ({
    icon: serviceType === 1 ? HouseIcon : StoreIcon,
    name: storeName,
    detail: `服务项目: ${itemName}`,
    num,
  }),
  open: openBooking,
  actions: [
    {
      name: '退款',
      isOffered: ({ state }) => ![toPay, done, cancelled, refunding, refunded].includes(state),
      change: {
        question: '确定要退款吗？',
        send: ({ id }) => setBookingState(id, refunding),
        done: (_, host) => host.refresh(0),
      },
    },
    {
      name: '服务完成',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('finish') && state === waiting,
      change: {
        question: '确认服务已经完成了吗？',
        send: ({ id }) => setBookingState(id, toReview),
        done: (_, host) => host.refresh(0),
      },
    },
    {
      name: '评价',
      isMain: true,
      isOffered: ({ state }) => state === toReview,
      open: (order) => reviewStore(order, order.id, 1),
    },
    {
      name: '付款',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('pay') || state === toPay,
      open: openBooking,
    },
  ],
}

/** Who a doctor's package is for, by its number; 1 dogs, 2 cats. */
const packagePets: Record<number, string> = { 1: '汪星人专用', 2: '喵星人专用' }

const packageLines = (order: PackageOrder): OrderLine[] =>
  order.good.map((line) => ({
    goodsId: line.id,
    sukuId: line.sukuId,
    num: line.num,
    isServicesGoods: 2,
    shoppingType: 1,
    goodsUrl: line.picture,
    sukuName: line.sukuName,
    createBy: line.creteBy,
    name: line.name,
    des: line.des,
    orderType: 1,
    goodsType: 4,
    storeId: order.storeId,
    tasteName: line.tasteName,
    tasteId: line.tasteId,
    orderId: order.orderId,
    mailPrice: 0,
  }))

function openPackage(order: PackageOrder) {
  if (order.state === toPay) open('/pages_shoppingCart/order/order', writeShopArray(packageLines(order)))
  else open('/pages_order/treatment_order/treatment_msg', { goods: JSON.stringify(order) })
}

const doctorPackage: ServiceKind<PackageOrder> = {
  name: '店铺套餐',
  icon: DoctorIcon,
  summary: ({ good: [line], totalNum }) => ({
    picture: line.goodsImage,
    name: line.name,
    detail: `服务类别: ${packagePets[line.serviceOrderType] ?? '犬猫通用'}`,
    num: totalNum,
  }),
  open: openPackage,
  actions: [
    {
      name: '退款',
      isOffered: ({ state }) => ![toPay, toReview, done, refunding, refunded].includes(state),
      change: {
        question: '确定要退款吗？',
        send: ({ orderId }) => setPackageState(orderId, refunding),
        done: (_, host) => host.refresh(0),
      },
    },
    {
      name: '查看核销码',
      isMain: true,
      isOffered: ({ state }) => state !== toPay && state !== done,
      open: openPackage,
    },
    {
      name: '评价',
      isMain: true,
      isOffered: ({ state }) => state === toReview,
      open: (order) => reviewStore(order, order.orderId, 2),
    },
    {
      name: '付款',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('pay') || state === toPay,
      open: openPackage,
    },
  ],
}

const kinds = { 1: home, 2: booking, 3: doctorPackage }

/** A kind that the app doesn't know yet has no card. */
export const kindOfService = (order: ServiceOrder) =>
  kinds[order.serviceOrderType] as ServiceKind<ServiceOrder> | undefined
export const homeKind: OrderKind = home
