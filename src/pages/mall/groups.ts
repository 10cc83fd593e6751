import type { GroupGoods } from './api'

/** In percent, more than 100 once it is passed. */
export const groupProgress = ({ nowNum, needNum }: Pick<GroupGoods, 'nowNum' | 'needNum'>) =>
  needNum ? Number(((nowNum / needNum) * 100).toFixed(1)) : 100

const read = (time: string) => new Date(time.replaceAll('-', '/')).getTime()

/** What stands before the time that is left. */
export function groupTime({ startTime, endTime }: Pick<GroupGoods, 'startTime' | 'endTime'>) {
  const now = Date.now()
  if (read(startTime) > now) return '活动尚未开始'
  return read(startTime) < now && read(endTime) > now ? '剩余时间' : '活动已结束'
}
