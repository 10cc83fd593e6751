import { ajax } from '@/common/ajax'
import { settings } from '@/platform/settings'

/** Whether the reader may talk to this doctor, by his user id, at once. Else he first tells which pet it is about. */
export const mayConsult = (doctorId: number | string) =>
  ajax.post<boolean>('/appStore/judgeMedicalReport', { doctorId })

/** Every doctor has the same face in consultations. */
export const doctorPicture = `${settings.contentStore}doctorImg.png`
