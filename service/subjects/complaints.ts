import type { sendComplaint } from '@/api/complaints'
import type { SentBy } from '@/common/ajax'
import { reviewTime } from './claims.ts'
import { notify } from './notices.ts'
import { at } from '../common/time.ts'
import { kept, type Person, type World } from '../common/world.ts'

interface Complaint {
  /** Nobody knows who a guest is. */
  by?: number
  reason: string
  time: number
  /** Who complained has heard what came of it. */
  isTold?: boolean
}

/** By who complained about what, and why: nobody files the same complaint twice. */
export const complaintsOf = kept(() => new Map<string, Complaint>())

/** Tells whether it is new. */
export function fileComplaint(world: World, me: Person | undefined, complaint: SentBy<typeof sendComplaint>) {
  const { type, reportId, reason, description } = complaint
  const complaints = complaintsOf(world)
  // One about a comment names only who has written it: he may have written another one since.
  const key = JSON.stringify([me?.id, type, reportId, reason, description])
  if (complaints.has(key)) return false
  complaints.set(key, { by: me?.id, reason, time: Date.now() })
  return true
}

/** Whoever complains is promised an answer. Nobody here takes away what others have written. */
export function tellOfComplaints(world: World) {
  for (const complaint of complaintsOf(world).values()) {
    const decided = complaint.time + reviewTime
    if (complaint.isTold || Date.now() < decided) continue
    complaint.isTold = true
    at(decided, () =>
      notify(world, {
        to: complaint.by,
        kind: 'system',
        title: '举报处理结果',
        content: `你以“${complaint.reason.trim()}”为由的举报已经核实，暂时没有发现违规。不想再看到对方，可以到TA的主页点右上角的“更多”，把TA关进小黑屋。`,
      }),
    )
  }
}
