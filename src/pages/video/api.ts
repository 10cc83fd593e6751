import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'
import type { UserBrief } from '@/components/community/api'
import type { UserSettings } from '@/pages/profile/api'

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

export const getCircleMessage = (id: string, version: string) =>
  ajax.post<VideoHeader>('/appCircle/getCircleMessage', { id, version, userId: userId() })

/** Whether videos start by themselves: on every network, or on Wi-Fi alone. */
export const getPlaySettings = () =>
  ajax.post<Pick<UserSettings, 'dateAndWifiAutoplay' | 'wifiAutoplay'> | null>('/appUser/getUserSettings', { type: 3 })

/** `circleItem` or Show post. */
export const deleteContent = (id: string, isPost: boolean) =>
  isPost ? ajax.post('/appUser/editMyShareStatus', { id, type: 2 }) : ajax.post('/appCircle/deleteMyCircle', { id })
