import { either, number, numeric, type Requests, text } from '../common/wire.ts'

/** What every form tells about a store. */
const store = {
  name: text,
  // By their places in the list of categories, from 0.
  storeTypeId: [number],
  storeLabel: [number],
  // As "2019-03", or "".
  openTime: text,
  storeArea: text,
  openTitle: text,
  phone: text,
  city: text,
  address: text,
  picture: text,
  storePicture: [text],
  facilities: [text],
  facilitiesRemake: [text],
  other: [text],
  otherRemake: [text],
  state: 1,
  openStatus: 1,
  times: [],
}
const listed = { ...store, id: numeric, isNew: 0, version: number }
/** Whether he has accepted the merchant agreement, and his business licence. */
const merchant = { agreement: either(0, 1), cardImage: text }

export default {
  '/appStore/getAddTypeList': {},
  '/appStore/getStoreOther': {},

  '/appStore/addAppStore': either(
    { ...store, ...merchant, isNew: 1, version: 1 },
    // What is wrong about it, joined with commas.
    { ...listed, issues: text },
    // From its owner.
    { ...listed, ...merchant, issues: null },
  ),

  '/appStore/addAppStoreClaim': { storeId: numeric, cardImage: text },
} satisfies Requests
