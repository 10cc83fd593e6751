import { ajax } from '@/common/ajax'
import { userId } from '@/common/session'

export interface VoteOption {
  id: number
  name: string
  count: number
  isCheck: boolean
}

export const theVote = 1

export const getVote = () =>
  ajax.post<{ date: VoteOption[]; hasCheck: boolean }>('/appRules/getVoteById', { id: theVote, userId: userId() })

export const sendVote = (sonIds: number[]) => ajax.post('/appRules/editAppVote', { voteId: theVote, sonIds })
