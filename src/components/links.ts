import { type Content, contentKinds } from '@/api/content'
import type { Shelf } from '@/api/goods'
import { type ItemKind, itemKinds } from '@/api/items'
import { type WireOrderLine, writeShopArray } from '@/api/orderLines'
import type { Id } from '@/common/id'
import { userId } from '@/common/session'
import { storage } from '@/common/storage'
import { open, switchTab } from '@/platform/navigation'
import { orderTabs, type OrderTab } from '@/rules/orderStates'

/** False for a guest, and while the person isn't known yet. */
export const isMe = (id?: Id) => Boolean(id) && String(id) === String(userId())

// The ways to pages that many areas lead to. Each takes what its page reads, and nothing else.

/** A person as others see them. */
export const openPerson = (id: Id) => open('/pages/mine/Other_users/Other_users', { id })

/** One's own profile is the Mine tab. */
export const openProfile = (id: Id) => (isMe(id) ? switchTab('/pages/mine/mine') : openPerson(id))

export const openPost = (id: Id) => open('/pages/share/sharearticles/sharearticles', { id })

/** The page of a circle item, whatever its kind. */
export function openItem({ id, kind }: { id: Id; kind: ItemKind }) {
  if (kind === 'atlas') open('/pages/salon/pet_Atlas/atlas_article/atlas_article', { id })
  else if (kind === 'article') open('/pages/salon/StudyMain/StudyMain', { mainId: id })
  else open('/pages_mine/article/article', { id, type: itemKinds.indexOf(kind) })
}

/**
 * The full-screen player, with the content that the video belongs to: a Show post, or any circle item. `comments`: its
 * comments slide up as well.
 */
export const openVideo = (src: string, { kind, id }: Content, comments = false) =>
  open('/pages/css3/index', {
    src,
    id,
    version: kind === contentKinds.post ? kind : contentKinds.circleItem,
    commenType: comments ? 2 : 1,
  })

interface Edited {
  /** Of what is there already. */
  id?: Id
  /** Where a new park post belongs. */
  park?: { id: Id; name: string }
  /** The park's own page has opened the editor. */
  isFromPark?: boolean
}

/** The editor of Show posts and circle items. */
export function openEditor(kind: 'post' | ItemKind, { id, park, isFromPark }: Edited = {}) {
  const page = '/pages/share/post/post'
  if (kind === 'post') open(page, { postType: 0, showChangeId: id })
  else {
    const origin = { sonId: park?.id, sonName: park?.name, isFrom: isFromPark || undefined }
    open(page, { postType: 1, type: itemKinds.indexOf(kind), id, ...origin })
  }
}

export const openQuestionForm = () => open('/pages/salon/Post_help/Post_help')

/** Tells the reader's complaint about content or a person; the last reason is in his own words. */
export const openReport = (query: {
  /** 1 a piece of content, 4 a person, 5 a person in a chat, 6 a doctor in a consultation. */
  type: 1 | 4 | 5 | 6
  reportId: Id
  reasonIndex: number
  /** "zoo": a park is reported with its founder. */
  source?: string
}) => open('/pages/mine/Report_user/Report_user', query)

export const openMembership = () => open('/pages/member/openMember')

export const openMessages = () => open('/pages/shopping/msgreminder/msgreminder')

export const openParks = () => open('/pages/salon/all_salon/all_salon')

export const openPark = (id: Id) => open('/pages/salon/zoo_info/zoo_info', { id })

export function openStore(id: Id) {
  storage.set('shopID', id)
  open('/pages/dropService/store_detail/store_detail', { id })
}

/** Where people say what they think of a store, perhaps about an order. */
export const openStoreReviewForm = (query: { id: Id; name: string; orderId?: Id; orderType?: 1 | 2 }) =>
  open('/pages/dropService/store_detail/storeComment/storeComment', query)

/** A tap in it chooses the address of whatever is ordered. */
export const openAddressBook = () => open('/pages_mine/address_management/address_management')

/** Goods of the online store are priced in cans, pet food in yuan and food stamps. */
export const openGoods = (id: Id, shelf: Shelf = 'online') =>
  open('/pages/shopping/product/product', { id, isWednesday: 2, list: shelf === 'online' ? 2 : 3 })

/** A service at home. */
export const openHomeService = (id: Id) =>
  open('/pages/dropService/subscribe/subscribe', { id, isWednesday: 2, list: 2 })

/** What an animal hospital offers for one price. */
export const openPackage = (id: Id, storeId?: Id) => open('/pages/Famous_doctor/product', { id, storeId })

/** `tab`: the list that the group buy stands in: it is sold, wished for, or wants a keeper. */
export const openGroupBuy = (id: Id, tab = 0) =>
  open('/pages/shopping/goods_spell/goods_spell', { id, activeType: tab, userCheck: 'null' })

export const openCart = () => open('/pages/myShoppingCart/myShoppingCart')

/** Buys goods, or pays an order of goods that exists. */
export const openCheckout = (lines: WireOrderLine[]) => open('/pages_shoppingCart/order/order', writeShopArray(lines))

/** The order centre. `waiting`: how many orders are known to stand there. */
export const openOrders = <List extends keyof typeof orderTabs>(
  list: List,
  tab: OrderTab<List> = 'all',
  waiting?: number,
) =>
  open('/pages_order/myOrder/myOrder', {
    selectId: (orderTabs[list] as readonly OrderTab[]).indexOf(tab),
    dowmItem: list === 'goods' ? 0 : 1,
    num: waiting,
  })

export const openRefunds = () => open('/pages_order/after_sale/after_sale')

export const openChat = (person: { userId: Id; name: string; portraitImage?: string }) =>
  open('/pages/instantMSG2/instantMSG2', { id: person.userId, name: person.name, img: person.portraitImage })

export const openHelpDesk = () =>
  openChat({ userId: 290, name: 'Lunoria客服', portraitImage: '/content/heads/headphone.png' })

/** The page after a payment: 1 goods, 2 a service or a booking, 3 a doctor's package, which leads back to its store. */
export const openPaymentSuccess = (query: {
  type: 1 | 2 | 3
  /** Whether the order centre lists it among the services. */
  isHospital?: number | string
  storeId?: Id
  /** The appointment that was paid for, as "2026-12-25 11:00". */
  serviceTime?: string
}) => open('/pages_mine/successPage/successPage', query)

/** The form for a new pet. It leads back here. */
export const openPetForm = () => open('/pages_mine/myPets/myPets', { add: 1 })

/** One of the reader's own pets. */
export const openPet = (id: Id) => open('/pages_mine/myPetsInfo/myPetsInfo', { id, add: 2 })

/** The chat of a consultation, by the user id of the other side. `overForm`: the way back leads past the page below. */
export const openConsultation = ({ id, name, img }: { id: Id; name: string; img?: string }, overForm = false) =>
  open('/pages/instantMSG_doctor/instantMSG_doctor', { isFromDoctor: overForm, id, name, img })

/**
 * Where a doctor, by his user id, is told about a pet. With a pet chosen, a consultation begins with it; without one, the
 * doctor has asked, and the way back leads to his chat.
 */
export const openConsultationForm = (doctor: { id: Id; name?: string }, petId?: Id) =>
  open('/pages/Pets_medicine/Pets_medicine', {
    isFromInfo: !petId,
    id: petId ?? 0,
    DoctorId: doctor.id,
    name: doctor.name,
  })
