import type { PetReport } from '@/api/medicalReports'
import { kept } from './world.ts'

/** What doctors have written after a consultation, the latest first. */
export const medicalReportsOf = kept(() => [] as (PetReport & { petId: number })[])
