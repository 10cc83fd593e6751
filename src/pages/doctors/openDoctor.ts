import type { DoctorSummary } from '@/api/doctors'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'

/** `isNear`: whether his distance is known. */
export const openDoctor = ({ id, distance, userId }: DoctorSummary, isNear: boolean) =>
  open(pages.doctor({ id, distance: isNear ? distance : undefined, userId }))
