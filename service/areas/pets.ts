import type { WirePet } from '@/api/pets'
import { type Area, forMembers, found, refuse } from '../endpoint.ts'
import { petsOf } from '../pets.ts'
import { isOpenTo } from '../privacy.ts'

const pets: Area = (world) => ({
  '/user/userinfo': forMembers((_, me) => ({ pet: petsOf(world, me) })),

  /** The pets of others are known from their profiles and their family trees. */
  '/appPet/getPetById': forMembers(({ id }, me) =>
    found(
      world.people
        .filter((owner) => isOpenTo(world, owner, me, 'openMyPet') || isOpenTo(world, owner, me, 'openPetTree'))
        .flatMap((owner) => petsOf(world, owner))
        .find((pet) => pet.id === Number(id)),
    ),
  ),

  '/appPet/editMyPet': forMembers((pet: WirePet, me) => {
    if (!pet.name || !pet.typeName || !pet.birthTime) refuse('请填写完整信息')
    if (!/^\d{4}-\d\d?-\d/.test(String(pet.birthTime))) refuse('生日有误')
    const mine = petsOf(world, me)
    if (!pet.id) {
      mine.push({ ...pet, id: ++world.lastId, createBy: world.lastId })
      return
    }
    const position = mine.indexOf(found(mine.find(({ id }) => id === Number(pet.id))))
    if (pet.delFlag === 2) mine.splice(position, 1)
    else mine[position] = { ...mine[position], ...pet, id: mine[position].id }
  }),
})

export default pets
