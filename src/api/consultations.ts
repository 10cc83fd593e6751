import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { settings } from '@/platform/settings'

/** Whether the reader may talk to this doctor, by his user id, at once. Else he first tells which pet it is about. */
export const mayConsult = (doctorId: Id) =>
  ajax.post('/appStore/judgeMedicalReport', { doctorId }, (may: boolean) => may)

/** Every doctor has the same face in consultations. */
export const doctorPicture = `${settings.contentStore}doctorImg.png`
