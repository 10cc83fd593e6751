import type { WireAddress } from '@/api/addresses'
import { demoAddresses } from './demo/addresses.ts'
import { found } from './endpoint.ts'
import { keptForEach, type Person, type World } from './world.ts'

type KeptAddress = WireAddress & { id: number; deleted?: boolean }

/** A person's addresses. Orders still read one that was deleted. */
export const addressesOf = keptForEach((person, world) => demoAddresses(person, world) as KeptAddress[])

/** One of the person's own addresses; refuses any other. */
export const ownAddress = (world: World, person: Person, id: unknown) =>
  found(addressesOf(world, person).find((address) => address.id === Number(id)))
