import type { PagedReply } from '@/common/pagedList'
import type { PetSummary } from './pets'
import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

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

/** Whether the reader has blocked this person. */
export const isBlocked = (otherId: number | string) => ajax.post<boolean>('/appRules/checkUserDarkRoom', { otherId })

/** The newcomer has answered the mall's welcome. */
export const answerWelcome = () => ajax.post('/user/updateUserStatus')

/** A person in full: the reader himself, or somebody else as the reader may see him. */
export interface Profile extends UserBrief {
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

/** Somebody in the dark room. */
export interface BlockedUser {
  id: number
  name: string
  portraitImage: string
}

/** The reader's own record. */
export const getOwnProfile = () => ajax.post<Profile>('/appUser/getUserMessage', { userId: userId() })

/** Somebody else's record, as the reader may see it. */
export const getProfile = (otherId: string | number) =>
  ajax.post<Profile>('/appUser/getUserMessage', { userId: userId(), otherId })

/** The reader's own record by his token; with `type` 1 also his growth points. */
export const getAccount = (asked: { type?: 1 } = {}) => ajax.post<Profile>('/appUser/getAppUserMessage', asked)

/** Blocks somebody, or no longer. */
export const turnBlock = (otherId: string | number) => ajax.post('/appRules/editUserDarkRoom', { otherId })

/** A person in a list of fans or of followed people. */
export interface FollowRow {
  id: number
  myFocus: boolean | number
  heFocus: boolean | number
  userMessage: Omit<Person, 'myFocus' | 'heFocus'>
}

export const follows = { followed: 1, fans: 2 } as const

/** One page of the people whom somebody follows, or of his fans; without `otherId` the reader's own. */
export const getFollows = (asked: {
  state: (typeof follows)[keyof typeof follows]
  pageNo: number
  condition: string
  otherId: string | null
}) => ajax.post<PagedReply<FollowRow>>('/appUser/getMyFocus', { ...asked, pageSize: 15 })

/** Saves what others see of the reader. */
export const saveProfile = ({ name, gender, des, birthday, city }: Profile) =>
  ajax.post('/appUser/updateAppUserInfo', { name, gender, des, birthday, city })

/** One page of the people whom the reader follows. */
export const countFollowed = (pageNo = 1) =>
  ajax.post<PagedReply<unknown>>('/appUser/getMyFocus', {
    state: 1,
    pageNo,
    pageSize: 10,
    condition: '',
    otherId: null,
  })

export const searchPeople = (condition: string, pageNo: number) =>
  ajax.post<PagedReply<Person>>('/appUser/searchPerson', { pageSize: 10, pageNo, condition })

/** A person as lists, details and comments show them. */
export interface UserBrief {
  userId: number
  name: string
  portraitImage: string
  decorationImage: string
  isVip: boolean | number
  grade?: number
  gradeUrl?: string
}

/** A person in a list of people, with how the reader and they follow each other. */
export interface Person extends UserBrief {
  /** One line about themselves. */
  des: string
  myFocus: boolean | number
  heFocus: boolean | number
}

/** Follows a person, or no longer. */
export const turnFollow = (id: number | string) => ajax.post('/appUser/updateUserFocus', { id })
