import { writeMode } from '@/api/bookings'
import { type Company, handCompany } from '@/api/companies'
import { type Content, contentKinds } from '@/api/content'
import type { Shelf } from '@/api/goods'
import { handInvoice, type Invoice } from '@/api/invoices'
import { type ReportPurpose, reportPurposes } from '@/api/medicalReports'
import { type WireOrderLine, writeShopArray } from '@/api/orderLines'
import { ownerIdChanges, type Person, type Profile } from '@/api/people'
import type { ServiceMode } from '@/api/stores'
import { settingGroups } from '@/api/userSettings'
import type { Id } from '@/common/id'
import type { Destination, QueryValues, Stacked } from '@/platform/navigation/route'
import { firstPages, type PagePath } from '@/routes'
import type { CareKind } from '@/rules/careKinds'
import { type ItemKind, itemKinds } from '@/rules/itemKinds'
import { type Cents, money } from '@/rules/money'
import { orderTabs, type OrderTab, type OrderType, writeOrderType } from '@/rules/orderStates'
import { type PetKind, petKindNumber } from '@/rules/pets'

const to = (path: `/${PagePath}`, handed: QueryValues): Stacked => ({ path, handed })

/** An order, as most pages about one are told of it. */
interface Ordered {
  of: OrderType
  orderId: Id
}

interface Partner {
  userId: Id
  name: string
  head?: string
}

const handPartner = ({ userId, name, head }: Partner) => ({ id: userId, name, img: head })

interface CaredFor {
  id: Id
  kind: PetKind
}

/** A kind of care records goes by its place in their list. */
const handCare = (kind: CareKind, pet: CaredFor) => ({
  index: kind.number - 1,
  petId: pet.id,
  petType: petKindNumber(pet.kind),
})

const paidTypes = { goods: 1, service: 2, package: 3 }

export interface Paid {
  /** A package leads back to its store. */
  of: keyof typeof paidTypes
  /** The order centre lists it among the services. */
  isFromHospital?: boolean
  storeId?: Id
  /** Of the appointment, as "2026-12-25 11:00". */
  time?: string
  /** There was nothing to pay. */
  isFree?: true
}

const complaintTypes = { content: 1, person: 4, partner: 5, doctor: 6 }

/** What somebody complains about: content, or a person, whom he may have met in a chat or a consultation. */
export interface Accused {
  of: keyof typeof complaintTypes
  id: Id
  /** The founder is reported together with his park. */
  withPark?: boolean
}

interface Edited {
  /** Of what is there already. */
  id?: Id
  /** Where a new park post belongs. */
  park?: { id: Id; name: string }
  /** The park's own page has opened the editor. */
  isFromPark?: boolean
}

/**
 * Every page that something opens, by the name of its file, with what it takes: `open(pages.cart)`,
 * `open(pages.post(id))`. Only here stands how its address is written.
 */
