import type { UserSettings } from '@/api/userSettings'
import { byItself } from './byItself.ts'
import { demoNotices } from './demo/notices.ts'
import { readableFor, settingsOf } from './privacy.ts'
import { clock } from './time.ts'
import { kept, keptForEach, type Person, type World } from './world.ts'

/** Something that happened to a person, or that the service has to say. */
export interface Notice {
  id: number
  /** 1 system, 3 service, 4 comments, 5 likes and favourites, 6 fans, 8 family tree. */
  kind: 1 | 3 | 4 | 5 | 6 | 8
  time: number
  isRead: boolean

  // Of 4 to 6: who did it, to which content ("2/5196", its kind and id), with which words.
  from?: number
  about?: string
  text?: string
  /** Not liked, but put into a collection. */
  collected?: boolean

  // Of all others.
  title?: string
  content?: string
  image?: string
  /** The password that the content names. */
  remake?: string
  /** Something is to be done, as long as this is so. */
  isToDo?: () => boolean
  /** Waits for a yes or no. What this gives is told to the person; `refuse` keeps the question open. */
  answer?: (agreed: boolean) => string
}

export const noticesOf = keptForEach((person, world) => demoNotices(world, person))

/** Without what people did whom the reader has blocked, or who have blocked him. */
export const noticesFor = (world: World, reader: Person) =>
  readableFor(
    world,
    reader,
    noticesOf(world, reader).map((notice) => ({ notice, author: notice.from })),
  ).map(({ notice }) => notice)

/** Who hears when somebody's total changes. */
const listenersOf = kept(() => new Set<(to: number) => void>())

export function onUnread(world: World, tell: (to: number) => void) {
  listenersOf(world).add(tell)
  return () => void listenersOf(world).delete(tell)
}

/** Counts what waits elsewhere, such as letters, by its kind of the unread summary. */
export const unreadElsewhere: Record<number, (world: World, reader: Person) => number> = {}

/** Open unread sockets of this person hear the new total. */
export function pushUnread(world: World, to: number) {
  for (const tell of listenersOf(world)) byItself(`unread total of ${to}`, () => tell(to))
}

/** What people can do without, by the switch in their settings. 7 are private letters: they come, but ring no bell. */
const switches: Record<number, keyof UserSettings> = {
  3: 'isPush',
  4: 'isReview',
  5: 'isCollection',
  6: 'isFans',
  7: 'isChat',
}
function isWanted(world: World, reader: Person, kind: number) {
  const setting = switches[kind]
  return !setting || settingsOf(world, reader)[setting] === 1
}

/** Leaves a notice for somebody who wants it. What people do themselves is no news to them. */
export function notify(world: World, { to, ...notice }: Omit<Notice, 'id' | 'time' | 'isRead'> & { to?: number }) {
  const reader = world.people.find(({ id }) => id === to)
  if (!reader || reader.id === notice.from || !isWanted(world, reader, notice.kind)) return
  noticesOf(world, reader).unshift({ id: ++world.lastId, time: clock(), isRead: false, ...notice })
  pushUnread(world, reader.id)
}

const kinds = [1, 2, 3, 4, 5, 6, 7, 8, 9]

export function countUnread(world: World, reader: Person) {
  const notices = noticesFor(world, reader).filter(({ isRead }) => !isRead)
  const count = (type: number) =>
    unreadElsewhere[type]?.(world, reader) ?? notices.filter(({ kind }) => kind === type).length
  const date = kinds.map((type) => ({ type, num: isWanted(world, reader, type) ? count(type) : 0 }))
  return { count: date.reduce((sum, { num }) => sum + num, 0), date }
}
