/*
 * Checks the rules of the store form without a page: how categories and labels depend on each
 * other, and how notes are written for sending. A draft is changed with chooseCategory and
 * chooseLabel, then turned by formOf into what would be sent.
 */
import { expect, test } from 'vitest'
import type { StoredStore } from '@/api/storeForms'
import { chooseCategory, chooseLabel, draftOf, formOf, newDraft, labelsFor } from './storeForm'

const hospital = 2
/**
 * Labels 1 and 11 share a name on purpose, so that joining by name can be told from joining by id.
 */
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
  notes: { facilities: { 旧浴缸: '铜的，很大' }, services: { 免费停车: '两小时' } },
  licence: '',
  agreed: false,
}
const sent = (draft: ReturnType<typeof newDraft>, of?: StoredStore) =>
  formOf(draft, { cover: '', photos: [] }, labels, 'add', of)

test('a hospital is nothing else, and labels go with their category and come back with it', () => {
  const draft = newDraft()
  chooseCategory(draft, 0)
  chooseCategory(draft, 1)
  // Adding joins labels of one name and keeps the first, so 11 gives way to 1. An owner’s form
  // lists both.
  expect(labelsFor(draft, labels, 'add').map(({ id }) => id)).toEqual([1, 12])
  expect(labelsFor(draft, labels, 'own').map(({ id }) => id)).toEqual([1, 11, 12])
  chooseLabel(draft, 1)
  chooseLabel(draft, 12)
  // Label 12 stays in the draft while its category is gone, but isn’t sent. Choosing the category
  // again is enough to bring it back.
  chooseCategory(draft, 1)
  expect(sent(draft)).toMatchObject({ categories: [0], labels: [1] })
  chooseCategory(draft, 1)
  expect(sent(draft)).toMatchObject({ categories: [0, 1], labels: [1, 12] })
  // What the store had without its category, or what no list knows, stays as it is.
  const store = { ...stored, categories: [0, 1], labels: [1, 12, 21, 99] }
  // Without category 1, label 12 goes, because the store had it through that category. 21 belongs
  // to the hospital and 99 to no list, so the store’s categories never offered them and both stay.
  const corrected = draftOf(store)
  chooseCategory(corrected, 1)
  expect(sent(corrected, store).labels).toEqual([1, 21, 99])

  chooseCategory(draft, hospital)
  expect(draft).toMatchObject({ categories: [hospital], labels: [] })
  chooseLabel(draft, 21)
  // A second tap on the hospital doesn’t take it away: the draft is emptied first and the hospital
  // then put in again, so only label 21 is lost.
  chooseCategory(draft, hospital)
  expect(draft).toMatchObject({ categories: [hospital], labels: [] })
  chooseCategory(draft, 0)
  expect(draft.categories).toEqual([0])
})

test('each chosen facility and service goes out with its own note', () =>
  expect(sent(draftOf(stored)).notes).toEqual({
    facilities: ['洗护区备注：', '旧浴缸备注：铜的，很大'],
    services: ['免费停车备注：两小时'],
  }))
