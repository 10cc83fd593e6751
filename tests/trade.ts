import { expect } from 'vitest'
import { plainDate } from '@/common/dates'
import { inDays } from '@service/common/time'
import { found } from '@service/common/endpoint'
import { homeServices } from '@service/demo/homeServices'
import type { LocalService } from '@service/index'
import { findUnit } from '@service/subjects/goods'
import { balanceOf, purseOf } from '@service/subjects/purse'
import type { Person, World } from '@service/common/world'
import { askAs } from './service'

const free = (times: { step: number; isActive: number }[]) => found(times.find(({ isActive }) => !isActive)).step

/** Orders as one of the service's people, by position. Each order gives the whole reply, with the bill to pay. */
export function buyerAt(service: LocalService, position: number) {
  const ask = askAs(service, position)
  const findAddress = async (): Promise<number> => (await ask('/order/getAddressList')).data.data[0].id
  const findPet = async () => String((await ask('/user/userinfo')).data.pet[0].id)

  /** What a service at home is ordered with. */
  async function wantVisit(daysAhead = 3) {
    const startTime = plainDate(inDays(daysAhead))
    const { goods, unit } = findUnit(service.world, { goodsId: found(homeServices[0]).id })
    return {
      goodsId: goods.id,
      sukuId: unit.id,
      goodsNum: 1,
      addressId: await findAddress(),
      petId: await findPet(),
      startTime,
      timeId: free((await ask('/order/getUseServiceTime', { startTime })).data.timeList),
      serviceOne: -1,
      serviceTwo: -1,
      isPayment: 1,
    }
  }

  return {
    ask,
    wantVisit,
    visit: async (more: object = {}, daysAhead?: number) =>
      ask('/order/createAppServerOrder', { ...(await wantVisit(daysAhead)), ...more }),
    /** An hour at a store. With an `orderId`, that order is paid. */
    booking: async (more: { orderId?: number } = {}) =>
      ask('/order/createAppStoreItemOrder', {
        itemId: 11,
        serviceType: 2,
        serverTime: plainDate(inDays(2)),
        timeId: free((await ask('/appStore/getStoreTimesList', { storeId: 1, day: 2 })).data),
        petId: await findPet(),
        payType: 1,
        ...more,
      }),
    goods: async (...goods: object[]) =>
      ask('/order/createAppOrder', { goods, addressId: await findAddress(), isPayment: 1 }),
    pay: (order: object) => ask('/pay/settle', { channel: 'alipay', order }),
  }
}

/** Each balance of a person is what its log tells, and never fell below nothing. */
export function expectExplained(world: World, person: Person) {
  const { movements } = purseOf(world, person)
  for (const holding of ['money', 'commission', 'stamps', 'grain', 'cans'] as const) {
    const log = movements.filter((movement) => movement.holding === holding).reverse()
    let left = 0
    for (const { amount } of log) expect((left += amount), person.name).toBeGreaterThanOrEqual(0)
    expect(left, `${person.name} ${holding}`).toBe(balanceOf(world, person, holding))
  }
}
