import { ajax } from '@/common/ajax'
import { listOf, readRows, textOf } from '@/common/read'

/** What a search page looks for. */
export const searchKinds = { stores: 1, doctors: 2, salon: 3, posts: 4, parks: 5, postLabels: 6 } as const

export type SearchKind = (typeof searchKinds)[keyof typeof searchKinds]

interface Named {
  name: string
}

/** The words that many search for. */
export const getPopularSearches = (type: SearchKind) =>
  ajax.post('/appCircle/getSearchList', { type }, ({ date }: { date: Named[] }) =>
    readRows(listOf(date), ({ name }) => textOf(name)),
  )

/** Suggestions for what is typed so far. Stores come as records. */
export const getSuggestions = (type: SearchKind, condition: string) =>
  ajax.post('/appCircle/getTimelySearch', { type, condition }, ({ date }: { date: (string | Named)[] }) =>
    readRows(listOf(date), (word) => textOf(typeof word === 'object' ? word.name : word)),
  )
