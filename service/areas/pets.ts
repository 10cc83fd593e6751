/*
 * Lists, shows, edits and removes pets, and hands each profile its pet list. Loading the module
 * registers that list with `addToProfile`, so profiles have pets once this is imported. What a
 * reader sees depends on the owner's privacy settings, and care reminders go to the owner alone.
 * Edits work on the owner's stored array and pet objects in place, so the order of comparing and
 * writing matters.
 */
import type { getPet, getPetsOfOrder, WirePet, WirePetSummary } from '@/api/pets'
import type { SentBy } from '@/common/ajax'
import { petKinds } from '@/rules/pets'
import { dueFor, noteWeight } from '../subjects/careRecords.ts'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { forgetPet, membersOf, treeOf } from '../subjects/familyTree.ts'
import { patientOf } from '../subjects/medicalReports.ts'
import { formerPets, ownPet, petsOf, petsOfOrder } from '../subjects/pets.ts'
import { isOpenTo } from '../subjects/privacy.ts'
import { addToProfile } from '../subjects/profile.ts'
import { timeOnWire } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'

/** A person's pets. The reader is told which have a place in his own tree already. */
function petList(world: World, owner: Person, reader?: Person) {
  // A signed-out reader has no tree, so `inTree` is 0 for all pets.
  const tree = reader ? treeOf(world, reader) : []
  return petsOf(world, owner).map((pet): WirePetSummary => ({
    petId: pet.id,
    petName: pet.name,
    headUrl: pet.headUrl,
    petType: Number(pet.petType),
    typeName: pet.typeName,
    gender: Number(pet.gender),
    birthTime: pet.birthTime,
    weight: Number(pet.weight),
    sterilization: pet.sterilization ?? 2,
    status: pet.status ?? 1,
    ...(owner === reader ? dueFor(world, pet) : { event: '', eventCount: 0, notice: 0 }),
    inTree: Number(tree.some(({ petId }) => petId === pet.id)),
  }))
}

addToProfile((world, owner, reader) => ({
  petList: isOpenTo(world, owner, reader, 'openMyPet') ? petList(world, owner, reader) : [],
}))

/** Who hides his pets may still show those in his family tree. */
function shownPets(world: World, owner: Person, reader: Person) {
  // Open pets are shown in full. Otherwise an open family tree shows the pets that stand in it,
  // and with both closed none remain.
  if (isOpenTo(world, owner, reader, 'openMyPet')) return petsOf(world, owner)
  const members = isOpenTo(world, owner, reader, 'openPetTree') ? membersOf(world, owner) : []
  return petsOf(world, owner).filter(({ id }) => members.some(({ pet }) => pet === id))
}

const pets: Area = (world) => ({
  '/user/userinfo': forSignedIn((_, me) => ({ pet: petsOf(world, me) })),

  '/appCircle/getUserPetList': forSignedIn((_, me) => petList(world, me, me)),

  /** The pets of others are known from their profiles, their family trees, and to the doctors who were told. */
  '/appPet/getPetById': forSignedIn(({ id }: SentBy<typeof getPet>, me) =>
    found(
      patientOf(world, me, id) ??
        world.people.flatMap((owner) => shownPets(world, owner, me)).find((pet) => pet.id === Number(id)),
    ),
  ),

  '/appPet/editMyPet': forSignedIn((pet: WirePet, me) => {
    const mine = petsOf(world, me)
    // Removal comes before the form checks, so it needs no name, birthday or weight. The pet
    // leaves the family tree and the list, and a copy goes to the former pets.
    if (pet.delFlag === 2) {
      const gone = ownPet(world, me, pet.id)
      forgetPet(world, me, gone.id)
      mine.splice(mine.indexOf(gone), 1)
      formerPets(world, me).push({ ...gone, delFlag: 2 })
      return undefined
    }
    // Kinds are numbered from 1, so a type of 0 or one that is no number finds no kind and is
    // refused.
    if (!pet.name || !pet.typeName || !pet.birthTime || !petKinds[Number(pet.petType) - 1]) refuse('请填写完整信息')
    if (!/^\d{4}-\d\d?-\d/.test(String(pet.birthTime))) refuse('生日有误')
    // Written as a negated test because NaN fails each comparison: `< 0` would let a weight that
    // is no number pass.
    if (!(Number(pet.weight) >= 0)) refuse('体重有误')
    const known = pet.id ? ownPet(world, me, pet.id) : undefined
    // The shared counter moves on just for a new pet; an edit keeps its id.
    const id = known?.id ?? ++world.lastId
    const { createBy, createTime } = known ?? { createBy: id, createTime: timeOnWire(Date.now()) }
    const kept = known ?? { ...pet, id, createTime }
    if (!known) mine.push(kept)
    // Must run before `Object.assign`, which overwrites the old weight. For a new pet the old
    // weight is NaN, which differs from everything, so its first weight is noted too.
    if (Number(pet.weight) !== Number(known?.weight)) noteWeight(world, kept, pet.weight)
    // `id`, `createBy` and `createTime` come last so that values sent with the form cannot replace
    // them.
    Object.assign(kept, pet, { id, createBy, createTime })
  }),

  '/order/getPetByPetIds': forSignedIn(({ petIds }: SentBy<typeof getPetsOfOrder>, me) => ({
    date: petsOfOrder(world, me, String(petIds).split(',').map(Number)),
  })),
})

export default pets
