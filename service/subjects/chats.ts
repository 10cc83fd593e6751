import type { WireFrame, WireMessage } from '@/api/chats'
import { aMinute, anHour, dateFields, twoDigits } from '@/common/dates'
import { byItself } from '../common/byItself.ts'
import { demoChats } from '../demo/chats.ts'
import { isDemoPerson } from '../demo/people.ts'
import { found } from '../common/endpoint.ts'
import { inTurn } from '../common/inTurn.ts'
import { consultationState, demoConsultations } from './medicalReports.ts'
import { pushUnread, unreadElsewhere } from './notices.ts'
import { personById } from './people.ts'
import { areApart, isBlockBetween, settingsOf } from './privacy.ts'
import { daysUntil, isToday, timeOnWire } from '../common/time.ts'
import { kept, type Person, type World } from '../common/world.ts'

/** Whom a chat is with: 1 another person, 2 a doctor or patient. */
export type ChatKind = 1 | 2

export interface Letter extends WireMessage {
  userId: number
  time: number
}

/** How one person holds a chat. */
interface Side {
  /** How many letters were read, and how many were there when the person deleted it. */
  read: number
  deleted: number
  isTop: boolean
}

/** The chat of two people. */
export interface Chat {
  id: number
  kind: ChatKind
  people: number[]
  /** The oldest first. */
  letters: Letter[]
  sides: Record<number, Side>
}

const newSide = (read = 0): Side => ({ read, deleted: 0, isTop: false })

export const chatsOf = kept((world): Chat[] => {
  const begin =
    (kind: ChatKind) =>
    ({ people, letters, unread }: ReturnType<typeof demoChats>[number]): Chat => ({
      id: ++world.lastId,
      kind,
      people,
      letters,
      sides: Object.fromEntries(people.map((id, index) => [id, newSide(letters.length - (index ? 0 : unread))])),
    })
  return [...demoChats().map(begin(1)), ...demoConsultations(world).map(begin(2))]
})

export function chatBetween(world: World, kind: ChatKind, one: number, other: number) {
  const chats = chatsOf(world)
  const known = chats.find(({ kind: its, people }) => its === kind && people.includes(one) && people.includes(other))
  if (known) return known
  const chat: Chat = {
    id: ++world.lastId,
    kind,
    people: [one, other],
    letters: [],
    sides: { [one]: newSide(), [other]: newSide() },
  }
  chats.push(chat)
  return chat
}

/** Whether a private message from `from` reaches `to`. Who was written to may answer. */
export const mayChat = (world: World, from: Person, to: Person) =>
  from !== to &&
  !areApart(world, from, to) &&
  (settingsOf(world, to).chatType === 1 ||
    to.follows.has(from.id) ||
    chatsOf(world).some(
      ({ kind, people, letters }) =>
        kind === 1 && people.includes(from.id) && letters.some(({ userId }) => userId === to.id),
    ))

export const partnerIn = ({ people }: Chat, me: Person) => found(people.find((id) => id !== me.id))

export const sideOf = ({ sides }: Chat, id: number) => found(sides[id])

export function unreadIn(chat: Chat, { id }: Person) {
  const { read, deleted } = sideOf(chat, id)
  return chat.letters.slice(Math.max(read, deleted)).filter(({ userId }) => userId !== id).length
}

/** A person's chats. Private ones rest while one of the two has blocked the other. */
export const chatsFor = (world: World, me: Person, kind: ChatKind) =>
  chatsOf(world).filter(
    (chat) =>
      chat.kind === kind &&
      chat.people.includes(me.id) &&
      (kind === 2 || !isBlockBetween(world, me, personById(world, partnerIn(chat, me)))),
  )

const countLetters = (kind: ChatKind) => (world: World, me: Person) =>
  chatsFor(world, me, kind).reduce((sum, chat) => sum + unreadIn(chat, me), 0)

unreadElsewhere.letters = countLetters(1)
unreadElsewhere.doctor = countLetters(2)

/** Who listens on a chat socket, by person. */
const listenersOf = kept(() => new Map<number, Set<(text: string) => void>>())

export function listen(world: World, me: Person, send: (text: string) => void) {
  const all = listenersOf(world)
  const mine = all.get(me.id) ?? new Set()
  all.set(me.id, mine.add(send))
  return () => void mine.delete(send)
}

