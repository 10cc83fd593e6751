/*
 * Describes the three kinds of service order, home visits, store bookings and store packages, as
 * tables of looks, summaries and actions. `kindOfService` picks the table by the order's `kind`;
 * its user then filters the actions with `isOffered`. An action either leads to a page through
 * `open` or carries a `change`: a question, a request with a way to check whether it took effect,
 * and what to show next. `extras` lets the caller offer actions that the state alone wouldn't
 * bring up.
 */
import type { Component } from 'vue'
import StoreIcon from '~icons/emoji-picture/convenience-store'
import HouseIcon from '~icons/emoji-picture/house-with-garden'
import CalendarIcon from '~icons/solar/calendar-mark-bold-duotone'
import HomeIcon from '~icons/solar/home-smile-bold-duotone'
import DoctorIcon from '~icons/solar/stethoscope-bold-duotone'
import { type HomeOrder, homeLine } from '@/api/homeOrders'
import { findServiceOrder, moveServiceOrder, type ServiceOrder } from '@/api/orders'
import { type BookingOrder, packageLines, type PackageOrder } from '@/api/storeOrders'
import { pages } from '@/components/pages'
import { audienceOf } from '@/components/stores/audiences'
import { open } from '@/platform/navigation'
import { partBack } from '@/rules/cancelling'
import { isIn, type ServiceState } from '@/rules/orderStates'
import type { Extra, OrderAction, OrderLook } from './actions'

/** How a service order of one kind looks on its card, where a tap on it leads, and what can be done with it. */
interface ServiceKind<Order> extends OrderLook {
  tag?: (order: Order) => string
  /**
   * A kind gives either a picture or an icon: bookings have only an icon, the other two a picture.
   */
  summary: (order: Order) => { picture?: string; icon?: Component; name: string; detail: string; num: number }
  open: (order: Order) => void
  actions: OrderAction<Order>[]
}

/** Moves an order on to the first of these states. With the others, it has been there. */
const moveTo = (...states: [ServiceState, ...ServiceState[]]) => ({
  // Only the first state is asked for; the rest serve the check. With 'serving' and 'toReview',
  // the service is asked for 'serving', but an order found in 'toReview' also counts as moved,
  // since it can have gone on meanwhile.
  send: (order: ServiceOrder) => moveServiceOrder(order, states[0]),
  isDone: (order: ServiceOrder) => findServiceOrder(order, ...states),
})

const payHome = (order: HomeOrder) => open(pages.unpaidOrder([homeLine(order)]))

function openHome(order: HomeOrder) {
  const lines = [homeLine(order)]
  // An unpaid order leads to its payment and one being refunded to the refund. All other states,
  // 'refunded' included, open the order's own page.
  if (order.state === 'toPay') payHome(order)
  else if (order.state === 'refunding') open(pages.refundDetails(order.refundId, lines))
  else open(pages.homeOrder(lines))
}

/**
 * Leaves out the states in which nothing was paid or the money is going back.
 */
const canHaveInvoice = ({ state }: HomeOrder, extras: Extra[]) =>
  extras.includes('invoice') && isIn(state, 'waiting', 'accepted', 'serving', 'toReview', 'done')

const home: ServiceKind<HomeOrder> = {
  name: '上门服务',
  icon: HomeIcon,
  summary: ({ picture, name, spec, count }) => ({ picture, name, detail: `服务项目: ${spec}`, num: count }),
  open: openHome,
  actions: [
    {
      name: '开具发票',
      // What a once card has paid for has cost nothing that an invoice could name.
      isOffered: (order, extras) =>
        canHaveInvoice(order, extras) && !order.invoiceId && Boolean(order.account.sum.yuan),
      open: ({ id }) => open(pages.invoice({ of: 'service', orderId: id })),
    },
    {
      name: '查看发票',
      isMain: true,
      // `invoiceId` decides between this action and the one above, so an order never offers both.
      isOffered: (order, extras) => canHaveInvoice(order, extras) && Boolean(order.invoiceId),
      open: ({ id, invoiceId }) => open(pages.invoiceStatus(invoiceId, { of: 'service', orderId: id }, true)),
    },
    {
      name: '取消订单',
      // An unpaid order can be cancelled wherever it is shown, any other only where the caller
      // asks for it through `extras`.
      isOffered: ({ state }, extras) => extras.includes('cancel') || state === 'toPay',
      change: {
        question: '确定要取消这个服务订单吗？',
        ...moveTo('cancelled'),
        next: () => open(pages.cancelled),
      },
    },
    {
      name: '确认上门',
      isOffered: ({ state }, extras) => extras.includes('visit') && state === 'accepted',
      change: {
        question: '服务人员已经上门了吗？',
        ...moveTo('serving', 'toReview'),
        // The order has changed its state, so the list moves to the tab where it is found now.
        next: (host) => host.show('services', 'toServe'),
      },
    },
    {
      name: '查看评价',
      isOffered: ({ state }) => state === 'done',
      open: ({ id }) => open(pages.reviewDetails({ of: 'service', orderId: id })),
    },
    {
      name: '服务完成',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('finish') && state === 'serving',
      change: {
        question: '确认服务已经完成了吗？',
        ...moveTo('toReview', 'done'),
        next: (host) => host.show('services', 'toReview'),
      },
    },
    {
      name: '补差',
      // During the service, the extra payment needs the caller's `extras`; once the service is
      // over, it is offered everywhere.
      isOffered: ({ state }, extras) =>
        (extras.includes('supplement') && state === 'serving') || isIn(state, 'toReview', 'done'),
      open: (order) => open(pages.unpaidOrder([homeLine(order)], true)),
    },
    {
      name: '付款',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('pay') || state === 'toPay',
      open: payHome,
    },
    {
      name: '评价',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('review') && state === 'toReview',
      open: ({ wire }) => open(pages.review(wire, 'service')),
    },
  ],
}

