/*
 * Gives members their collected stores page by page. The coordinates sent are made numbers and
 * handed to collectedStores before the paging.
 */
import type { getFavouriteStores } from '@/api/stores'
import type { SentBy } from '@/common/ajax'
import { type Area, forMembers, paged } from '../common/endpoint.ts'
import { collectedStores } from '../subjects/stores.ts'

const favourites: Area = (world) => ({
  '/appStore/getMyCollectionStore': forMembers((body: SentBy<typeof getFavouriteStores>, me) => {
    const from = { latitude: Number(body.lat), longitude: Number(body.lng) }
    const { rows, page } = paged(collectedStores(world, me, from), body)
    return { date: rows, page }
  }),
})

export default favourites
