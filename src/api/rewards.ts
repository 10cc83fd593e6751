import { ajax } from '@/common/ajax'

/** 200 paid, 201 the reader's level is too low, 202 too few cans, 203 this author can't be rewarded. */
interface RewardResult {
  code: 200 | 201 | 202 | 203
}

/** Gives the content's author cans of the reader's own. */
export const reward = (circleId: number | string, authorId: number, cans: number) =>
  ajax.post<RewardResult>('/appUser/editExceptional', {
    exceptionalPrice: cans,
    exceptionalUserId: authorId,
    version: 1,
    circleId,
  })
