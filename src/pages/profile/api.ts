import { ajax } from '@/common/ajax'
import type { PagedReply } from '@/common/pagedList'
import { userId } from '@/common/session'
import type { Person, UserBrief } from '@/components/community/api'
import type { StoreSummary } from '@/components/stores/api'

declare module '@/common/storage' {
  interface StoredValues {
    /** The tour of the Mine tab was seen. */
    mineBoot: boolean
    // Of the signed-in person, for pages that don't load his record.
    phone: string
    myHeader: string
    hasPassword: boolean
    hasBindWx: boolean
    grade: number
    isVip: boolean | number
    isDoctor: boolean
    myStoreId: number
    /** One-shot: circle items, and help questions, that were just published. */
    newShow2: boolean
    newShow3: boolean
    /** The Show post that the privacy panel turns or deletes. */
    check_share_id: number | string
  }
}

/** One of a person's pets in his record. */
export interface PetSummary {
  petId: number
  petName: string
  /** Empty where the pet has no picture of its own. */
  headUrl: string
  /** 1 dog, 2 cat, 3 any other pet. */
  petType: number
  /** The breed. */
  typeName: string
  /** 0 female, 1 male. */
  gender: number
  /** YYYY-MM-DD, perhaps with a time behind it. */
  birthTime: string
  weight: number
  /** 1 sterilised. */
  sterilization: number
  /** 1 alive. */
  status: number
  /** The nearest reminder in one line, and how many things are due soon. */
  event: string
  eventCount: number
  notice: number
  /** 0: not in a family tree yet. */
  inTree: number
}

/** A person in full: the reader himself, or somebody else as the reader may see him. */
export interface UserMessage extends UserBrief {
  grade: number
  gradeUrl: string
  /** One line about oneself. */
  des: string
  /** 0 female, 1 male. */
  gender: number
  birthday?: string | null
  city: string
  petMasterId: string
  focusCount: number
  fansCount: number
  /** Likes and favourites that this person's content has received. */
  giveCount: number
  collectionCount: number
  isDoctor: boolean
  /** A doctor's store. */
  storeId?: number
  petList: PetSummary[]

  // Of somebody else: the two follow each other, the reader has blocked him.
  myFocus?: boolean
  heFocus?: boolean
  checkDarkRoom?: boolean

  // Of the reader himself.
  /** The preset head picture in use. */
  portraitId?: number
  vipTime?: string
  /** Whether the owner number may be changed: 1 yes, 2 was changed within a year, 3 no. */
  checkMasterId?: number
  phone?: string
  hasPassword?: boolean
  hasBindWx?: boolean
  /** Cans. */
  foodPet?: number
  /** Coupons. */
  cardNum?: number
  /** The claim of a store: 1 under review, 2 granted. */
  claimStatus?: number | ''
  claimStoreId?: number | ''
  /** Growth points. */
  score?: number
}

/** What others may see and do, and which notices somebody wants: 1 yes, 0 no. */
export interface UserSettings {
  id: number
  openMyPet: number
  openJoinPark: number
  myShare: number
  openMyCircle: number
  openFriend: number
  openMyCollection: number
  openPetTree: number
  /** Who may send private messages: 1 everybody, 2 people whom one follows. */
  chatType: number
  personalized: number
  isReview: number
  isCollection: number
  isFans: number
  isChat: number
  isPush: number
  dateAndWifiAutoplay: number
  wifiAutoplay: number
  autoplay: number
}

/** Somebody in the dark room. */
export interface BlockedUser {
  id: number
  name: string
  portraitImage: string
}

/** The reader's own record. */
export const getUserMessage = () => ajax.post<UserMessage>('/appUser/getUserMessage', { userId: userId() })

/** Somebody else's record, as the reader may see it. */
export const getOtherUser = (otherId: string | number) =>
  ajax.post<UserMessage>('/appUser/getUserMessage', { userId: userId(), otherId })

/** The reader's own record by his token; with `type` 1 also his growth points. */
export const getAppUserMessage = (asked: { type?: 1 } = {}) =>
  ajax.post<UserMessage>('/appUser/getAppUserMessage', asked)

/** Which of somebody's lists others may see. */
export const getPrivacyOf = (otherId: string | number) =>
  ajax.post<UserSettings>('/appUser/getUserSettings', { type: 1, otherId })

/** Blocks somebody, or no longer. */
export const editUserDarkRoom = (otherId: string | number) => ajax.post('/appRules/editUserDarkRoom', { otherId })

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

export const userServiceNum = () => ajax.post<OrderCounts>('/user/userServiceNum', { userId: userId() })

/** 200: the reader may send private messages to this person. */
export const checkUserHashChat = (otherId: string) =>
  ajax.post<{ code: number }>('/appUser/checkUserHashChat', { otherId })

/** One page of somebody's family tree, for its total. */
export const askPetTree = (owner: string) =>
  ajax.post<{ page: { totalNum: number } }>('/appPet/getMyPetTree', { pageNo: 1, pageSize: 90, userId: owner })

/** A person in a list of fans or of followed people. */
export interface FollowRow {
  id: number
  myFocus: boolean | number
  heFocus: boolean | number
  userMessage: Omit<Person, 'myFocus' | 'heFocus'>
}

export const follows = { followed: 1, fans: 2 } as const

/** One page of the people whom somebody follows, or of his fans; without `otherId` the reader's own. */
export const getMyFocus = (asked: {
  state: (typeof follows)[keyof typeof follows]
  pageNo: number
  condition: string
  otherId: string | null
}) => ajax.post<PagedReply<FollowRow>>('/appUser/getMyFocus', { ...asked, pageSize: 15 })

interface Report {
  /** What the report is about; a report on the community vote names neither. */
  type?: string
  reportId?: string
  reason: string
  description: string
  images: string[]
}

/** 200 filed, 201 filed before. */
export const appReport = (report: Report) => ajax.post<{ code: number }>('/appUser/appReport', report)

/** Saves what others see of the reader. */
export const updateAppUserInfo = ({ name, gender, des, birthday, city }: UserMessage) =>
  ajax.post('/appUser/updateAppUserInfo', { name, gender, des, birthday, city })

export interface Portrait {
  id: number
  /** In the grid. */
  headUrl: string
  /** In the preview, and once worn. */
  imageUrl: string
  /** 1: for members only. */
  vip: number
  /** The level from which it may be chosen. */
  startLevel: number
}

export interface Pendant {
  id: number
  imageUrl: string
}

interface Wardrobe {
  /** By the level from which each group is open. */
  portraitList: { level: number; date: Portrait[] }[]
  decorationList: { date: Pendant[] }[]
}

export const getUserHeadImgList = () => ajax.post<Wardrobe>('/appUser/getUserHeadImgList')

/** Without a pendant the worn one stays; the worn one's own id takes it off. */
export const updateUserHeader = (portraitId: number | undefined, decorationId: number | null) =>
  ajax.post('/appUser/updateUserHeader', { portraitId, decorationId })

/** One page of the reader's favourite stores, with their distance from the position given. */
export const getMyCollectionStore = (pageNo: number, { latitude = 0, longitude = 0 }) =>
  ajax.post<PagedReply<StoreSummary>>('/appStore/getMyCollectionStore', {
    userId: userId(),
    pageSize: 10,
    pageNo,
    lat: latitude,
    lng: longitude,
  })
