import { ajax } from '@/common/ajax'

/** What a search page looks for. */
export const searchKinds = { stores: 1, doctors: 2, salon: 3, posts: 4, parks: 5, postLabels: 6 } as const

export type SearchKind = (typeof searchKinds)[keyof typeof searchKinds]

/** The words that many search for. */
export const getPopularSearches = (type: SearchKind) =>
  ajax.post<{ date: { name: string }[] }>('/appCircle/getSearchList', { type })

/** Suggestions for what is typed so far. */
export const getSuggestions = (type: SearchKind, condition: string) =>
  ajax.post<{ date: string[] }>('/appCircle/getTimelySearch', { type, condition })
