import { type DemoAddress, demoAddresses } from './demo/addresses.ts'
import { found } from './endpoint.ts'
import { keptForEach, type Person, type World } from './world.ts'

type KeptAddress = DemoAddress & { deleted?: boolean }

/** A person's addresses. Orders still read one that was deleted. */
export const addressesOf = keptForEach((person, world): KeptAddress[] => demoAddresses(person, world))

/** One of the person's own addresses; refuses any other. */
export const ownAddress = (world: World, person: Person, id: unknown) =>
  found(addressesOf(world, person).find((address) => address.id === Number(id)))
