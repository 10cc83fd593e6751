import { type Area, forMembers, found } from '../endpoint.ts'
import { medicalReportsOf } from '../medicalReports.ts'
import { ownPet } from '../pets.ts'

/** What a pet's own page shows of its consultations. */
const medicalReports: Area = (world) => ({
  '/appStore/getPetMedicalReport': forMembers(({ petId }, me) => {
    const { id } = ownPet(world, me, petId)
    return { data: medicalReportsOf(world).filter((report) => report.petId === id) }
  }),

  '/appStore/deletePetMedicalReport': forMembers(({ reportId }, me) => {
    const reports = medicalReportsOf(world)
    const report = found(reports.find(({ id }) => id === Number(reportId)))
    ownPet(world, me, report.petId)
    reports.splice(reports.indexOf(report), 1)
  }),
})

export default medicalReports
