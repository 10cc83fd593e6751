import { number, numeric, type Requests } from '../common/wire.ts'

export default {
  // From where the distance counts; 0 and 0 where the phone doesn't know its place.
  '/appStore/getMyCollectionStore': { userId: numeric, pageSize: 10, pageNo: number, lat: number, lng: number },
} satisfies Requests
