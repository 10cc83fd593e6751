import { ajax } from '@/common/ajax'

/** Whether the reader may talk to this doctor, by his user id, at once. Else he first tells which pet it is about. */
export const mayConsult = (doctorId: number | string) =>
  ajax.post<boolean>('/appStore/judgeMedicalReport', { doctorId })
