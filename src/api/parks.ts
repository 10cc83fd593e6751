import type { Medium } from './content'
import type { PagedReply } from '@/common/pagedList'
import type { UserBrief } from './people'
import { ajax } from '@/common/ajax'
import { readAs } from '@/common/readAs'
import { userId } from '@/common/session'

/** A park that the reader has joined. */
export interface JoinedPark {
  id: number
  name: string
  image: string
  joinCount: number
}

/** A park: an interest circle of the community. */
export interface Park {
  id: number
  name: string
  des: string
  image: string
  isJoin: boolean | number
}

export interface ParkDetail extends Park {
  /** Separated by commas. */
  label: string
  createTime: string
  createUser: UserBrief
}

export const getParks = (pageNo: number, condition = '') =>
  ajax.post<PagedReply<Park>>('/appCircle/getSonCircleList', { pageNo, pageSize: 10, condition, userId: userId() })

/** The parks that the reader has joined. */
export const getJoinedParkChips = () =>
  ajax.post<Pick<Park, 'id' | 'name' | 'image'>[]>('/appCircle/getUserAppJoinType', { userId: userId() })

/** Joins a park, or leaves it. */
export const turnParkMembership = (id: number | string) => ajax.post('/appCircle/exitSonCircle', { id })

export const getPark = (id: string) => ajax.post<ParkDetail>('/appCircle/getSonCircleById', { userId: userId(), id })

/** A post in its park. */
export interface ParkPost {
  circleId: number
  user: UserBrief
  createTime: string
  name: string
  contentGuide: string
  picture: Medium[]
  label: string[]
  totalReply: number
  totalGive: number
}

/** `type`: 1 the newest, 2 the hottest, 3 the best. */
export function getParkPosts(id: string, type: number, pageNo: number, condition: string) {
  const reply = ajax.post<{ circlesList: ParkPost[] }>('/appCircle/getSonCircleByIdList', {
    pageNo,
    pageSize: 10,
    condition,
    userId: userId(),
    id,
    type,
  })
  return readAs(reply, ({ circlesList }) => ({ data: circlesList.map((post) => ({ ...post, id: post.circleId })) }))
}
