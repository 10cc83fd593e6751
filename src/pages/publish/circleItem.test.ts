/*
 * Checks the rules for publishing an item, the way an item takes to the service's format and back,
 * and the text made of a class and its kinds. The tables share a few builders for texts and
 * entries, and each row is laid over a fresh item, so it names only the fields that matter to it.
 */
import { expect, test } from 'vitest'
import { type CircleItem, newItem, readItem, writeItem, type WritingKind } from '@/api/writing'
import { classText } from './categories'
import { publishProblem } from './circleItem'

const media = { display: '/d.png', cover: '/c.png', video: '/v.mp4' }
/**
 * Both forms get the same length, so one number serves the atlas limit, measured on the html, and
 * the post limits, measured on the text.
 */
const long = (length: number) => ({ html: 'x'.repeat(length), text: '字'.repeat(length), pictures: [] as string[] })
const entry = { ...media, title: '柯基', impression: '短腿', petClass: 1, petKinds: [2] }
const sections = (...lengths: number[]) => ({ ...entry, sections: lengths.map(long) })

// publishProblem returns the first problem it meets, so a row must satisfy the checks before the
// one it aims at. The atlas row with neither class nor title has its pictures and gets the message
// about the class, which is checked before the title. A text of two line breaks counts as empty,
// because countLetters drops them.
test.each<[WritingKind, Partial<CircleItem>, string | undefined]>([
  ['parkPost', { title: '  ' }, '请输入标题'],
  ['parkPost', { title: '露营', body: { ...long(0), text: '\n\n' } }, '正文不能为空'],
  ['parkPost', { title: '露营', body: long(2001) }, '正文支持2000字以内'],
  ['parkPost', { title: '露营', body: long(2000) }, undefined],
  ['seeding', { title: '好吃', body: long(199), category: 1 }, '正文内容字数限制200-2000字'],
  ['seeding', { title: '好吃', body: long(200) }, '请选择分类'],
  ['seeding', { title: '好吃', body: long(200), category: 1 }, undefined],
  ['atlas', { ...media, petClass: 0, title: '' }, '请选择品种'],
  ['atlas', { ...entry, impression: ' ' }, '请输入品种印象'],
  ['atlas', sections(50, 50, 50, 49), '每个分类内容字数须在50-2000字内'],
  ['atlas', sections(50, 50, 50, 2000), undefined],
])('%s with %o: %s', (kind, written, problem) => {
  expect(publishProblem(kind, { ...newItem(), ...written })).toBe(problem)
})

const park = { parkId: 301, parkName: '柯基 & 朋友' }

test.each<[WritingKind, Partial<CircleItem>]>([
  ['parkPost', { body: { ...long(9), pictures: ['/1.png', '/2.png'] }, ...park }],
  ['parkPost', { body: long(9) }],
  ['seeding', { body: long(9), category: 3, isBoutique: true }],
  [
    'atlas',
    { ...entry, petKinds: [3, 6], sections: [long(9), ...['b', 'c', 'd'].map((html) => ({ ...long(0), html }))] },
  ],
])('a draft of kind %s comes back from the service as it was written: %o', (kind, written) => {
  const item = { ...newItem(), cover: '/c.png', video: '/v.mp4', ...written, labels: ['柯基'] }
  const wire = { ...writeItem(kind, item, 'draft'), sonName: item.parkName }
  const texts = kind === 'atlas' ? ['body' as const] : ['sections' as const]
  // What readItem gives replaces the item's own fields. The text field that this kind does not use
  // is then taken from the item again, so it has no part in the comparison.
  const stored = { ...item, ...readItem(kind, wire) }
  for (const text of texts) Object.assign(stored, { [text]: item[text] })
  expect(stored).toEqual(item)
})

test.each<[WritingKind, string[]]>([
  ['parkPost', ['sonId']],
  ['seeding', []],
  ['atlas', ['petId', 'petSonId']],
])('readers get of a published %s only where it belongs: %o', (kind, fields) => {
  const wire = writeItem(kind, newItem(), kind === 'atlas' ? 'next' : 'publish')
  // The filter keeps the order of this list, so the rows above must name their fields in the same
  // order.
  expect(['petId', 'petSonId', 'sonId'].filter((field) => field in wire)).toEqual(fields)
})

// Classes and kinds are counted from 1: class 1 with kinds 3 and 6 reads the first class and its
// entries at index 2 and 5.
test.each([
  [1, [3, 6], '犬类-中型犬、工作犬'],
  [1, [1], '犬类-迷你犬'],
  [10, [4], '其他-电子宠物类'],
])('class %s with the kinds %o', (petClass, kinds, text) => {
  expect(classText(petClass, kinds)).toBe(text)
})
