/*
 * Works out, for a given world, a destination with working parameters for pages that need an id,
 * an order or other data to show anything. Six builders, one for each area of the app, pick
 * fitting rows from the world and return destinations; `ways` merges them into one map keyed by
 * route path. `wayTo` looks a path up there and falls back to the bare path where no builder has
 * supplied one. `pagesOf` serves the order builder and other callers alike, while `leaveTraces`
 * fills the phone's storage, which destinations don't carry.
 */
import { contentKinds } from '@/api/content'
import { emptyInvoice } from '@/api/invoices'
import type { WireOrderLine } from '@/api/orderLines'
import { plainDate } from '@/common/dates'
import { storage } from '@/common/storage'
import { pages } from '@/components/pages'
import { type Destination, readRoute } from '@/platform/navigation/route'
import type { PagePath } from '@/routes'
import { careKind } from '@/rules/careKinds'
import type { ItemKind } from '@/rules/itemKinds'
import { isIn, type OrderState } from '@/rules/orderStates'
import { footprintsOf } from '@service/areas/footprints'
import { found } from '@service/common/endpoint'
import { inDays } from '@service/common/time'
import { kept, type World } from '@service/common/world'
import { parks } from '@service/demo/parks'
import { itemsOf } from '@service/demo/stores'
import type { LocalService } from '@service/index'
import { addressesOf } from '@service/subjects/addresses'
import { doctorsOf } from '@service/subjects/doctors'
import { type Goods, goodsOf } from '@service/subjects/goods'
import { groupsOf } from '@service/subjects/groups'
import { reportsOf } from '@service/subjects/medicalReports'
import { bundlesOf, groupBuysOf } from '@service/subjects/offers'
import { serviceOrder } from '@service/subjects/orderDetails'
import { type Order, type OrderKind, ordersOf, stateOnWire } from '@service/subjects/orders'
import { packagesOf } from '@service/subjects/packages'
import { firstPet } from '@service/subjects/pets'
import { purseOf } from '@service/subjects/purse'
import { storesOf } from '@service/subjects/stores'

/**
 * How the first person comes to the pages that show nothing by themselves. Ids differ from one world to the next, so
 * everything is found by what it is.
 */

const first = <Row>(rows: readonly Row[], fits: (row: Row) => unknown = () => true) => found(rows.find(fits))

/**
 * A function and not a constant, so that the day is reckoned from the clock at the time of the
 * call: on 2026-12-24 it gives "2026-12-31 10:00".
 */
const nextWeek = () => `${plainDate(inDays(7))} 10:00`

/**
 * The atlas entry serves the guide step, the identify step and its own page, so its id, title and
 * labels must come from one row. The post that is opened is by somebody other than the first
 * person, and the film is a post with at least one medium of type 2.
 */
const toCommunity = (world: World): Destination[] => {
  const [me, friend] = world.people
  const group = first(groupsOf(world))
  const item = (kind: ItemKind) => first(world.items, (each) => each.kind === kind)
  const entry = item('atlas')
  const film = first(world.posts, ({ media }) => media.some(({ type }) => type === 2))
  return [
    pages.otherUser(friend.id),
    pages.complaint({ of: 'person', id: friend.id }, 7),
    pages.chat({ userId: friend.id, name: friend.name }),
    `/pages/instantMSG/instantMSG?id=${friend.id}`,
    pages.groupChat(group),
    pages.groupSettings(group.id),
    pages.groupMembers(group.id),
    pages.groupPicture(group.id, group),
    pages.memberChooser('invite', group.id),

    pages.post(first(world.posts, ({ author }) => author !== me.id).id),
    pages.video(first(film.media).url, { kind: contentKinds.post, id: film.id }),
    pages.item({ id: item('news').id, kind: 'news' }),
    pages.park(first(parks).id),
    pages.createPark,
    pages.category(0),
    pages.columnStory,

    pages.postEditor('seeding'),
    pages.guideStep({ id: entry.id, name: entry.title, label: entry.labels.join() }),
    pages.identifyStep({ id: entry.id, name: entry.title, label: entry.labels.join() }),
    pages.categoryPicker('atlas'),

    pages.class(0),
    pages.advice(0),
    pages.entry(entry.id),
    pages.contributors([{ userId: friend.id, name: friend.name, head: friend.head, frame: '', isMember: true }]),
    pages.direction(1),
    pages.teachingArticle(item('article').id),
    pages.footprint(first(footprintsOf(world)).id),
    '/pages/salon/pet_rare/pet_rare?type=1',
  ]
}

/**
 * The medical report decides the rest: it must belong to the first person and have a diagnosis,
 * its doctor is looked up from it, and the packages are those of that doctor's store. Picking the
 * doctor or the store on their own could pair a report with a stranger or a store with a package
 * it doesn't have.
 */
