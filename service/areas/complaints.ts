/*
 * Takes complaints without asking for a sign-in itself, refuses those that give no reason, and
 * turns the result of fileComplaint into code 200 or 201.
 */
import type { sendComplaint } from '@/api/complaints'
import type { SentBy } from '@/common/ajax'
import { fileComplaint } from '../subjects/complaints.ts'
import { type Area, refuse } from '../common/endpoint.ts'

const complaints: Area = (world) => ({
  '/appUser/appReport'(complaint: SentBy<typeof sendComplaint>, me) {
    if (!complaint.reason) refuse('举报理由不能为空')
    return { code: fileComplaint(world, me, complaint) ? 200 : 201 }
  },
})

export default complaints
