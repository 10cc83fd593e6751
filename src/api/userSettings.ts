import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, isYes, pageOf, recordOf, textOf } from '@/common/read'
import { storage } from '@/common/storage'
import { noteMark } from './memory'
import { personThing } from './people'

declare module '@/common/storage' {
  interface StoredValues {
    /** The id of the person's settings; every change names it. */
    settingID: number
  }
}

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

/** What of somebody others may see. */
export const getPrivacyOf = (otherId: Id) =>
  ajax.post('/appUser/getUserSettings', { type: 1, otherId }, (settings: UserSettings) => {
    const { myShare, openMyCircle, openMyPet, openPetTree } = recordOf(settings)
    return {
      posts: isYes(myShare),
      items: isYes(openMyCircle),
      pets: codeOf(openMyPet) !== 0,
      familyTree: isYes(openPetTree),
    }
  })

/** Where videos start by themselves. Whoever has never chosen has no such settings. */
export const getPlaySettings = () =>
  ajax.post('/appUser/getUserSettings', { type: 3 }, (settings: UserSettings | null) => ({
    onWifi: isYes(settings?.wifiAutoplay),
    everywhere: isYes(settings?.dateAndWifiAutoplay),
  }))

/** By what the service calls them: which settings a page is about. The first and the last have none of their own. */
export const settingGroups = { account: 0, privacy: 1, notices: 2, autoplay: 3, feedback: 5 } as const

/** The person's own settings. */
export const getSettings = (group: (typeof settingGroups)[keyof typeof settingGroups]) =>
  ajax.post('/appUser/getUserSettings', { type: String(group) }, (settings: UserSettings) => {
    storage.set('settingID', recordOf(settings, 'id').id)
    const codes = Object.entries(settings).map(([name, value]) => [name, codeOf(value)])
    return Object.fromEntries(codes) as UserSettings
  })

/** The switches, each by the code that turns it. */
const codes = {
  openMyPet: 1,
  openJoinPark: 2,
  myShare: 3,
  openMyCircle: 4,
  isReview: 10,
  isCollection: 11,
  isFans: 12,
  isChat: 13,
  openMyCollection: 14,
  isPush: 15,
  dateAndWifiAutoplay: 16,
  wifiAutoplay: 17,
  autoplay: 18,
  personalized: 19,
  openPetTree: 20,
} satisfies Partial<Record<keyof UserSettings, number>>

export type SettingSwitch = keyof typeof codes

const change = (setting: number, value?: { num: number }) =>
  ajax.post('/appUser/editUserSettings', { setting, id: storage.get('settingID') ?? '', ...value })

/** Turns a switch over: the service knows how it stands. */
export const turnSetting = (name: SettingSwitch) => change(codes[name])

/** Who may send private messages: 1 everybody, 2 people whom one follows. */
export const setChatType = (chatType: 1 | 2) => change(6, { num: chatType })

/** Somebody whom the reader has blocked. */
export interface WireBlockedPerson {
  id: number
  name: string
  portraitImage: string | null
}

/** The latest ten. */
export const getBlockedPeople = () =>
  ajax.post(
    '/appRules/getUserDarkRoomPerson',
    { pageNo: 1, pageSize: 10 },
    pageOf(({ id, name, portraitImage }: WireBlockedPerson) => {
      noteMark('block', personThing(id), true)
      return { id, name, head: textOf(portraitImage) }
    }),
  )
