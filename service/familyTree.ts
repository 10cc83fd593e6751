import type { WireTreeEntry } from '@/api/familyTree'
import { headCall, seatsAt } from '@/rules/familyTree'
import { demoBonds } from './demo/familyTree.ts'
import { isDemoPerson } from './demo/people.ts'
import { found } from './endpoint.ts'
import { isMember } from './people.ts'
import { firstPet, type KeptPet, petsOf } from './pets.ts'
import { kept, keptForEach, type Person, type World } from './world.ts'

/** An own pet in its family's tree. */
interface Member {
  id: number
  pet: number
  call: string
}

/** One family in a bond with another. */
interface Side {
  /** The entry in this family's tree that stands for the other side's pet, and what that is called here. */
  id: number
  call: string
  owner: Person
  /** The own pet that the other's is related to: the bond shows as long as this one is in the tree. */
  through: number
  /** The own pet that joins the other's tree. */
  gives: number
}

/** A person's own pets in his tree, the head of the family first; none where he has no tree. */
export const membersOf = keptForEach((person, world): Member[] =>
  isDemoPerson(person)
    ? petsOf(world, person).map(({ id, gender }, index) => ({
        id: ++world.lastId,
        pet: id,
        // Whoever leads the family one day, it stays true.
        call: index ? (gender ? '弟弟' : '妹妹') : headCall,
      }))
    : [],
)

/** The pairs of families that belong together, the oldest first. */
export const bondsOf = kept((world) => {
  const bonds: [Side, Side][] = []
  for (const [from, to, call] of demoBonds) {
    const [owner, friend] = [found(world.people[from]), found(world.people[to])]
    const [through, pet] = [firstPet(world, owner).id, firstPet(world, friend).id]
    join(world, bonds, { owner, through, call }, { owner: friend, pet })
  }
  return bonds
})

/** The asker's family gets the friend's pet, and the friend's family the head of the asker's. */
export function join(
  world: World,
  bonds: [Side, Side][],
  { owner, through, call }: Pick<Side, 'owner' | 'through' | 'call'>,
  friend: { owner: Person; pet: number },
) {
  const head = found(membersOf(world, owner)[0]).pet
  bonds.push([
    { id: ++world.lastId, call, owner, through, gives: head },
    { id: ++world.lastId, call: '亲家', owner: friend.owner, through: friend.pet, gives: friend.pet },
  ])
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
  const own = members.flatMap(({ id, pet, call }) => entry(id, person, call, petById(world, person, pet)))
  const friends = bondsOf(world).flatMap((sides) => {
    const mine = sides.find(({ owner }) => owner === person)
    const theirs = sides.find((side) => side !== mine)!
    if (!mine || !members.some(({ pet }) => pet === mine.through)) return []
    return entry(mine.id, theirs.owner, mine.call, petById(world, theirs.owner, theirs.gives))
  })
  return [...own, ...friends.map((friend, index) => ({ ...friend, isVague: index >= seatsOf(person) }))]
}

export const hasFreeSeat = (world: World, person: Person) =>
  treeOf(world, person).filter(({ otherUserId }) => otherUserId !== person.id).length < seatsOf(person)

/** A pet that is gone takes its relations along. */
export function forgetPet(world: World, owner: Person, id: number) {
  const members = membersOf(world, owner)
  const place = members.findIndex(({ pet }) => pet === id)
  if (place >= 0) members.splice(place, 1)
  if (place === 0 && members[0]) members[0].call = headCall
  const bonds = bondsOf(world)
  const left = bonds.filter((sides) => !sides.some(({ through, gives }) => through === id || gives === id))
  bonds.splice(0, bonds.length, ...left)
}
