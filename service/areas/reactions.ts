/*
 * Handles likes, collections and rewards in cans. Likes and collections are switches on sets kept
 * with the content, and the author is told when one is switched on, not when it is taken back.
 * Rewards move cans from reader to author and answer with a code for the cases the app explains
 * itself.
 */
import type { WireContent } from '@/api/content'
import type { reward } from '@/api/rewards'
import type { SentBy } from '@/common/ajax'
import { threadName } from '../subjects/comments.ts'
import { findContent, toggle } from '../subjects/contents.ts'
import { countDeed } from '../subjects/deeds.ts'
import { type Area, forMembers, found, refuse } from '../common/endpoint.ts'
import { notify } from '../subjects/notices.ts'
import { personById } from '../subjects/people.ts'
import { give, spend } from '../subjects/purse.ts'
import { storeReviewsOf } from '../subjects/stores.ts'
import type { Person } from '../common/world.ts'

const reactions: Area = (world) => {
  /** People also like what others say about a store. */
  const contentOf = ({ version, id }: WireContent, me: Person) =>
    found(
      Number(version) === 4
        ? storeReviewsOf(world).find((comment) => comment.id === Number(id))
        : findContent(world, { version, id }, me),
    )
  // Looks the content up again to find its author. `about` joins version and id, so content 7 of
  // version 2 becomes "2/7".
  const notifyAuthor = ({ version, id }: WireContent, from: Person, collected: boolean) =>
    notify(world, {
      to: contentOf({ version, id }, from).author,
      kind: 'reactions',
      from: from.id,
      about: `${version}/${id}`,
      collected,
    })

  return {
    '/appCircle/exitCircleGive': forMembers((body: WireContent, me) => {
      // A like taken back ends here, with no notice and no points.
      if (!toggle(contentOf(body, me).likes, me)) return { getScore: 0 }
      notifyAuthor(body, me, false)
      // The deed is counted under the content's thread name, which ties the points to this one
      // content.
      return { getScore: countDeed(world, me, 'like', threadName(body.version, body.id)) }
    }),

    '/appCircle/editAppCollection': forMembers((body: WireContent, me) => {
      if (toggle(contentOf(body, me).collectors, me)) notifyAuthor(body, me, true)
    }),

    /** 201 the level is too low, 202 too few cans, 203 nobody rewards himself. */
    '/appUser/editExceptional': forMembers(({ exceptionalPrice, exceptionalUserId }: SentBy<typeof reward>, me) => {
      const cans = Number(exceptionalPrice)
      // Whole numbers from 1 to 50 pass; 2.5, 0, 51 and text that is no number are refused.
      if (!Number.isInteger(cans) || cans < 1 || cans > 50) refuse('请输入有效数字')
      const author = personById(world, exceptionalUserId)
      // The order decides which code is sent when several apply: a person of level 1 who rewards
      // himself gets 203, not 201.
      if (author === me) return { code: 203 }
      if (me.level < 2) return { code: 201 }
      if (me.cans < cans) return { code: 202 }
      // Reached after the check that the cans suffice. Both sides get a movement with its own
      // name.
      spend(world, me, { cans }, '打赏作者')
      give(world, author, { cans }, '收到打赏')
      return { code: 200 }
    }),
  }
}

export default reactions
