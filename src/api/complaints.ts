import { ajax } from '@/common/ajax'
import { codeOf, Refused } from '@/common/read'

interface Complaint {
  /** What it is about; one on the community vote names neither. */
  type?: string
  reportId?: string
  reason: string
  description: string
  images: string[]
}

/** Tells whether it is new. Otherwise the service has taken nothing of it. */
export const sendComplaint = (complaint: Complaint) =>
  ajax.post('/appUser/appReport', complaint, (answer: { code: number }) => {
    const code = codeOf(answer.code)
    if (code !== 200 && code !== 201) throw new Refused('')
    return code === 200
  })
