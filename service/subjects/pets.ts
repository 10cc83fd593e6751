import type { WirePet } from '@/api/pets'
import { demoPets } from '../demo/pets.ts'
import { found, refuse } from '../common/endpoint.ts'
import { keptForEach, type Person, type World } from '../common/world.ts'

export interface KeptPet extends WirePet {
  id: number
  /** When its owner entered it. */
  createTime: string
}

/** A person's pets, the first one first. */
export const petsOf = keptForEach((person, world) => demoPets(person, world))

/** Those whom he has deleted. What was ordered for them still tells so. */
export const formerPets = keptForEach((): KeptPet[] => [])

/** The pets that a person has ordered something for, also where they have left meanwhile. */
export const petsOfOrder = (world: World, buyer: Person, ids: number[]) =>
  [...petsOf(world, buyer), ...formerPets(world, buyer)].filter(({ id }) => ids.includes(id))

export const hasPassedAway = ({ status }: KeptPet) => Number(status) === 2

export const firstPet = (world: World, person: Person) => found(petsOf(world, person)[0])

/** One of the person's own pets; refuses any other. */
export const ownPet = (world: World, person: Person, id: unknown) =>
  found(petsOf(world, person).find((pet) => pet.id === Number(id)))

/** One of the person's own pets that somebody can still do something for. */
export function livingPet(world: World, person: Person, id: unknown) {
  const pet = ownPet(world, person, id)
  return hasPassedAway(pet) ? refuse(`${pet.name}已经回它星了`) : pet
}

/** Pets of a person by their ids, as orders keep them ("12,15"). Refuses those of somebody else. */
export const ownPets = (world: World, person: Person, ids: string) =>
  String(ids)
    .split(',')
    .filter(Boolean)
    .map((id) => livingPet(world, person, id))
