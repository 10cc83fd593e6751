import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { isYes } from '@/common/read'
import { answered, askOn } from '@/common/reply'
import { isMe } from '@/common/session'
import { settings } from '@/platform/settings'
import { getReport } from './medicalReports'
import { whetherDoctor } from './people'

/** Whether the reader may talk to this doctor, by his user id, at once. Else he first tells which pet it is about. */
export const mayConsult = (doctorId: Id) =>
  ajax.post('/appStore/judgeMedicalReport', { doctorId }, (may: unknown) => isYes(may))

/** Every doctor has the same face in consultations. */
export const doctorPicture = `${settings.contentStore}doctorImg.png`

/**
 * Whether the reader is the doctor of a consultation: its latest report names both sides. Where there is none (0), his own
 * record tells.
 */
export const whetherDoctorOf = (report: Id) =>
  Number(report)
    ? askOn(
        getReport(report),
        ({ doctorId }) => answered(isMe(doctorId)),
        () => whetherDoctor(),
      )
    : whetherDoctor()