const toPets = (world: World): Destination[] => {
  const [me, friend] = world.people
  const pet = { id: firstPet(world, me).id, kind: 'dog' } as const
  const report = first(reportsOf(world), ({ owner, diagnosis }) => owner === me.id && diagnosis)
  // A doctor has two ids. `id` is that of the doctor's own row, while `person` is the user behind
  // it, which the chat, the case form and the report's `doctor` field go by.
  const { id, person, name, store } = first(doctorsOf(world), (doctor) => doctor.person === report.doctor)
  const vaccine = careKind(1)
  return [
    pages.pet(pet.id),
    pages.petForm(pet.id),
    pages.breedPicker(1),
    pages.recordForm(vaccine, pet),
    pages.kindRecords({ kind: vaccine }, pet.id),
    pages.reminder(vaccine, pet),
    `/pages_mine/myPetsRecordList/weight_trend?petId=${pet.id}`,
    pages.relativePet(friend.id),

    pages.doctor({ id, distance: 2.8, userId: person }),
    pages.caseForm({ userId: person, name }, pet.id),
    pages.consultation({ userId: person, name }),
    `/pages/shopping/petdoctor/petdoctor_Info/petdoctor_Info?id=${person}&isFromDoctor=false`,
    pages.medicalReport('case', report.id),
    pages.remarks(report.id),
    pages.package(first(packagesOf(world, store)).id, store),
    pages.packages(store),
    pages.packageForm(),
  ]
}

const toStores = (world: World): Destination[] => {
  const store = first(storesOf(world))
  // The same item goes to a slot page with mode 'store' and to a booking page with mode 'home', so
  // it is chosen by its modes. The comparison is with the whole string: '2,1' or '1' wouldn't fit.
  const { id: itemId } = first(itemsOf(store), ({ modes }) => modes === '1,2')
  return [
    pages.store(store.id),
    pages.album(store.id),
    pages.storeReviews(store),
    pages.storeReviewForm(store),
    pages.slot({ storeId: store.id, itemId, mode: 'store' }),
    pages.booking({ time: nextWeek(), slot: 3, itemId, mode: 'home' }),
    pages.ownStore(store.id),
    pages.claimStore(store.id),
  ]
}

const toMall = (world: World): Destination[] => {
  const [me, friend] = world.people
  const onShelf = (shelf: Goods['shelf']) => first(goodsOf(world), (goods) => goods.shelf === shelf)
  // Goods and home services share one list and differ by shelf. The checkout of each must get the
  // matching flag: `isServicesGoods` is 2 for the goods and 1 for the visit.
  const [{ id: goodsId }, visit] = [onShelf('online'), onShelf('service')]
  // The search accepts only goods that have a coupon, which is what allows the `coupon!` further
  // down.
  const { coupon } = first(goodsOf(world), (goods) => goods.coupon)
  return [
    pages.goods(goodsId),
    pages.goodsReviews(goodsId),
    pages.bundle(first(bundlesOf(world)).id),
    pages.groupGoods(first(groupBuysOf(world)).id),
    pages.couponGoods({ id: coupon!.id, missing: coupon!.from, off: coupon!.off }),
    pages.checkout([{ goodsId, num: 1, isServicesGoods: 2, orderType: 1 }]),
    pages.homeService(visit.id),
    pages.homeCheckout([{ goodsId: visit.id, num: 1, isServicesGoods: 1, orderType: 1 }]),

    pages.invite(friend.id),
    pages.cardLog({ id: first(purseOf(world, me).onceCards).id }),
    '/pages_mine/myIntegral/myIntegral?integral=350&totalPoints=800&Lv=2',
  ]
}

/**
 * Puts an order's lines into the form that the order pages take. The state belongs to the order as
 * a whole, so each line repeats it, under both `orderStatus` and `state`. Home orders are flagged
 * 1, whatever else comes here 2.
 */
const linesOf = (order: Order) =>
  order.lines.map(({ goodsId, unitId, num }): WireOrderLine => ({
    goodsId,
    sukuId: unitId,
    num,
    orderId: order.id,
    isServicesGoods: order.kind === 'home' ? 1 : 2,
    orderStatus: stateOnWire(order),
    state: stateOnWire(order),
  }))

/** The order's own page, and those of its refunds. */
export function pagesOf(order: Order): Destination[] {
  // Packages and bookings are opened by the whole service order instead of its lines, and return
  // here without any refund pages.
  if (order.kind === 'package') return [pages.boughtPackage(serviceOrder(order))]
  if (order.kind === 'booking') return [pages.booked(serviceOrder(order))]
  const lines = linesOf(order)
  const refunds = order.refunds.map(({ id }) => pages.refundDetails(id, lines))
  // The order's own page comes first, then one page for each refund: a goods order with two
  // refunds gives three destinations, one without refunds just its own.
  return [order.kind === 'home' ? pages.homeOrder(lines) : pages.goodsOrder(lines), ...refunds]
}

