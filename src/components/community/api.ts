import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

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

/** The service's number for a sort of content; likes, favourites and comments carry it beside the content's id. */
export const contentKinds = { vote: -1, circleItem: 1, post: 2, storeComment: 4, atlasEntry: 5, teaching: 6 } as const

/** What a like, a favourite or a thread belongs to. The advice board of atlas class 0 to 9 has the kind "-2" to "-11". */
export interface Content {
  kind: number | string
  id: number | string
}

export interface Medium {
  /** 1 a picture, 2 a video. */
  type: number
  url: string
}

/** What a reader feels about a piece of content, as its own page knows it. */
export interface Liked {
  checkGive: boolean | number
  giveTotal: number
  checkCollection: boolean | number
  collectionTotal: number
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

/** A Show post as a row of a list. */
export const postAppPatById = (id: string | number) => ajax.post<PostRow>('/appCircle/postAppPatById', { id })

/** Likes the content, or takes the like back. */
export const exitCircleGive = ({ kind, id }: Content) =>
  ajax.post<{ getScore: number }>('/appCircle/exitCircleGive', { id, version: kind })

/** Takes the content into the reader's collection, or out of it. */
export const editAppCollection = ({ kind, id }: Content) =>
  ajax.post('/appCircle/editAppCollection', { id, version: kind })

/** Follows a person, or no longer. */
export const updateUserFocus = (id: number | string) => ajax.post('/appUser/updateUserFocus', { id })

/** The reader's own profile. */
export const getUserMessage = () => ajax.post<UserBrief>('/appUser/getUserMessage', { userId: userId() })
