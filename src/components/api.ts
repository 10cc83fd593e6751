import { ajax, type UploadKind } from '@/common/ajax'
import type { Progress } from '@/platform/network'

/** Stores a picture or a video; answers with its address in a list. */
export const upImg = (file: string, kind: UploadKind = 3, progress?: Progress) =>
  ajax.upLoad('/user/upImg', file, kind, progress)

/** Deletes files that the person has uploaded, by their names. */
export const deleteImg = (names: string[]) => ajax.post('/user/deleteImg', names)

export interface SignedDay {
  /** The day of the month. */
  day: number
}

/** The days signed in one month, as "2024.3". */
export const getUserSingInByMonth = (history: string) =>
  ajax.post<{ date: SignedDay[] }>('/appUser/getUserSingInByMonth', { history })

/** Takes the store into the user's collection, or out of it. */
export const editStoreCollection = (id: string | number) => ajax.post('/appStore/editStoreCollection', { id, type: 1 })

/** What a search page looks for. */
export const searchKinds = { stores: 1, doctors: 2, salon: 3, posts: 4, parks: 5, postLabels: 6 } as const

export type SearchKind = (typeof searchKinds)[keyof typeof searchKinds]

/** The words that many search for. */
export const getSearchList = (type: SearchKind) =>
  ajax.post<{ date: { name: string }[] }>('/appCircle/getSearchList', { type })

/** Suggestions for what is typed so far. */
export const getTimelySearch = (type: SearchKind, condition: string) =>
  ajax.post<{ date: string[] }>('/appCircle/getTimelySearch', { type, condition })
