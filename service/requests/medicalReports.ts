import { either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

export default {
  // The doctor's user id.
  '/appStore/judgeMedicalReport': { doctorId: numeric },

  '/appStore/getMedicalReport': { id: numeric },

  // The pictures take the place of those that the same person has sent before.
  '/appStore/editMedicalReport': either(
    // An owner tells a doctor, by his user id, about a pet.
    { status: 1, petId: number, userId: numeric, doctorId: numeric, caseHistory: text, mainSuit: text, images: [text] },
    // The doctor's diagnosis.
    { status: 2, id: numeric, result: text, images: [text] },
    // The owner's remarks; null while there have been none.
    { status: 3, id: numeric, remake: orNull(text), images: [text] },
  ),

  '/appStore/getMedicalReportByUser': {},

  // The days are "" for all of them. The kind of pets: 1 dogs, 2 cats, 3 others, 0 all.
  '/appStore/getDoctorMedicalReport': {
    pageNo: number,
    pageSize: 10,
    condition: text,
    startTime: text,
    endTime: text,
    type: either(0, 1, 2, 3),
  },

  '/appStore/getPetMedicalReport': { petId: numeric },

  '/appStore/deletePetMedicalReport': { reportId: number },
} satisfies Requests
