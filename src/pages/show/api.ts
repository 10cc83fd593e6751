import { ajax } from '@/common/ajax'
import type { PagedReply } from '@/common/pagedList'
import { userId } from '@/common/session'
import type { Liked, UserBrief } from '@/components/comments/api'

declare module '@/common/storage' {
  interface StoredValues {
    /** The first visitor has seen how to swipe between the feeds. */
    shareBoot: boolean
  }
}

export interface Medium {
  /** 1 a picture, 2 a video. */
  type: number
  url: string
}

/** A Show post, as every list and its own page know it. */
export interface AppPat {
  id: number
  title: string
  value: string
  /** Separated by commas. */
  labels: string
  urls: Medium[]
  /** The place named by the author, or "". */
  address: string
  createTime: string
  checkGive: boolean | number
  checkCollection: boolean | number
}

export interface Liker {
  userId: number
  name?: string
  header: string
  decorationImage: string
}

/** A Show post in a list. */
export interface PostRow extends AppPat {
  createUser: UserBrief
  isFocus: boolean | number
  giveList: { total: number; userList: Liker[] }
  collectionList: { total: number }
  replyList: { total: number; data: { userMessage: { name: string }; content: string }[] }
}

/** A Show post on its own page. */
export interface Post extends AppPat, Liked {
  patUser: UserBrief
  myFocus: boolean | number
  heFocus: boolean | number
}

/** A park post, news item, seeding post or help question. */
export interface AppCircle extends Liked {
  id: number
  titleName: string
  /** HTML; a help question has `value` in its place. */
  content: string
  value: string
  contentGuide: string
  pictures: Medium[] | null
  coverPhoto: string | null
  labels: string[]
  time: string
  circleTypeId: number
  /** The category of a seeding post, 1 to 6. */
  type: number
  circleSonId: number | null
  circleSonName: string | null
  circleSonPicture: string | null
  /** What a help question pays for its answer, in cans. */
  sendPrice: number
  /** 1 open, 2 solved. */
  helpStatus: number
  iSFocus: boolean | number
  user: UserBrief
}

export const getAppPatById = (id: string) => ajax.post<Post>('/appCircle/getAppPatById', { id, userId: userId() })

export const getAppCircle = (id: string) => ajax.post<AppCircle>('/appCircle/getAppCircle', { id, userId: userId() })

/** One page of Show posts. `type` chooses and sorts them; each list has its own meaning for the numbers. */
export function getAppPatList(type: number, pageNo: number, { pageSize = 5, condition = '' } = {}) {
  return ajax.post<PagedReply<PostRow>>('/appCircle/getAppPatList', {
    pageSize,
    pageNo,
    condition,
    type,
    state: 1,
    userId: userId(),
  })
}

/** A Show post as a row of a list. */
export const postAppPatById = (id: string | number) => ajax.post<PostRow>('/appCircle/postAppPatById', { id })

/** One page of the people whom the reader follows. */
export const getMyFocus = (pageNo = 1) =>
  ajax.post<PagedReply<unknown>>('/appUser/getMyFocus', {
    state: 1,
    pageNo,
    pageSize: 10,
    condition: '',
    otherId: null,
  })

/** A person found by name. */
export interface FoundPerson {
  userId: number
  portraitImage: string
  name: string
  des: string
  myFocus: boolean | number
  heFocus: boolean | number
}

export const searchPerson = (condition: string, pageNo: number) =>
  ajax.post<PagedReply<FoundPerson>>('/appUser/searchPerson', { pageSize: 10, pageNo, condition })

/** The reader's own profile. */
export const getUserMessage = () => ajax.post<UserBrief>('/appUser/getUserMessage', { userId: userId() })

/** Follows a person, or no longer. */
export const updateUserFocus = (id: number) => ajax.post('/appUser/updateUserFocus', { id })

export const deletePost = (id: string) => ajax.post('/appUser/editMyShareStatus', { id, type: 2 })

export const deleteMyCircle = (id: string) => ajax.post('/appCircle/deleteMyCircle', { id })

/** Which answer solved the question. */
export const getCircleSolve = (id: string) => ajax.post<{ replyId: number }>('/appCircle/getCircleSolve', { id })

/** The asker takes this answer. */
export const circleSolve = (replyId: number) => ajax.post('/appCircle/circleSolve', { replyId })
