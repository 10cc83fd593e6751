/*
 * Serves the store pages: searching and listing stores, one store's details, its items, team and
 * free half hours, favourites, and bookings. A listing is collected, filtered, put in order and
 * only then paged. A booking is built from what was sent, checked by `mustBeFree`, and handed to
 * `createOrder` with that same check and the callbacks of `storeSide`, which tell the keeper what
 * happens and credit his earnings. New and older unpaid bookings then go through the same
 * `payOrder` call. Money is counted in cents here and turned into yuan where it is sent or shown.
 */
import type { writeBooking } from '@/api/bookings'
import type {
  flipFavouriteStore,
  getFavouriteStores,
  getStore,
  getStoreAddress,
  getStoreItem,
  getStoreItems,
  getStorePicture,
  getStores,
  getStoreSlots,
  getStoreTeam,
  WireStore,
  WireStoreAddress,
  WireStoreItem,
  WireStoreMember,
} from '@/api/stores'
import type { SentBy } from '@/common/ajax'
import { plainDate, toDate } from '@/common/dates'
import type { Id } from '@/common/id'
import { type Cents, fromCents, yuan } from '@/rules/money'
import { partOf } from '@/rules/prices'
import { ownAddress } from '../subjects/addresses.ts'
import { claimedLicence, isOwner, keeperOf, ownClaim, storeClaim } from '../subjects/claims.ts'
import { toOwnBalance } from '../demo/answers.ts'
import { type DemoStore, extrasOf, itemsOf } from '../demo/stores.ts'
import { trades } from '../demo/trades.ts'
import { teamOf } from '../subjects/doctors.ts'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { notify } from '../subjects/notices.ts'
import { shortServiceTime } from '../subjects/orderAccounts.ts'
import { createOrder, findOrder, type Order, payOrder, type Refund } from '../subjects/orders.ts'
import { personById } from '../subjects/people.ts'
import { ownPets, petsOfOrder } from '../subjects/pets.ts'
import { give } from '../subjects/purse.ts'
import {
  collectedStores,
  collectedStoresOf,
  findHelp,
  findStore,
  findStoreItem,
  hospital,
  hoursOf,
  isOfCategory,
  isOpenNow,
  labelsByCategory,
  labelsFor,
  offersOf,
  searchStores,
  slotState,
  storeOfOrder,
  storesOf,
  storeSummary,
} from '../subjects/stores.ts'
import { inDays } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

/** `state` 1 gives those that fit some words, 2 those near a place or in a district, 3 those with a label. */
function listStores(world: World, asked: SentBy<typeof getStores>) {
  const { state, type, condition, juli, cityCode, areaCode, lat, lng } = asked
  const from = { latitude: Number(lat), longitude: Number(lng) }
  const words = condition ?? ''
  // Only `state` 3 with words looks through the offers of the stores. Without words it searches
  // like the other states.
  const found =
    state === 3 && words
      ? storesOf(world).filter((store) => offersOf(world, store).some((offer) => offer.includes(words)))
      : searchStores(world, words)
  // The fallback comes before the filters below, so a list that they empty stays empty and isn't
  // filled with help from other places.
  const stores = found.length ? found : findHelp(world, words)
  // Whoever looks for a hospital can't wait until it opens.
  const isLate = (store: DemoStore) => Number(words && isOfCategory(store, hospital) && !isOpenNow(store))
  // `row.distance` is in kilometres and `juli` in metres: with `juli` 3000, a store at 2.9 stays
  // and one at 3.2 goes. District and radius count only for `state` 2, the city and the category
  // for every state. Lateness weighs more than distance when sorting, so a closed hospital 1 km
  // away comes after an open one 8 km away.
  return stores
    .filter((store) => !cityCode || store.cityCode === String(cityCode))
    .filter((store) => !Number(type) || isOfCategory(store, type))
    .filter(({ countyCode }) => state !== 2 || !areaCode || countyCode === areaCode)
    .map((store) => ({ row: storeSummary(store, from), late: isLate(store) }))
    .filter(({ row }) => state !== 2 || !juli || row.distance * 1000 <= Number(juli))
    .sort((one, other) => one.late - other.late || one.row.distance - other.row.distance)
    .map(({ row }) => row)
}

