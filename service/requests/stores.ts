import { either, number, numeric, optional, orNull, type Requests, text } from '../common/wire.ts'

const distance = either('500', '1000', '2000', '5000')
/** `type`: a category, or 0 for all. */
const list = { pageNo: number, pageSize: 10, type: number, lat: number, lng: number }
/** The city's first four digits, and what was chosen of places last. */
const place = { cityCode: text, juli: orNull(distance), areaCode: orNull(text) }
const firstHundred = { storeId: numeric, pageNo: 1, pageSize: 100, condition: '' }

export default {
  '/appStore/getStoreList': either(
    { ...list, ...place, state: 1, condition: null },
    // Within so many metres, or in a district.
    { ...list, ...place, state: 2, condition: null, juli: distance, areaCode: null },
    { ...list, ...place, state: 2, condition: null, juli: null, areaCode: text },
    // With a label, or with any.
    { ...list, ...place, state: 3, condition: orNull(text) },
    // By words, in every city.
    { ...list, state: 1, pageNo: 1, type: 0, condition: text, juli: null, cityCode: null, areaCode: null },
  ),
  '/appStore/getLabelList': {},

  '/appStore/getStoreListById': { id: numeric, userId: orNull(numeric) },
  '/appStore/getStoreAddress': { id: number },
  '/appStore/getStoreClaim': {},
  '/appStore/getStoreListHeadImage': { id: numeric },
  '/appStore/editStoreCollection': { id: numeric, type: 1 },
  '/appStore/getAppStoreMembers': firstHundred,
  '/appStore/getStoreItemList': firstHundred,
  '/appStore/getStoreItemById': { id: numeric },

  // 0 is today.
  '/appStore/getStoreTimesList': { storeId: numeric, day: either(0, 1, 2, 3, 4, 5, 6), type: 1 },

  '/order/createAppStoreItemOrder': {
    // Of a booking that waits for its payment.
    orderId: optional(numeric),
    itemId: numeric,
    // As "2024-3-5 9:00", and the half hour, 1 to 30.
    serverTime: text,
    timeId: numeric,
    petId: text,
    // 1 at the customer's, 2 in the store.
    serviceType: either(1, 2),
    // Who goes to the store needs none.
    addressId: optional(numeric),
    goodsNum: number,
    // 1 Alipay, 2 WeChat Pay.
    payType: either(1, 2),
  },

  '/appUser/openDoctorShop': {},

  // From where the distance counts; 0 and 0 where the phone doesn't know its place.
  '/appStore/getMyCollectionStore': { userId: numeric, pageSize: 10, pageNo: number, lat: number, lng: number },
} satisfies Requests
