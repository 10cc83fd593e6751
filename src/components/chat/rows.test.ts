import { expect, test } from 'vitest'
import type { ChatFrame } from '@/api/chats'
import { chatRow, type ChatRow, isForGroup, isFrom, notYetIn, place, readVoice, withNewest, withOlder } from './rows'

const text = (message: string, userId = 7) => ({ message, type: 1, userId })
const row = (label: string, ...words: string[]) =>
  chatRow(
    label,
    words.map((word) => text(word)),
  )
const read = (rows: ChatRow[]) => rows.map(({ label, messages }) => [label, ...messages.map(({ message }) => message)])

test.each([
  ['nothing', undefined, '9:55', true],
  ['9:50', row('9:50', '在吗'), '9:55', false],
  ['9:50', row('9:50', '在吗'), '9:56', true],
  ['9:59', row('9:59', '在吗'), '10:01', true],
  ['10:50', row('10:50', '在吗'), '9:55', true],
  ['an earlier day', row('5月12日 9:50', '在吗'), '9:51', true],
  ['a notice', chatRow('9:50', [], '三花大王 加入了群聊'), '9:51', true],
])('after %s a message at %3$s opens a row: %4$s', (_, newest, clock, opens) => {
  const [hour, minute] = clock.split(':').map(Number)
  const rows = place(newest ? [newest] : [], text('来了'), new Date(2026, 4, 13, hour, minute))
  expect(rows).toHaveLength(newest && opens ? 2 : 1)
  expect(rows.at(-1)!.label).toBe(opens ? clock : newest!.label)
  expect(rows.at(-1)!.messages.at(-1)!.message).toBe('来了')
})

test('an older page stands before the rows, without what new messages have pushed into it', () => {
  const rows = [row('9:10', '三'), row('9:20', '四')]
  expect(read(withOlder(rows, [row('8:50', '一'), row('9:00', '二'), row('9:10', '三')]))).toEqual([
    ['8:50', '一'],
    ['9:00', '二'],
    ['9:10', '三'],
    ['9:20', '四'],
  ])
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
  expect(caughtUp.rows[1]).toBe(rows[1])
  expect(withNewest(rows, [row('12:00', '九')])).toMatchObject({ rows: [{ label: '12:00' }], follows: false })
})

test.each([
  [['好'], ['好'], []],
  [['在吗', '好'], ['好', '走'], ['走']],
  [['在吗'], ['好', '走'], ['好', '走']],
  [[], ['好'], ['好']],
])('of what came while %j was on its way (%j), %j is still missing', (page, placed, missing) => {
  const kept = notYetIn(
    [row('9:00', ...page)],
    placed.map((word) => text(word)),
  )
  expect(kept.map(({ message }) => message)).toEqual(missing)
})

test.each<[string, Partial<ChatFrame>, boolean, boolean]>([
  ['the partner', {}, true, false],
  ['somebody else', { userId: 8 }, false, false],
  ['the open group', { groupId: 3 }, false, true],
  ['another group', { groupId: 4 }, false, false],
  ['a group that is not named', { header: 'a.png' }, false, true],
])('a frame of %s', (_, frame, inTalk, inGroup) => {
  const whole = { ...text('喵'), ...frame }
  expect([isFrom('7', whole), isForGroup('3', whole)]).toEqual([inTalk, inGroup])
})

test('a voice message holds its address and its seconds', () => {
  expect(readVoice('/content/uploads/1-voice.mp3?12')).toEqual({ address: '/content/uploads/1-voice.mp3', seconds: 12 })
})
