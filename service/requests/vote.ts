import { number, numeric, orNull, type Requests } from '../common/wire.ts'

export default {
  '/appRules/getVoteById': { id: 1, userId: orNull(numeric) },
  // One or two options, in the order of their choice.
  '/appRules/editAppVote': { voteId: 1, sonIds: [number] },
} satisfies Requests
