import { ajax } from '@/common/ajax'
import { Refused } from '@/common/read'

interface Report {
  /** What the report is about; a report on the community vote names neither. */
  type?: string
  reportId?: string
  reason: string
  description: string
  images: string[]
}

/** Tells whether it is new: nobody reports the same thing twice. */
export const sendReport = (report: Report) =>
  ajax.post('/appUser/appReport', report, ({ code }: { code: number }) => {
    if (code !== 200 && code !== 201) throw new Refused('')
    return code === 200
  })
