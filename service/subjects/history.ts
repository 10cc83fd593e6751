import { anHour } from '@/common/dates'
import { isDemoPerson } from '../demo/people.ts'
import { keptForEach, type Person, type World } from '../common/world.ts'

/** Something that a person has read: a Show post, or a circle item. */
export interface Read {
  historyId: number
  isPost: boolean
  id: number
  time: number
}

/** What a person has read, the latest first. */
export const historyOf = keptForEach((reader, { posts, items }): Read[] =>
  (isDemoPerson(reader) ? [...posts.slice(0, 6), ...items.slice(0, 8)] : [])
    .filter(({ author }) => author !== reader.id)
    .map((content, index) => ({
      historyId: reader.id * 1000 + index,
      isPost: !('kind' in content),
      id: content.id,
      time: Date.now() - (index + 1) * 2 * anHour,
    })),
)

/** Puts what a person reads now on top of his history. */
export function remember(world: World, reader: Person | undefined, isPost: boolean, id: number) {
  if (!reader) return
  const history = historyOf(world, reader)
  const before = history.findIndex((read) => read.isPost === isPost && read.id === id)
  if (before >= 0) history.splice(before, 1)
  history.unshift({ historyId: ++world.lastId, isPost, id, time: Date.now() })
}
