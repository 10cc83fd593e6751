import { reactive, ref, watch } from 'vue'
import { personChanges, submissions, whenCounted } from '@/common/changes'
import type { Id } from '@/common/id'
import { isFromEarlierStart, isOlderThan, momentOfQuestion, nextMoment } from '@/common/moments'
import { forThisPerson } from '@/common/person'
import { isYes } from '@/common/read'
import { insist, inTime, isGoneFrom, isOffline, lookOut, readAs, type Reply } from '@/common/reply'
import { tellFrom } from '@/common/sending'
import { askToSignIn, isGuest } from '@/common/session'
import { untilSaved } from '@/common/unsaved'
import { topPage } from '@/platform/navigation/pages'

/**
 * What the reader has done, for the whole app: whatever he likes, collects, follows, has joined or blocked, deleted or
 * changed. The readers of this folder tell it what a reply says; cards and buttons show what it knows. So nothing is true
 * on one page and false on the next.
 */
export interface Thing {
  kind: string | number
  id: Id
}

/** 'followed by' is what the other person has done: only replies tell it. */
type MarkKind = 'like' | 'collect' | 'follow' | 'followed by' | 'join' | 'block' | 'pin' | 'mute'

interface Change {
  values: object
  /** Replies to what was asked before it are older. */
  moment: number
}

interface Mark {
  on: boolean
  /** How many people have done the same, as far as a reply has told. */
  total?: number
}

interface KeptMark {
  shown: Mark
  /** As the service has it. */
  stored: boolean
  /** The reader's last change: replies to what was asked before it don't count. */
  changed: number
  /** Ends with the answer to that tap. */
  sending?: Promise<unknown>
  /** A reply has told how it stands, and no answer was lost since: else the service is asked before the next change. */
  isKnown?: boolean
}

const marks = reactive(new Map<string, KeptMark>())
/** When the reader has deleted what. */
const deleted = reactive(new Map<string, number>())
/** What the reader is deleting, until the service has answered. */
const leaving = reactive(new Set<string>())
const changes = reactive(new Map<string, Change>())
const published = reactive<Thing[]>([])

/** When the app has passed to this person. Replies to what was asked before are about somebody else. */
let since = 0

watch(
  personChanges,
  () => {
    since = nextMoment()
    marks.clear()
    deleted.clear()
    leaving.clear()
    changes.clear()
    published.splice(0)
  },
  { flush: 'sync' },
)

/** Atlas entries and teaching articles are circle items too: what is done on their pages shows on their cards. */
const sameKinds: Record<string, number> = { 5: 1, 6: 1 }

const keyOf = ({ kind, id }: Thing) => `${sameKinds[kind] ?? kind}/${id}`

function keptMark(kind: MarkKind, of: Thing) {
  const key = `${kind}/${keyOf(of)}`
  if (!marks.has(key)) marks.set(key, { shown: { on: false }, stored: false, changed: 0 })
  return marks.get(key)!
}

/** Whether the reader has done this, and how many have. It follows every change. */
export const markOf = (kind: MarkKind, of: Thing): Readonly<Mark> =>
  marks.get(`${kind}/${keyOf(of)}`)?.shown ?? { on: false }

/**
 * Takes note of what a reply says; what it leaves out stays as it is known. Older replies take nothing back that the
 * reader has done since.
 */
export function noteMark(kind: MarkKind, of: Thing, on?: boolean | number | null, total?: number | null) {
  const kept = keptMark(kind, of)
  if ((kept.sending && kept.isKnown) || isOlderThan(Math.max(since, kept.changed))) return
  const isOld = isFromEarlierStart()
  if (isOld && kept.isKnown) return
  if (on !== undefined && on !== null) {
    // Another phone may have turned since what was kept here: it is asked for before the next tap counts.
    kept.isKnown = !isOld
    kept.stored = isYes(on)
    // While a tap is under way, the button shows what the reader wants.
    if (kept.sending) return
    kept.shown.on = kept.stored
  }
  if (total !== undefined && total !== null) kept.shown.total = Number(total)
}

function show({ shown }: KeptMark, on: boolean) {
  if (shown.on === on) return
  shown.on = on
  if (shown.total !== undefined) shown.total = Math.max(0, shown.total + (on ? 1 : -1))
}

/** What whoever is on another page by then is told that he has done. */
const deeds = {
  like: '撒狗粮',
  collect: '收藏',
  follow: '关注',
  join: '加入园区',
  block: '小黑屋',
  pin: '置顶',
  mute: '免打扰',
} satisfies Partial<Record<MarkKind, string>>

type Deed = keyof typeof deeds

/**
 * Turns a mark into the opposite of what the reader sees, by the tap; it ends as the service has it. That only knows how to
 * flip, so each tap sends its own `flip`, one after the other. Where nobody knows how the mark stands, `refresh` asks for
 * the thing itself, whose reader tells it. With `on` it ends so, however it stands. Gives the flip's answer, and nothing
 * where none was taken.
 */
export async function turnMark<Answer>(
  kind: Deed,
  of: Thing,
  flip: () => Reply<Answer>,
  refresh?: () => Reply<unknown>,
  { on }: { on?: boolean } = {},
): Promise<Answer | undefined> {
  const kept = keptMark(kind, of)
  const wanted = on ?? !kept.shown.on
  show(kept, wanted)
  const page = topPage()!
  const tell = (words: string) => tellFrom(page, words, { about: deeds[kind] })
  const sending = sendWanted(kept, wanted, { flip, refresh, tell })
  kept.sending = sending
  untilSaved(sending.then(() => wanted === kept.stored))
  try {
    return await sending
  } finally {
    // A later tap shows what it wants itself.
    if (kept.sending === sending) {
      kept.sending = undefined
      show(kept, kept.stored)
    }
  }
}

