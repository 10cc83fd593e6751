import { dateFields, type DateInput } from '@/common/dates'

/** Until when a booking can be cancelled, and what comes back. Only whole hours count. */
export function cancelRules(time: DateInput) {
  const { month, day, hour: start } = dateFields(time)
  const at = (hour: number) => `${month}月${day}日${hour}点`
  const most = `${at(start - 2)}前取消，返还80%费用`
  const all = `${at(start - 8)}前取消，退还全部预约费用`
  return { line: `${most},${all}`, steps: [`${at(start - 2)}-${at(start)}间取消，返还60%费用`, most, all] }
}
