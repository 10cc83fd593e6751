import { expect, test } from 'vitest'
import { type CircleItem, newItem, readItem, writeItem, type WritingKind } from '@/api/writing'
import { classText } from './categories'
import { publishProblem } from './circleItem'

const media = { display: '/d.png', cover: '/c.png', video: '/v.mp4' }
const long = (length: number) => ({ html: 'x'.repeat(length), text: '字'.repeat(length) })
const entry = { title: '柯基', impression: '短腿', petClass: 1, petKinds: [2] }
const sections = (...lengths: number[]) => ({ ...entry, sections: lengths.map(long) })

test.each<[WritingKind, Partial<CircleItem>, string | undefined]>([
  ['parkPost', { title: '  ' }, '请输入标题'],
  ['parkPost', { title: '露营', body: { html: '', text: '\n\n' } }, '正文不能为空'],
  ['parkPost', { title: '露营', body: long(2001) }, '正文支持2000字以内'],
  ['parkPost', { title: '露营', body: long(2000) }, undefined],
  ['seeding', { title: '好吃', body: long(199), category: 1 }, '正文内容字数限制200-2000字'],
  ['seeding', { title: '好吃', body: long(200) }, '请选择分类'],
  ['seeding', { title: '好吃', body: long(200), category: 1 }, undefined],
  ['atlas', { petClass: 0, title: '' }, '请选择品种'],
  ['atlas', { ...entry, impression: ' ' }, '请输入品种印象'],
  ['atlas', sections(50, 50, 50, 49), '每个分类内容字数须在50-2000字内'],
  ['atlas', sections(50, 50, 50, 2000), undefined],
])('%s with %o: %s', (kind, written, problem) => {
  expect(publishProblem(kind, { ...newItem(), ...written }, media)).toBe(problem)
})

test.each<[WritingKind, Partial<CircleItem>]>([
  ['parkPost', { body: long(9), pictures: ['/1.png', '/2.png'], parkId: 301 }],
  ['seeding', { body: long(9), category: 3, isBoutique: true }],
  [
    'atlas',
    { ...entry, petKinds: [3, 6], sections: [long(9), ...['b', 'c', 'd'].map((html) => ({ html, text: '' }))] },
  ],
])('an item of kind %s comes back from the service as it was written', (kind, written) => {
  const item = { ...newItem(), id: 7, ...written, labels: ['柯基'] }
  const body = kind === 'atlas' ? { body: { html: '', text: item.sections[0]?.text } } : {}
  const back = readItem(kind, writeItem(kind, item, media), 7)
  const sections = kind === 'atlas' ? {} : { sections: back.item.sections }
  expect(back).toEqual({
    item: { ...item, ...body, ...sections },
    media: kind === 'atlas' ? media : { ...media, display: '' },
  })
})

test.each([
  [1, [3, 6], '犬类-中型犬、工作犬'],
  [1, [1], '犬类-迷你犬'],
  [10, [4], '其他-电子宠物类'],
])('class %s with the kinds %o', (petClass, kinds, text) => {
  expect(classText(petClass, kinds)).toBe(text)
})
