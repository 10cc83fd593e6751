import { ajax } from '@/common/ajax'

/** What others may see and do, and which notices somebody wants: 1 yes, 0 no. */
export interface UserSettings {
  id: number
  openMyPet: number
  openJoinPark: number
  myShare: number
  openMyCircle: number
  openFriend: number
  openMyCollection: number
  openPetTree: number
  /** Who may send private messages: 1 everybody, 2 people whom one follows. */
  chatType: number
  personalized: number
  isReview: number
  isCollection: number
  isFans: number
  isChat: number
  isPush: number
  dateAndWifiAutoplay: number
  wifiAutoplay: number
  autoplay: number
}

/** Which of somebody's lists others may see. */
export const getPrivacyOf = (otherId: string | number) =>
  ajax.post<UserSettings>('/appUser/getUserSettings', { type: 1, otherId })

/** Whether videos start by themselves: on every network, or on Wi-Fi alone. */
export const getPlaySettings = () =>
  ajax.post<Pick<UserSettings, 'dateAndWifiAutoplay' | 'wifiAutoplay'> | null>('/appUser/getUserSettings', { type: 3 })
