import { parks } from '../demo/parks.ts'
import { isDemoPerson } from '../demo/people.ts'
import { kept, type Person, type World } from '../common/world.ts'

/** Who has joined each park, by its id. */
const members = kept(({ people }) => {
  /** Other people in each park, and not as many in one as in another. */
  const joinsFirst = (park: number, person: number) =>
    (park * 5 + person * 3) % 7 < 3 && person < 12 + ((park * 7) % 19)
  return new Map(
    parks.map(({ id }, park) => {
      const first = people.filter((person, at) => isDemoPerson(person) && joinsFirst(park, at))
      return [id, new Set(first.map((person) => person.id))]
    }),
  )
})

/** The people who have joined a park, for its owner and its count. */
export function parkMembersOf(world: World, park: number) {
  const joined = members(world).get(park) ?? new Set()
  members(world).set(park, joined)
  return joined
}

/** Joins the park, or leaves it. */
export function togglePark(world: World, park: number, person: Person) {
  const joined = parkMembersOf(world, park)
  if (!joined.delete(person.id)) joined.add(person.id)
}
