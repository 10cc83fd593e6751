import { open } from '@/platform/navigation'

/** What somebody wants of a report: see the case, write the diagnosis, or read all of it. */
const purposes = ['case', 'write', 'read'] as const

export type Purpose = (typeof purposes)[number]

export const purposeOf = (type?: string): Purpose => purposes[Number(type ?? 2)] ?? 'read'

export const openReport = (purpose: Purpose, id: number) =>
  open('/pages/shopping/petdoctor/diagnosis_report/diagnosis_report', { type: purposes.indexOf(purpose), id })
