import type { UserBrief } from './people'
import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

/** What the video page says of the content that the video belongs to. */
export interface VideoHeader {
  user: UserBrief
  title: string
  value: string
  checkGive: boolean | number
  giveCount: number
  checkCollection: boolean | number
  collectionTotal: number
  replyCount: number
}

export const getVideoHeader = (id: string, version: string) =>
  ajax.post<VideoHeader>('/appCircle/getCircleMessage', { id, version, userId: userId() })

/** `circleItem` or Show post. */
export const deleteContent = (id: string, isPost: boolean) =>
  isPost ? ajax.post('/appUser/editMyShareStatus', { id, type: 2 }) : ajax.post('/appCircle/deleteMyCircle', { id })
