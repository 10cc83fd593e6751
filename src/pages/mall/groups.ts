import { toDate } from '@/common/dates'
import type { GroupGoods } from '@/api/groupBuys'

/** In percent, more than 100 once it is passed. */
export const groupProgress = ({ nowNum, needNum }: Pick<GroupGoods, 'nowNum' | 'needNum'>) =>
  needNum ? Number(((nowNum / needNum) * 100).toFixed(1)) : 100

/** What stands before the time that is left. */
export function groupTime({ startTime, endTime }: Pick<GroupGoods, 'startTime' | 'endTime'>) {
  const now = new Date()
  if (toDate(startTime) > now) return '活动尚未开始'
  return toDate(startTime) < now && toDate(endTime) > now ? '剩余时间' : '活动已结束'
}
