import { ajax } from '@/common/ajax'
import { listOf, readRows, recordOf } from '@/common/read'

/** What a doctor has written about a pet, as the pet's own page lists it. */
export interface PetReport {
  id: number
  doctorName: string
  createTime: string
}

export const getReportsOfPet = (petId: number | string) =>
  ajax.post('/appStore/getPetMedicalReport', { petId }, ({ data }: { data: PetReport[] }) =>
    readRows(listOf(data), ({ doctorName, createTime, ...report }): PetReport => ({
      id: recordOf(report, 'id').id,
      doctorName: doctorName ?? '',
      createTime: createTime ?? '',
    })),
  )

export const deleteReportOfPet = (reportId: number) => ajax.post('/appStore/deletePetMedicalReport', { reportId })
