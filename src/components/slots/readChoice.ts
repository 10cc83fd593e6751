import { toast } from '@/platform/dialogs'
import { slots, type TakenSlots } from '@/rules/slots'

const reasons = { booked: '已经约满', closed: '不开放预约' }

/** The chosen half hour. Where there is none that can be had, the person reads why. */
export function readChoice(chosen: number, taken: TakenSlots | undefined, without: string, duration: number) {
  const slot = slots.find(({ step }) => step === chosen)
  const reason = taken?.get(chosen)
  if (slot && !reason) return slot
  toast(slot && reason ? `${slot.startTime}${reasons[reason]}，请换个时间` : without, { duration })
}