/**
 * `me` is missing for guests: they get `isCollection` false and no licence picture.
 */
function storeRecord(world: World, id: Id, me?: Person): WireStore {
  const store = findStore(world, id)
  const { facilities, services } = extrasOf(store)
  // `labelIds` is found by comparing names, so a label that `labelsFor` doesn't offer still shows
  // in `storeLabel` but has no id. `version` counts from 1: a store without changes has 1, one
  // with three changes has 4.
  return {
    name: store.name,
    picture: store.cover,
    headerPicture: store.pictures,
    address: { city: store.city, detailed: store.address, lng: store.longitude, lat: store.latitude },
    phone: store.phone,
    typeList: store.categories.map((typeId) => ({ typeId, name: trades[typeId].name })),
    labelIds: labelsFor(store)
      .filter(({ name }) => store.labels.includes(name))
      .map(({ id }) => id),
    storeLabel: store.labels,
    openTime: store.opened,
    storeArea: store.area,
    openTitle: hoursOf(store),
    facilities,
    other: services,
    isCollection: !!me && collectedStoresOf(world, me).has(store.id),
    claimsStatus: storeClaim(world, store) ?? null,
    agreement: Number(Boolean(store.agreed)),
    version: (store.changes ?? 0) + 1,
    // A licence names people. It is nobody's business but the owner's.
    cardImage: isOwner(world, store, me) ? store.licence || claimedLicence(world, store) || '' : '',
  }
}

/** The platform's part of an appointment in the store that is called off late, as its customers are told beforehand. */
const platformFee = 0.05

/** Whoever calls off late leaves a part of his money there. */
function keptByStore({ total, atHome }: Order, { price }: Refund): Cents {
  // After a full refund nothing is kept, and no fee is taken either. The fee is a share of the
  // whole total, not of the kept part: of 10000 cents with 7000 refunded, 3000 are kept and the
  // fee is 5% of 10000, so about 2500 remain. A home visit leaves the full 3000.
  const kept = total - price
  return kept && !atHome ? kept - partOf(total, platformFee) : kept
}

/** What a booking means to whoever keeps the store: customers to expect, and money. */
function storeSide(world: World, store: DemoStore) {
  /** Whoever has served earns, though the store may be somebody else's by then. */
  let served: { by?: Person } | undefined
  // Asked anew each time, so until the service is done the news goes to whoever keeps the store at
  // that moment. `served` is an object so that "served while nobody kept the store" differs from
  // "not served yet".
  const keeper = () => (served ? served.by : keeperOf(world, store))

  function tell(news: string, order: Order, money?: string) {
    // Only the first line is named in the notice; `createBooking` makes orders with exactly one.
    const { lines, address, total, buyer } = order
    const [{ name, num }] = lines
    const customer = personById(world, buyer)
    const pets = petsOfOrder(world, customer, order.pets)
    notify(world, {
      to: keeper()?.id,
      kind: 'system',
      title: `${news} ${shortServiceTime(order)}：${name}`,
      content: [
        `${store.name}，${name} × ${num}，${yuan(total, { short: true })}`,
        `宠物：${pets.map((pet) => `${pet.name}（${pet.typeName}）`).join('、')}`,
        `顾客：${address?.name ?? customer.name}，${address?.phone ?? customer.phone}`,
        address ? `上门地址：${address.updateBy ?? ''}${address.detail}` : '到店服务',
        ...(money ? [money] : []),
      ].join('\n'),
    })
  }

  function earn(news: string, order: Order, earned: Cents) {
    const earner = keeper()
    // A store without a keeper earns nobody anything. The credit comes before the notice that
    // reports it, and the sentence about money is left out when nothing was earned.
    if (earner) give(world, earner, { commission: earned }, order.lines[0].name)
    const money = `${yuan(earned, { short: true })}已记入佣金。${toOwnBalance}`
    tell(news, order, earned ? money : undefined)
  }

  return {
    paid: (order: Order) => tell('新预约', order),
    finished(order: Order) {
      // Fixes the earner before the money is credited in `kept` or `refunded`. Without this, a
      // store that changes hands in between would pay its new keeper for the work of the former
      // one.
      served = { by: keeper() }
      const earned = yuan(order.total, { short: true })
      tell('服务已完成', order, `${earned}在顾客评价后记入佣金`)
    },
    kept: (order: Order) => earn('收入已到账', order, order.total),
    refunded: (order: Order, refund: Refund) =>
      earn(order.finishedAt ? '服务已退款' : '预约已取消', order, keptByStore(order, refund)),
  }
}

