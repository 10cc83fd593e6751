import { either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

export default {
  '/appPet/getMyPetTree': { pageNo: number, pageSize: number, userId: numeric },

  // Null once the sign-in has expired.
  '/appPet/getMyPetList': { userId: orNull(numeric) },

  // 1: all other pets of the person join too.
  '/appPet/createPetTree': { petId: number, joinTree: either(0, 1) },

  // Another pet in the place of the elder of the family, or another name for a relation.
  '/appPet/editMyPetTree': either({ id: numeric, petId: number }, { id: numeric, call: text }),

  '/appPet/cancelPetTree': { id: numeric },

  '/appPet/checkUserSeats': {},

  // The person's own pet, and the one that becomes its relative.
  '/appPet/applyPetTree': { onePetId: number, twoPetId: number, relation: text },
} satisfies Requests
