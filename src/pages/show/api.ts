import { ajax } from '@/common/ajax'
import type { PagedReply } from '@/common/pagedList'
import { userId } from '@/common/session'
import type { AppPat, Liked, Medium, Person, PostRow, UserBrief } from '@/components/community/api'

declare module '@/common/storage' {
  interface StoredValues {
    /** The first visitor has seen how to swipe between the feeds. */
    shareBoot: boolean
  }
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

/**
 * One page of Show posts: 0 of followed people, 1 the hottest, 2 those last written under, 3 the newest. The feed of the
 * share tab also says 1 for followed people: only `feed` tells the two apart.
 */
export function getAppPatList(type: number, pageNo: number, { pageSize = 5, condition = '', feed = '' } = {}) {
  return ajax.post<PagedReply<PostRow>>(`/appCircle/getAppPatList${feed && `?feed=${feed}`}`, {
    pageSize,
    pageNo,
    condition,
    type,
    state: 1,
    userId: userId(),
  })
}

/** One page of the people whom the reader follows. */
export const getMyFocus = (pageNo = 1) =>
  ajax.post<PagedReply<unknown>>('/appUser/getMyFocus', {
    state: 1,
    pageNo,
    pageSize: 10,
    condition: '',
    otherId: null,
  })

export const searchPerson = (condition: string, pageNo: number) =>
  ajax.post<PagedReply<Person>>('/appUser/searchPerson', { pageSize: 10, pageNo, condition })

export const deletePost = (id: string) => ajax.post('/appUser/editMyShareStatus', { id, type: 2 })

export const deleteMyCircle = (id: string) => ajax.post('/appCircle/deleteMyCircle', { id })

/** Which answer solved the question. */
export const getCircleSolve = (id: string) => ajax.post<{ replyId: number }>('/appCircle/getCircleSolve', { id })

/** The asker takes this answer. */
export const circleSolve = (replyId: number) => ajax.post('/appCircle/circleSolve', { replyId })
