import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { codeOf, Refused } from '@/common/read'
import type { Cents } from '@/rules/money'

const refusals: Record<number, string> = { 201: '您的等级过低，暂未开通打赏功能', 202: '您的罐头余额不足' }

/** Gives the content's author cans of the reader's own. Tells whether he takes them. */
export const reward = (circleId: Id, authorId: number, cans: Cents) =>
  ajax.post(
    '/appUser/editExceptional',
    { exceptionalPrice: cans / 100, exceptionalUserId: authorId, version: 1, circleId },
    ({ code }: { code: number }) => {
      if (code in refusals) throw new Refused(refusals[code])
      return codeOf(code) === 200
    },
  )
