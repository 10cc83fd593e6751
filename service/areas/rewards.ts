/*
 * Moves 1 to 50 whole cans from the signed-in person to an author, spending before giving, once
 * the checks on amount, identity, level and balance have passed.
 */
import type { reward } from '@/api/rewards'
import type { SentBy } from '@/common/ajax'
import { type Area, forSignedIn, refuse } from '../common/endpoint.ts'
import { personById } from '../subjects/people.ts'
import { give, spend } from '../subjects/purse.ts'

const rewards: Area = (world) => ({
  /** 201 the level is too low, 202 too few cans, 203 nobody rewards himself. */
  '/appUser/editExceptional': forSignedIn(({ exceptionalPrice, exceptionalUserId }: SentBy<typeof reward>, me) => {
    const cans = Number(exceptionalPrice)
    // Number turns 'abc' and a missing price into NaN, which isInteger rejects just as it does
    // 2.5.
    if (!Number.isInteger(cans) || cans < 1 || cans > 50) refuse('请输入有效数字')
    const author = personById(world, exceptionalUserId)
    if (author === me) return { code: 203 }
    if (me.level < 2) return { code: 201 }
    if (me.cans < cans) return { code: 202 }
    spend(world, me, { cans }, '打赏作者')
    give(world, author, { cans }, '收到打赏')
    return { code: 200 }
  }),
})

export default rewards
