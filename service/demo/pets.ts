/*
 * Turns the pets listed for a resident into kept pets, with ages in days becoming dates counted
 * back from today. Somebody who is no resident gets an empty list. Each call takes fresh ids from
 * the world's counter.
 */
import { fullDate } from '@/common/dates'
import { petKindNumber } from '@/rules/pets'
import type { KeptPet } from '../subjects/pets.ts'
import { inDays } from '../common/time.ts'
import type { Person, World } from '../common/world.ts'
import { residentOf } from './people.ts'
import type { Animal } from './residents.ts'

const neutered = new Set<Animal>(['dog', 'cat', 'rabbit'])

const dayBefore = (days: number) => fullDate(inDays(-days))

export const demoPets = (person: Person, world: World): KeptPet[] =>
  (residentOf(person)?.pets ?? []).map(({ animal, name, breed, face, gender, days, home, kilos }) => {
    const kind = animal === 'dog' || animal === 'cat' ? animal : 'other'
    // Properties are evaluated in order, so createBy reads the number that id has just taken. A
    // weight of 0 becomes null.
    return {
      id: ++world.lastId,
      createBy: world.lastId,
      createTime: dayBefore(home),
      name,
      petType: petKindNumber(kind),
      typeName: breed,
      birthTime: dayBefore(days),
      goHomeTime: dayBefore(home),
      gender,
      weight: kilos || null,
      sterilization: neutered.has(animal) && days > 280 ? 1 : 2,
      status: 1,
      headUrl: `/content/heads/${face}-${days % 7}.png`,
      delFlag: 1,
    }
  })