/** Hands a message to everybody in the list who has a chat open. */
export function deliver(world: World, to: number[], frame: WireFrame) {
  for (const id of to) {
    for (const send of listenersOf(world).get(id) ?? []) byItself(`chat of ${id}`, () => send(JSON.stringify(frame)))
    pushUnread(world, id)
  }
}

/** What a letter of a consultation tells besides: which report it is about, and where things stand now. */
export const besides = (world: World, { kind, people }: Chat, { repostId = 0, time }: Letter) =>
  kind === 2 ? { repostId, lastTime: timeOnWire(time), ...consultationState(world, people) } : {}

/** A letter from one person to another. */
export function say(
  world: World,
  kind: ChatKind,
  from: number,
  to: number,
  content: Pick<WireMessage, 'message' | 'type' | 'repostId'>,
) {
  const chat = chatBetween(world, kind, from, to)
  const letter = { ...content, userId: from, time: Date.now() }
  chat.letters.push(letter)
  sideOf(chat, from).read = chat.letters.length
  const { time, ...frame } = letter
  deliver(world, [to], { ...frame, lastTime: timeOnWire(time), ...besides(world, chat, letter) })
  return letter
}

type Words = Omit<Letter, 'userId' | 'time'>

/** What somebody has said himself: no card, no picture and no recording. */
export const wordsOf = ({ message, type, repostId }: Words) => (type === 1 && !repostId ? message : '')

/** All that somebody has said since another has spoken. Nobody knows what a picture or a voice says. */
export function justSaid(letters: Letter[], last: Letter) {
  const isBefore = ({ userId, time }: Letter) => userId !== last.userId || time < last.time - 5 * aMinute
  return letters
    .slice(letters.findLastIndex(isBefore) + 1)
    .map(wordsOf)
    .join('。')
}

/** What somebody was told today, since he has first spoken. */
export function toldTo({ id }: Person, letters: Letter[]) {
  const today = letters.filter(({ time }) => isToday(time))
  const start = today.findIndex(({ userId }) => userId === id)
  const answers = start < 0 ? [] : today.slice(start).filter(({ userId }) => userId !== id)
  return answers.map(wordsOf).filter(Boolean)
}

/** The line behind the one that somebody was told last: nobody hears the same twice in a row. `first`: where a day begins. */
export function nextOf(lines: string[], said: string[], first = 0) {
  const last = said.findLast((each) => lines.some((line) => each.includes(line)))
  return inTurn(lines, last ? lines.findIndex((line) => last.includes(line)) + 1 : first)
}

export const helpDesk = 290

const isHere = (world: World, person: Person) => [...world.tokens.values()].includes(person)

/** The help desk and most doctors, whom nobody signs in. */
const isStaff = ({ id }: Person) => id < 1000

/** Demo people who haven't signed in, and the staff. */
export const isPlayed = (world: World, person: Person) =>
  (isDemoPerson(person) || isStaff(person)) && !isHere(world, person)

/** They answer by themselves after a while. */
export function answerLater(world: World, person: Person, answer: () => void) {
  if (isPlayed(world, person)) setTimeout(() => byItself(`answer of ${person.id}`, answer), 1500)
}

/** The time over some messages: 9:05 today, with its day before. */
function rowLabel(time: number) {
  const { month, day, hour, minute } = dateFields(time)
  const clock = `${hour}:${twoDigits(minute)}`
  if (isToday(time)) return clock
  return `${daysUntil(time) === -1 ? '昨日' : `${month}月${day}日`} ${clock}`
}

const minuteOf = (time: number) => Math.floor(time / aMinute)
const hourOf = (time: number) => Math.floor(time / anHour)

/** Puts letters under their times: within the same hour and five minutes they stand together. */
export function toRows<Entry extends { time: number }>(
  entries: Entry[],
  alone: (entry: Entry) => boolean = () => false,
) {
  const rows: { time: string; start: number; entries: [Entry, ...Entry[]] }[] = []
  for (const entry of entries) {
    const row = rows.at(-1)
    const joins =
      row &&
      !alone(entry) &&
      !alone(row.entries[0]) &&
      hourOf(row.start) === hourOf(entry.time) &&
      minuteOf(entry.time) - minuteOf(row.start) < 6
    if (joins) row.entries.push(entry)
    else rows.push({ time: rowLabel(entry.time), start: entry.time, entries: [entry] })
  }
  return rows.reverse()
}
