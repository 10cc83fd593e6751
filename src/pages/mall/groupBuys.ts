import { claimGroupBuy, findGroupSupport, type GroupBuy, type GroupGoods } from '@/api/groupBuys'
import { toDate } from '@/common/dates'
import { useSubmit } from '@/common/submit'

/** In percent, more than 100 once it is passed. */
export const groupProgress = ({ bought, needed }: Pick<GroupGoods, 'bought' | 'needed'>) =>
  needed ? Number(((bought / needed) * 100).toFixed(1)) : 100

/** What stands before the time that is left. */
export function groupTime({ starts, ends }: Pick<GroupGoods, 'starts' | 'ends'>) {
  const now = new Date()
  if (toDate(starts) > now) return '活动尚未开始'
  return toDate(starts) < now && toDate(ends) > now ? '剩余时间' : '活动已结束'
}

/** One of those who want a group buy keeps it. */
export const useGroupClaim = () =>
  useSubmit(({ send }, group: GroupBuy | GroupGoods) =>
    send<unknown>(() => claimGroupBuy(group), {
      refused: '没有认领成功，请重试',
      isDone: () => findGroupSupport(group.id, 'claim'),
    }),
  )