/**
 * Store, slot and pets are mandatory here, so the check can read them without asking whether they
 * exist.
 */
type Booking = Pick<Order, 'lines' | 'atHome' | 'address'> & Required<Pick<Order, 'store' | 'slot' | 'pets'>>

/** Refuses what can't be had: asked as somebody books, and again when he pays, which may be later. */
function mustBeFree(world: World, me: Person, { lines: [line], store: { id }, atHome, address, pets, slot }: Booking) {
  // Item and store are looked up again by id, so the check before payment judges them as they are
  // then, not as they were when the booking was made.
  const item = findStoreItem(world, line.goodsId)
  const store = findStore(world, id)
  // `modes` is a comma-separated list in which 1 stands for a home visit and 2 for a visit to the
  // store; "1,2" allows both.
  if (!item.modes.split(',').includes(atHome ? '1' : '2')) refuse('该项目不支持这种服务方式')
  if (!ownPets(world, me, pets.join()).length) refuse('请选择宠物')
  // An address that is missing, or has no region code, is refused as well, because the optional
  // chain then gives undefined.
  if (atHome && !address?.reginCode?.startsWith(store.cityCode)) refuse(`这家店只在${store.city}上门，请换个地址`)
  // Zero means free. State 1 has its own message, and any other state counts as no longer
  // bookable.
  const state = slotState(world, store, slot.date, slot.half)
  if (state) refuse(state === 1 ? '该时段已被预约' : '该时段已不能预约，请换个时间')
}

/**
 * `orderId` is there only when an existing booking is to be paid.
 */
type SentBooking = ReturnType<typeof writeBooking> & { orderId?: Id; payType: number }

/** Books a half hour. Several people may try to pay for the same one; the first who has paid gets it. */
function createBooking(world: World, me: Person, body: SentBooking) {
  const item = findStoreItem(world, body.itemId)
  const store = findStore(world, item.store)
  const half = Number(body.timeId)
  // Keeps what stands before the first space, the day; the half hour comes from `timeId` alone.
  const [date = ''] = String(body.serverTime).split(' ')
  const atHome = Number(body.serviceType) === 1
  // Written as a negated range so that NaN, which fails both comparisons, is refused too.
  if (!(half >= 1 && half <= 30) || Number.isNaN(toDate(date).getTime())) refuse('请选择时间')
  // At least one, in whole numbers: "3.7" gives 3, while 0, -2 and "abc" give 1.
  const num = Math.max(1, Math.trunc(Number(body.goodsNum)) || 1)
  // `price` is that of the whole line, not of one piece: 3 at 5000 cents make 15000, which also
  // becomes the order's total.
  const line = {
    goodsId: item.id,
    unitId: item.id,
    variantId: item.id,
    variantName: '',
    name: item.name,
    spec: item.remark,
    picture: store.cover.replace('4x3', '1x1'),
    num,
    price: item.price * num,
    foodStamps: 0,
    pets: 3,
  }
  const booking = {
    lines: [line],
    store: storeOfOrder(store),
    slot: { date: plainDate(date), half },
    atHome,
    pets: ownPets(world, me, body.petId).map(({ id }) => id),
    address: atHome ? ownAddress(world, me, body.addressId) : undefined,
  } satisfies Booking
  // One closure over this booking serves both times: it runs now, before an order exists, and goes
  // along with the order for later.
  const check = () => mustBeFree(world, me, booking)
  check()
  return createOrder(
    world,
    me,
    { ...booking, kind: 'booking', total: line.price },
    { check, ...storeSide(world, store) },
  )
}

