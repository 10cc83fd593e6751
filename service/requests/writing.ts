import { asReceived, either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

/** Up to four texts with their markup. */
const sections = { oneContent: text, twoContent: text, threeContent: text, fourContent: text }

const circleItem = {
  // Null for a new one.
  id: orNull(number),
  titelName: text,
  // Plain text.
  contentGuide: text,
  images: [{ type: either(1, 2), picture: text }],
  coverPhoto: text,
  labels: [text],
  sendPrice: 0,
}

/** What others than an atlas entry carry. */
const post = { ...circleItem, value: '', content: text, contentList: [] }
const seeding = { ...post, circleTypeId: 3, type: number, essence: either(0, 1) }
const atlasEntry = {
  ...circleItem,
  circleTypeId: 4,
  // How the breed strikes people.
  value: text,
  content: '',
  contentList: [{ type: 1, ...sections }],
  type: 0,
  essence: 0,
  // The class, from 1, and its sub-class; a dog's size and use as "3,6".
  petId: number,
  petSonId: either(number, text),
}

const published = { status: 2 }
/** Where a kind has no park or class, a draft says 0 and "". */
const draft = { status: 4, sonId: number, petId: number, petSonId: either(number, text) }

export default {
  '/appCircle/editAppCircle': either(
    { ...post, ...published, circleTypeId: either(1, 2), type: 0, essence: 0, sonId: number },
    { ...seeding, ...published },
    // The next step follows.
    { ...atlasEntry, status: 4 },
    { ...post, ...draft, circleTypeId: either(1, 2), type: 0, essence: 0 },
    { ...seeding, ...draft },
    { ...atlasEntry, ...draft },
    // A help question, with its bounty as it was typed.
    { circleTypeId: 5, titelName: text, value: text, sendPrice: either(text, 0), images: [{ picture: text, type: 1 }] },
  ),

  '/appCircle/setZeroHourCircle': {
    // 1 sends the entry in, 4 keeps it as a draft.
    status: either(1, 4),
    circleId: numeric,
    type: either(2, 3),
    ...sections,
    // As the first step's answer had it.
    assistCircleId: either(null, number, text, asReceived({})),
  },

  '/appCircle/getDraftBox': { id: numeric, typeId: either(1, 2, 3, 4) },
  '/appCircle/getDraftBoxList': { pageNo: number, pageSize: number },
  '/appCircle/getRecommendLabel': {},
} satisfies Requests
