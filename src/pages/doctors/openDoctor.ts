import type { DoctorSummary } from '@/api/doctors'
import { pages } from '@/components/pages'
import { open } from '@/platform/navigation'

export const openDoctor = ({ id, distance, userId }: DoctorSummary) => open(pages.doctor({ id, distance, userId }))
