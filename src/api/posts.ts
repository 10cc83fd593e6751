import type { PagedReply } from '@/common/pagedList'
import type { Liked, Medium } from './content'
import type { UserBrief } from './people'
import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

declare module '@/common/storage' {
  interface StoredValues {
    /** The first visitor has seen how to swipe between the feeds. */
    shareBoot: boolean
  }
}

/** A Show post as the editor sends it. */
export interface WrittenPost {
  /** null: a new post. */
  id: string | null
  title: string
  value: string
  /** Separated by commas. */
  labels: string
  address: string
  images: Medium[]
}

export const publishPost = (post: WrittenPost) =>
  ajax.post<{ id: number; getScore: number }>('/appCircle/createAppPat', post)

/** What a Show list is sorted by. */
export const postSorts = { followed: 0, hot: 1, commented: 2, newest: 3 } as const

/** A Show post on its own page. */
export interface Post extends AnyPost, Liked {
  patUser: UserBrief
  myFocus: boolean | number
  heFocus: boolean | number
}

export const getPost = (id: string) => ajax.post<Post>('/appCircle/getAppPatById', { id, userId: userId() })

/**
 * One page of Show posts: 0 of followed people, 1 the hottest, 2 those last written under, 3 the newest. The feed of the
 * share tab also says 1 for followed people: only `feed` tells the two apart.
 */
export function getPosts(type: number, pageNo: number, { pageSize = 5, condition = '', feed = '' } = {}) {
  return ajax.post<PagedReply<PostRow>>(`/appCircle/getAppPatList${feed && `?feed=${feed}`}`, {
    pageSize,
    pageNo,
    condition,
    type,
    state: 1,
    userId: userId(),
  })
}

export const deletePost = (id: number | string) => ajax.post('/appUser/editMyShareStatus', { id, type: 2 })

/** A Show post, as every list and its own page know it. */
export interface AnyPost {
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
export interface PostRow extends AnyPost {
  createUser: UserBrief
  isFocus: boolean | number
  giveList: { total: number; userList: Liker[] }
  collectionList: { total: number }
  replyList: { total: number; data: { userMessage: { name: string }; content: string }[] }
}

/** A Show post as a row of a list. */
export const getPostRow = (id: string | number) => ajax.post<PostRow>('/appCircle/postAppPatById', { id })
