import { ajax } from '@/common/ajax'

interface Report {
  /** What the report is about; a report on the community vote names neither. */
  type?: string
  reportId?: string
  reason: string
  description: string
  images: string[]
}

/** 200 filed, 201 filed before. */
export const sendReport = (report: Report) => ajax.post<{ code: number }>('/appUser/appReport', report)
