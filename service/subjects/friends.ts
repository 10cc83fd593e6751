import { courtesyIn, friendly, laterWords, tellOfPet } from '../demo/answers.ts'
import { toDoctor } from '../demo/signs.ts'
import { nextOf, type Said, toldTo } from './chats.ts'
import { hasPassedAway, petsOf } from './pets.ts'
import type { Person, World } from '../common/world.ts'

/**
 * What a friend says. He answers a courtesy and a question about his pets; whatever else was said, he can't know it.
 * `first`: with which line he begins a day, so that friends differ.
 */
export function friendAnswers(world: World, friend: Person, writer: Person, { words: all, before }: Said, first = 0) {
  const words = all.replaceAll(`@${friend.name}`, '')
  const said = toldTo(writer, before)
  const livingOnes = petsOf(world, friend).filter((pet) => !hasPassedAway(pet))
  const courtesy = courtesyIn(words, [friend, ...livingOnes].map(({ name }) => name).join(' '))
  if (courtesy) return nextOf(friendly[courtesy], said, first)
  const fact = tellOfPet(words, livingOnes)
  if (fact) return fact
  const later = nextOf(laterWords, said, first)
  return said.some((each) => each.includes(toDoctor)) ? later : `${later}\n${toDoctor}`
}
