import { portraits } from './demo/wardrobe.ts'
import { found } from './endpoint.ts'
import { kept, type Person, type World } from './world.ts'

export const personById = (world: World, id: number) => found(world.people.find((person) => person.id === Number(id)))

/** The author as lists and threads show him. */
export function brief(world: World, id: number) {
  const { name, head, frame, isMember, level, intro } = personById(world, id)
  return {
    userId: id,
    name,
    portraitImage: head,
    decorationImage: frame,
    isVip: Number(isMember),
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
