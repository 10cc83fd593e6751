import { ajax } from '@/common/ajax'
import { listOf } from '@/common/read'
import { userId } from '@/common/session'

export interface VoteOption {
  id: number
  name: string
  count: number
  /** The reader has chosen it. */
  isCheck: boolean
}

export const theVote = 1

export const getVote = () =>
  ajax.post(
    '/appRules/getVoteById',
    { id: theVote, userId: userId() },
    ({ date, hasCheck }: { date: VoteOption[]; hasCheck: boolean }) => ({
      options: listOf(date),
      hasVoted: Boolean(hasCheck),
    }),
  )

export const sendVote = (sonIds: number[]) => ajax.post('/appRules/editAppVote', { voteId: theVote, sonIds })
