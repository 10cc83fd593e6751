/*
 * Reads one fixed vote for the current reader, its options in the app's own shape, and sends the
 * ids chosen. Options fetched before sending keep their old counts and marks until getVote is
 * asked again.
 */
import { ajax } from '@/common/ajax'
import { isYes, listOf, numberOf, readRows, textOf } from '@/common/read'
import { userId } from '@/common/session'

export interface VoteOption {
  id: number
  name: string
  count: number
  /** The reader has chosen it. */
  isChosen: boolean
}

export interface WireVote {
  date: { id: number; name: string; count: number; isCheck: boolean }[]
  hasCheck: boolean
}

/**
 * Both requests take the id from here, so what is shown and what is voted on stay the same vote.
 */
export const theVote = 1

export const getVote = () =>
  ajax.post('/appRules/getVoteById', { id: theVote, userId: userId() }, ({ date, hasCheck }: WireVote) => ({
    options: readRows(listOf(date), ({ id, name, count, isCheck }): VoteOption => ({
      id,
      name: textOf(name),
      count: numberOf(count),
      isChosen: isYes(isCheck),
    })),
    hasVoted: isYes(hasCheck),
  }))

export const sendVote = (sonIds: number[]) => ajax.post('/appRules/editAppVote', { voteId: theVote, sonIds })
