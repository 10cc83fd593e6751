import { expect, test } from 'vitest'
import { classText, subClassOf } from './categories'
import {
  atlasEntry,
  type CircleItem,
  fromWire,
  type ItemKind,
  newItem,
  parkPost,
  publishProblem,
  seedingPost,
  toWire,
} from './circleItem'

const media = { display: '/d.png', cover: '/c.png', video: '/v.mp4' }
const long = (length: number) => ({ html: 'x'.repeat(length), text: '字'.repeat(length) })
const entry = { title: '柯基', impression: '短腿', petId: 1, petSonId: 2 }
const sections = (...lengths: number[]) => ({ ...entry, sections: lengths.map(long) })

test.each<[ItemKind, Partial<CircleItem>, string | undefined]>([
  [parkPost, { title: '  ' }, '请输入标题'],
  [parkPost, { title: '露营', body: { html: '', text: '\n\n' } }, '正文不能为空'],
  [parkPost, { title: '露营', body: long(2001) }, '正文支持2000字以内'],
  [parkPost, { title: '露营', body: long(2000) }, undefined],
  [seedingPost, { title: '好吃', body: long(199), category: 1 }, '正文内容字数限制200-2000字'],
  [seedingPost, { title: '好吃', body: long(200) }, '请选择分类'],
  [seedingPost, { title: '好吃', body: long(200), category: 1 }, undefined],
  [atlasEntry, { petId: 0, title: '' }, '请选择品种'],
  [atlasEntry, { ...entry, impression: ' ' }, '请输入品种印象'],
  [atlasEntry, sections(50, 50, 50, 49), '每个分类内容字数须在50-2000字内'],
  [atlasEntry, sections(50, 50, 50, 2000), undefined],
])('%s with %o: %s', (kind, written, problem) => {
  expect(publishProblem(kind, { ...newItem(), ...written }, media)).toBe(problem)
})

test.each<[ItemKind, Partial<CircleItem>]>([
  [parkPost, { body: long(9), pictures: ['/1.png', '/2.png'], parkId: 301 }],
  [seedingPost, { body: long(9), category: 3, isBoutique: true }],
  [atlasEntry, { ...entry, sections: [long(9), ...['b', 'c', 'd'].map((html) => ({ html, text: '' }))] }],
])('an item of kind %s comes back from the service as it was written', (kind, written) => {
  const item = { ...newItem(), ...written, labels: ['柯基'] }
  const body = kind === atlasEntry ? { body: { html: '', text: item.sections[0].text } } : {}
  const shown = kind === atlasEntry ? media : { ...media, display: '' }
  const sectionsBack = kind === atlasEntry ? {} : { sections: fromWire(kind, toWire(kind, item, media)).item.sections }
  expect(fromWire(kind, toWire(kind, item, media))).toEqual({
    item: { ...item, ...body, ...sectionsBack },
    media: shown,
  })
})

test.each([
  [1, ['中型犬', '工作犬'], '3,6', '犬类-中型犬、工作犬'],
  [1, ['迷你犬', ''], 1, '犬类-迷你犬'],
  [10, ['电子宠物类'], 4, '其他-电子宠物类'],
])('class %s with %o', (petId, names, subClass, text) => {
  expect(subClassOf(petId, names)).toBe(subClass)
  expect(classText(petId, subClass)).toBe(text)
})
