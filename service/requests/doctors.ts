import { either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

const from = { pageNo: number, pageSize: 10, lat: number, lng: number }
/** The first digits of the city's code. */
const city = { cityCode: orNull(text) }
const plain = { condition: null, juli: null, areaCode: null, sort: null }

export default {
  '/appStore/getDoctorList': either(
    // 1 in smart order, 2 by distance, 3 by years in practice.
    { ...from, ...city, ...plain, state: 1, sort: either(1, 2, 3) },
    // With a skill, or with any.
    { ...from, ...city, ...plain, state: 2, condition: orNull(text) },
    // Within so many metres, or in a district.
    { ...from, ...city, ...plain, state: 3, juli: either('500', '1000', '2000', '5000') },
    { ...from, ...city, ...plain, state: 3, areaCode: text },
    // By words, in every city.
    { ...from, ...plain, cityCode: null, state: 1, sort: 1, type: 0, pageNo: 1, condition: text },
  ),

  '/appStore/getDoctorLabel': {},

  '/appStore/getDoctorById': { id: numeric },
} satisfies Requests
