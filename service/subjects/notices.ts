import type { UserSettings } from '@/api/userSettings'
import { type MessageKind, messageKinds } from '@/rules/messageKinds'
import { byItself } from '../common/byItself.ts'
import { demoNotices } from '../demo/notices.ts'
import { readableFor, settingsOf } from './privacy.ts'
import { clock } from '../common/time.ts'
import { kept, keptForEach, type Person, type World } from '../common/world.ts'

/** Something that happened to a person, or that the service has to say. */
export interface Notice {
  id: number
  kind: Exclude<MessageKind, 'doctor' | 'letters' | 'groups'>
  time: number
  isRead: boolean

  // Of what people do: who did it, to which content ("2/5196", its kind and id), with which words.
  from?: number
  about?: string
  text?: string
  /** Where the words are a comment: gone with it. */
  comment?: number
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

/** Without deleted comments, and without what people did whom the reader has blocked, or who have blocked him. */
export const noticesFor = (world: World, reader: Person) =>
  readableFor(
    world,
    reader,
    noticesOf(world, reader)
      .filter(({ comment }) => comment === undefined || world.comments.some(({ id }) => id === comment))
      .map((notice) => ({ notice, author: notice.from })),
  ).map(({ notice }) => notice)

/** Who hears when somebody's total changes. */
const listenersOf = kept(() => new Set<(to: number) => void>())

export function onUnread(world: World, tell: (to: number) => void) {
  listenersOf(world).add(tell)
  return () => void listenersOf(world).delete(tell)
}

/** Counts what waits elsewhere, such as letters. */
export const unreadElsewhere: Partial<Record<MessageKind, (world: World, reader: Person) => number>> = {}

/** Open unread sockets of this person hear the new total. */
export function pushUnread(world: World, to: number) {
  for (const tell of listenersOf(world)) byItself(`unread total of ${to}`, () => tell(to))
}

/** What rings no bell where somebody has switched it off, by the switch in his settings. It comes all the same. */
const switches: Partial<Record<MessageKind, keyof UserSettings>> = {
  service: 'isPush',
  comments: 'isReview',
  reactions: 'isCollection',
  fans: 'isFans',
  letters: 'isChat',
}

function isWanted(world: World, reader: Person, kind: MessageKind) {
  const setting = switches[kind]
  return !setting || settingsOf(world, reader)[setting] === 1
}

/** Leaves a notice for somebody, and gives it. What people do themselves is no news to them. */
export function notify(world: World, { to, ...about }: Omit<Notice, 'id' | 'time' | 'isRead'> & { to?: number }) {
  const reader = world.people.find(({ id }) => id === to)
  if (!reader || reader.id === about.from) return
  const notices = noticesOf(world, reader)
  const time = clock()
  // What is told late stands where it has happened.
  const place = notices.findIndex((earlier) => earlier.time <= time)
  const notice: Notice = { id: ++world.lastId, time, isRead: false, ...about }
  notices.splice(place < 0 ? notices.length : place, 0, notice)
  pushUnread(world, reader.id)
  return notice
}

export function answerNotice(world: World, reader: Person, notice: Notice, agreed: boolean) {
  const words = notice.answer?.(agreed)
  notice.answer = undefined
  notice.isRead = true
  pushUnread(world, reader.id)
  return words
}

export function countUnread(world: World, reader: Person) {
  const notices = noticesFor(world, reader).filter(({ isRead }) => !isRead)
  const count = (kind: MessageKind) =>
    unreadElsewhere[kind]?.(world, reader) ?? notices.filter((notice) => notice.kind === kind).length
  const date = messageKinds.map((kind, place) => ({
    type: place + 1,
    num: isWanted(world, reader, kind) ? count(kind) : 0,
  }))
  return { count: date.reduce((sum, { num }) => sum + num, 0), date }
}
