import { either, number, type Requests, text } from '../common/wire.ts'

/** From 1 on; between pages and in addresses they count from 0. */
const atlasClass = either(1, 2, 3, 4, 5, 6, 7, 8, 9, 10)

export default {
  // The popular entries.
  '/appCircle/getPetCircleType': { state: 1 },

  '/appCircle/getPetCircleTypeList': {
    condition: text,
    pageSize: 24,
    pageNo: number,
    type: atlasClass,
    // The ids of the chosen sub-classes; none for all.
    petList: [number],
    // Entries with this section: 1 what it is, 2 how to keep it, 3 how to tell it apart, 0 all entries.
    sonId: either(0, 1, 2, 3),
  },

  // 1 the most read, 2 the newest, 3 page by page all of them.
  '/appCircle/getPetCircleTypeByType': either(
    { type: atlasClass, state: either(1, 2), pageNo: 1, pageSize: 4 },
    { type: atlasClass, state: 3, pageNo: number, pageSize: 14 },
  ),
} satisfies Requests
