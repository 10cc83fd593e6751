import type { WireOrderCounts } from '@/api/orders'
import type { getFavouriteStores } from '@/api/stores'
import type { SentBy } from '@/common/ajax'
import type { OrderState } from '@/rules/orderStates'
import { type Area, forMembers, paged } from '../endpoint.ts'
import { ordersOf, treatmentsOf } from '../orders.ts'
import { favouritesOf } from '../sales.ts'
import { collectedStores } from '../stores.ts'

const favourites: Area = (world) => ({
  '/appStore/getMyCollectionStore': forMembers((body: SentBy<typeof getFavouriteStores>, me) => {
    const from = { latitude: Number(body.lat), longitude: Number(body.lng) }
    const { rows, page } = paged(collectedStores(world, me, from), body)
    return { date: rows, page }
  }),

  /** Each number is how many rows of the list behind it wait for something. */
  '/user/userServiceNum': forMembers((_, me): WireOrderCounts => {
    const orders = ordersOf(world, me)
    const goods = orders.filter(({ kind }) => kind === 'goods')
    const services = orders.filter(({ kind }) => kind !== 'goods')
    const count = (list: typeof orders, ...states: OrderState[]) =>
      list.filter(({ state }) => states.includes(state)).length
    const [goodsPayNum, servicePayNum] = [count(goods, 'toPay'), count(services, 'toPay')]
    const [goodsAppraiseNum, serviceAppraiseNum] = [count(goods, 'toReview'), count(services, 'toReview')]
    return {
      goodsPayNum,
      servicePayNum,
      payNum: goodsPayNum + servicePayNum,
      serviceNum: count(services, 'waiting', 'accepted', 'serving'),
      sendNum: count(goods, 'toSend'),
      receiveNum: count(goods, 'toReceive'),
      goodsAppraiseNum,
      serviceAppraiseNum,
      appraiseNum: goodsAppraiseNum + serviceAppraiseNum,
      diagnosisNum: treatmentsOf(world, me, false).length,
      backNum: orders.flatMap(({ refunds }) => refunds).filter(({ ended }) => !ended).length,
      collectionNum: favouritesOf(world, me).length + collectedStores(world, me, { latitude: 0, longitude: 0 }).length,
    }
  }),
})

export default favourites