const stores: Area = (world) => ({
  '/appStore/getStoreList'(body: SentBy<typeof getStores>) {
    const { rows, page } = paged(listStores(world, body), body)
    return { date: rows, page }
  },

  '/appStore/getLabelList': () => labelsByCategory,

  '/appStore/getStoreListById': ({ id }: SentBy<typeof getStore>, me) => storeRecord(world, id, me),

  '/appStore/getStoreAddress': ({ id }: SentBy<typeof getStoreAddress>): WireStoreAddress => {
    const { name, city, address } = findStore(world, id)
    return { name, address: { city, detailed: address } }
  },

  '/appStore/getStoreListHeadImage': ({ id }: SentBy<typeof getStorePicture>) => findStore(world, id).cover,

  '/appStore/getStoreClaim': (_, me) => ({ claimStatus: (me && ownClaim(world, me).claimStatus) ?? null }),

  '/appStore/editStoreCollection': forSignedIn(({ id }: SentBy<typeof flipFavouriteStore>, me) => {
    // The set is changed in place and not stored back, so it has to be the person's own set and
    // not a copy.
    const collected = collectedStoresOf(world, me)
    const store = findStore(world, id)
    // `delete` tells whether the store was in the set. If it wasn't, this is a new favourite, so
    // one request serves both directions.
    if (!collected.delete(store.id)) collected.add(store.id)
  }),

  '/appStore/getMyCollectionStore': forSignedIn((body: SentBy<typeof getFavouriteStores>, me) => {
    const from = { latitude: Number(body.lat), longitude: Number(body.lng) }
    const { rows, page } = paged(collectedStores(world, me, from), body)
    return { date: rows, page }
  }),

  '/appStore/getStoreItemList': ({ storeId }: SentBy<typeof getStoreItems>) => ({
    data: itemsOf(findStore(world, storeId)).map(({ id, name, remark, price, modes }): WireStoreItem => ({
      id,
      itemName: name,
      itemRemake: remark,
      itemPrice: fromCents(price),
      serviceMode: modes,
    })),
  }),

  '/appStore/getStoreItemById'({ id }: SentBy<typeof getStoreItem>) {
    const { name, price, store } = findStoreItem(world, id)
    return { name, price: fromCents(price), storeId: store }
  },

  '/appStore/getAppStoreMembers': ({ storeId }: SentBy<typeof getStoreTeam>) => ({
    data: teamOf(world, findStore(world, storeId)).map(({ years, ...member }): WireStoreMember => ({
      ...member,
      ageLimit: `${years}年`,
    })),
  }),

  '/appStore/getStoreTimesList'({ storeId, day }: SentBy<typeof getStoreSlots>) {
    const store = findStore(world, storeId)
    // `day` counts days from today, 0 being today.
    const date = plainDate(inDays(Number(day)))
    // The steps run from 1 to 30, the range `createBooking` accepts as `timeId`. `isActive`
    // carries the state on which `mustBeFree` decides, so 0 is the one that can be booked.
    return Array.from({ length: 30 }, (_, index) => ({
      step: index + 1,
      isActive: slotState(world, store, date, index + 1),
    }))
  },

  /** With an `orderId`, an unpaid booking is paid later. */
  '/order/createAppStoreItemOrder': forSignedIn((body: SentBooking, me) =>
    payOrder(world, body.orderId ? findOrder(world, me, body.orderId) : createBooking(world, me, body), body.payType),
  ),

  '/appUser/openDoctorShop': () => true,
})

export default stores