const toOrders = (world: World): Destination[] => {
  const orders = ordersOf(world, world.people[0])
  // Takes the first order of that kind that is in one of the given states. The world must
  // therefore hold an order for each combination asked for below.
  const order = (kind: OrderKind, ...states: OrderState[]) =>
    first(orders, (each) => each.kind === kind && isIn(each.state, ...states))
  // One order feeds the parcel, map, logistics and goods refund pages, so it needs at least one
  // line and one parcel. Its line and its parcel are taken from it too, which keeps the ids on
  // those pages in agreement.
  const sent = order('goods', 'toReceive')
  const [{ unitId }] = sent.lines
  const { company, number: logisticsNo } = first(sent.parcels)
  const visit = order('home', 'waiting')
  const reviewed = { of: 'goods', orderId: first(orders, ({ reviews }) => reviews.length).id } as const
  // `pagesOf` adds the refund pages of the refunding order along with its own page. The unpaid
  // visit bypasses it, because `pagesOf` would lead to the page for home orders and not to the one
  // for unpaid orders.
  return [
    pages.orderCentre('goods'),
    ...[order('goods', 'refunding'), visit, order('booking', 'waiting'), order('package', 'waiting')].flatMap(pagesOf),
    pages.unpaidOrder(linesOf(order('home', 'toPay'))),
    pages.success({ of: 'service', time: nextWeek() }),

    pages.parcels({ id: sent.id }),
    `/pages_shoppingCart/mapModule/mapModule?id=${sent.id}`,
    {
      path: '/pages_order/logisticsNext/logisticsNext',
      handed: { orderId: sent.id, list: JSON.stringify({ company, logisticsNo, state: 1, sukuList: [] }) },
    },

    pages.goodsRefund(sent.id, unitId),
    pages.serviceRefund(visit.id),
    `/pages_mine/refund/refund?type=1&orderId=${sent.id}&sukuId=${unitId}`,
    '/pages_mine/refundMessage/refundMessage?price=98&orderStatus=7&orderType=1',

    pages.review(serviceOrder(order('home', 'toReview')), 'service'),
    pages.reviewSent(reviewed),
    pages.reviewDetails(reviewed),
  ]
}

const toAccount = (world: World): Destination[] => {
  const [me] = world.people
  // The id and the invoices are taken from the same order, so that the status page gets an invoice
  // that belongs to the order it is shown with.
  const { id, invoices } = first(ordersOf(world, me), (order) => order.kind === 'goods' && order.invoices.length)
  const order = { of: 'goods', orderId: id } as const
  // The empty invoice has to be spread first: the title and the document then replace its own
  // values, and the other fields stay as they were.
  const invoice = { ...emptyInvoice(), title: me.name, document: '/content/invoice.pdf' }
  const identity = { id: '510104199001011234', name: '苏禾' }
  return [
    pages.settingsGroup('privacy'),
    pages.phoneCheck('phone'),
    pages.phoneGate({ type: 1, userInfo: JSON.stringify({ nickName: me.name }) }),
    pages.ownerId({ ownerId: me.masterId, ownerIdChange: 'open' }),
    pages.addressForm(first(addressesOf(world, me)).id),
    pages.companyForm(),
    pages.faceConsent(identity),
    pages.face(identity),

    pages.invoice(order),
    pages.invoiceConfirm(invoice, order),
    pages.invoiceStatus(first(invoices).id, order),
    pages.invoiceDownload(invoice),
    `/pages_shoppingCart/invoiceMessage/invoiceMessage?type=1&orderId=${id}`,
  ]
}

const ways = kept((world) => {
  // All six builders run whichever path is asked for, so a row that one of them needs matters even
  // to a lookup in another area.
  const all = [toCommunity, toPets, toStores, toMall, toOrders, toAccount].flatMap((list) => list(world))
  // Where two destinations lead to the same path, the later one wins, so the order of the builders
  // and of their lists counts. The keys must have the form of a `PagePath`, without the leading
  // slash that `wayTo` adds in its fallback.
  return new Map(all.map((page) => [readRoute(page, '').path, page]))
})

/** Leads to a page as people come there. */
export const wayTo = (path: PagePath, world: World): Destination => ways(world).get(path) ?? `/${path}`

/** For `before`: what earlier pages have kept on the phone, the number of its owner and the store that he has opened. */
export function leaveTraces({ world }: LocalService) {
  storage.set('phone', world.people[0].phone)
  // This is the store that `toStores` opens as well; both take the first one, and should go on
  // picking the same.
  storage.set('shopID', first(storesOf(world)).id)
}