async function sendWanted<Answer>(
  kept: KeptMark,
  wanted: boolean,
  { flip, refresh, tell }: { flip: () => Reply<Answer>; refresh?: () => Reply<unknown>; tell: (words: string) => void },
) {
  const isSamePerson = forThisPerson()
  await kept.sending
  if (!isSamePerson()) return
  // Whoever has just signed in may tap before his page is read anew: he mustn't leave whom he wants to follow.
  if (!kept.isKnown) kept.isKnown = !refresh || isGuest() || !isOffline(await inTime(() => insist(refresh)))
  let answer: Answer | undefined
  while (isSamePerson() && kept.isKnown && wanted !== kept.stored) {
    const before = kept.stored
    const outcome = await flip().outcome
    if (outcome.end === 'done') {
      kept.stored = !before
      answer = outcome.data
    } else if (outcome.end === 'lost') {
      kept.changed = nextMoment()
      kept.isKnown = false
      if (!refresh) break
      // It may still come about: another one on a guess would take it back.
      await lookOut(() => {
        kept.isKnown = false
        return readAs(refresh(), () => (kept.isKnown && kept.stored !== before) || undefined)
      })
    } else {
      if (!outcome.signedOut) tell(outcome.reason || '没有成功，请重试')
      else if (!outcome.isTold) askToSignIn()
      break
    }
  }
  if (!kept.isKnown && isSamePerson()) tell('网络出错，请重试')
  kept.changed = nextMoment()
  return answer
}

/** The same where nothing but this counts: whether the mark has turned. */
export async function hasTurned(
  kind: Deed,
  of: Thing,
  ...road: [flip: () => Reply<unknown>, refresh: () => Reply<unknown>]
) {
  const before = markOf(kind, of).on
  await turnMark(kind, of, ...road)
  return markOf(kind, of).on !== before
}

/** The reader has deleted this. Lists leave it out from now on. */
export const noteDeleted = (thing: Thing) => void deleted.set(keyOf(thing), nextMoment())

/** A reply lists what may come back after it was deleted, as a chat does with its next message. */
export function noteThere(thing: Thing) {
  if (!isOlderThan(deleted.get(keyOf(thing)) ?? 0)) deleted.delete(keyOf(thing))
}

/** Whether it is gone from the list in which it stood, whichever phone has deleted it. */
export const findDeleted = (thing: Thing, list: Reply<{ id?: Id }[]>) =>
  readAs(isGoneFrom(list, thing.id), (isGone) => {
    if (isGone) noteDeleted(thing)
    return isGone
  })

export const isDeleted = (thing: Thing) => deleted.has(keyOf(thing)) || leaving.has(keyOf(thing))

/** For what is deleted without a question: lists leave it out from the tap on, and have it back where the service keeps it. */
export async function takeOut(things: Thing[], deletion: Promise<boolean>) {
  const keys = things.map(keyOf)
  keys.forEach((key) => leaving.add(key))
  try {
    if (await deletion) things.forEach(noteDeleted)
  } finally {
    keys.forEach((key) => leaving.delete(key))
  }
}

/** The reader has published this. Lists put it on top when they show again, by `usePublished`. */
export const notePublished = (thing: Thing) => void published.push(thing)

/** What the reader has published since the app has begun or passed to him, the newest last. */
export const getPublished = (): readonly Thing[] => published

const keep = (thing: Thing, values: object, moment: number) =>
  void changes.set(keyOf(thing), { values: { ...changes.get(keyOf(thing))?.values, ...values }, moment })

/**
 * The reader has changed this, and the service has just accepted it. Lists that were asked for before show it as it is
 * now.
 */
export const noteChange = (thing: Thing, change: object) => keep(thing, change, nextMoment())

/** How a reply shows something that many pages show. */
export function noteLook(thing: Thing, look: object) {
  const known = changes.get(keyOf(thing))
  if (!known || !isOlderThan(known.moment)) keep(thing, look, momentOfQuestion())
}

/**
 * What a reply says of something that the reader may have changed. What it leaves out, and is `undefined` here, stays as it
 * is known. Gives the record back.
 */
export function noteRecord<Row extends object>(thing: Thing, record: Row): Row {
  const told = Object.entries(record).filter(([, value]) => value !== undefined)
  if (changes.has(keyOf(thing))) noteLook(thing, Object.fromEntries(told))
  return record
}

/** A record as it is by now, whatever the reader has changed in it since it was loaded. */
export const latest = <Row extends object>(thing: Thing, record: Row): Row => {
  const change = changes.get(keyOf(thing))
  return change ? { ...record, ...change.values } : record
}

/** What whole lists and sums tell of, and how often the reader has changed it. `anything`: whatever he has sent. */
const subjects = {
  pets: ref(0),
  familyTree: ref(0),
  medicalReports: ref(0),
  cart: ref(0),
  money: ref(0),
  /** What waits to be read. */
  unread: ref(0),
  follows: ref(0),
  addresses: ref(0),
  anything: submissions,
}

type Subject = keyof typeof subjects

/** The reader has changed this, or may have. */
export const noteStale = (subject: Exclude<Subject, 'anything'>) => void subjects[subject].value++

/**
 * Asks anew for what has changed: at once, so that whoever comes back finds what he has done. `reload` tells when it is
 * there. With `everyShow` it takes the place of `onShow`.
 */
export const whenStale = (subject: Subject, reload: () => unknown, options?: { everyShow: boolean }) =>
  whenCounted(subjects[subject], reload, { ...options, ahead: true })
