import type { WireTreeEntry } from '@/api/familyTree'
import { elderCall, seatsAt } from '@/rules/familyTree'
import { demoBonds } from '../demo/familyTree.ts'
import { isDemoPerson } from '../demo/people.ts'
import { found } from '../common/endpoint.ts'
import { isMember } from './people.ts'
import { firstPet, type KeptPet, petsOf } from './pets.ts'
import { relationBack } from './relations.ts'
import { kept, keptForEach, type Person, type World } from '../common/world.ts'

/** An own pet in its family's tree. */
interface Member {
  id: number
  pet: number
  /** What it is to the family as long as another one leads it. */
  call: string
}

/** For whoever has led the family from its beginning. */
export const formerElderCall = '前任族长'

/** One family in a bond with another. */
interface Side {
  /** The entry in this family's tree that stands for the other side's pet, and what that is called here. */
  id: number
  call: string
  owner: Person
  /** The own pet that the other's is related to: the bond shows as long as this one is in the tree. */
  pet: number
  /** The own pet that stands in the other's tree. */
  guest: number
}

/** A person's own pets in his tree, the elder of the family first; none where he has no tree. */
export const membersOf = keptForEach((person, world): Member[] =>
  isDemoPerson(person)
    ? petsOf(world, person).map(({ id, gender }, index) => ({
        id: ++world.lastId,
        pet: id,
        // Whoever leads the family one day, it stays true.
        call: index ? (gender ? '弟弟' : '妹妹') : formerElderCall,
      }))
    : [],
)

/** The pairs of families that belong together, the oldest first. */
export const bondsOf = kept((world) =>
  demoBonds.map(([from, to, call]) => {
    const [owner, friend] = [found(world.people[from]), found(world.people[to])]
    return createBond(
      world,
      { owner, pet: firstPet(world, owner) },
      { owner: friend, pet: firstPet(world, friend) },
      call,
    )
  }),
)

interface Relative {
  owner: Person
  pet: KeptPet
}

/** The asker gets the friend's pet, the friend the elder of the asker's family. `call`: what his pet is to the asker's. */
function createBond(world: World, asker: Relative, friend: Relative, call: string): [Side, Side] {
  const [elder] = membersOf(world, asker.owner)
  const guest = (elder && petById(world, asker.owner, elder.pet)) ?? asker.pet
  const back = relationBack(call, guest, friend.pet)
  return [
    { id: ++world.lastId, call, owner: asker.owner, pet: asker.pet.id, guest: guest.id },
    { id: ++world.lastId, call: back, owner: friend.owner, pet: friend.pet.id, guest: friend.pet.id },
  ]
}

export const join = (world: World, asker: Relative, friend: Relative, call: string) =>
  bondsOf(world).push(createBond(world, asker, friend, call))

/** A bond as one of its two people has it. */
function seenBy(person: Person, [one, other]: [Side, Side]) {
  if (one.owner === person) return { mine: one, theirs: other }
  if (other.owner === person) return { mine: other, theirs: one }
}

/** A friend's pet leaves this family, with all that it was to it. */
export function part(world: World, person: Person, entryId: number) {
  const bonds = bondsOf(world)
  const { theirs } = found(bonds.map((sides) => seenBy(person, sides)).find((bond) => bond?.mine.id === entryId))
  bonds.splice(0, bonds.length, ...bonds.filter((sides) => seenBy(person, sides)?.theirs.guest !== theirs.guest))
}

const seatsOf = (person: Person) => (isMember(person) ? Infinity : seatsAt(person.level))

const petById = (world: World, owner: Person, id: number) => petsOf(world, owner).find((pet) => pet.id === id)

/** A person's tree: his own pets, then those of friends. Who has more friends than seats sees the latest ones blurred. */
export function treeOf(world: World, person: Person): WireTreeEntry[] {
  const members = membersOf(world, person)
  const entry = (id: number, owner: Person, call: string, pet?: KeptPet): WireTreeEntry[] =>
    pet
      ? [
          {
            id,
            petId: pet.id,
            otherUserId: owner.id,
            call,
            petName: pet.name,
            typeName: pet.typeName,
            headUrl: pet.headUrl,
            petType: Number(pet.petType),
            isVague: false,
          },
        ]
      : []
  const own = members.flatMap(({ id, pet, call }, place) =>
    entry(id, person, place ? call : elderCall, petById(world, person, pet)),
  )
  const friends = bondsOf(world).flatMap((sides) => {
    const bond = seenBy(person, sides)
    if (!bond || !members.some(({ pet }) => pet === bond.mine.pet)) return []
    const { mine, theirs } = bond
    return entry(mine.id, theirs.owner, mine.call, petById(world, theirs.owner, theirs.guest))
  })
  // Whoever is related to several of the family still takes one seat.
  const seated = friends.filter(({ petId }, index) => friends.findIndex((friend) => friend.petId === petId) === index)
  return [...own, ...seated.map((friend, index) => ({ ...friend, isVague: index >= seatsOf(person) }))]
}

export const hasFreeSeat = (world: World, person: Person) =>
  treeOf(world, person).filter(({ otherUserId }) => otherUserId !== person.id).length < seatsOf(person)

/** A pet that is gone takes its relations along. */
export function forgetPet(world: World, owner: Person, id: number) {
  const members = membersOf(world, owner)
  const place = members.findIndex(({ pet }) => pet === id)
  if (place >= 0) members.splice(place, 1)
  const bonds = bondsOf(world)
  const left = bonds.filter((sides) => !sides.some(({ pet, guest }) => pet === id || guest === id))
  bonds.splice(0, bonds.length, ...left)
}
