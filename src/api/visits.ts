import type { Medium } from './content'
import type { PagedReply } from '@/common/pagedList'
import type { JoinedPark } from './parks'
import { ajax } from '@/common/ajax'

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

const askVisits = <Row>(type: 1 | 3 | 4, pageNo: number) =>
  ajax.post<PagedReply<Row>>('/appUser/getMyCircleMessage', { type, pageNo, pageSize: 10 })

export const getJoinedParks = (pageNo: number) => askVisits<JoinedPark>(1, pageNo)

export const getOwnReplies = (pageNo: number) => askVisits<OwnReply>(3, pageNo)

export const getHistory = (pageNo: number) => askVisits<HistoryEntry>(4, pageNo)

export const deleteHistory = (ids: number[]) => ajax.post('/appCircle/deleteMyHistory', { ids })
