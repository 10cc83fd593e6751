/*
 * Runs a single vote: shows the options with their counts and takes one ballot from each person.
 * Ballots are kept by person id, and the counts are worked out from them at each reading.
 */
import type { sendVote, WireVote } from '@/api/vote'
import type { SentBy } from '@/common/ajax'
import { voteOptions } from '../demo/salon.ts'
import { type Area, forSignedIn, refuse } from '../common/endpoint.ts'
import { kept, type Person } from '../common/world.ts'

/** The ballots of the one vote: what each person has chosen. */
const ballots = kept(() => new Map<number, number[]>())

const vote: Area = (world) => {
  function readVote(me?: Person): WireVote {
    // Option ids are positions from 1. An option that starts with 120 votes and is on three
    // ballots shows 123.
    const all = [...ballots(world).values()].flat()
    const own = (me && ballots(world).get(me.id)) ?? []
    const date = voteOptions.map(([name, others], index) => ({
      id: index + 1,
      name,
      count: others + all.filter((id) => id === index + 1).length,
      isCheck: own.includes(index + 1),
    }))
    return { date, hasCheck: own.length > 0 }
  }

  return {
    '/appRules/getVoteById': (_, me) => readVote(me),

    '/appRules/editAppVote': forSignedIn(({ sonIds }: SentBy<typeof sendVote>, me) => {
      // Repeated and unknown ids go before counting, so [2, 2, 1] is a valid choice of two.
      const chosen = [...new Set(sonIds)].filter((id) => voteOptions[id - 1])
      if (!chosen.length || chosen.length > 2) refuse('请选择一到两项')
      if (ballots(world).has(me.id)) refuse('您已经投过票了')
      ballots(world).set(me.id, chosen)
    }),
  }
}

export default vote
