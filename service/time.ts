import dayjs from 'dayjs'

/** A moment as people say it: "10分钟前", "昨天 08:30", "03-09 08:30". */
export function timeText(time: number) {
  const minutes = Math.floor((Date.now() - time) / 60_000)
  if (minutes < 1) return '刚刚'
  if (minutes < 60) return `${minutes}分钟前`
  const moment = dayjs(time)
  const days = dayjs().startOf('day').diff(moment.startOf('day'), 'day')
  if (days === 0) return `${Math.floor(minutes / 60)}小时前`
  if (days === 1) return moment.format('昨天 HH:mm')
  return moment.format(moment.isSame(dayjs(), 'year') ? 'MM-DD HH:mm' : 'YYYY-MM-DD')
}

/** A moment as most records carry it, "2026-03-09 08:30:00"; "" for what hasn't happened. */
export const timeOnWire = (time?: number) => (time ? dayjs(time).format('YYYY-MM-DD HH:mm:ss') : '')
