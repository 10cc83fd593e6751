import { ajax } from '@/common/ajax'
import type { PagedReply } from '@/common/pagedList'
import type { Medium } from '@/components/community/api'

/** A park that the reader has joined. */
export interface JoinedPark {
  id: number
  name: string
  image: string
  joinCount: number
}

/** Something that the reader has answered or read. A Show post has no `circleTypeId`. */
interface Visited {
  id: number
  name: string
  createTime: string
  /** Its comments. */
  reply: number
  coverPhoto?: string | null
  circleTypeId?: number
}

export interface OwnReply extends Visited {
  /** What the reader wrote. */
  replayValue: string
  circlePictures: Medium[] | null
}

export interface HistoryEntry extends Visited {
  historyId: number
  /** The first medium: 2 a video, and its address. */
  pictureType?: number
  picture?: string
}

const ask = <Row>(type: 1 | 3 | 4, pageNo: number) =>
  ajax.post<PagedReply<Row>>('/appUser/getMyCircleMessage', { type, pageNo, pageSize: 10 })

export const joinedParks = (pageNo: number) => ask<JoinedPark>(1, pageNo)
export const ownReplies = (pageNo: number) => ask<OwnReply>(3, pageNo)
export const readHistory = (pageNo: number) => ask<HistoryEntry>(4, pageNo)

export const deleteMyHistory = (ids: number[]) => ajax.post('/appCircle/deleteMyHistory', { ids })

/** Leaves a park, or joins it. */
export const exitSonCircle = (id: number) => ajax.post('/appCircle/exitSonCircle', { id })
