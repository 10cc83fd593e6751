import type { Id } from '@/common/id'
import { growthOf, memberGrowth } from '@/rules/levels'
import { grow, isMember } from './people.ts'
import { isToday } from '../common/time.ts'
import { keptForEach, type Person, type World } from '../common/world.ts'

/** What people do that earns growth points or finishes a task, with its points for who is no member. */
const points = {
  post: growthOf.post,
  parkPost: growthOf.parkPost,
  seeding: growthOf.article,
  atlas: growthOf.article,
  like: growthOf.like,
  comment: growthOf.comment,
  answer: 0,
  store: 0,
  advice: 0,
  rating: 0,
}

export type Deed = keyof typeof points

interface Done {
  deed: Deed
  /** What it was done to, where doing it again is nothing new. */
  thing?: Id
  time: number
  earned: number
}

const doneBy = keptForEach((): Done[] => [])

/** So many points count on one day, and twice as many for members. */
export const dayLimit = (person: Person) => 100 * (isMember(person) ? memberGrowth : 1)

export const deedsToday = (world: World, person: Person) => doneBy(world, person).filter(({ time }) => isToday(time))

export const hasDone = (world: World, person: Person, deed: Deed) =>
  doneBy(world, person).some((done) => done.deed === deed)

export const earnedBy = (done: Done[], ...deeds: Deed[]) =>
  done.reduce((sum, { deed, earned }) => sum + (deeds.includes(deed) ? earned : 0), 0)

/** What somebody has published is gone, and so are the points that it has earned. It still counts as done. */
export function takeBackPoints(world: World, deeds: Deed[], thing: Id) {
  for (const person of world.people)
    for (const done of doneBy(world, person).filter((each) => deeds.includes(each.deed) && each.thing === thing)) {
      grow(person, -Math.min(done.earned, person.growth))
      done.earned = 0
    }
}

/** Every area tells here what somebody has done in it. Gives the growth points that this has earned. */
export function countDeed(world: World, person: Person, deed: Deed, thing?: Done['thing']) {
  const done = doneBy(world, person)
  if (thing !== undefined && done.some((each) => each.deed === deed && each.thing === thing)) return 0
  const today = deedsToday(world, person).reduce((sum, { earned }) => sum + earned, 0)
  const worth = points[deed] * (isMember(person) ? memberGrowth : 1)
  const earned = Math.min(worth, Math.max(0, dayLimit(person) - today))
  done.push({ deed, thing, time: Date.now(), earned })
  grow(person, earned)
  return earned
}
