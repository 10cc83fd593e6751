/*
 * Plays out quick taps, lost answers and late replies against the kept state of what the reader
 * has done. Each request is parked in `waiting` in the order it went out, and a test answers or
 * loses it by position, so it decides which reply comes first. `soon` gives requests and replies
 * time to get through between the steps.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ajax } from '@/common/ajax'
import { personChanges } from '@/common/changes'
import { storage } from '@/common/storage'
import { send } from '@/platform/network'
import { found } from '@service/common/endpoint'
import { latest, markOf, noteChange, noteLook, noteMark, noteRecord, turnMark } from './memory'

const post = { kind: 2, id: 7 }

/** Answers that wait until they are let go, in any order. */
const waiting: { path: string; answer(data?: unknown, code?: number): void; lose(): void }[] = []
const request = (position: number) => found(waiting[position])

beforeEach(() => {
  // Sets off the synchronous watcher in memory, which empties marks and changes, so every test can
  // use the same post.
  personChanges.value++
  waiting.splice(0)
  send.answer(
    (request) =>
      new Promise((resolve, reject) =>
        waiting.push({
          path: new URL(request.url).pathname,
          answer(data, code = 0) {
            // Read already: a busy machine may take its time for that.
            const text = JSON.stringify({ code, msg: '', data })
            resolve(Object.assign(new Response(), { text: async () => text }))
          },
          lose: () => reject(new TypeError('lost')),
        }),
      ),
  )
})

const soon = () => new Promise((resolve) => setTimeout(resolve, 20))
const flip = () => ajax.post('/flip')
/**
 * Tells nothing about the mark, unlike `ask`, whose reader notes it.
 */
const keep = () => ajax.post('/ask')
const ask = (on: boolean, total: number) => ajax.post('/ask', {}, () => noteMark('like', post, on, total))

test('each quick tap shows at once and is sent, and the button ends where the service does', async () => {
  noteMark('like', post, false, 4)
  const tap = () => {
    const { on } = markOf('like', post)
    turnMark('like', post, flip, keep)
    expect(markOf('like', post)).toEqual({ on: !on, total: on ? 4 : 5 })
  }
  for (const taps of [3, 2]) {
    waiting.splice(0)
    for (let tapped = 0; tapped < taps; tapped++) tap()
    // Taps queue behind each other, so only one more flip goes out after each answer. Three taps
    // from off end on, with 4 going to 5, 4 and 5; two more go through off and back to on.
    for (let sent = 0; sent < taps; sent++) {
      await soon()
      expect(waiting).toHaveLength(sent + 1)
      request(sent).answer()
    }
    await soon()
    expect(waiting).toHaveLength(taps)
    expect(markOf('like', post)).toEqual({ on: true, total: 5 })
  }

  tap()
  await soon()
  // Code 1 refuses the flip: the button falls back to the stored state, and the total from 4 to 5.
  request(2).answer(null, 1)
  await soon()
  expect(markOf('like', post)).toEqual({ on: true, total: 5 })
})

test('a list that was asked for before a tap takes nothing back', async () => {
  ask(false, 4)
  turnMark('like', post, flip, keep)
  await soon()
  request(1).answer()
  await soon()
  // Asked before the flip was accepted, so its "off" and its 4 are dropped.
  request(0).answer()
  await soon()
  expect(markOf('like', post).on).toBe(true)

  ask(false, 9)
  await soon()
  request(2).answer()
  await soon()
  expect(markOf('like', post)).toEqual({ on: false, total: 9 })
})

test('after a lost answer the service tells how the mark stands, and only what never arrived goes out again', async () => {
  noteMark('like', post, false, 4)
  for (const arrives of [true, false]) {
    waiting.splice(0)
    const turned = turnMark('like', post, flip, () => ask(true, 5))
    await soon()
    request(0).lose()
    await vi.waitFor(() => expect(request(1).path).toContain('/ask'))
    expect(markOf('like', post).on).toBe(arrives)
    request(1).answer()
    // Until it is sure that the flip won't come about, it is only asked about.
    const flips = () => waiting.filter(({ path }) => path.endsWith('/flip')).length
    // The service keeps saying "on", which in the second round means that the flip never arrived.
    // Each question is answered until a second flip appears; that one stays open for the answer
    // below.
    for (let next = 2; !arrives && flips() < 2; next++) {
      await vi.waitFor(() => expect(waiting.length).toBeGreaterThan(next))
      if (flips() < 2) request(next).answer()
    }
    await soon()
    expect(flips()).toBe(arrives ? 1 : 2)
    waiting.at(-1)?.answer()
    await turned
    expect(markOf('like', post)).toEqual({ on: arrives, total: arrives ? 5 : 4 })
  }
})

test('who has just signed in and taps at once does not take back what he has done before', async () => {
  storage.set('userId', 1001)
  turnMark('like', post, flip, () => ask(true, 5))
  await soon()
  request(0).answer()
  await soon()
  // The refresh already says "on", which is what the tap wants, so no flip may follow.
  expect(waiting.map(({ path }) => path)).toEqual([expect.stringContaining('/ask')])
  expect(markOf('like', post).on).toBe(true)
})

test('what was read while a change was on its way does not take it back', async () => {
  ajax.post('/change', {}, () => noteChange(post, { title: '新' }))
  const read = () => ajax.post('/ask', {}, () => noteLook(post, { title: '旧' }))
  read()
  read()
  await soon()
  // One read lands before the change and is overwritten; the other lands after it, but was asked
  // earlier and is ignored.
  for (const { answer } of [request(1), request(0), request(2)]) {
    answer()
    await soon()
  }
  expect(latest(post, { title: '旧' })).toEqual({ title: '新' })
})

test('a reply takes nothing away that it leaves out', () => {
  noteChange(post, { isSolved: true, title: '旧' })
  // Spreading an `undefined` over the known `true` would erase it, so such fields must be filtered
  // out first.
  noteRecord(post, { isSolved: undefined, title: '新' })
  expect(latest(post, { isSolved: false, title: '旧' })).toEqual({ isSolved: true, title: '新' })
})
