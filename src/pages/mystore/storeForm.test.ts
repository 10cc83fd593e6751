import { expect, test } from 'vitest'
import type { StoredStore } from '@/api/storeForms'
import {
  chooseCategory,
  chooseChip,
  chooseLabel,
  type StoreDraft,
  draftOf,
  dropLabels,
  formOf,
  newDraft,
  labelsFor,
  typeNote,
  type Use,
} from './storeForm'

const hospital = 2
const labels = new Map([
  [0, [{ id: 1, name: '接送' }]],
  [
    1,
    [
      { id: 11, name: '接送' },
      { id: 12, name: '日托' },
    ],
  ],
  [hospital, [{ id: 21, name: '疫苗' }]],
])
const stored: StoredStore = {
  id: 1,
  version: 1,
  name: '泡泡',
  city: '杭州市',
  address: '文三路',
  phone: '1',
  hours: '全天',
  opened: '',
  area: '',
  categories: [0],
  labels: [1],
  cover: '',
  photos: [],
  facilities: ['洗护区', '旧浴缸'],
  services: ['免费停车'],
  notes: { facilities: { 旧浴缸: '铜的' }, services: { 免费停车: '两小时' } },
  licence: '',
  agreed: false,
}
const notesOf = (draft: StoreDraft, use: Use) => formOf(draft, { cover: '', photos: [] }, use).notes

test('a hospital is nothing else, and labels go with their category', () => {
  const draft = newDraft()
  chooseCategory(draft, 0, 'add', labels)
  chooseCategory(draft, 1, 'add', labels)
  expect(labelsFor(draft, labels, 'add').map(({ id }) => id)).toEqual([1, 12])
  expect(labelsFor(draft, labels, 'own').map(({ id }) => id)).toEqual([1, 11, 12])
  chooseLabel(draft, 1)
  chooseLabel(draft, 12)
  chooseCategory(draft, 1, 'add', labels)
  expect(draft).toMatchObject({ categories: [0], labels: [1] })
  // A slow line may bring the labels after their category has gone.
  const corrected = draftOf({ ...stored, categories: [0, 1], labels: [1, 12, 99] })
  chooseCategory(corrected, 1, 'own')
  dropLabels(corrected, labels)
  expect(corrected.labels).toEqual([1, 99])

  chooseCategory(draft, hospital, 'add', labels)
  expect(draft).toMatchObject({ categories: [hospital], labels: [] })
  chooseLabel(draft, 21)
  chooseCategory(draft, hospital, 'add', labels)
  expect(draft).toMatchObject({ categories: [hospital], labels: [] })
  chooseCategory(draft, 0, 'add', labels)
  expect(draft.categories).toEqual([0])
})

test('on a new store each chip has a note, which comes back with it', () => {
  const draft = newDraft()
  chooseChip(draft, 'facilities', '洗护区', 'add')
  typeNote(draft, 'facilities', '两间', 'add')
  chooseChip(draft, 'facilities', '游泳池', 'add')
  expect(draft.facilities).toMatchObject({ box: '', hint: '游泳池备注：' })
  chooseChip(draft, 'facilities', '洗护区', 'add')
  chooseChip(draft, 'facilities', '洗护区', 'add')
  expect(draft.facilities.box).toBe('两间')
  expect(notesOf(draft, 'add')).toEqual({ facilities: ['游泳池备注：', '洗护区备注：两间'], services: [] })
})

test('whoever corrects a store keeps the notes that he leaves alone', () => {
  const draft = draftOf(stored)
  expect(notesOf(draft, 'report')).toEqual({
    facilities: ['洗护区备注：', '旧浴缸备注：铜的'],
    services: ['免费停车备注：两小时'],
  })
  // One text for all facilities, unless the store is a hospital. It begins with what is known, each in its place.
  expect(draft.facilities.box).toBe('，铜的')
  chooseChip(draft, 'facilities', '游泳池', 'report')
  expect(draft.facilities).toMatchObject({ box: '，铜的，', chosen: ['洗护区', '旧浴缸', '游泳池'] })
  typeNote(draft, 'facilities', '新的,铜的，旧的', 'report')
  expect(notesOf(draft, 'report').facilities).toEqual(['新的', '铜的', '旧的'])
  // Whichever goes or comes again, each keeps its own words.
  chooseChip(draft, 'facilities', '洗护区', 'report')
  expect(notesOf(draft, 'report').facilities).toEqual(['铜的', '旧的'])
  chooseChip(draft, 'facilities', '洗护区', 'report')
  expect(notesOf(draft, 'report').facilities).toEqual(['铜的', '旧的', '新的'])
  // What is typed behind the others belongs to the one that was added last, and goes with it.
  chooseChip(draft, 'facilities', '寄养笼子', 'report')
  typeNote(draft, 'facilities', `${draft.facilities.box}两层`, 'report')
  expect(notesOf(draft, 'report').facilities).toEqual(['铜的', '旧的', '新的', '两层'])
  chooseChip(draft, 'facilities', '寄养笼子', 'report')
  expect(notesOf(draft, 'report').facilities).toEqual(['铜的', '旧的', '新的'])
  const bare = draftOf({ ...stored, notes: { facilities: {}, services: {} } })
  chooseChip(bare, 'facilities', '游泳池', 'own')
  expect(notesOf(bare, 'own').facilities).toEqual([''])
  typeNote(bare, 'facilities', `${bare.facilities.box}恒温`, 'own')
  expect(notesOf(bare, 'own').facilities).toEqual(['', '', '恒温'])
  // Another kind of store has other facilities: they get words of their own.
  chooseCategory(draft, hospital, 'report')
  chooseCategory(draft, 0, 'report')
  chooseChip(draft, 'facilities', '拍照打卡', 'report')
  chooseChip(draft, 'facilities', '洗护区', 'report')
  expect(notesOf(draft, 'report').facilities).toEqual(['', '新的'])
  expect(notesOf(draftOf({ ...stored, notes: { facilities: {}, services: {} } }), 'own').facilities).toEqual([''])
  const clinic = draftOf({ ...stored, categories: [hospital] })
  chooseChip(clinic, 'facilities', '手术室', 'own')
  typeNote(clinic, 'facilities', '新的,大的', 'own')
  chooseChip(clinic, 'facilities', '化验室', 'own')
  expect(clinic.facilities.box).toBe('')
  chooseChip(clinic, 'facilities', '化验室', 'own')
  expect(notesOf(clinic, 'own').facilities).toEqual(['洗护区备注：', '旧浴缸备注：铜的', '手术室备注：新的,大的'])
})
