import { type Area, paged } from '../endpoint.ts'
import { personById } from '../people.ts'
import { petsOf } from '../pets.ts'
import { isOpenTo } from '../privacy.ts'

/** A family tree begins with its owner's own pets. */
const familyTree: Area = (world) => ({
  '/appPet/getMyPetTree'(body, me) {
    const owner = personById(world, body.userId)
    const pets = isOpenTo(world, owner, me, 'openPetTree') ? petsOf(world, owner) : []
    const { rows, page } = paged(pets, body)
    const date = rows.map((pet) => ({
      id: pet.id,
      petId: pet.id,
      otherUserId: owner.id,
      call: '',
      petName: pet.name,
      typeName: pet.typeName,
      headUrl: pet.headUrl,
      petType: pet.petType,
    }))
    return { date, page }
  },
})

export default familyTree
