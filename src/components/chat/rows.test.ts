/*
 * Checks the plain functions that build and merge the rows of a chat, and those that read incoming
 * frames, without the app or a service. Small helpers make messages and rows from bare words and
 * turn the results back into times and words. The tables then state which row, page or chat a
 * message ends up in.
 */
import { expect, test } from 'vitest'
import { type ChatMessage, readFrame, readWords } from '@/api/chats'
import { addMessage, chatRow, type ChatRow, isForGroup, isFrom, notYetIn, withNewest, withOlder } from './rows'

/**
 * Messages made here differ in nothing but their content, so the same words said twice look
 * exactly alike to the merging functions.
 */
const say = (content: string): ChatMessage => ({ kind: 'text', content, from: 7 })
const row = (time: string, ...words: string[]) => chatRow({ time, messages: words.map(say) })
const read = (rows: ChatRow[]) => rows.map(({ time, messages }) => [time, ...messages.map(({ content }) => content)])

// Five minutes after 9:50 the message still joins the row, six minutes after it doesn't. From 9:59
// to 10:01 only two minutes pass, yet the new hour opens a row.
test.each([
  ['nothing', undefined, '9:55', true],
  ['9:50', row('9:50', '在吗'), '9:55', false],
  ['9:50', row('9:50', '在吗'), '9:56', true],
  ['9:59', row('9:59', '在吗'), '10:01', true],
  ['10:50', row('10:50', '在吗'), '9:55', true],
  ['an earlier day', row('5月12日 9:50', '在吗'), '9:51', true],
  ['a notice', chatRow({ time: '9:50', messages: [], notice: '三花大王 加入了群聊' }), '9:51', true],
])('after %s a message at %3$s opens a row: %4$s', (_, newest, clock, opens) => {
  const [hour, minute] = clock.split(':').map(Number)
  // Months count from zero, so 4 is May: the clock stands at 13 May, and the row of 5月12日 is from
  // the day before.
  const rows = addMessage(newest ? [newest] : [], say('来了'), new Date(2026, 4, 13, hour, minute))
  expect(rows).toHaveLength(newest && opens ? 2 : 1)
  expect(rows.at(-1)!.time).toBe(opens ? clock : newest!.time)
  expect(rows.at(-1)!.messages.at(-1)!.content).toBe('来了')
})

test('an older page stands before the rows, without what new messages have pushed into it', () => {
  const rows = [row('9:10', '三'), row('9:20', '四')]
  expect(read(withOlder(rows, [row('8:50', '一'), row('9:00', '二'), row('9:10', '三')]))).toEqual([
    ['8:50', '一'],
    ['9:00', '二'],
    ['9:10', '三'],
    ['9:20', '四'],
  ])
  // A page that brings nothing new gives back the very same array, not an equal copy.
  expect(withOlder(rows, [row('9:20', '四')])).toBe(rows)
})

test('the newest page takes the place of what it covers; after a long absence it stands alone', () => {
  const rows = [row('8:50', '一'), row('9:00', '二'), row('9:10', '三')]
  const caughtUp = withNewest(rows, [row('9:00', '二'), row('9:10', '三', '四')])
  expect(read(caughtUp.rows)).toEqual([
    ['8:50', '一'],
    ['9:00', '二'],
    ['9:10', '三', '四'],
  ])
  // Identity matters here: useNearRows keeps the measured height of a part only while its messages
  // are the same objects.
  expect(caughtUp.rows[1]).toBe(rows[1])
  // The page shares no row with the old ones, so what lies between is unknown; the old rows go and
  // follows is false.
  expect(withNewest(rows, [row('12:00', '九')])).toMatchObject({ rows: [{ time: '12:00' }], follows: false })
})

// Only what the page holds beyond the known messages can account for a placed one. With 在吗 and 好
// known and the same page read again, a second 好 is still missing.
test.each([
  { known: [], page: ['好'], placed: ['好'], missing: [] },
  { known: ['在吗'], page: ['在吗', '好'], placed: ['好', '走'], missing: ['走'] },
  { known: ['在吗'], page: ['在吗'], placed: ['好', '走'], missing: ['好', '走'] },
  // Said once more, and not there yet.
  { known: ['在吗', '好'], page: ['在吗', '好'], placed: ['好'], missing: ['好'] },
  // Others have written between them, and the page has moved on.
  { known: ['一', '二'], page: ['二', '好', '三', '走'], placed: ['走', '好'], missing: [] },
])('of $placed the page $page lacks $missing, when it held $known before', ({ known, page, placed, missing }) => {
  const kept = notYetIn(
    page.map(say),
    placed.map((words) => ({ message: say(words) })),
    known.map(say),
  )
  expect(kept.map(({ message }) => message.content)).toEqual(missing)
})

test.each([
  ['the partner', {}, 'private'],
  ['the partner as a doctor', { repostId: 0, lastRepostId: 2, repostStatus: 0 }, 'doctor'],
  ['somebody else', { userId: 8 }],
  ['the open group', { groupId: 3 }, 'group'],
  ['another group', { groupId: 4 }],
  ['a group that is not named', { header: 'a.png' }, 'group'],
])('a frame of %s', (_, frame, chat?: string) => {
  // The case is spread last, so it can replace the sender 7, as the one with userId 8 does.
  const message = readFrame(JSON.stringify({ message: '喵', type: 1, userId: 7, ...frame }))!
  const takers = {
    private: isFrom('7', 'private', message),
    doctor: isFrom('7', 'doctor', message),
    group: isForGroup('3', message),
  }
  // A case without a chat expects all three to refuse. The group frames also come from sender 7,
  // and still must not land in the private chat with 7.
  expect(takers).toEqual({ private: false, doctor: false, group: false, ...(chat && { [chat]: true }) })
})

test('a voice message holds its address and its seconds', () => {
  // What follows the question mark is cut from the address and becomes the number 12.
  expect(readWords({ type: 3, message: '/content/uploads/1-voice.mp3?12' })).toEqual({
    kind: 'voice',
    content: '/content/uploads/1-voice.mp3',
    seconds: 12,
  })
})
