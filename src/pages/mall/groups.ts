import type { GroupGoods } from '@/api/groupBuys'
import { toDate } from '@/common/dates'

/** In percent, more than 100 once it is passed. */
export const groupProgress = ({ bought, needed }: Pick<GroupGoods, 'bought' | 'needed'>) =>
  needed ? Number(((bought / needed) * 100).toFixed(1)) : 100

/** What stands before the time that is left. */
export function groupTime({ starts, ends }: Pick<GroupGoods, 'starts' | 'ends'>) {
  const now = new Date()
  if (toDate(starts) > now) return '活动尚未开始'
  return toDate(starts) < now && toDate(ends) > now ? '剩余时间' : '活动已结束'
}