export const pages = {
  ...firstPages,

  serviceTab: '/pages/dropService/dropService',
  shoppingTab: '/pages/shopping/shopping',
  mineTab: '/pages/mine/mine',
  showTab: '/pages/share/share',
  /** The same tab, with the posts of people whom the reader follows. */
  followedShow: '/pages/share/share?feed=followed',

  // Signing in
  bindPhone: (account: QueryValues) => to('/pages/login/Bind_phone/Bind_phone', account),
  resetPassword: '/pages/login/forget_password/forget_password',
  tour: '/pages/salon/fristLogin/fristLogin',

  // Parks and their items
  salonSearch: '/pages/salon/salon_search/salon_search',
  parks: '/pages/salon/all_salon/all_salon',
  parkSearch: '/pages/salon/all_salon/park_search',
  park: (id: Id) => to('/pages/salon/zoo_info/zoo_info', { id }),
  myParks: '/pages/mine/AllMyZoo/AllMyZoo',
  createPark: to('/pages/salon/My_salon/My_salon', { type: 2 }),
  /** The seeding posts of a category, by its position. */
  category: (index: number) => to('/pages/salon/category_assess/Category_assess', { type: index }),
  columnStory: to('/pages/salon/banner_description/banner_description', { type: 2 }),
  cansStory: '/pages/salon/banner_descriptionSr/banner_descriptionSr',
  exchangeStory: '/pages/salon/banner_descriptionSSr/banner_descriptionSSr',
  vote: '/pages/rectification_plan/rectification_plan',

  // Show
  showSearch: '/pages/share/shareSearch/shareSearch',
  post: (id: Id) => to('/pages/share/sharearticles/sharearticles', { id }),
  /** The page of a circle item, whatever its kind. */
  item({ id, kind }: { id: Id; kind: ItemKind }): Stacked {
    if (kind === 'atlas') return pages.entry(id)
    if (kind === 'article') return pages.teachingArticle(id)
    return to('/pages_mine/article/article', { id, type: itemKinds.indexOf(kind) })
  },
  /**
   * The full-screen player, with the content that the video belongs to: a Show post, or any circle item. `comments`: its
   * comments slide up as well.
   */
  video: (src: string, { kind, id }: Content, comments = false) =>
    to('/pages/css3/index', {
      src,
      id,
      version: kind === contentKinds.post ? kind : contentKinds.circleItem,
      commenType: comments ? 2 : 1,
    }),
  /** Where a shared video of a circle item leads. */
  sharedVideo: (id: Id) => to('/pages_mine/article/article', { type: 0, index: 0, id }),
  rewardAgreement: '/pages_mine/article/reward_doing',

  // Writing
  /** The editor of Show posts and circle items. */
  postEditor(kind: 'post' | ItemKind, { id, park, isFromPark }: Edited = {}) {
    if (kind === 'post') return to('/pages/share/post/post', { postType: 0, showChangeId: id })
    const origin = { sonId: park?.id, sonName: park?.name, isFrom: isFromPark || undefined }
    return to('/pages/share/post/post', { postType: 1, type: itemKinds.indexOf(kind), id, ...origin })
  },
  /** The same editor, with a picture in it. */
  pictureEditor: (kind: 'post' | 'parkPost', picture: string) =>
    to(
      '/pages/share/post/post',
      kind === 'post' ? { postType: 0, postImage: picture } : { postType: 1, type: 0, circleImage: picture },
    ),
  /** The same editor by the numbers of its modes and kinds. */
  editorMode: (mode: number, type?: string) => to('/pages/share/post/post', { postType: mode, type }),
  guideStep: (entry: QueryValues) => to('/pages/share/post/post_raise/post_raise', entry),
  identifyStep: (entry: QueryValues) => to('/pages/share/post/post_identify/post_identify', entry),
  drafts: '/pages/share/post/post_caogao/post_caogao',
  categoryPicker: (kind: ItemKind) => to('/pages/share/post_Category/post_Category', { type: itemKinds.indexOf(kind) }),
  helpForm: '/pages/salon/Post_help/Post_help',

  // Knowledge
  atlas: '/pages/salon/pet_Atlas/pet_Atlas',
  /** A class of the atlas, by its position. */
  class: (index: number) => to('/pages/salon/pet_Atlas/Category_Atlas/Category_Atlas', { type: index }),
  advice: (atlasClass: Id) => to('/pages/salon/pet_Atlas/pet_advice/pet_advice', { type: atlasClass }),
  entry: (id: Id) => to('/pages/salon/pet_Atlas/atlas_article/atlas_article', { id }),
  contributors: (people: Person[]) =>
    to('/pages/salon/pet_Atlas/atlas_Author/atlas_Author', { author: JSON.stringify(people) }),
  direction: (id: Id) => to('/pages/salon/studyZoom/studyZoom', { id }),
  teachingArticle: (id: Id) => to('/pages/salon/StudyMain/StudyMain', { mainId: id }),
  festivals: '/pages/salon/pet_era/pet_festival',
  festivalForm: '/pages/salon/pet_era/add_festival',
  footprint: (id: Id) => to('/pages/salon/pet_era/eraIn', { id }),
  footprintForm: '/pages/salon/pet_era/add_deeds',

  // People
  /** A person as others see them. */
  otherUser: (id: Id) => to('/pages/mine/Other_users/Other_users', { id }),
  /** Whom somebody follows; without an id, the reader. */
  following: (id?: Id) => to('/pages/mine/mine_follow/mine_follow', { type: id ? 2 : 1, otherId: id }),
  fans: (id?: Id) => to('/pages/mine/mine_fans/mine_fans', { type: id ? 2 : 1, otherId: id }),
  /** Tells the reader's complaint about content or a person; the last reason is in his own words. */
  complaint: ({ of, id, withPark }: Accused, reasonIndex: number) =>
    to('/pages/mine/Report_user/Report_user', {
      type: complaintTypes[of],
      reportId: id,
      reasonIndex,
      source: withPark ? 'zoo' : undefined,
    }),
  profileForm: '/pages_mine/userInfo/userInfo',
  introForm: '/pages_mine/userInfo/userInfo_write',
  headPicker: '/pages/mine/head_img/head_img',
  collection: '/pages/mine/myCollectionPage/myCollectionPage',
  favourites: '/pages_mine/myCollection/myCollection',

  // Messages and chats
  messageCentre: '/pages/shopping/msgreminder/msgreminder',
  letters: '/pages/shopping/privateletter/privateletter',
  systemNotices: '/pages/shopping/system/system',
  serviceNotices: '/pages/shopping/service/service',
  familyNotices: '/pages/shopping/mesgTree/mesgTree',
  comments: '/pages/shopping/commentsheet/commentsheet',
  likes: '/pages/shopping/getpraise/getpraise',
  newFans: '/pages/shopping/fans/fans',
  chat: (person: Partner) => to('/pages/instantMSG2/instantMSG2', handPartner(person)),
  /** The chat with those who help with the app. */
  helpDesk: to('/pages/instantMSG2/instantMSG2', {
    id: 290,
    name: 'Lunoria客服',
    img: '/content/heads/headphone.png',
  }),
  groups: '/pages/shopping/groupChat/groupChat',
  groupChat: ({ id, name }: { id: Id; name: string }) =>
    to('/pages/IM_group/IM_group', { groupId: id, groupName: name }),
  groupSettings: (id: Id) => to('/pages/group_info/group_info', { id }),
  groupMembers: (id: Id) => to('/pages/group_allMembers/group_allMembers', { id }),
  groupPicture: (id: Id, group: object) =>
    to('/pages/changeGroupHead/changeGroupHead', { id, info: JSON.stringify(group) }),
  /** For a new group, or to change one that is there. */
  memberChooser: (change?: 'invite' | 'remove', groupId?: Id) =>
    to('/pages/shopping/groupAddFriends/groupAddFriends', {
      id: groupId,
      type: change && (change === 'invite' ? 1 : 2),
    }),

  // Doctors
  doctors: '/pages/Famous_doctor/pet_doctor',
  doctorSearch: '/pages/Famous_doctor/doctorSearch/doctorSearch',
  doctor: (doctor?: { id: Id; distance?: Id; userId?: Id }) =>
    to('/pages/Famous_doctor/expert_details', {
      id: doctor?.id,
      distance: doctor?.distance,
      doctorUserId: doctor?.userId,
    }),
  /** What an animal hospital offers for one price. */
  package: (id?: Id, storeId?: Id) => to('/pages/Famous_doctor/product', { id, storeId }),
  /** The packages of a hospital, for itself. */
  packages: (storeId?: Id) => to('/pages/mine/myGoodsBag/myGoodsBag', { storeId }),
  /** For a new package, or for one that is there. */
  packageForm: (id?: Id) => to('/pages/mine/toAddSetPages/toAddSetPages', { type: id ? 2 : 1, id }),
  boughtPackages: '/pages_order/treatment_order/treatment_order',
  boughtPackage: (order: object) => to('/pages_order/treatment_order/treatment_msg', { goods: JSON.stringify(order) }),
  consultations: '/pages/shopping/petdoctor/petdoctor',
  /** The chat of a consultation, by the user id of the other side. `overForm`: the way back leads past the page below. */
  consultation: (person: Partner, overForm = false) =>
    to('/pages/instantMSG_doctor/instantMSG_doctor', { isFromDoctor: overForm, ...handPartner(person) }),
  /**
   * Where a doctor, by his user id, is told about a pet. With a pet chosen, a consultation begins with it; without one,
   * the doctor has asked, and the way back leads to his chat.
   */
  caseForm: (doctor: { userId: Id; name?: string }, petId?: Id) =>
    to('/pages/Pets_medicine/Pets_medicine', {
      isFromInfo: !petId,
      id: petId ?? 0,
      DoctorId: doctor.userId,
      name: doctor.name,
    }),
  medicalReport: (purpose: ReportPurpose, id: Id) =>
    to('/pages/shopping/petdoctor/diagnosis_report/diagnosis_report', { type: reportPurposes.indexOf(purpose), id }),
  remarks: (reportId: Id) => to('/pages/shopping/petdoctor/diagnosis_report/Add_notes/Add_notes', { reportId }),
  reportLog: '/pages_order/treatment_order/treatment_report',

  // Stores and services
  storeSearch: '/pages/dropService/Search/Search',
  cityPicker: '/pages/dropService/city/city',
  /** The same list, for the reader's own profile. */
  homeCityPicker: to('/pages/dropService/city/city', { type: 1 }),
  store: (id: Id) => to('/pages/dropService/store_detail/store_detail', { id }),
  album: (storeId: Id) => to('/pages/dropService/store_detail/store_photo', { id: storeId }),
  /** Where a friend helps somebody who has invited him. */
  invite: (ownerId: Id) => to('/pages/dropService/onShare/onShare', { userId: ownerId }),
  /** Of the store that was opened last. */
  storeMap: '/pages/dropService/map/map',
  storeReviews: ({ id, name }: { id: Id; name: string }) =>
    to('/pages/dropService/store_detail/storeCommentDetail/storeCommentDetail', { id, name: JSON.stringify(name) }),
  /** Where people say what they think of a store, perhaps about an order. */
  storeReviewForm: (store: { id: Id; name: string }, order?: { id: Id; kind: 'booking' | 'package' }) =>
    to('/pages/dropService/store_detail/storeComment/storeComment', {
      id: store.id,
      name: JSON.stringify(store.name),
      orderId: order?.id,
      orderType: order && (order.kind === 'booking' ? 1 : 2),
    }),
  slot: ({ storeId, itemId, mode }: { storeId: Id; itemId: Id; mode: ServiceMode }) =>
    to('/pages/dropService/reserveTime/reserveTime', { storeId, serviceType: writeMode(mode), itemId }),
  /** `time`: as "2026-12-25 11:00". `slot`: the number of that half hour. */
  booking: ({ time, slot, itemId, mode }: { time: string; slot: Id; itemId: Id; mode: ServiceMode }) =>
    to('/pages/dropService/sureOder/sureOder', {
      serverTime: JSON.stringify(time),
      serviceType: writeMode(mode),
      itemId,
      timeId: slot,
    }),
  /** A service at home. */
  homeService: (id: Id, isWednesday: Id = 2) =>
    to('/pages/dropService/subscribe/subscribe', { id, isWednesday, list: 2 }),
  homeCheckout: (lines: WireOrderLine[]) => to('/pages_shoppingCart/buyServices/buyServices', writeShopArray(lines)),
  serviceAgreement: '/pages_shoppingCart/buyServices/attention/attention',
  visitTime: '/pages_shoppingCart/selectTime/selectTime',
  threePartyAgreement: '/pages_mine/aaaa/aaaa',
  bookingNotice: '/pages_mine/bbbb/bbbb',

  // The reader's own store
  /** A merchant brings his own store; everybody else recommends one. */
  addStore: (isMerchant = false) => to('/pages/dropService/addShop/addShop', { type: isMerchant ? 2 : 1 }),
  merchantAgreement: '/pages/dropService/addShop/addInfo',
  /** What is wrong with the store that was opened last. */
  reportStore: (shopId?: Id) => to('/pages/dropService/map/complaint/complaint', { shopId }),
  ownStore: (id: Id) => to('/pages/mine/myStore/myStoreInfo', { shopId: id }),
  /** `isClaimed`: the claim waits for its answer. */
  myStore: (isClaimed: boolean) => to('/pages/mine/myStore/myStore', isClaimed ? { claimStatus: 1 } : {}),
  findMyStore: '/pages/mine/myStore/BindMyStore',
  claimStore: (storeId: Id) => to('/pages/mine/myStore/updataStoreImg', { storeId }),

  // The mall
  /** Goods of the online store are priced in cans, pet food in yuan and food stamps. */
  goods: (id: Id, shelf: Shelf = 'online', isWednesday: Id = 2) =>
    to('/pages/shopping/product/product', { id, isWednesday, list: shelf === 'online' ? 2 : 3 }),
  /** Goods at the price of the member day. */
  memberDayGoods: (id: Id, goods: object) =>
    to('/pages/shopping/product/product', { id, list: JSON.stringify(goods), isWednesday: 1 }),
  /** Of goods, or of a service at home. */
  goodsReviews: (id: Id, service = false) =>
    to('/pages/shopping/evaluate/evaluate', { id, serviceType: service ? 2 : 1 }),
  bundle: (id: Id) => to('/pages/shopping/collocation/collocation', { id }),
  groupBuys: '/pages/shopping/spell/spell',
  groupRules: '/pages/shopping/spell/SpellRule/SpellRule',
  /** `tab`: the list that the group buy stands in: it is sold, wished for, or wants a keeper. */
  groupGoods: (id: Id, tab: Id = 0, userCheck = 'null') =>
    to('/pages/shopping/goods_spell/goods_spell', { id, activeType: tab, userCheck }),
  stampStore: '/pages/shopping/food_stamps/food_stamps',
  /** The same store for whoever a promotion has brought. */
  promotedStampStore: to('/pages/shopping/food_stamps/food_stamps', { promoteType: 1 }),
  stampRules: '/pages/shopping/food_rules/food_rulus',
  /** Goods that make up the sum which a coupon asks for. `off`: what it then takes off. */
  couponGoods: ({ id, missing, off }: { id: Id; missing: Cents; off: Cents }) =>
    to('/pages/shopping/single/single', { coupId: id, restMoeny: money(missing), minMoney: off / 100 }),
  cart: '/pages/myShoppingCart/myShoppingCart',
  secondCart: '/pages/shoppingCart/shoppingCart',
  relay: to('/pages/newPage/newPage', { type: 1 }),
  /** Buys goods, or pays an order of goods that exists. */
  checkout: (lines: WireOrderLine[]) => to('/pages_shoppingCart/order/order', writeShopArray(lines)),

  // Orders
  anyOrders: '/pages_order/myOrder/myOrder',
  /** The same page with one of its lists. */
  orderCentre: <List extends keyof typeof orderTabs>(list: List, tab: OrderTab<List> = 'all') =>
    to('/pages_order/myOrder/myOrder', {
      selectId: (orderTabs[list] as readonly OrderTab[]).indexOf(tab),
      dowmItem: list === 'goods' ? 0 : 1,
    }),
  goodsOrder: (lines: WireOrderLine[]) => to('/pages_shoppingCart/orderMessage/orderMessage', writeShopArray(lines)),
  homeOrder: (lines: WireOrderLine[]) =>
    to('/pages_shoppingCart/services_message/services_message', writeShopArray(lines)),
  /** A home service that waits for its money, or for something on top. */
  unpaidOrder: (lines: WireOrderLine[], isSupplement = false) =>
    to('/pages_shoppingCart/editService/editService', { ...writeShopArray(lines), type: isSupplement ? 3 : 2 }),
  booked: (order: object) =>
    to('/pages_shoppingCart/ServiceItem_message/ServiceItem_message', { serviceOrder: JSON.stringify(order) }),
  parcels: (order: { id: Id; paymentTime?: string }) => to('/pages_order/logistics/logistics', order),
  /** The page after a payment. */
  success: ({ of, isFromHospital, storeId, time, isFree }: Paid) =>
    to('/pages_mine/successPage/successPage', {
      type: paidTypes[of],
      isHospital: isFromHospital,
      storeId,
      serviceTime: time,
      isFree,
    }),
  cancelled: '/pages_mine/cancelPage/cancelPage',
  review: (order: object, of: OrderType) =>
    to('/pages_order/comment/comment', { orderType: writeOrderType(of), shopMsg: JSON.stringify(order) }),
  reviewSent: ({ of, orderId }: Ordered) =>
    to('/pages_order/commentCancelPage/commentCancelPage', { orderId, type: writeOrderType(of) }),
  reviewDetails: ({ of, orderId }: Ordered, isNew?: true) =>
    to('/pages_order/commentDetails/commentDetails', { orderId, type: writeOrderType(of), isNew }),
  afterSale: '/pages_order/after_sale/after_sale',
  goodsRefund: (orderId: Id, unitId: Id | undefined) =>
    to('/pages_mine/newRefund/newRefund', { orderId, sukuId: unitId, type: 1 }),
  /** `way`: what the way to the pets has cost. */
  serviceRefund: (orderId: Id, way: Cents = 0) =>
    to('/pages_mine/newSalesReturn/newSalesReturn', { orderId, mailPrice: way ? way / 100 : undefined, type: 2 }),
  refundDetails: (refundId: Id | null | undefined, lines: WireOrderLine[]) =>
    to('/pages_mine/refundDetails/refundDetails', { refundId, ...writeShopArray(lines) }),

  // Invoices
  /** For an order's first invoice, or to change the one that was applied for. */
  invoice: ({ of, orderId }: Ordered, earlier?: Invoice) =>
    to('/pages_shoppingCart/invoice/invoice', {
      orderId,
      type: writeOrderType(of),
      ...(earlier ? handInvoice(earlier) : { isOrder: true }),
    }),
  invoiceConfirm: (invoice: Invoice, { of, orderId, number, amount }: Ordered & { number?: string; amount?: Cents }) =>
    to('/pages_shoppingCart/invoiceDel/invoiceDel', {
      isPersonal: !invoice.isForCompany,
      type: writeOrderType(of),
      orderNum: number,
      orderId,
      money: amount && amount / 100,
      ...handInvoice(invoice),
    }),
  /** `isFromOrder`: the way back leads to the order, not to the order centre. */
  invoiceStatus: (invoiceId: Id | undefined, { of, orderId }: Ordered, isFromOrder?: true) =>
    to('/pages_shoppingCart/invoiceDel1/invoiceDel1', {
      ticketId: invoiceId,
      orderId,
      type: writeOrderType(of),
      isOrder: isFromOrder,
    }),
  invoiceDownload: ({ document, picture }: Invoice) =>
    to('/pages_shoppingCart/InvoiceDownload/InvoiceDownload', { pdfUrl: document, imageUrl: picture }),
  /** For a new company, or for one that is there. */
  companyForm: (company?: Company) =>
    to('/pages_mine/addNewCompany/addNewCompany', company ? handCompany(company) : { type: 1 }),

  // Membership, tasks and cards
  membership: '/pages/member/openMember',
  memberAgreement: '/pages/member/serverAgreement',
  renewal: '/pages/member/automaticRenewal',
  renewalRules: '/pages/member/renewal',
  plans: '/pages_mine/joinVip/joinVip',
  memberDay: '/pages_mine/wednesdayMember/wednesdayMember',
  taskCentre: '/pages_mine/Sign_in/Sign_in',
  checkIn: '/pages_mine/signCenter/signCenter',
  level: '/pages_mine/myLevel/myLevel',
  levelRules: '/pages_mine/levelRule/LevelRule',
  pointsRules: '/pages_mine/rules/rules',
  coupons: '/pages_mine/coupon/coupon',
  cardShop: '/pages_mine/timeCard/timeCard',
  cardAgreement: '/pages_mine/time_rulues/time_rulues',
  cardCharter: '/pages_mine/time_menue/time_menue',
  onceCards: '/pages_mine/onceCard/onceCard',
  endedCards: '/pages_mine/invalid/invalid',
  cardLog: (card: object) => to('/pages_mine/onceCardRecord/onceCardRecord', { item: JSON.stringify(card) }),
  invitePoster: '/pages_mine/share_page/share_page',
  phoneGate: (query: { type: Id; userInfo?: string }) => to('/pages_mine/getPhone/getPhone', query),

  // Money
  topUp: '/pages_mine/recharge/recharge',
  /** The same page for whoever a promotion has brought. */
  promotedTopUp: to('/pages_mine/recharge/recharge', { type: 1 }),
  /** The same page, where commission turns into money. */
  commissionTopUp: to('/pages_mine/recharge/recharge', { menuIndex: 1 }),
  moneyLog: '/pages_mine/myWallet/myWallet',
  stampsLog: '/pages_mine/myPetFood/myPetFood',
  cans: '/pages_mine/myPetFoodImage/myPetFoodImage',
  cansLog: '/pages_mine/Grain_currency_record/Grain_currency_record',
  /** What cans are for. */
  cansRules: to('/pages_mine/CanTips/CanTips', { type: 0 }),
  /** On buying them. */
  cansAgreement: to('/pages_mine/CanTips/CanTips', { type: 1 }),
  redeem: '/pages_mine/write_off/write_off',
  earnings: '/pages_mine/write_off/Write_off_details',
  profit: '/pages_mine/404/profit',
  withdraw: '/pages_mine/liftRealMoney/liftRealMoney',
  bankCards: (chosen?: Id) => to('/pages_mine/choseCard/choseCard', { type: 1, chosen }),
  addBankCard: '/pages_mine/addNewCard/addNewCard',
  realName: '/pages_mine/realName/realName',
  realNameAgreement: '/pages_mine/realAgreement/realAgreement',
  faceConsent: (person: { id: string; name: string }) => to('/pages_mine/faceAgreement/faceAgreement', person),
  face: (person: { id?: string; name?: string }) => to('/pages_mine/face/face', person),
  grainRules: '/pages_mine/myFavoriteFood/myFavoriteFoodRules/myFavoriteFoodRules',

  // Pets and their family
  /** One of the reader's own pets. */
  pet: (id?: Id) => to('/pages_mine/myPetsInfo/myPetsInfo', { id, add: id && 2 }),
  /** For a new pet, from where it leads back here, or for one that is there. */
  petForm: (id?: Id) => to('/pages_mine/myPets/myPets', { add: id ? 2 : 1, id }),
  /** For a pet that a doctor is asked about. */
  patientForm: (id: Id) => to('/pages_mine/myPets/myPets', { add: 2, id, isFromCase: true }),
  kindPicker: '/pages_mine/ChoicePetBreed/ChoicePetBreed',
  breedPicker: (kindNumber: number) => to('/pages_mine/PetBreed/PetBreed', { type: kindNumber }),
  /** For a new record of this kind, or for one that is there. */
  recordForm: (kind: CareKind, pet: CaredFor, id?: Id) =>
    to('/pages_mine/myPetsRecord/myPetsRecord', { ...handCare(kind, pet), id, isedit: id ? 1 : 0 }),
  /** All records of the same kind. */
  kindRecords: ({ kind, id }: { kind: CareKind; id?: Id }, petId: Id) =>
    to('/pages_mine/myPetsInfo/myPetsEvent', { index: kind.number, id, petId }),
  reminder: (kind: CareKind, pet: CaredFor) =>
    to('/pages_mine/SetRemindPet/SetRemindPet', { ...handCare(kind, pet), isedit: 1 }),
  expenses: '/pages_mine/expenseRecord/expenseRecord',
  familyTree: '/pages/familyTree/familyTree',
  /** Somebody else's, as far as it is shown to a visitor of this level. */
  visitedTree: (ownerId: Id, level: number) =>
    to('/pages/familyTree/familyTree', { hisId: ownerId, isOtherTree: 1, hisGrade: level }),
  createTree: '/pages/familyTree/setFamilyPet/setFamilyPet',
  addRelative: '/pages/familyTree/addRelative/addRelative',
  /** Brings one of the reader's own pets into his tree, or one of a friend's. */
  relativePet: (friendId?: Id) => to('/pages/familyTree/addRelativePet/addRelativePet', { otherId: friendId ?? false }),
  /** The same page for a pet that has its place there. */
  relation: ({ id, call, ownerId, pet }: { id: Id; call: string; ownerId: Id; pet: { id: Id } }) =>
    to('/pages/familyTree/addRelativePet/addRelativePet', { isChange: 1, otherId: ownerId, petId: pet.id, id, call }),
  treeGuide: '/pages/familyTree/wanfa/wanfa',

  // Settings
  settings: '/pages_mine/Settings/Settings',
  settingsGroup: (group: keyof typeof settingGroups) =>
    to('/pages_mine/Settings_Info/Settings_Info', { type: settingGroups[group] }),
  privateChat: '/pages_mine/Settings_Info/private_chat',
  blocked: '/pages_mine/Settings_Info/black_house',
  /** Leads on to what the person wants to change. */
  phoneCheck: (wanted: 'password' | 'phone') =>
    to('/pages_mine/SMS_verification/SMS_verification', { type: wanted === 'password' ? 1 : 2 }),
  passwordCheck: '/pages_mine/Password_verification/Password_verification',
  newPhone: '/pages_mine/Bind_new_phone/Bind_new_phone',
  setPassword: '/pages_mine/Set_password/Set_password',
  changePassword: '/pages_mine/Set_NewPassword/Set_NewPassword',
  ownerId: ({ ownerId, ownerIdChange }: Pick<Profile, 'ownerId' | 'ownerIdChange'>) =>
    to('/pages_mine/ChangeID/ChangeID', {
      id: ownerId,
      changeId: ownerIdChange && ownerIdChanges.indexOf(ownerIdChange) + 1,
    }),
  /** A tap in it chooses the address of whatever is ordered. */
  addresses: '/pages_mine/address_management/address_management',
  /** `isOrders`: an unpaid order goes there, whether or not the address book still has it. */
  addressForm: (id?: Id, { isOrders }: { isOrders?: true } = {}) =>
    to('/pages_mine/newAddress/newAddress', id ? { type: 1, id, isOrders } : {}),
  about: '/pages_mine/about/about',
  agreements: '/pages_mine/about/agreement',
  privacyPolicy: '/pages_mine/privacyPolicy/privacyPolicy',
  userAgreement: '/pages_mine/about/userServe',
  userBehavior: '/pages_mine/about/userBehavior',
} satisfies Record<string, Destination | ((...told: never[]) => Destination)>
