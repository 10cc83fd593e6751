import type { Id } from '@/common/id'
import { levelAt } from '@/rules/levels'
import { portraits } from '../demo/wardrobe.ts'
import { found } from '../common/endpoint.ts'
import { inDays } from '../common/time.ts'
import { kept, type Person, type World } from '../common/world.ts'

export const personById = (world: World, id: Id) => found(world.people.find((person) => person.id === Number(id)))

export const isMember = ({ memberUntil }: Person) => memberUntil > Date.now()

/** An owner ID is changed once a year. */
export const hasNewOwnerId = ({ masterIdChanged = 0 }: Person) => masterIdChanged > inDays(-365)

/** Whoever passes the threshold of a level has reached it. */
export function grow(person: Person, points: number) {
  const before = levelAt(person.growth)
  person.growth += points
  const level = levelAt(person.growth)
  if (level !== before) person.level = level
}

/** Whoever else holds a sign-in of this person has to sign in again; `kept` stays. */
export function endSignIns({ tokens }: World, me: Person, kept?: string) {
  for (const [token, person] of tokens) if (person === me && token !== kept) tokens.delete(token)
}

/** The author as lists and threads show him. */
export function brief(world: World, id: number) {
  const person = personById(world, id)
  const { name, head, frame, level, intro } = person
  return {
    userId: id,
    name,
    portraitImage: head,
    decorationImage: frame,
    isVip: Number(isMember(person)),
    grade: level,
    gradeUrl: `/content/levels/${level}.png`,
    des: intro,
  }
}

/** How the reader and another person follow each other. */
export const ties = (world: World, id: number, me?: Person) => ({
  myFocus: !!me?.follows.has(id),
  heFocus: !!me && personById(world, id).follows.has(me.id),
})

/** The head pictures that people choose from. */
export const portraitsOf = kept(({ people }) => portraits(people))
