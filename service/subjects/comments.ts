import type { Id } from '@/common/id'
import { brief, personById } from './people.ts'
import { readableFor } from './privacy.ts'
import { timeText } from '../common/time.ts'
import type { Comment, Person, World } from '../common/world.ts'

export const bannedWords = ['加微信', '刷单', '办证']

/** Names the thread of one content. A circle item has one thread, whichever of its kinds 1, 5 and 6 is asked for. */
export const threadName = (version: number | string, id: Id) =>
  `${[5, 6].includes(Number(version)) ? 1 : version}/${id}`

/** The content whose thread has this name. */
export function readThreadName(name: string) {
  const end = name.lastIndexOf('/')
  return { version: Number(name.slice(0, end)), id: Number(name.slice(end + 1)) }
}

/** The comments and replies of one content that the reader gets to see, newest first. */
export function commentsOf(world: World, version: number | string, id: Id, reader: Person | undefined) {
  const content = threadName(version, id)
  const all = readableFor(
    world,
    reader,
    world.comments.filter(({ of }) => of === content),
  )
  const shown = new Set(all.map(({ id }) => id))
  return all.filter(({ thread }) => shown.has(thread)).sort((one, other) => other.time - one.time)
}

export const topComments = (comments: Comment[]) => comments.filter(({ id, thread }) => id === thread)

export const wireComment = (world: World, comment: Comment, me?: Person) => ({
  id: comment.id,
  relayId: comment.thread,
  userMessage: brief(world, comment.author),
  content: comment.text,
  images: comment.image,
  createTime: timeText(comment.time),
  isGive: !!me && comment.likes.has(me.id),
  giveCount: comment.likes.size,
  replayUser: comment.answered ? personById(world, comment.answered).name : '',
})
