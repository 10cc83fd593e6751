import type { writeBooking } from '@/api/bookings'
import type {
  flipFavouriteStore,
  getStore,
  getStoreItem,
  getStoreItems,
  getStorePicture,
  getStores,
  getStoreSlots,
  getStoreTeam,
  WireStore,
  WireStoreItem,
  WireStoreMember,
} from '@/api/stores'
import type { SentBy } from '@/common/ajax'
import { plainDate, toDate } from '@/common/dates'
import type { Id } from '@/common/id'
import { ownAddress } from '../addresses.ts'
import { claimedLicence, isOwner, keeperOf, storeClaim } from '../claims.ts'
import { itemsOf, teamOf, trades } from '../demo/stores.ts'
import { type Area, forMembers, paged, refuse } from '../endpoint.ts'
import { notify } from '../notices.ts'
import { serviceTime } from '../orderAccounts.ts'
import { createOrder, findOrder, type Order, payOrder } from '../orders.ts'
import { ownPets } from '../pets.ts'
import {
  collectedStoresOf,
  extrasOf,
  findStore,
  findStoreItem,
  hoursOf,
  isOfCategory,
  labelsByCategory,
  labelsFor,
  searchStores,
  slotState,
  storesOf,
  storeSummary,
} from '../stores.ts'
import { inDays } from '../time.ts'
import type { Person, World } from '../world.ts'

function listStores(world: World, asked: SentBy<typeof getStores>) {
  const { state, type, condition, juli, cityCode, areaCode, lat, lng } = asked
  const from = { latitude: Number(lat), longitude: Number(lng) }
  const stores =
    state === 3 && condition
      ? storesOf(world).filter(({ labels }) => labels.includes(condition))
      : searchStores(world, condition ?? '')
  return stores
    .filter((store) => !cityCode || store.cityCode === String(cityCode))
    .filter((store) => !Number(type) || isOfCategory(store, type))
    .filter(({ countyCode }) => state !== 2 || !areaCode || countyCode === areaCode)
    .map((store) => storeSummary(store, from))
    .filter(({ distance }) => state !== 2 || !juli || distance * 1000 <= Number(juli))
    .sort((one, other) => one.distance - other.distance)
}

function storeRecord(world: World, id: Id, me?: Person): WireStore {
  const store = findStore(world, id)
  const { facilities, services } = extrasOf(store)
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
    cardImage: isOwner(world, store, me) ? (store.licence ?? claimedLicence(world, store) ?? '') : '',
  }
}

type SentBooking = ReturnType<typeof writeBooking> & { orderId?: Id; payType: number }

/** Books a half hour. Several people may try to pay for the same one; the first who has paid gets it. */
function createBooking(world: World, me: Person, body: SentBooking) {
  const item = findStoreItem(world, body.itemId)
  const store = findStore(world, item.store)
  const half = Number(body.timeId)
  const [date = ''] = String(body.serverTime).split(' ')
  const atHome = Number(body.serviceType) === 1
  const pets = ownPets(world, me, body.petId)
  if (!item.modes.split(',').includes(String(body.serviceType))) refuse('该项目不支持这种服务方式')
  if (!pets.length) refuse('请选择宠物')
  if (!(half >= 1 && half <= 30) || Number.isNaN(toDate(date).getTime())) refuse('请选择时间')
  const address = atHome ? ownAddress(world, me, body.addressId) : undefined
  const state = slotState(world, store, date, half)
  if (state) refuse(state === 1 ? '该时段已被预约' : '该时段已不能预约，请换个时间')

  const picture = store.cover.replace('4x3', '1x1')
  const num = Math.max(1, Math.trunc(Number(body.goodsNum)) || 1)
  const line = {
    goodsId: item.id,
    unitId: item.id,
    variantId: item.id,
    variantName: '',
    name: item.name,
    spec: item.remark,
    picture,
    num,
    price: item.price * num,
    foodStamps: 0,
    pets: 3,
  }
  const tellStore = (news: string) => (order: Order) =>
    notify(world, {
      to: keeperOf(world, store),
      kind: 3,
      title: `${news} ${serviceTime(order).slice('2026-'.length)}：${item.name}`,
      content: `${store.name} ${item.name}`,
    })
  return createOrder(
    world,
    me,
    {
      kind: 'booking',
      lines: [line],
      total: line.price,
      store: { id: store.id, name: store.name, phone: store.phone, address: store.city + store.address },
      slot: { date: plainDate(date), half },
      atHome,
      pets: pets.map(({ id }) => id),
      address,
    },
    { paid: tellStore('新预约'), refunded: tellStore('预约已取消') },
  )
}

const stores: Area = (world) => ({
  '/appStore/getStoreList'(body: SentBy<typeof getStores>) {
    const { rows, page } = paged(listStores(world, body), body)
    return { date: rows, page }
  },

  '/appStore/getLabelList': () => labelsByCategory,

  '/appStore/getStoreListById': ({ id }: SentBy<typeof getStore>, me) => storeRecord(world, id, me),

  '/appStore/getStoreListHeadImage': ({ id }: SentBy<typeof getStorePicture>) => findStore(world, id).cover,

  '/appStore/editStoreCollection': forMembers(({ id }: SentBy<typeof flipFavouriteStore>, me) => {
    const collected = collectedStoresOf(world, me)
    const store = findStore(world, id)
    if (!collected.delete(store.id)) collected.add(store.id)
  }),

  '/appStore/getStoreItemList': ({ storeId }: SentBy<typeof getStoreItems>) => ({
    data: itemsOf(findStore(world, storeId)).map(({ id, name, remark, price, modes }): WireStoreItem => ({
      id,
      itemName: name,
      itemRemake: remark,
      itemPrice: price,
      serviceMode: modes,
    })),
  }),

  '/appStore/getStoreItemById'({ id }: SentBy<typeof getStoreItem>) {
    const { name, price, store } = findStoreItem(world, id)
    return { name, price, storeId: store }
  },

  '/appStore/getAppStoreMembers': ({ storeId }: SentBy<typeof getStoreTeam>) => ({
    data: teamOf(findStore(world, storeId)).map(({ years, ...member }): WireStoreMember => ({
      ...member,
      ageLimit: `${years}年`,
    })),
  }),

  '/appStore/getStoreTimesList'({ storeId, day }: SentBy<typeof getStoreSlots>) {
    const store = findStore(world, storeId)
    const date = plainDate(inDays(Number(day)))
    return Array.from({ length: 30 }, (_, index) => ({
      step: index + 1,
      isActive: slotState(world, store, date, index + 1),
    }))
  },

  /** With an `orderId`, an unpaid booking is paid later. */
  '/order/createAppStoreItemOrder': forMembers((body: SentBooking, me) =>
    payOrder(world, body.orderId ? findOrder(world, me, body.orderId) : createBooking(world, me, body), body.payType),
  ),

  '/appUser/openServiceShop': () => true,
})

export default stores
