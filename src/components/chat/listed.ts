import { computed, type Ref } from 'vue'
import { type ChatPlace, lastSaid, saidNow, type Words } from '@/api/chats'
import { lastUnderWay } from './openChat'

interface Listed {
  last: Words
  time: string
  isPinned: boolean
}

/**
 * The chats of a list as they stand by now. Where something was said since it was asked for, they come first, below what is
 * pinned; the reader's own words count from the moment he sends them.
 */
export function useListedChats<Row extends Listed>(rows: Readonly<Ref<Row[]>>, placeOf: (row: Row) => ChatPlace) {
  function asNow(row: Row) {
    const place = placeOf(row)
    const own = lastUnderWay(...place)
    return { ...row, ...(own ? saidNow(own) : lastSaid(row, ...place)) }
  }
  return computed(() =>
    rows.value
      .map(asNow)
      .toSorted((one, other) => Number(other.isPinned) - Number(one.isPinned) || other.since - one.since),
  )
}
