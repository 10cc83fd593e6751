import { events } from '@/common/events'
import { back } from '@/platform/navigation'
import type { PetKind } from '@/rules/pets'

declare module '@/common/events' {
  interface AppEvents {
    breedChosen: [breed: string, kind: PetKind]
  }
}

/** Hands a breed and its kind to the form, which lies under the two pages of the choice. */
export function chooseBreed(breed: string, kind: PetKind) {
  events.emit('breedChosen', breed, kind)
  back(2)
}
