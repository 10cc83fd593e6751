import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'
import type { UserBrief } from '@/components/community/api'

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
