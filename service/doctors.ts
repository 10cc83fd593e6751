import { demoDoctor } from './demo/redemptions.ts'
import { addToProfile } from './profile.ts'
import { findStore } from './stores.ts'
import type { Person, World } from './world.ts'

/** The store that a doctor works for; nothing for everybody else. */
export const practiceOf = (world: World, { id }: Person) =>
  id === demoDoctor.person ? findStore(world, demoDoctor.store) : undefined

addToProfile((world, person) => {
  const practice = practiceOf(world, person)
  return { isDoctor: !!practice, storeId: practice?.id }
})
