import type { PagedReply } from '@/common/pagedList'
import { ajax } from '@/common/ajax'
import { tellTies } from './people'
import { userId } from '@/common/session'

/** What waits, by the kind of message: 1 system … 9 groups. */
export interface MessageCount {
  count: number
  date: { type: number; num: number }[]
}

export const countMessages = () => ajax.post<MessageCount>('/appUser/getAppMessage', { userId: userId() })

/** The phone's own notices were cleared. */
export const tellNoticesCleared = () => ajax.post('/appUser/hasClean')

export interface ServiceNotice {
  id: number
  title: string
  content: string
  time: string
  /** 1 unread, 2 read or answered. */
  status: number
  /** 1: waits for a yes or no. */
  choseAgree: number
  image?: string
  /** The password that the content names. */
  remake?: string
}

export const noticeKinds = { system: 1, service: 2, familyTree: 3 } as const

export const noticePageSize = 10

export const getNotices = (type: number, pageNo: number) =>
  ajax.post<{ data: ServiceNotice[]; page: { totalPage: number } }>('/appUser/getAppMessageByType', {
    pageNo,
    pageSize: noticePageSize,
    type,
  })

export const readTreeRequest = (id: number) => ajax.post('/appPet/readPetTree', { id })

export const deleteNotice = (id: number) => ajax.post('/appPet/deleteMessage', { id })

interface TreeAnswer {
  /** 200: accepted. */
  code: number
  message: string
}

export const acceptTreeRequest = (id: number) => ajax.post<TreeAnswer>('/appPet/agreePetTree', { id })

export const declineTreeRequest = (id: number) => ajax.post<TreeAnswer>('/appPet/unAgreePetTree', { id })

interface Deed {
  id?: number
  userId: number
  name: string
  portraitImage: string
  decorationImage: string
  time: string
}

/** What somebody did to one of the reader's posts. */
export interface PostDeed extends Deed {
  /** Of the post: 0 no picture, 1 a picture, 2 a video. */
  pictureType: number
  picture: string
  coverPhoto?: string
  /** The post was deleted. */
  hasDel: boolean
  /** The content kind: 1 circle item, 2 Show post, 5 atlas entry, 6 teaching article. */
  version: number
  /** The kind of a circle item. */
  circleType?: number
  circleId: number
}

export interface CommentDeed extends PostDeed {
  content: string
}

export interface ReactionDeed extends PostDeed {
  /** 1 collected, 2 liked. */
  type: number
}

export interface FollowDeed extends Deed {
  myFocus: boolean
  heFocus: boolean
}

const askDeeds =
  <Row>(path: string) =>
  (pageNo: number) =>
    ajax.post<PagedReply<Row>>(path, { pageNo, pageSize: noticePageSize })

export const getCommentDeeds = askDeeds<CommentDeed>('/appCircle/getUserReplayList')

export const getReactionDeeds = askDeeds<ReactionDeed>('/appCircle/getUserBehaviorList')

export const getFollowDeeds = (pageNo: number) =>
  ajax.post('/appCircle/getUserFocusId', { pageNo, pageSize: noticePageSize }, (page: PagedReply<FollowDeed>) => {
    for (const fan of page.data ?? page.date ?? []) tellTies(fan.userId, fan)
    return page
  })
