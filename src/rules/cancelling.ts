import { anHour, dateFields, type DateInput, toDate } from '@/common/dates'
import { isIn, type OrderState } from './orderStates'

interface Appointment {
  time?: DateInput
  /** Somebody comes to the pets. */
  isAtHome: boolean
  state?: OrderState
}

/** Somebody has been there, or is there now. Whatever a buyer says, nobody has been before its time. */
export const isVisited = ({ time = '', isAtHome, state }: Appointment) =>
  isAtHome && isIn(state, 'serving', 'toReview', 'done') && !(Date.now() < toDate(time).getTime())

/** All comes back of an appointment that is called off some hours before, and less later. */
const visit = {
  steps: [
    { hours: 8, part: 1 },
    { hours: 2, part: 0.8 },
  ],
  late: 0.6,
}
const inStore = { steps: [{ hours: 0.25, part: 1 }], late: 0.85 }

/**
 * The part of the payment that comes back now; the service goes by its own clock. Whoever complains of a visit that he has
 * had calls nothing off, and nobody is late for a time that isn't a date.
 */
export function partBack(appointment: Appointment) {
  const start = toDate(appointment.time ?? '')
  if (isVisited(appointment) || !start.getTime()) return 1
  const { steps, late } = appointment.isAtHome ? visit : inStore
  // Customers are told the whole hour.
  if (appointment.isAtHome) start.setUTCMinutes(0)
  return steps.find(({ hours }) => Date.now() <= start.getTime() - hours * anHour)?.part ?? late
}

/** The same of a visit, as its customers are told; in hours before it, while its time isn't chosen. */
export function cancelRules(visit?: DateInput) {
  const { month, day, hour = 0 } = visit ? dateFields(visit) : {}
  const at = (hours: number) => (visit ? `${month}月${day}日${hour - hours}点` : `服务开始${hours}小时`)
  const last = visit ? `${at(2)}-${at(0)}间` : '服务开始前2小时内'
  const most = `${at(2)}前取消，返还80%费用`
  const all = `${at(8)}前取消，退还全部预约费用`
  return { line: `${most},${all}`, steps: [`${last}取消，返还60%费用`, most, all] }
}
