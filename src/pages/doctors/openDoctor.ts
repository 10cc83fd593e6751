import type { DoctorSummary } from '@/api/doctors'
import { open } from '@/platform/navigation'

export const openDoctor = ({ id, distance, userId }: DoctorSummary) =>
  open('/pages/Famous_doctor/expert_details', { id, distance, doctorUserId: userId })
