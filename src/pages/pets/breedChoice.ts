import { eventBus } from '@/common/events'
import { type PetKind, petKinds } from '@/rules/pets'
import { back } from '@/platform/navigation'

declare module '@/common/events' {
  interface BusEvents {
    /** A breed that most people look for was chosen, one of the others, or one was typed. */
    chioceBreed: [breed: string]
    chioce: [breed: string]
    addBreedName: [breed: string]
    /** The number of the kind that the breed belongs to. */
    chiocepetType: [kind: string]
  }
}

const ways = ['chioceBreed', 'chioce', 'addBreedName'] as const

/** Hands a breed and its kind to the form, which lies under the two pages of the choice. */
export function chooseBreed(way: (typeof ways)[number], breed: string, kind: PetKind) {
  eventBus.emit(way, breed)
  eventBus.emit('chiocepetType', String(petKinds.indexOf(kind) + 1))
  back(2)
}

export function onBreed(chosen: (breed: string) => void, kindChosen: (kind: PetKind) => void) {
  for (const way of ways) eventBus.on(way, chosen)
  eventBus.on('chiocepetType', (number) => kindChosen(petKinds[Number(number) - 1]))
}