const reviewStore = (order: BookingOrder | PackageOrder) =>
  open(pages.storeReviewForm({ id: order.storeId!, name: order.storeName }, order))

/** Less comes back of what is called off late. */
function askForMoneyBack(order: BookingOrder) {
  // `partBack` gives a fraction: 0.85 is shown as 85%, while 1 means that all comes back and no
  // share is named.
  const part = partBack(order)
  return part < 1 ? `现在退款，返还${part * 100}%费用。\n确定要退款吗？` : '确定要退款吗？'
}

const openBooking = ({ wire }: BookingOrder) => open(pages.booked(wire))

const booking: ServiceKind<BookingOrder> = {
  name: '店铺预约',
  icon: CalendarIcon,
  tag: ({ isAtHome }) => (isAtHome ? '上门' : '到店'),
  summary: ({ isAtHome, storeName, item, count }) => ({
    icon: isAtHome ? HouseIcon : StoreIcon,
    name: storeName,
    detail: `服务项目: ${item}`,
    num: count,
  }),
  open: openBooking,
  actions: [
    {
      name: '退款',
      // Lists the states that rule a refund out, so a state added later would offer one until it
      // is named here. A booking in 'toReview' can still be refunded.
      isOffered: ({ state }) => !isIn(state, 'toPay', 'done', 'cancelled', 'refunding', 'refunded'),
      change: {
        question: askForMoneyBack,
        ...moveTo('refunding', 'refunded'),
        next: (host) => host.show('services', 'all'),
      },
    },
    {
      name: '服务完成',
      isMain: true,
      // A booking goes from 'waiting' straight to 'toReview'; unlike a home visit, it has no step
      // for the arrival.
      isOffered: ({ state }, extras) => extras.includes('finish') && state === 'waiting',
      change: {
        question: '确认服务已经完成了吗？',
        ...moveTo('toReview', 'done'),
        next: (host) => host.show('services', 'all'),
      },
    },
    {
      name: '评价',
      isMain: true,
      isOffered: ({ state }) => state === 'toReview',
      open: reviewStore,
    },
    {
      name: '付款',
      isMain: true,
      // Leads to the booking's own page, because a booking is paid there and not at a checkout.
      isOffered: ({ state }, extras) => extras.includes('pay') || state === 'toPay',
      open: openBooking,
    },
  ],
}

/**
 * An unpaid package goes back to the checkout with its lines, any other to the page of the bought
 * package. The actions for the code and for paying can therefore share this function.
 */
function openPackage(order: PackageOrder) {
  if (order.state === 'toPay') open(pages.checkout(packageLines(order)))
  else open(pages.boughtPackage(order.wire))
}

const doctorPackage: ServiceKind<PackageOrder> = {
  name: '店铺套餐',
  icon: DoctorIcon,
  summary: ({ picture, name, animals, count }) => ({
    picture,
    name,
    detail: `服务类别: ${audienceOf(animals)}`,
    num: count,
  }),
  open: openPackage,
  actions: [
    {
      name: '查看核销码',
      isMain: true,
      isOffered: ({ state }) => !isIn(state, 'toPay', 'done'),
      open: openPackage,
    },
    {
      name: '评价',
      isMain: true,
      isOffered: ({ state }) => state === 'toReview',
      open: reviewStore,
    },
    {
      name: '退款',
      // Unlike a booking, a package that has reached 'toReview' can't be refunded from here.
      isOffered: ({ state }) => !isIn(state, 'toPay', 'toReview', 'done', 'refunding', 'refunded'),
      change: {
        question: '确定要退款吗？',
        ...moveTo('refunding', 'refunded'),
        next: (host) => host.show('services', 'all'),
      },
    },
    {
      name: '付款',
      isMain: true,
      isOffered: ({ state }, extras) => extras.includes('pay') || state === 'toPay',
      open: openPackage,
    },
  ],
}

/**
 * The keys must equal the values of `order.kind`, as they are looked up by it.
 */
const kinds = { home, booking, package: doctorPackage }

/**
 * The compiler can't link the chosen table to the type of the order, hence the cast. It holds only
 * while the result is used with an order of the same kind: handing a booking to the table for home
 * visits would compile and then read fields it doesn't have.
 */
export const kindOfService = (order: ServiceOrder) => kinds[order.kind] as ServiceKind<ServiceOrder>
/** Where nobody tells which kind of service it is. */
export const anyService: OrderLook = { name: '服务订单', icon: CalendarIcon }
